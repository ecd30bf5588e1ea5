// Ads and a store of another make than the game's simulation, with which they share no code: they answer on
// threads of their own, late, and tell everything twice. The game must not notice.
#pragma once
#include <map>
#include <mutex>
#include <set>
#include <thread>
#include "engine/device/providers/AdProvider.h"
#include "engine/device/providers/StoreProvider.h"

namespace OtherMake {
class Worker {
public:
    ~Worker();
    // The steps follow one another on a thread of their own, each twice, after a pause.
    void Do(std::vector<std::function<void()>> steps);

private:
    std::vector<std::thread> _threads;
};

class Ads : public Engine::AdProvider {
public:
    bool isWatched = true, isBroken = false;  // set while nothing is shown

    void Start(Listener listener) override;
    void Load(Engine::AdKind ad, const std::string& unit) override;
    bool IsReady(Engine::AdKind ad, const std::string& unit) const override;
    void Show(Engine::AdKind ad, const std::string& unit) override;
    void LoadBanner(const std::string& unit, bool) override { Load(Engine::AdKind::Banner, unit); }
    void ShowBanner(const std::string&, bool) override {}
    void DestroyBanner(const std::string&) override {}

private:
    std::function<void()> Tell(Engine::AdEvent::Kind kind, Engine::AdKind ad, const std::string& unit);

    Listener _listener;
    mutable std::mutex _lock;
    std::set<std::string> _ready;
    Worker _worker;  // last: its threads end before the rest goes
};

class Store : public Engine::StoreProvider {
public:
    std::function<std::string(const std::string&)> sign;  // so that the backend believes the receipts
    std::string refusal;                                  // why it sells nothing
    int sold = 0;

    std::string Name() const override { return "other"; }
    void StartCore(const std::string& environment, Callback started) override;
    void Connect(Listener listener, Callback connected) override;
    void FetchProducts(std::vector<Engine::StoreProduct> wanted) override;
    void Buy(const std::string& product) override;
    void Confirm(const Engine::StoreOrder& order) override;
    void Sell(const std::string& product);  // to the player, but not at the game's request
    std::size_t OpenOrders() const { return _open.size(); }

private:
    void Tell(Engine::StoreEvent event);
    Engine::StoreOrder Open(const std::string& product);

    Listener _listener;
    std::map<std::string, Engine::StoreOrder> _open;  // by transaction
    Worker _worker;
};
}  // namespace OtherMake
