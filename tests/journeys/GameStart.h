// Runs the real game from its first frame: accepts the terms, passes the title and enters the tower. The data
// folder may outlive it.
// Helpers for looking at the screen: tests/OnScreen.h.
#pragma once
#include <chrono>
#include "app/services/ConnectSimulatedServices.h"
#include "engine/base/Files.h"
#include "engine/base/Format.h"
#include "engine/device/Preferences.h"
#include "game/boot/BackendLink.h"
#include "game/screens/NavigationHelper.h"
#include "game/tables/GameDefine.h"
#include "packages/navigation/SingleNavigation.h"
#include "packages/services/web/InsideAppServer.h"
#include "simulation/SimulatedPhone.h"
#include "tests/OnScreen.h"

class GameStart {
public:
    using Navigation = VelmorGames::Navigation::SingleNavigation;

    // Two data folders with the same backend are two devices of one player.
    GameStart(const std::filesystem::path& folder, const std::filesystem::path& backend)
        : device(folder), app(device), link(app.Get<Brisel::BackendLink>()) {
        link.folder = backend;
        device.web = VelmorGames::InsideAppServer(device, link.folder);
        Brisel::ConnectSimulatedServices(link, device.Services());
        app.onLog.SubscribeForever([this](Engine::LogChannel channel, std::string_view line) {
            if (channel == Engine::LogChannel::Error) errors.emplace_back(line);
        });
    }
    explicit GameStart(const std::filesystem::path& folder) : GameStart(folder, folder / "backend") {}
    void Begin() { app.scenes.Load("Boot"); }
    // Uses the real server program instead of a backend inside the game. Call before Begin().
    void UseServerProgram() {
        const auto now = std::chrono::system_clock::now().time_since_epoch() / std::chrono::microseconds(1);
        link.isChild = true;
        device.SetUtcTicks(Engine::UNIX_EPOCH_TICKS + now * 10);  // the server uses the real clock
    }

    Engine::SimulatedPhone device;
    Engine::Application app;
    Brisel::BackendLink& link;
    std::vector<std::string> errors;

    // Skips the terms popup. Call before the first scene loads.
    static void Agree(Engine::ScriptedDevice& device) {
        device.Preferences().SetInt(Brisel::Define::GameDefine::KEY_AGREE, 1);
    }
    static std::string View() { return Navigation::Instance().GetTopViewName(); }
    // Searches the front-most view for an active object. A path chooses among several: "Device/Use".
    static Engine::SceneObject* Find(const std::string& name) {
        auto* view = Navigation::Instance().GetViewController(View());
        return view ? OnScreen::Find(view->Owner(), name) : nullptr;
    }
    static std::string Read(const std::string& name) { return OnScreen::Read(Find(name)); }

    void Run(double seconds) { app.RunFor(seconds); }
    template <class F>
    bool RunUntil(F holds, double longest) {
        for (const double end = device.Seconds() + longest; device.Seconds() < end; app.RunFrame())
            if (holds()) return true;
        return holds();
    }
    bool Meet(const std::string& view, double longest = 10) {
        return RunUntil([&view] { return View() == view; }, longest) && RunUntil(IsAtRest, 2);
    }
    void Press(const std::string& name) { Press(device, name); }

    // Presses the buttons that lead to the tower. Returns false if it is not reached in time.
    static bool WalkIntoTower(Engine::ScriptedDevice& device, double longest = 100) {
        for (const double end = device.Seconds() + longest; device.Seconds() < end;
             Engine::App().RunFrame()) {
            if (View() == "GamePage") return true;
            if (IsAtRest()) PressNext(device);
        }
        return false;
    }

private:
    static bool IsAtRest() { return !Navigation::Instance().InTransition(); }
    static void Press(Engine::ScriptedDevice& device, const std::string& name) {
        const Engine::SceneObject* found = Find(name);
        if (!OnScreen::CanTouch(found)) throw std::logic_error(name + " cannot be touched on " + View());
        device.Tap(OnScreen::CentreOf(*found));
        Engine::App().RunFor(0.2);
    }
    static void PressNext(Engine::ScriptedDevice& device) {
        const std::pair<const char*, std::vector<const char*>> buttonsOfView[] = {
            {"AgreePopup", {"TermsOfService/Check", "PrivacyPolicy/Check", "Ok"}},
            {"LobbyPage", {"Start"}},
            {"IntroPopup", {"Skip"}},
            {"SelectDefaultEquipmentPopup", {"Near", "Ok"}}};
        for (const auto& [view, buttons] : buttonsOfView)
            for (const char* button : buttons)
                if (View() == view && OnScreen::CanTouch(Find(button))) Press(device, button);
    }
};
