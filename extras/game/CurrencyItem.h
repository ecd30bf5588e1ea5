/*
 * Pairs a currency type with a whole amount, by default None and 0.
 */
#pragma once
#include "game/tables/Enums.h"

namespace Brisel {
struct CurrencyItem {
    MasterData::CurrencyType CurrencyType = MasterData::CurrencyType::None;
    int Amount = 0;
};
}  // namespace Brisel
