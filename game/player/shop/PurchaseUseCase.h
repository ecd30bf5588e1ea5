// One purchase for real money: the store takes it, the backend checks the receipt and credits it, what it
// unlocks is kept, and only then is the store's order confirmed. Whatever happens in between, the order stays
// pending and comes again with the next start.
#pragma once
#include <utility>
#include "game/services/IAPHelper.h"

namespace MasterData {
struct Shop;
}

namespace Brisel {
class PurchaseUseCase {
public:
    using Result = std::pair<bool, std::string>;  // done, and the receipt; or not, and why

    Engine::Task<bool> ExecuteAsync(const MasterData::Shop& shop);
    Engine::Task<Result> PurchaseAsync(const MasterData::Shop& shop);

    // Opens the store. Orders that were paid but never confirmed come back with that, and are credited now.
    static void OpenStore();

private:
    static void Unlock(const std::string& productId);
    static Engine::Task<Result> SuccessProcessAsync(std::string productId,
                                                    Helper::IAPHelper::BuyProductResult order);
    static Engine::Task<> Restore(std::string productId, std::string receipt);
};
}  // namespace Brisel
