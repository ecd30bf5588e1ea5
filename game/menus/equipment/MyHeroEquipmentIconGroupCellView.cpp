/*
 * Hands a list row to its cells, each with its own column, from which the cell works out its index
 * in the list.
 */
#include "game/menus/equipment/MyHeroEquipmentIconGroupCellView.h"
#include "engine/templates/ComponentType.h"
#include "game/menus/equipment/MyHeroEquipmentIconCellView.h"

namespace Brisel {
ENGINE_COMPONENT(MyHeroEquipmentIconGroupCellView)

void MyHeroEquipmentIconGroupCellView::SetData(MyHeroEquipmentListArea& list, int rowIndex) {
    for (std::size_t column = 0; column < _views.size(); ++column)
        _views[column]->SetData(list, rowIndex, static_cast<int>(column));
}
}  // namespace Brisel
