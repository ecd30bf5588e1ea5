// Purchases and sales in the workshop. Each changes money, equipment and offers in one call, so they are
// saved atomically.
#pragma once
#include <string>
#include "game/tables/Enums.h"

namespace Brisel {
class StageTrade {
public:
    struct Purchase {
        const char* refusal = nullptr;  // key of the text that explains a refusal; null: bought
        // Id of the weapon that the new one was merged into; empty if the new one has its own slot.
        std::string upgradedWeaponId;
    };
    static Purchase Buy(MasterData::EquipmentType type, int equipmentIndex, int price);
    static bool Sell(const std::string& weaponId);  // returns false if the player does not have it
    static void SellRelic(int equipmentIndex, int price);
    // Merges a weapon into another one of its kind. Returns the id of the upgraded weapon, or empty if there
    // is no match.
    static std::string Merge(const std::string& weaponId);

    // Sells new offers for cogs or coins; each purchase raises the next price. This only clears the list: the
    // caller must let the workshop draw the new offers.
    static int NewOfferPrice(MasterData::CurrencyType currency);
    static bool NewOffer(MasterData::CurrencyType currency);  // returns false if the player cannot pay
};
}  // namespace Brisel
