// Ad and store providers that share no code with the game's simulation. They reply on their own threads,
// delayed, and report every event twice. The game must behave the same.
#pragma once
#include <map>
#include <mutex>
#include <set>
#include <thread>
#include "engine/device/providers/AdProvider.h"
#include "engine/device/providers/StoreProvider.h"

namespace IndependentServices {
class Worker {
public:
    ~Worker();
    // Runs the steps in order on a new thread: a pause before each, and each one twice.
    void Do(std::vector<std::function<void()>> steps);

private:
    std::vector<std::thread> _threads;
};

class Ads : public Engine::AdProvider {
public:
    bool isWatched = true, isBroken = false;  // change only while no ad is shown

    void Start(Listener listener) override;
    void Load(Engine::AdKind ad, const std::string& unit) override;
    bool IsReady(Engine::AdKind ad, const std::string& unit) const override;
    void Show(Engine::AdKind ad, const std::string& unit) override;
    void LoadBanner(const std::string& unit, bool) override { Load(Engine::AdKind::Banner, unit); }
    void ShowBanner(const std::string&, bool) override {}
    void DestroyBanner(const std::string&) override {}

private:
    std::function<void()> Report(Engine::AdEvent::Kind kind, Engine::AdKind ad, const std::string& unit);

    Listener _listener;
    mutable std::mutex _lock;
    std::set<std::string> _ready;
    Worker _worker;  // last member: joins its threads before the others are destroyed
};

class Store : public Engine::StoreProvider {
public:
    std::string refusal;  // if set, every purchase fails with this error
    int sold = 0;

    std::string Name() const override { return "other"; }
    void StartCore(const std::string& environment, Callback started) override;
    void Connect(Listener listener, Callback connected) override;
    void FetchProducts(std::vector<Engine::StoreProduct> wanted) override;
    void Buy(const std::string& product) override;
    void Confirm(const Engine::StoreOrder& order) override;
    void Sell(const std::string& product);  // an order that the game has not requested
    std::size_t OpenOrders() const { return _open.size(); }

private:
    void Report(Engine::StoreEvent event);
    Engine::StoreOrder Open(const std::string& product);

    Listener _listener;
    std::map<std::string, Engine::StoreOrder> _open;  // by transaction
    Worker _worker;
};
}  // namespace IndependentServices
