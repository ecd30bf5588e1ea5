#pragma once
#include "game/tables/Enums.h"

namespace Brisel {
// The backend's numbers of the currencies.
struct ServerItemId {
    static constexpr int Coin = 1100, Gold = 1101, GPoint = 1102;
    static constexpr int BoxKeyNormal = 1200, BoxKeyAdvance = 1201, BoxKeySpecial = 1202;

    // 0 for a currency without an amount.
    static constexpr int Of(MasterData::CurrencyType type) {
        switch (type) {
            case MasterData::CurrencyType::Coin:
                return ServerItemId::Coin;
            case MasterData::CurrencyType::Gold:
                return ServerItemId::Gold;
            case MasterData::CurrencyType::Gpoint:
                return ServerItemId::GPoint;
            case MasterData::CurrencyType::BoxKeyNormal:
                return ServerItemId::BoxKeyNormal;
            case MasterData::CurrencyType::BoxKeyAdvance:
                return ServerItemId::BoxKeyAdvance;
            case MasterData::CurrencyType::BoxKeySpecial:
                return ServerItemId::BoxKeySpecial;
            default:
                return 0;
        }
    }
};
}  // namespace Brisel
