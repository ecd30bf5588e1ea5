/*
 * Row type of the equipment list view; the list area takes such rows and fills them again through
 * SetData.
 */
#pragma once
#include "engine/ui/controls/ListView.h"

namespace Brisel {
class MyHeroEquipmentIconCellView;
class MyHeroEquipmentListArea;

// List row with five items.
class MyHeroEquipmentIconGroupCellView : public Engine::CellView {
public:
    void SetData(MyHeroEquipmentListArea& list, int rowIndex);

private:
    // In column order; expects MyHeroEquipmentListArea::COLUMNS cells.
    std::vector<Engine::Ref<MyHeroEquipmentIconCellView>> _views;

    BOOST_DESCRIBE_CLASS(MyHeroEquipmentIconGroupCellView, (CellView), (), (), (_views))
};
}  // namespace Brisel
