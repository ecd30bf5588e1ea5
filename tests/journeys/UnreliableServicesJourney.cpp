// Each reply of each service is missing, delayed or duplicated, one at a time. The player watches an ad, buys
// coins and signs in. The game must not block, and must grant each reward once.
#include "packages/services/StoreReview.h"
#include "tests/journeys/OpenShop.h"

using namespace Engine;
using MasterData::CurrencyType;
using CallbackFault = SimulatedService::CallbackFault;

namespace {
constexpr double A_FEW_MINUTES = 310;  // the longest time that the game may block

struct Visit : OpenShop {
    std::map<std::string, SimulatedService*> services;  // by provider name

    explicit Visit(const std::filesystem::path& folder) : OpenShop(folder) {
        auto& all = device.Services();
        all.identity.hasAdvertisingId = true;
        services = {{"ads", &all.ads},
                    {"store", &all.store},
                    {"review", &all.review},
                    {"signIn", &all.signIn},
                    {"gameServices", &all.gameServices},
                    {"analytics", &all.analytics},
                    {"identity", &all.identity}};
    }
    // In frames of one second.
    void Wait(double seconds) {
        for (const double end = device.Seconds() + seconds; device.Seconds() < end; app.RunFrame())
            device.DelayNextFrame(1);
    }
    // Closes popups. Returns true once the game accepts input.
    bool IsFree() {
        if (app.IsCovered() || OnScreen::Find(Navigation::Instance().Owner(), "NetworkProgress/Dim"))
            return false;
        if (Top() == "GamePage") return true;
        for (const char* button : {"Ok", "getCurrencyPopupOkButton", "Close", "Veil"})
            if (OnScreen::CanTouch(Find(button))) return Press(button), false;
        return false;
    }
    void WaitUntilFree() {
        Run(12);  // late popups
        for (const double end = device.Seconds() + A_FEW_MINUTES; !IsFree(); Wait(1))
            if (device.Seconds() > end) throw std::logic_error("the game is blocked on " + Top());
        Run(1);
    }
    int Left(CurrencyType giftBox) { return Player().GetGiftBoxAmount(giftBox).first; }

    void SignIn() {
        Press("Pause");
        EXPECT_TRUE(Meet("PausePopup"));
        Press("Account");
        EXPECT_TRUE(Meet("AccountPopup"));
        Press("ConnectGoogle");
        Run(1);
        services.at("signIn")->callbackFaults.clear();  // only its first reply: the game asks several times
        WaitUntilFree();
    }
    void WatchAd(const char* giftBox) {
        menus.Open("Home");
        EXPECT_TRUE(RunUntil([&] { return OnScreen::CanTouch(Find(giftBox)); }, 15)) << giftBox;
        Press(giftBox);
        WaitUntilFree();
    }
    // Returns the number of packs credited, including earlier orders.
    int BuyCoins() {
        const int before = Player().Coin();
        menus.Open("Shop");
        Buy();
        WaitUntilFree();
        return (Player().Coin() - before) / PACK;
    }
};

// Collects all replies of the services during a normal session.
std::vector<std::pair<std::string, std::string>> CalledCallbacks() {
    const ScriptedDevice home;
    Visit visit(home.DataFolder());
    visit.Enter();
    visit.WatchAd("GiftGold");
    visit.BuyCoins();
    visit.SignIn();
    VelmorGames::Store::StoreReview::Request();
    visit.Run(1);
    std::vector<std::pair<std::string, std::string>> callbacks;
    for (const auto& [name, service] : visit.services) {
        EXPECT_FALSE(service->called.empty()) << name;
        for (const std::string& callback : service->called) callbacks.emplace_back(name, callback);
    }
    return callbacks;
}

void Play(const CallbackFault& fault) {
    for (const auto& [service, callback] : CalledCallbacks()) {
        SCOPED_TRACE(service + " " + callback);
        const ScriptedDevice home;
        Visit visit(home.DataFolder());
        visit.services.at(service)->callbackFaults[callback] = fault;
        visit.Enter();
        visit.WatchAd("GiftGold");
        visit.BuyCoins();
        visit.SignIn();
        visit.services.at(service)->callbackFaults.clear();
        visit.Wait(A_FEW_MINUTES);
        visit.WaitUntilFree();
        // The ad network counts each ad shown, and each must have been rewarded, unless the REWARDED event
        // was missing.
        const bool isRewardMissing = callback == "REWARDED" && fault.callbacks == SimulatedService::NEVER;
        const int watched =
            static_cast<int>(visit.device.RecordedCalls(RecordedCall::AD).size()) - isRewardMissing;
        EXPECT_EQ(visit.Left(CurrencyType::Gold), 6 - watched);

        visit.WatchAd("GiftGpoint");
        EXPECT_EQ(visit.Left(CurrencyType::Gpoint), 5);
        if (visit.BuyCoins() == 0) EXPECT_EQ(visit.BuyCoins(), 1);
        EXPECT_TRUE(visit.device.Services().store.Remembered().pending.empty());
    }
}
}  // namespace

TEST(UnreliableServices, MayOmitAnyReply) { Play({SimulatedService::NEVER}); }
TEST(UnreliableServices, MayDelayAnyReply) { Play({.late = 240}); }
TEST(UnreliableServices, MayDuplicateAnyReply) { Play({SimulatedService::TWICE}); }
