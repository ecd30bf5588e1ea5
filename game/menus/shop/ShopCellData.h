#pragma once
#include <functional>
#include <string>
#include <vector>
#include "game/tables/Enums.h"
#include "game/tables/Forward.h"

namespace Brisel {
class ShopBaseCellView;

// One line of the shop's list: the name of a section, or goods that stand side by side.
struct ShopCellData {
    const ShopBaseCellView* original = nullptr;  // the cell that shows it
    MasterData::ItemType type = MasterData::ItemType::None;
    std::vector<const MasterData::Shop*> Data;  // one for each place of the line

    // The index is that of the button by which a box is opened.
    std::function<void(const MasterData::Shop&, int index)> PurchaseAction;
    std::function<void(const std::string&)> toastAction;
};
}  // namespace Brisel
