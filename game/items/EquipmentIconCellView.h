// The views of a grid of equipment icons: a row, and a cell in it.
#pragma once
#include <string>
#include <vector>
#include "engine/ui/controls/ListView.h"
#include "game/items/EquipmentIconCellData.h"

namespace Brisel {
class EquipmentIconInfo;

class EquipmentIconBaseCellView : public Engine::CellView {
public:
    using Data = EquipmentIconCellData;
    virtual void SetData(const std::vector<const Data*>&) {}
    virtual void SetData(const Data&, int) {}
    virtual void SetData(const Data&) {}

private:
    BOOST_DESCRIBE_CLASS(EquipmentIconBaseCellView, (Engine::CellView), (), (), ())
};

class EquipmentIconCellView : public EquipmentIconBaseCellView {
public:
    using EquipmentIconBaseCellView::SetData;
    void SetData(const Data& row, int column) override;
    void OnButton_Select();
    const std::string& UID() const { return uID; }  // id of the item; empty if the cell is empty
    Engine::SceneObject& ItemObject() const { return *equipmentObj; }

private:
    Engine::Ref<Engine::SceneObject> equipmentObj;
    Engine::Ref<EquipmentIconInfo> equipmentIconInfo;
    const EquipmentIconGroupItemCellData* data = nullptr;  // owned by the list's source, until it reloads
    int index = 0;
    std::string uID;

    BOOST_DESCRIBE_CLASS(EquipmentIconCellView, (EquipmentIconBaseCellView), (OnButton_Select), (),
                         (equipmentObj, equipmentIconInfo))
};

class EquipmentIconGroupCellView : public EquipmentIconBaseCellView {
public:
    using EquipmentIconBaseCellView::SetData;
    void SetData(const Data& row) override;

private:
    std::vector<Engine::Ref<EquipmentIconCellView>> views;

    BOOST_DESCRIBE_CLASS(EquipmentIconGroupCellView, (EquipmentIconBaseCellView), (), (), (views))
};
}  // namespace Brisel
