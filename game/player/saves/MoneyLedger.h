// The player's money: what the backend has told of it, and the changes that it has not confirmed yet. They go out one
// request at a time, and one without an answer goes out again under the same id: each counts exactly once. What has not
// been sent yet joins.
#pragma once
#include "engine/core/Reactive.h"
#include "game/player/saves/Delivery.h"

namespace Brisel {
class MoneyLedger : public virtual Delivery {
public:
    // The amount that the backend will have once everything has arrived.
    std::int64_t GetItem(int itemId) const { return AmountOf(AllMoney(), itemId); }
    // Here at once, on its way later: nobody has to wait for it.
    void AddItemAsync(int itemId, std::int64_t change) { Change({{std::to_string(itemId), change}}); }
    // These tell whether the backend has answered. If not, it is asked again by itself.
    Engine::Task<bool> IncreaseItemsAsync(InventoryItems items);
    Engine::Task<bool> DecreaseItemsAsync(InventoryItems items);
    Engine::Task<bool> RetrieveAsync();
    Engine::Event<> onTotals;  // the backend has told all amounts, as somebody had asked it to

protected:
    struct Money {
        std::string id;  // of the request on its way
        InventoryItems sent, next;
        InventoryItems totals;  // last told by the backend
        bool IsWaiting() const { return !sent.empty() || !next.empty(); }
        BOOST_DESCRIBE_CLASS(Money, (), (id, sent, next, totals), (), ())
    };
    static constexpr auto MONEY = "Money";
    void LoadMoney();
    void KeepMoney() const;
    void SendMoney();
    InventoryItems AllMoney() const;

    Money _money;

private:
    void Change(const InventoryItems& items);
    Engine::Task<bool> Settle();
    Engine::Task<bool> Exchange();
    Engine::Task<bool> SendChanges();
    Engine::Task<> AskForTotals();
    void TakeNext();
    void StoreTotals(const InventoryItems& told);

    bool _areTotalsOld = false;  // they have been asked for
    bool _mayHoldSent = false;   // they were told while the request on its way had no answer
    std::optional<Engine::Task<bool>> _settling;
};
}  // namespace Brisel
