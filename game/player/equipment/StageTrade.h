// The trades of the workshop. Each one changes money, equipment and offers in one call, so no save holds half of it.
#pragma once
#include <string>
#include "game/tables/Enums.h"

namespace Brisel {
class StageTrade {
public:
    struct Purchase {
        const char* refusal = nullptr;  // the text that tells why nothing was bought; null: bought
        std::string raised;  // id of the held weapon that the new one was merged into; empty: it took a slot
    };
    static Purchase Buy(MasterData::EquipmentType type, int equipmentIndex, int price);
    static bool Sell(const std::string& weaponId);  // false if it is not held
    static void SellRelic(int equipmentIndex, int price);
    // Merges a held weapon into another one of its kind. Returns the id of that one; empty: there is none.
    static std::string Merge(const std::string& weaponId);

    // New offers for cogs or coins; each one that is paid for makes the next dearer. The list is left empty: the
    // workshop draws it when it shows it.
    static int NewOfferPrice(MasterData::CurrencyType currency);
    static bool NewOffer(MasterData::CurrencyType currency);  // false if the player cannot pay
};
}  // namespace Brisel
