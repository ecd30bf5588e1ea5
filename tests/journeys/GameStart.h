// The real game from its first frame on, and a player who goes through the title and on into the tower: he
// agrees, and presses what leads on. What the device keeps may lie in a folder that outlives it.
//
// tests/OnScreen.h tells how to look at it.
#pragma once
#include "app/services/TrustOfBackend.h"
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

    // Two folders with one backend are two machines of one player.
    GameStart(const std::filesystem::path& folder, const std::filesystem::path& backend)
        : device(folder), app(device), link(app.Get<Brisel::BackendLink>()) {
        link.folder = backend;
        device.web = VelmorGames::InsideAppServer(device, link.folder);
        Brisel::LetBackendTrust(link, device.Services());
        app.onLog.SubscribeForever([this](Engine::LogChannel channel, std::string_view line) {
            if (channel == Engine::LogChannel::Error) errors.emplace_back(line);
        });
    }
    explicit GameStart(const std::filesystem::path& folder) : GameStart(folder, folder / "backend") {}
    void Begin() { app.scenes.Load("Boot"); }

    Engine::SimulatedPhone device;
    Engine::Application app;
    Brisel::BackendLink& link;
    std::vector<std::string> errors;

    // So that nobody is asked any more: before the first scene loads.
    static void Agree(Engine::ScriptedDevice& device) {
        device.Preferences().SetInt(Brisel::Define::GameDefine::KEY_AGREE, 1);
    }
    static std::string View() { return Navigation::Instance().GetTopViewName(); }
    // In the front-most view, active ones only; a path tells which of several is meant ("Device/Use").
    static Engine::SceneObject* Find(const std::string& name) {
        auto* view = Navigation::Instance().GetViewController(View());
        return view ? OnScreen::Find(view->Owner(), name) : nullptr;
    }
    static std::string Read(const std::string& name) { return OnScreen::Read(Find(name)); }

    void Run(double seconds) { app.RunFor(seconds); }
    template <class F>
    bool Until(F holds, double longest) {
        for (const double end = device.Seconds() + longest; device.Seconds() < end; app.RunFrame())
            if (holds()) return true;
        return holds();
    }
    bool Meet(const std::string& view, double longest = 10) {
        return Until([&view] { return View() == view; }, longest) && Until(IsAtRest, 2);
    }
    void Press(const std::string& name) { Press(device, name); }

    // Presses what leads on until he stands in the tower. False when he does not get there.
    static bool WalkIntoTower(Engine::ScriptedDevice& device, double longest = 100) {
        for (const double end = device.Seconds() + longest; device.Seconds() < end;
             Engine::App().RunFrame()) {
            if (View() == "GamePage") return true;
            if (IsAtRest()) PressOn(device);
        }
        return false;
    }

private:
    static bool IsAtRest() { return !Navigation::Instance().InTransition(); }
    static void Press(Engine::ScriptedDevice& device, const std::string& name) {
        const Engine::SceneObject* found = Find(name);
        if (!OnScreen::CanTouch(found)) throw std::logic_error("nobody can touch " + name + " on " + View());
        device.Tap(OnScreen::PlaceOf(*found));
        Engine::App().RunFor(0.2);
    }
    static void PressOn(Engine::ScriptedDevice& device) {
        const std::pair<const char*, std::vector<const char*>> ways[] = {
            {"AgreePopup", {"TermsOfService/Check", "PrivacyPolicy/Check", "Ok"}},
            {"LobbyPage", {"Start"}},
            {"IntroPopup", {"Skip"}},
            {"SelectDefaultEquipmentPopup", {"Near", "Ok"}}};
        for (const auto& [view, buttons] : ways)
            for (const char* button : buttons)
                if (View() == view && OnScreen::CanTouch(Find(button))) Press(device, button);
    }
};
