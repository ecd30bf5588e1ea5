#pragma once
#include <functional>
#include <string>
#include <vector>
#include "game/tables/Enums.h"
#include "game/tables/Forward.h"

namespace Brisel {
class ShopBaseCellView;

// One row of the shop's list: the header of a section, or products side by side.
struct ShopCellData {
    const ShopBaseCellView* cellTemplate = nullptr;
    MasterData::ItemType type = MasterData::ItemType::None;
    std::vector<const MasterData::Shop*> Data;  // one for each column

    static constexpr int ONLY_BUTTON = 0;  // boxes have several buttons, all other products have one
    std::function<void(const MasterData::Shop&, int button)> PurchaseAction;
    std::function<void(const std::string&)> toastAction;
};
}  // namespace Brisel
