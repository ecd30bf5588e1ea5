// Runs the tower on a scripted device, with a simulated player who avoids danger (CarefulPlayer.h), dashes
// when surrounded and uses fever as soon as possible. StageGame(folder) starts at the title instead
// (NewPlayer.h), with the progress saved there.
// Helpers for looking at the screen: tests/OnScreen.h. Tools and benchmarks use this class as well.
#pragma once
#include <filesystem>
#include "app/services/ConnectSimulatedServices.h"
#include "engine/base/Crypto.h"
#include "game/battle/controls/VelmorVariableJoystick.h"
#include "game/battle/drops/BaseDropItem.h"
#include "game/battle/hero/HeroController.h"
#include "game/battle/hero/HeroManager.h"
#include "game/battle/InGameManager.h"
#include "game/battle/monsters/MonsterController.h"
#include "game/battle/monsters/MonsterManager.h"
#include "game/boot/BackendLink.h"
#include "game/boot/EntryPointLoader.h"
#include "game/boot/EntryPointPageController.h"
#include "game/boot/Login.h"
#include "game/player/equipment/StartingEquipment.h"
#include "game/player/PlayerViewModel.h"
#include "game/run/HeroFlags.h"
#include "game/run/RunState.h"
#include "game/screens/NavigationHelper.h"
#include "game/services/MediationHelper.h"
#include "game/stage/GamePageController.h"
#include "game/stage/hud/StageInfo.h"
#include "game/stage/hud/TopStageInfoController.h"
#include "game/stage/manual/StageTimeInfo.h"
#include "packages/navigation/SingleNavigation.h"
#include "packages/services/VelmorService.h"
#include "packages/services/web/InsideAppServer.h"
#include "simulation/SimulatedPhone.h"
#include "tests/journeys/CarefulPlayer.h"
#include "tests/journeys/TemporaryFolder.h"
#include "tests/OnScreen.h"

using namespace Engine;
using Brisel::eInGameStatus;
using Brisel::Helper::HeroFlags;
using Brisel::Helper::RunState;
using MasterData::GameMode;

struct StageStart {
    GameMode mode = GameMode::Manual;
    int stage = 1;  // -1: the saved one
    std::uint64_t seed = 1;
    Vector2 screen{1080, 1920};
    float notch = 0;  // pixels at the top and at the bottom
    std::string language = "English";
    std::filesystem::path resources = {};  // replaces the game's resources
    std::filesystem::path folder = {};     // data folder, which outlives the game
};

class StageGame {
public:
    explicit StageGame(const StageStart& start = {})
        : device(start.folder.empty() ? SimulatedPhone() : SimulatedPhone(start.folder)),
          app((Prepare(start), device), {.seed = start.seed}) {
        Listen();
        app.scenes.Load("Boot");
        app.scenes.FindFirst<Brisel::EntryPointLoader>()->SetEnabled(false);
        app.RunFrame();
        Brisel::EntryPointPageController::Prepare(app.project.Resolve<Brisel::Installer::ProjectInstaller>());
        Brisel::Helper::MediationHelper::SetupService();
        if (!start.folder.empty()) Load(start.folder);
        RunState::Get().gameMode = start.mode;
        if (start.stage >= 0) Player().SetSelectStage(start.stage);
        Brisel::Helper::NavigationHelper::ChangeScene(Brisel::Helper::Scene::Game);
        RunUntil([this] { return FindPage(), page.Get() != nullptr; }, 5);
    }
    explicit StageGame(const std::filesystem::path& folder, std::uint64_t seed = 1)
        : device(folder), app(device, {.seed = seed}) {
        Brisel::BackendLink& link = Link();
        link.folder = folder / "backend";
        device.web = VelmorGames::InsideAppServer(device, link.folder);
        Brisel::ConnectSimulatedServices(link, device.Services());
        Listen();
        app.scenes.Load("Boot");
    }
    void FindPage() {
        using Brisel::Helper::NavigationHelper;
        page =
            NavigationHelper::GetViewController<Brisel::GamePageController>(Brisel::Helper::Page::GamePage);
    }

    SimulatedPhone device;
    Application app;
    std::vector<std::string> errors;
    Ref<Brisel::GamePageController> page;

    Brisel::ViewModel::PlayerViewModel& Player() {
        return app.project.Resolve<Brisel::ViewModel::PlayerViewModel>();
    }
    Brisel::InGameManager& Battle() { return page->Battle(); }
    Brisel::HeroController& Hero() { return *Battle().heroManager->heroController; }
    Brisel::MonsterManager& Monsters() { return *Battle().monsterManager; }
    Brisel::StageTimeInfo& Clock() { return *page->topStageInfoController->stageInfo->stageTimeInfo; }

    Brisel::BackendLink& Link() { return app.Get<Brisel::BackendLink>(); }

    void Run(double seconds) { app.RunFor(seconds); }
    // Makes rewarded ads available.
    void StartAds() {
        using namespace VelmorGames;
        VelmorService::Instance().Mediation.InitializeAsync({{"video", AdFormat::RewardedVideo}}).Forget();
        Run(1);
    }
    // Returns false if the condition does not hold in time.
    template <class F>
    bool RunUntil(F holds, double longest) {
        for (const double end = device.Seconds() + longest; device.Seconds() < end; app.RunFrame())
            if (holds()) return true;
        return holds();
    }
    // Plays until the condition holds. Returns false if that takes too long.
    template <class F>
    bool PlayUntil(F holds, double longest) {
        const bool reached = RunUntil([&] { return holds() || (Steer(), false); }, longest);
        Release();
        return reached;
    }

    // Prefers active objects, and those in the front-most view. A path chooses among several: "Device/Use".
    SceneObject* Find(const std::string& name) {
        using VelmorGames::Navigation::SingleNavigation;
        const auto& navigation = SingleNavigation::Instance();
        if (auto* view = navigation.GetViewController(navigation.GetTopViewName()))
            if (auto* found = OnScreen::Find(view->Owner(), name)) return found;
        for (const SceneObject* root : {&app.scenes.Current().root, &app.scenes.Persistent()})
            if (auto* found = OnScreen::Find(*root, name)) return found;
        return app.scenes.Find(name);
    }
    Vector2 CentreOf(const SceneObject& object) const { return OnScreen::CentreOf(object); }
    Rect PixelsOf(const SceneObject& object) const {
        const View view = Canvas::OutermostAbove(object)->GetView();
        const Rect rect = object.transform.LocalRect();
        return {view.ToPixels(object.transform.ToWorld(rect.min)),
                view.ToPixels(object.transform.ToWorld(rect.max))};
    }
    bool CanTouch(const std::string& name) { return OnScreen::CanTouch(Find(name)); }
    void Press(const std::string& name) {
        if (!CanTouch(name)) {
            using VelmorGames::Navigation::SingleNavigation;
            throw std::logic_error(name + " cannot be touched on " +
                                   SingleNavigation::Instance().GetTopViewName());
        }
        device.Tap(CentreOf(*Find(name)));
        Run(0.1);
    }
    void PressBack() {
        device.Key("Escape");
        app.RunFrame();
    }
    std::string Read(const std::string& name) { return OnScreen::Read(Find(name)); }
    void Picture(const std::string& name) { OnScreen::TakePicture(device, name); }

private:
    void Load(const std::filesystem::path& folder) {
        app.Get<Brisel::BackendLink>().folder = folder / "backend";
        app.project.Resolve<Brisel::Installer::ProjectInstaller>().InitializeViewModel();
        bool isLoaded = false;
        app.Run([&isLoaded]() -> Task<> {
            co_await Brisel::Login::SignInAndLoad({});
            isLoaded = true;
        });
        while (!isLoaded) app.RunFrame();
        Brisel::StartingEquipment::Complete();
        Player().CheatSetAllCompleteTutorial();
    }
    void Listen() {
        app.onLog.SubscribeForever([this](LogChannel channel, std::string_view line) {
            if (channel == LogChannel::Error) errors.emplace_back(line);
        });
    }
    void Prepare(const StageStart& start) {
        if (!start.resources.empty()) device.resourceFolder = start.resources;
        device.screenSize = start.screen;
        device.safeArea = {{0, start.notch}, {start.screen.x, start.screen.y - start.notch}};
        device.language = start.language;
    }

    // ---- the player's thumb

    void Steer() {
        if (app.time.frame % 12) return;  // about the reaction time of a player
        if (Hero().isDie || !Battle().joystick->Owner().IsActive()) return Release();
        _player.Look(Battle(), device.Seconds());
        if (!CanTouch("DashFace") && CanTouch("FeverFace")) return Tap("FeverFace");
        if (_player.CountNearby() >= 4 && CanTouch("DashFace") && !HeroFlags::Get().isHeroDash)
            return Tap("DashFace");
        const Vector2 direction = _player.ChooseDirection();
        if (direction == Vector2()) return Release();
        const Vector2 thumb = Thumb();
        if (!std::exchange(_isHeld, true)) device.Touch(TouchPhase::Began, thumb);
        device.Touch(TouchPhase::Moved, thumb + direction * 120);
    }
    void Tap(const std::string& button) {
        Release();
        device.Tap(CentreOf(*Find(button)));
    }
    void Release() {
        if (std::exchange(_isHeld, false)) device.Touch(TouchPhase::Ended, Thumb());
    }
    Vector2 Thumb() const { return device.screenSize * Vector2(0.5f, 0.18f); }
    CarefulPlayer _player;
    bool _isHeld = false;
};
