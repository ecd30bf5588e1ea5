// Starts purchases for real money. The back key is locked and the blocking overlay is shown until the store
// replies or the purchase times out. The purchase itself belongs to the application and continues if the
// screen closes; the screen only shows the outcome.
#pragma once
#include <functional>
#include <string>
#include "game/tables/Forward.h"

namespace Brisel {
class StorePurchase {
public:
    using OnFinished = std::function<void(bool isBought)>;
    static void Start(const MasterData::Shop& row, OnFinished onFinished);  // ignored while another one runs
    // Asks guests to sign in before they buy an entitlement: a guest account is lost with its device.
    static void SignInBeforePurchase(const std::string& productName, std::function<void()> purchase);
    static void OnFail_Purchase();
    static std::string PriceOf(const MasterData::Shop& row);
};
}  // namespace Brisel
