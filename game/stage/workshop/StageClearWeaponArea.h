// Grid of the weapons or relics that the hero carries on this climb. Clicking one shows its details.
#pragma once
#include <vector>
#include "engine/core/Container.h"
#include "engine/core/Forward.h"
#include "engine/ui/controls/ListView.h"
#include "game/items/EquipmentIconCellData.h"

namespace Brisel {
class EquipmentIconGroupCellView;
class EquipmentTypeBgIconInfo;
class StageClearRewardPopupController;

// One class serves both lists, and equipmentType decides which one an instance shows. The object
// is also the source of its own list view, which reads the rows through the three overrides below.
class StageClearWeaponArea : public Engine::Component, public Engine::ListSource {
public:
    void Init(StageClearRewardPopupController& popup);
    // The rows are a snapshot, so this has to be called after a change of the items. It also
    // updates the count.
    void SetData();
    void SetCountInfo();
    // Valid only after Init, because the stored reference is followed without a test.
    StageClearRewardPopupController& Popup() const { return *popupController; }
    Engine::SceneObject* FindIcon(const std::string& uid) const;
    void AnimateNewItem(int equipmentIndex);  // the newest one of this kind
    void PlayMergeEffect(const std::string& uid);

    // ---- for developers: adds an item chosen from a list
    void OnClick_CheatGetStageWeapon();
    void OnClick_CheatGetStageRelic();
    // PickForCheat runs this or Cheat_AddStageRelic with the chosen index, after it has tested for
    // cheat rights.
    void Cheat_AddStageWeapon(int index);
    void Cheat_AddStageRelic(int index);

    void OnCreate() override;

    // The list view counts rows, not items: 15 cells in 5 columns are 3.
    int GetNumberOfCells(Engine::ListView& list) override;
    float GetCellViewSize(Engine::ListView& list, int dataIndex) override;
    Engine::CellView& GetCellView(Engine::ListView& list, int dataIndex, int cellIndex) override;

private:
    std::vector<ViewModel::EquipmentData> Items() const;
    void PickForCheat(void (StageClearWeaponArea::*add)(int index));
    void OnButton_Click(const EquipmentIconGroupItemCellData& row, int index, EquipmentIconCellView& cell);

    Engine::Inject<ViewModel::EquipmentViewModel> _equipmentViewModel;
    // Listed in the description below, so an instance can be set to relics; weapons are the
    // default.
    MasterData::EquipmentType equipmentType = MasterData::EquipmentType::StageWeapon;
    Engine::Ref<EquipmentTypeBgIconInfo> equipmentTypeBgIconInfo;
    Engine::Ref<Engine::Text> textCountInfo;
    // May be null, so it is tested before use.
    Engine::Ref<Engine::SceneObject> cheatObj;
    Engine::Ref<Engine::ListView> scroller;
    Engine::Ref<EquipmentIconGroupCellView> rowCellView;
    Engine::Ref<StageClearRewardPopupController> popupController;
    // Filled only by SetData. The list view's indexes refer to it, so a change needs a Reload.
    std::vector<EquipmentIconGroupItemCellData> data;

    BOOST_DESCRIBE_CLASS(StageClearWeaponArea, (Engine::Component),
                         (OnClick_CheatGetStageWeapon, OnClick_CheatGetStageRelic), (),
                         (equipmentType, equipmentTypeBgIconInfo, textCountInfo, cheatObj, scroller,
                          rowCellView))
};
}  // namespace Brisel
