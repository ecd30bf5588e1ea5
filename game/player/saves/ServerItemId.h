/*
 * Links the game's currency types to the item ids of the backend's inventory. Of searches the
 * table ALL, so a new currency needs a row there as well as a constant.
 */
#pragma once
#include <utility>
#include "game/tables/Enums.h"

namespace Brisel {
// Ids of the currencies in the backend's inventory.
struct ServerItemId {
    using Type = MasterData::CurrencyType;
    static constexpr int Coin = 1100, Gold = 1101, GPoint = 1102;
    static constexpr int BoxKeyNormal = 1200, BoxKeyAdvance = 1201, BoxKeySpecial = 1202;

    // Currencies that have an amount.
    static constexpr std::pair<Type, int> ALL[] = {{Type::Coin, Coin},
                                                   {Type::Gold, Gold},
                                                   {Type::Gpoint, GPoint},
                                                   {Type::BoxKeyNormal, BoxKeyNormal},
                                                   {Type::BoxKeyAdvance, BoxKeyAdvance},
                                                   {Type::BoxKeySpecial, BoxKeySpecial}};
    static constexpr int Of(Type type) {  // 0 for other types
        // Of(Type::Gpoint) passes Coin and Gold and returns 1102. No row uses 0, so that result
        // clearly means a type without an inventory item.
        for (const auto& [each, item] : ALL)
            if (each == type) return item;
        return 0;
    }
};
}  // namespace Brisel
