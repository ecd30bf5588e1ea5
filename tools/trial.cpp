// Tests whether a player can lose progress.
//
// trial SEED STARTS DEVICES: runs ProgressTrial.h for a number of starts, and prints the first fault.
//
// trial live FOLDER SEED: plays on the real device with the real server until the process is killed. Before
// the end of each frame, it prints a digest of the progress ("has"), and the last one that is certainly on
// disk ("kept"). The next run first prints what it has loaded ("found"). That must be one of the former
// digests, and not older than the last one kept. tools/trial compares them.
//
// trial buy FOLDER SEED: buys in the shop all the time, and prints each paid order ("paid").
// trial settle FOLDER: waits until all orders are settled, reads those lines from standard input, and checks
// that each order was credited once.
#include <cstdio>
#include <iostream>
#include <set>
#include "app/services/ConnectSimulatedServices.h"
#include "engine/base/Crypto.h"
#include "engine/device/DesktopDevice.h"
#include "game/player/shop/OpenOrders.h"
#include "game/player/shop/PurchaseUseCase.h"
#include "game/tables/GameDefine.h"
#include "packages/services/VelmorService.h"
#include "tests/journeys/ProgressTrial.h"

using namespace Engine;

namespace {
int TryStarts(unsigned seed, int starts, int devices) {
    const std::filesystem::path folder =
        std::filesystem::path("/dev/shm") / ("brisel-trial-" + NewSecureId());
    ProgressTrial trial(folder, seed, devices);
    trial.RunStarts(starts);
    std::filesystem::remove_all(folder);
    std::printf("seed %u: %d starts on %d devices (pending changes uploaded %d times, dropped %d times) %s\n",
                seed, trial.starts, devices, trial.kept, trial.dropped,
                trial.fault.empty() ? "no faults" : trial.fault.c_str());
    return trial.fault.empty() ? 0 : 1;
}

std::string Digest() {
    const PlayerSnapshot all = PlayerSnapshot::Now();
    std::string text = ToJson(all.money);
    for (const auto& [slot, section] : all.sections) text += slot + section;
    return ToHex(Md5(text));
}

void Print(const std::string& line) {
    std::puts(line.c_str());
    std::fflush(stdout);
}

void Load(Application& app) {
    app.scenes.Load("Boot");
    app.scenes.FindFirst<Brisel::EntryPointLoader>()->SetEnabled(false);
    app.RunFrame();
    auto& installer = app.project.Resolve<Brisel::Installer::ProjectInstaller>();
    Brisel::EntryPointPageController::Prepare(installer);
    installer.InitializeViewModel();
    bool isLoaded = false;
    Brisel::Login::Screen screen;
    screen.ShowProblem = [](Brisel::Login::Problem problem) -> Task<> {
        Print("problem " + std::to_string(static_cast<int>(problem)));
        co_await Delay(1, Clock::Real);
    };
    app.Run([&isLoaded, screen]() -> Task<> {
        co_await Brisel::Login::SignInAndLoad(screen);
        isLoaded = true;
    });
    while (!isLoaded) app.RunFrame();
}

// The real device and server, with a simulated store.
struct RealGame {
    DesktopDevice device;
    SimulatedProviders services{device, [](RecordedCall::Kind, const std::string&) {}};
    Application app{device};
    Brisel::BackendLink& link = app.Get<Brisel::BackendLink>();
    std::set<std::string> paid;  // orders that the store has reported

    explicit RealGame(const std::filesystem::path& folder)
        : device({.dataFolder = folder.string(), .size = {90, 160}}) {
        link.folder = folder / "backend";
        link.isChild = true;
        Brisel::ConnectSimulatedServices(services);
        services.store.onPaid = [this](const std::string& receipt) {
            if (paid.insert("paid " + receipt).second) Print("paid " + receipt);
        };
        services.store.delay = 0.05;
        Brisel::Helper::IAPHelper::SetupService();
        Load(app);
    }
};

int PlayUntilKilled(const std::filesystem::path& folder, unsigned seed) {
    RealGame game(folder);
    Device& device = game.device;
    Application& app = game.app;
    Print("found " + Digest());
    Random dice(seed);
    RandomActions actions(dice);
    actions.Begin(PlayerSnapshot::Now().money);
    long waiting = -1;  // the change counter at the last digest
    std::string digest;
    for (;;) {
        if (waiting < 0 || device.Preferences().LastAttemptedChange() >= waiting) {
            if (waiting >= 0 && device.Preferences().LastSavedChange() >= waiting) Print("kept " + digest);
            for (int i = dice.Range(1, 4); i > 0; --i) actions.DoOne();
            if (Brisel::Helper::RunState::Get().gameMode == MasterData::GameMode::Manual) continue;
            digest = Digest();
            Print("has " + digest);
            device.Preferences().FlushAtFrameEnd();
            waiting = device.Preferences().LastChange();
        }
        app.RunFrame();
    }
}

// ---- purchases

std::vector<const MasterData::Shop*> Offers() {
    std::vector<const MasterData::Shop*> offers;
    for (const MasterData::Shop* row : MasterData::Extension::TableExtension::GetShopTableList())
        if (!row->IapId.empty()) offers.push_back(row);
    return offers;
}

int Buy(const std::filesystem::path& folder, unsigned seed) {
    RealGame game(folder);
    Random dice(seed);
    VelmorGames::VelmorService::Instance().InitializeAsync().Forget();
    Print("found");
    for (const auto offers = Offers();;) {
        const auto* offer = offers[static_cast<std::size_t>(dice.Range(0, static_cast<int>(offers.size())))];
        game.app.Run([offer]() -> Task<> { (void)co_await Brisel::PurchaseUseCase().ExecuteAsync(*offer); });
        game.app.RunFor(dice.Range(0.0f, 0.4f));
    }
}

int Settle(const std::filesystem::path& folder) {
    RealGame game(folder);
    VelmorGames::VelmorService::Instance().InitializeAsync().Forget();
    constexpr double STORE_TIMEOUT = 8;  // seconds until the store has delivered all open orders
    game.app.RunFor(STORE_TIMEOUT);
    std::set<std::string> paid = game.paid;
    for (std::string line; std::getline(std::cin, line);)
        if (line.starts_with("paid ")) paid.insert(line);
    int coins = 0;
    for (const std::string& order : paid)
        for (const auto* offer : Offers())
            if (order.find('"' + offer->IapId + '"') != std::string::npos && offer->ConsumableType == 0)
                coins += offer->Amount;
    const bool hasPaidForNoAds = std::any_of(paid.begin(), paid.end(), [](const std::string& order) {
        return order.find(Brisel::Define::GameDefine::ProductNoAds) != std::string::npos;
    });
    const auto& player = game.app.project.Resolve<Brisel::ViewModel::PlayerViewModel>();
    const auto& shop = game.app.project.Resolve<Brisel::ViewModel::ShopViewModel>();
    const std::size_t open = Brisel::OpenOrders::Instance().All().size();
    std::printf("%zu orders paid for %d coins, %d are credited; %zu are open; no ads: %s\n", paid.size(),
                coins, player.Coin().Get(), open, shop.IsNoAds ? "owned" : "not owned");
    return player.Coin() == coins && open == 0 && shop.IsNoAds == hasPaidForNoAds ? 0 : 1;
}
}  // namespace

int main(int count, char** words) {
    if (count == 4 && std::string(words[1]) == "live")
        return PlayUntilKilled(words[2], static_cast<unsigned>(std::stoul(words[3])));
    if (count == 4 && std::string(words[1]) == "buy")
        return Buy(words[2], static_cast<unsigned>(std::stoul(words[3])));
    if (count == 3 && std::string(words[1]) == "settle") return Settle(words[2]);
    if (count == 4)
        return TryStarts(static_cast<unsigned>(std::stoul(words[1])), std::stoi(words[2]),
                         std::stoi(words[3]));
    std::fputs(
        "trial SEED STARTS DEVICES | trial live FOLDER SEED | trial buy FOLDER SEED | trial settle FOLDER\n",
        stderr);
    return 2;
}
