// Runs the real game on a scripted device. Tests press buttons by name and read what the screen shows. There
// are three places to start:
//   Game       the title, with all services and a backend. The data folder may outlive the game.
//   StageGame  a floor or its camp (StageGame.h)
//   QuietGame  an empty page, to open single screens (QuietGame.h)
#pragma once
#include <chrono>
#include <thread>
#include "app/services/ConnectSimulatedServices.h"
#include "engine/base/Files.h"
#include "engine/base/Format.h"
#include "engine/device/Preferences.h"
#include "game/boot/BackendLink.h"
#include "game/boot/EntryPointLoader.h"
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/player/PlayerViewModel.h"
#include "game/player/shop/ShopViewModel.h"
#include "game/screens/NavigationHelper.h"
#include "game/tables/GameDefine.h"
#include "packages/navigation/SingleNavigation.h"
#include "packages/services/web/InsideAppServer.h"
#include "packages/zantor/local/InProcessServer.h"
#include "simulation/SimulatedPhone.h"
#include "tests/OnScreen.h"

using namespace Engine;

struct Screen {
    Vector2 size{1080, 1920};
    float notch = 0;  // pixels at the top and at the bottom
    float dpi = 0;    // unknown
};

// The shapes of screen on which popups must fit, with the languages to test: all on the usual one, and on the
// others those that need the most space.
struct ScreenCase {
    const char* name;
    Screen screen;
    std::vector<const char*> languages;
};
inline const ScreenCase SCREEN_CASES[] = {
    {"9x16",
     {},
     {Brisel::Define::GameDefine::aLanguage.begin(), Brisel::Define::GameDefine::aLanguage.end()}},
    {"9x20-notch", {{1080, 2400}, 110}, {"German", "Vietnamese", "Japanese"}},
    {"3x4", {{1536, 2048}}, {"German", "Vietnamese", "Japanese"}}};

class Game {
public:
    using Navigation = VelmorGames::Navigation::SingleNavigation;

    explicit Game(const std::filesystem::path& folder, std::uint64_t seed = 1)
        : Game(folder, folder / "backend", seed) {}
    // Two data folders with the same backend are two devices of one player.
    Game(const std::filesystem::path& folder, const std::filesystem::path& backend, std::uint64_t seed = 1)
        : Game(Settings{.folder = folder, .seed = seed}) {
        link.folder = backend;
        device.web = VelmorGames::InsideAppServer(device, link.folder);
        Brisel::ConnectSimulatedServices(device.Services());
    }
    void Begin() { app.scenes.Load("Boot"); }
    // Uses the real server program instead of a backend inside the game. Call before Begin().
    void UseServerProgram() {
        const auto now = std::chrono::system_clock::now().time_since_epoch() / std::chrono::microseconds(1);
        link.isChild = true;
        device.SetUtcTicks(UNIX_EPOCH_TICKS + now * 10);  // the server uses the real clock
    }

    // Sets the outcome of a call and of all retries of the client.
    void QueueForAllAttempts(const std::string& method, const ZantorSDK::InProcessServer::Outcome& outcome) {
        constexpr int ATTEMPTS = 5;
        for (int i = 0; i < ATTEMPTS; ++i) link.Inside()->QueueOutcome(method, outcome);
    }

    SimulatedPhone device;
    Application app;
    Brisel::BackendLink& link;
    std::vector<std::string> errors;

    auto& Player() { return app.project.Resolve<Brisel::ViewModel::PlayerViewModel>(); }
    auto& Equipment() { return app.project.Resolve<Brisel::ViewModel::EquipmentViewModel>(); }
    auto& Shop() { return app.project.Resolve<Brisel::ViewModel::ShopViewModel>(); }

    // Skips the terms popup. Call before the first scene loads.
    static void Agree(ScriptedDevice& phone) {
        phone.Preferences().SetInt(Brisel::Define::GameDefine::KEY_AGREE, 1);
    }

    static std::string Top() { return Navigation::Instance().GetTopViewName(); }
    // Prefers active objects, and those in the front-most view. A path chooses among several: "Device/Use".
    static SceneObject* Find(const std::string& name) {
        if (auto* view = Navigation::Instance().GetViewController(Top()))
            if (auto* found = OnScreen::Find(view->Owner(), name)) return found;
        auto& scenes = App().scenes;
        for (const SceneObject* root : {&scenes.Current().root, &scenes.Persistent()})
            if (auto* found = OnScreen::Find(*root, name)) return found;
        return scenes.Find(name);
    }
    static bool CanTouch(const std::string& name) { return OnScreen::CanTouch(Find(name)); }
    static std::string Read(const std::string& name) { return OnScreen::Read(Find(name)); }
    void Picture(const std::string& name) { OnScreen::TakePicture(device, name); }

    void Run(double seconds) { app.RunFor(seconds); }
    // Returns false if the condition does not hold in time. Until it does, calls act before each frame.
    template <class F>
    bool RunUntil(F holds, double longest, const std::function<void()>& act = {}) {
        for (const double end = device.Seconds() + longest; device.Seconds() < end; app.RunFrame()) {
            if (holds()) return true;
            if (act) act();
            // The server program replies in real time. Without a pause, the game's clock would run so far ahead
            // that the player earns an offline reward meanwhile.
            if (link.isChild) std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        return holds();
    }
    bool Meet(const std::string& view, double longest = 10) {
        return RunUntil([&view] { return Top() == view; }, longest) && RunUntil(IsAtRest, 2);
    }
    void Press(const std::string& name) {
        if (!CanTouch(name)) throw std::logic_error(name + " cannot be touched on " + Top());
        device.Tap(OnScreen::CentreOf(*Find(name)));
        Run(0.1);
    }
    void PressBack() {
        device.Key("Escape");
        app.RunFrame();
    }
    // Presses the buttons that lead to the tower. Returns false if it is not reached in time.
    bool WalkIntoTower(double longest = 100) {
        const auto isThere = [this] {
            if (Top() != "GamePage" && IsAtRest()) PressNext();
            return Top() == "GamePage";
        };
        return RunUntil(isThere, longest);
    }

protected:
    struct Settings {
        std::filesystem::path folder = {};     // empty: a new one, deleted with the game
        std::filesystem::path resources = {};  // empty: those of the game
        Screen screen = {};
        std::string language = "English";
        std::uint64_t seed = 1;
    };
    // Without services and backend.
    explicit Game(const Settings& settings)
        : device(settings.folder.empty() ? SimulatedPhone() : SimulatedPhone(settings.folder)),
          app((Prepare(settings), device), {.seed = settings.seed}),
          link(app.Get<Brisel::BackendLink>()) {
        app.onLog.SubscribeForever([this](LogChannel channel, std::string_view line) {
            if (channel == LogChannel::Error) errors.emplace_back(line);
        });
    }
    void BeginWithoutTitle() {
        Begin();
        app.scenes.FindFirst<Brisel::EntryPointLoader>()->SetEnabled(false);
        app.RunFrame();
    }

private:
    void Prepare(const Settings& settings) {
        const auto& [size, notch, dpi] = settings.screen;
        if (!settings.resources.empty()) device.resourceFolder = settings.resources;
        device.screenSize = size;
        device.safeArea = {{0, notch}, {size.x, size.y - notch}};
        device.dpi = dpi;
        device.language = settings.language;
    }
    static bool IsAtRest() { return !Navigation::Instance().InTransition(); }
    void PressNext() {
        const std::pair<const char*, std::vector<const char*>> buttonsOfView[] = {
            {"AgreePopup", {"TermsOfService/Check", "PrivacyPolicy/Check", "Ok"}},
            {"LobbyPage", {"Start"}},
            {"IntroPopup", {"Skip"}},
            {"SelectDefaultEquipmentPopup", {"Near", "Ok"}}};
        for (const auto& [view, buttons] : buttonsOfView)
            for (const char* button : buttons)
                if (Top() == view && CanTouch(button)) Press(button);
    }
};
