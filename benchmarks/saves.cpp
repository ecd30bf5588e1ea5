// Cost of saving for the main thread, with 500 items, and disk writes during an hour of idle play. At 2.6
// GHz: a frame without changes 3 µs, with a pickup 13 µs, with a tap that changes money and three sections
// 0.5 ms; 800 writes per hour, 1 MB.
#include <thread>
#include "game/boot/Login.h"
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/player/saves/KX_ServerDataManager.h"
#include "Measurement.h"
#include "tests/game/player/ScriptedSaveBackend.h"
#include "tests/journeys/StageGame.h"

using Brisel::ViewModel::EquipmentViewModel;
using Brisel::ViewModel::PlayerViewModel;
using MasterData::CurrencyType;

namespace {
// Writes to disk on a separate thread, as on the desktop.
struct Desktop : SimulatedPhone {
    Engine::Preferences backgroundPreferences{
        DataFolder() + "/desktop", {}, Engine::Preferences::IN_BACKGROUND};
    Engine::Preferences& Preferences() override { return backgroundPreferences; }
};

void MeasureFrames() {
    constexpr int ITEMS = 500, FRAMES = 200, TOY_BOW = 1102010;
    Desktop device;
    Application app(device);
    ScriptedSaveBackend backend;
    app.scenes.Load("Boot");
    app.scenes.FindFirst<Brisel::EntryPointLoader>()->SetEnabled(false);
    app.RunFrame();
    Brisel::EntryPointPageController::Prepare(app.project.Resolve<Brisel::Installer::ProjectInstaller>());
    Brisel::KX_ServerDataManager::Instance().SetBackend(&backend);
    auto& player = app.project.Resolve<PlayerViewModel>();
    auto& equipment = app.project.Resolve<EquipmentViewModel>();
    for (int i = 0; i < ITEMS; ++i) equipment.AddHeroEquipmentModelData(TOY_BOW);
    RunState::Get().gameMode = GameMode::Auto;
    // Gives the disk thread real time.
    const auto waitForDisk = [&] {
        std::this_thread::sleep_for(std::chrono::milliseconds(2)), app.RunFrame();
    };
    const auto isQuiet = [&] {
        return !Brisel::KX_ServerDataManager::Instance().IsUploading() &&
               device.backgroundPreferences.LastSavedChange() == device.backgroundPreferences.LastChange();
    };

    int taps = 0;
    const std::pair<const char*, std::function<void()>> actions[] = {
        {"nothing", [] {}},
        {"a pickup", [&] { player.AddCurrencyFromDropItem(CurrencyType::Gold, 1); }},
        // Changes money and three sections, one of them with all items.
        {"a tap", [&] {
             const auto& next = equipment.HeroEquipmentList()[static_cast<std::size_t>(++taps % 2)];
             player.AddCurrency(CurrencyType::Coin, 1);
             equipment.SetEquipHeroEquipmentModelData(next.EquipmentType, std::string(*next.UniqueID));
             player.AddPlayerGrowthLevel(MasterData::AbilityType::AtkValue, 1);
             player.SaveGrowthData();
             player.SavePlayerData();
         }}};
    for (const auto& [name, action] : actions) {
        while (!isQuiet()) waitForDisk();
        Measurement::Steps with, after;
        for (int i = 0; i < FRAMES; ++i) {
            with.Run(1, [&] { action(), app.RunFrame(); });
            after.Run(10, waitForDisk);  // until the change is on disk, uploaded and confirmed
        }
        fmt::print("{}: {}\n  the frames after it: {}\n", name, with.Summary(), after.Summary());
    }
}

void MeasureAnHour() {
    StageGame game({.mode = GameMode::Auto, .stage = 5});
    bool isLoaded = false;
    game.app.Run([&]() -> Task<> {
        co_await Brisel::Login::SignInAndLoad({});
        isLoaded = true;
    });
    game.RunUntil([&] { return isLoaded; }, 10);
    const std::filesystem::path file = game.device.DataFolder() + "/preferences";
    std::filesystem::file_time_type last;
    long writes = 0;
    std::uintmax_t bytes = 0;
    const int gold = game.Player().Gold();
    for (const double end = game.device.Seconds() + 3600; game.device.Seconds() < end; game.app.RunFrame()) {
        const auto now = std::filesystem::last_write_time(file);
        if (std::exchange(last, now) == now) continue;
        ++writes;
        bytes += std::filesystem::file_size(file);
    }
    fmt::print("an hour of idle play: {} gold, {} writes, {} KB\n", game.Player().Gold() - gold, writes,
               bytes / 1024);
}
}  // namespace

int main() {
    MeasureFrames();
    MeasureAnHour();
}
