// One machine of a player: the real game in idle play, signed in to a backend that may be that of another machine,
// too. What it keeps lies in a folder that outlives it.
#pragma once
#include <gmock/gmock.h>
#include "game/boot/BackendLink.h"
#include "game/boot/EntryPointLoader.h"
#include "game/boot/EntryPointPageController.h"
#include "game/boot/Login.h"
#include "game/screens/NavigationHelper.h"
#include "packages/zantor/local/InProcessServer.h"
#include "tests/journeys/AllBelongings.h"
#include "tests/OnScreen.h"

// The order of the members matters: the application is built on the device, and the link is taken
// from the application.
struct Machine {
    Engine::ScriptedDevice device;
    Engine::Application app;
    Brisel::BackendLink& link;

    Machine(const std::filesystem::path& folder, const std::filesystem::path& backend)
        : device(folder), app(device), link(app.Get<Brisel::BackendLink>()) {
        using namespace Brisel;
        // Machines that are given the same backend folder share its data, while each keeps its own
        // device folder.
        link.folder = backend;
        link.services = &device.Services();
        app.scenes.Load("Boot");
        // The loader is switched off before the first frame, because the constructor takes the
        // steps of the start itself: prepare, sign in, open the store, change the scene.
        app.scenes.FindFirst<EntryPointLoader>()->SetEnabled(false);
        app.RunFrame();
        EntryPointPageController::Prepare(app.project.Resolve<Installer::ProjectInstaller>());
        SignIn();
        PurchaseUseCase::OpenStore();
        // Set before the scene changes, so that the game page already starts in idle play.
        Helper::RunState::Get().gameMode = MasterData::GameMode::Auto;
        Helper::NavigationHelper::ChangeScene(Helper::Scene::Game);
        Until([] { return Top() == "GamePage"; });
        app.time.scale = 0.00001;  // the fight stands still, so that only the player's deeds count
    }
    // Runs the sign-in as a task and draws out frames until it has loaded. Trouble shows no screen
    // here: Tell waits one second and returns. It uses the real clock, since game time almost
    // stands still once the constructor has set the scale.
    void SignIn() {
        bool isLoaded = false;
        Brisel::Login::Screen screen;
        screen.Tell = [](Brisel::Login::Trouble) -> Engine::Task<> {
            co_await Engine::Delay(1, Engine::Clock::Real);
        };
        app.Run([&isLoaded, screen]() -> Engine::Task<> {
            co_await Brisel::Login::SignInAndLoad(screen);
            isLoaded = true;
        });
        Until([&] { return isLoaded; });
    }
    void Close() { link.LetSavesArrive(); }

    static std::string Top() {
        return VelmorGames::Navigation::SingleNavigation::Instance().GetTopViewName();
    }
    template <class F>
    void Until(F holds, double longest = 60) {
        // The condition is tested before each frame, so one that already holds costs no frame. It
        // is asked once more below and must therefore have no side effects. The limit counts
        // seconds of the device's clock.
        for (const double end = device.Seconds() + longest; !holds() && device.Seconds() < end;) app.RunFrame();
        EXPECT_TRUE(holds()) << "still on " << Top();
    }
    void UntilTop(const std::string& view) {
        Until([&] { return Top() == view; }, 15);
        app.RunFor(0.5);  // it has opened
    }

    // By the names of the objects, in the front-most view: "Ok", or "Account/Use" where there are several.
    Engine::SceneObject* Find(const std::string& path) {
        auto* view = VelmorGames::Navigation::SingleNavigation::Instance().GetViewController(Top());
        // The path is split at its first slash only: "Account/Use" finds Account, then Use at any
        // depth below it. Without a slash the whole path is one name. The result is null if there
        // is no view or no such object.
        const std::size_t slash = path.find('/');
        Engine::SceneObject* found = view ? Below(view->Owner(), path.substr(0, slash)) : nullptr;
        return found && slash != std::string::npos ? Below(*found, path.substr(slash + 1)) : found;
    }
    std::string Read(const std::string& path) { return OnScreen::Read(Find(path)); }
    void Press(const std::string& path) {
        Engine::SceneObject* button = Find(path);
        // A failed ASSERT leaves only this method. The calling test goes on unless it checks for
        // the failure.
        ASSERT_TRUE(button) << "no " << path << " on " << Top();
        ASSERT_TRUE(OnScreen::CanTouch(button)) << path << " is covered";
        device.Tap(OnScreen::PlaceOf(*button));
        app.RunFor(0.1);
    }
    void PressBack() {
        device.Key("Escape");
        app.RunFor(0.3);
    }

private:
    // Searches depth first, beginning with the object itself. Anything below an inactive object is
    // not found, and of several equal names the first in the order of the children wins.
    static Engine::SceneObject* Below(Engine::SceneObject& object, const std::string& name) {
        if (!object.IsActive()) return nullptr;
        if (object.Name() == name) return &object;
        for (const auto& child : object.Children())
            if (Engine::SceneObject* found = Below(*child, name)) return found;
        return nullptr;
    }
};
