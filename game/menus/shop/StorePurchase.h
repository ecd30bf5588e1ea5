// Buying for real money, as the screens do it: the back key rests, and a sign of waiting turns, until the
// store has answered, or has been silent for minutes. The purchase belongs to the application and goes on when its
// screen goes, which merely shows the outcome.
#pragma once
#include <functional>
#include <string>
#include "game/tables/Forward.h"

namespace Brisel {
class StorePurchase {
public:
    using Outcome = std::function<void(bool isBought)>;
    static void Start(const MasterData::Shop& row, Outcome tell);  // nothing while another one runs
    // Asks a guest to sign in first, since a right that he buys would go with his device.
    static void AskGuestFirst(const std::string& productName, std::function<void()> purchase);
    static void OnFail_Purchase();
    static std::string PriceOf(const MasterData::Shop& row);
};
}  // namespace Brisel
