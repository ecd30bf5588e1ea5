// The player's money: the totals last reported by the backend, and the pending changes. One request is in
// flight at a time; it is repeated with the same id until the backend replies, and so counts exactly once.
// Later changes are added up and sent with the next request.
#pragma once
#include "engine/core/Reactive.h"
#include "game/player/saves/UploadQueue.h"

namespace Brisel {
class MoneyLedger : public Engine::TaskOwner {
public:
    static constexpr auto MONEY = "Money";  // name of the pending changes

    explicit MoneyLedger(UploadQueue& queue) : _queue(queue) {}
    void Load();  // the queue has another player

    InventoryItems Amounts() const;  // totals and pending changes
    // Takes effect at once; the upload runs in the background.
    void Change(const InventoryItems& items);
    void Upload();
    // Return false if the backend has not replied; the request is then repeated automatically.
    Engine::Task<bool> ChangeNow(InventoryItems items);
    Engine::Task<bool> Retrieve();  // fetches the totals
    Engine::Event<> onTotals;       // new totals have arrived

    void DropPending();

private:
    struct Money {
        std::string id;             // of the request in flight
        InventoryItems sent, next;  // changes in flight, and those not sent yet
        InventoryItems totals;      // last reported by the backend
        bool HasPending() const { return !sent.empty() || !next.empty(); }
        BOOST_DESCRIBE_CLASS(Money, (), (id, sent, next, totals), (), ())
    };
    void Save() const;
    Engine::Task<bool> Sync();
    Engine::Task<bool> SyncUntilDone();
    Engine::Task<bool> SendChanges();
    Engine::Task<bool> FetchTotals();
    void BeginRequest();
    void StoreTotals(const InventoryItems& reported);

    UploadQueue& _queue;
    Money _money;
    bool _needsTotals = false;  // a refresh is pending
    std::optional<Engine::Task<bool>> _syncing;
};
}  // namespace Brisel
