// The amount that price tags and counters follow; none for currencies that they only name.
#pragma once
#include "game/player/PlayerViewModel.h"

namespace Brisel {
// Maps a currency type to the matching amount in the player's currencies. The result points to the
// amount itself, not to a copy, so callers can subscribe to it or read later values.
inline const ViewModel::PlayerCurrencies::Amount* MoneyOf(const ViewModel::PlayerCurrencies& player,
                                                          MasterData::CurrencyType type) {
    switch (type) {
        case MasterData::CurrencyType::Gpoint:
            return &player.GPoint();
        case MasterData::CurrencyType::Gold:
            return &player.Gold();
        case MasterData::CurrencyType::Coin:
            return &player.Coin();
        case MasterData::CurrencyType::BoxKeyNormal:
            return &player.BoxKeyNormal();
        case MasterData::CurrencyType::BoxKeyAdvance:
            return &player.BoxKeyAdvance();
        case MasterData::CurrencyType::BoxKeySpecial:
            return &player.BoxKeySpecial();
        default:
            // Types without a case, such as None, give null, so callers have to check before use.
            return nullptr;
    }
}
}  // namespace Brisel
