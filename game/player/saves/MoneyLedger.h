// The player's money: the totals last reported by the backend, and the pending changes. One request is in
// flight at a time; it is repeated with the same id until the backend replies, and so counts exactly once.
// Later changes are added up and sent with the next request.
#pragma once
#include "engine/core/Reactive.h"
#include "game/player/saves/UploadQueue.h"

namespace Brisel {
class MoneyLedger : public virtual UploadQueue {
public:
    // Totals and pending changes.
    std::int64_t GetItem(int itemId) const { return AmountOf(CurrentMoney(), itemId); }
    // Takes effect at once; the upload runs in the background.
    void AddItemAsync(int itemId, std::int64_t change) { Change({{std::to_string(itemId), change}}); }
    // Return false if the backend has not replied; the request is then repeated automatically.
    Engine::Task<bool> IncreaseItemsAsync(InventoryItems items);
    Engine::Task<bool> DecreaseItemsAsync(InventoryItems items);
    Engine::Task<bool> RetrieveAsync();
    Engine::Event<> onTotals;  // new totals have arrived

protected:
    struct Money {
        std::string id;             // of the request in flight
        InventoryItems sent, next;  // changes in flight, and those not sent yet
        InventoryItems totals;      // last reported by the backend
        bool HasPending() const { return !sent.empty() || !next.empty(); }
        BOOST_DESCRIBE_CLASS(Money, (), (id, sent, next, totals), (), ())
    };
    static constexpr auto MONEY = "Money";
    void LoadMoney();
    void SaveMoney() const;
    void UploadMoney();
    InventoryItems CurrentMoney() const;

    Money _money;

private:
    void Change(const InventoryItems& items);
    Engine::Task<bool> Sync();
    Engine::Task<bool> SyncUntilDone();
    Engine::Task<bool> SendChanges();
    Engine::Task<> FetchTotals();
    void PrepareRequest();
    void StoreTotals(const InventoryItems& reported);

    bool _needsTotals = false;     // a refresh is pending
    bool _mayIncludeSent = false;  // the totals may already include the request in flight
    std::optional<Engine::Task<bool>> _syncing;
};
}  // namespace Brisel
