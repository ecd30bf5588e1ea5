// Runs the tower on a scripted device, with a simulated player who avoids danger (CarefulPlayer.h), dashes
// when surrounded and uses fever as soon as possible. StageGame(folder) starts at the title instead
// (NewPlayer.h), with the progress saved there. Tools and benchmarks use this class as well.
#pragma once
#include <filesystem>
#include "engine/base/Crypto.h"
#include "game/battle/controls/VelmorVariableJoystick.h"
#include "game/battle/drops/BaseDropItem.h"
#include "game/battle/hero/HeroController.h"
#include "game/battle/hero/HeroManager.h"
#include "game/battle/InGameManager.h"
#include "game/battle/monsters/MonsterController.h"
#include "game/battle/monsters/MonsterManager.h"
#include "game/boot/EntryPointPageController.h"
#include "game/boot/Login.h"
#include "game/player/equipment/StartingEquipment.h"
#include "game/run/HeroFlags.h"
#include "game/run/RunState.h"
#include "game/services/MediationHelper.h"
#include "game/stage/GamePageController.h"
#include "game/stage/hud/StageInfo.h"
#include "game/stage/hud/TopStageInfoController.h"
#include "game/stage/manual/StageTimeInfo.h"
#include "packages/services/VelmorService.h"
#include "tests/journeys/CarefulPlayer.h"
#include "tests/journeys/Game.h"
#include "tests/journeys/TemporaryFolder.h"

using Brisel::eInGameStatus;
using Brisel::Helper::HeroFlags;
using Brisel::Helper::RunState;
using MasterData::GameMode;

// With this value, the stage selected in the loaded progress is kept.
constexpr int SAVED_FLOOR = -1;  // for StageStart::stage

// Tests name only the fields they change, as in {.mode = GameMode::Auto, .stage = 3}. Designated
// initialisers must follow the order of declaration, so moving a field can break callers.
struct StageStart {
    GameMode mode = GameMode::Manual;
    int stage = 1;
    std::uint64_t seed = 1;
    Vector2 screen{1080, 1920};
    float notch = 0;  // pixels at the top and at the bottom
    std::string language = "English";
    std::filesystem::path resources = {};  // replaces the game's resources
    std::filesystem::path folder = {};     // data folder, which outlives the game
};

class StageGame : public Game {
public:
    // Skips the title and therefore does its work here: prepares the project, sets up the ads and
    // loads saved progress if there is a folder. The scene is changed last, so that the tower
    // opens with the chosen mode and stage.
    explicit StageGame(const StageStart& start = {})
        : Game(Settings{.folder = start.folder,
                        .resources = start.resources,
                        .screen = {start.screen, start.notch},
                        .language = start.language,
                        .seed = start.seed}) {
        BeginWithoutTitle();
        Brisel::EntryPointPageController::Prepare(app.project.Resolve<Brisel::Installer::ProjectInstaller>());
        Brisel::Helper::MediationHelper::SetupService();
        if (!start.folder.empty()) Load(start.folder);
        RunState::Get().gameMode = start.mode;
        // Comes after loading, so that the chosen stage applies on top of the saved progress.
        if (start.stage != SAVED_FLOOR) Player().SetSelectStage(start.stage);
        Brisel::Helper::NavigationHelper::ChangeScene(Brisel::Helper::Scene::Game);
        // The page appears some frames after the change of scene, so it is looked up anew at each
        // check, for up to five seconds.
        RunUntil([this] { return FindPage(), page.Get() != nullptr; }, 5);
    }
    // Leaves the page unset, as the game is still at the title. Call FindPage once the tower is
    // open and before using the battle, the hero, the monsters or the clock.
    explicit StageGame(const std::filesystem::path& folder, std::uint64_t seed = 1) : Game(folder, seed) {
        Begin();
    }
    void FindPage() {
        using Brisel::Helper::NavigationHelper;
        page =
            NavigationHelper::GetViewController<Brisel::GamePageController>(Brisel::Helper::Page::GamePage);
    }

    Ref<Brisel::GamePageController> page;

    Brisel::InGameManager& Battle() { return page->Battle(); }
    Brisel::HeroController& Hero() { return *Battle().heroManager->heroController; }
    Brisel::MonsterManager& Monsters() { return *Battle().monsterManager; }
    Brisel::StageTimeInfo& Clock() { return *page->topStageInfoController->stageInfo->stageTimeInfo; }

    // The next tutorial starts as soon as the field is visible. Group 0 is the one in the workshop.
    void CompleteTutorialsUpTo(int group) { Player().tutorialData = {true, true, group}; }
    // Makes rewarded ads available.
    void StartAds() {
        using namespace VelmorGames;
        VelmorService::Instance().Mediation.InitializeAsync({{"video", AdFormat::RewardedVideo}}).Forget();
        Run(1);
    }
    // Plays until the condition holds. Returns false if that takes too long.
    template <class F>
    bool PlayUntil(F holds, double longest) {
        const bool reached = RunUntil(holds, longest, [&] { Steer(); });
        // Lifts the thumb even when time has run out, so that no touch stays down for the steps
        // that follow.
        Release();
        return reached;
    }

    Vector2 CentreOf(const SceneObject& object) const { return OnScreen::CentreOf(object); }
    Rect PixelsOf(const SceneObject& object) const {
        // Converts two opposite corners with the view of the outermost canvas. The result matches
        // what is seen only for objects that are not rotated.
        const View view = Canvas::OutermostAbove(object)->GetView();
        const Rect rect = object.transform.LocalRect();
        return {view.ToPixels(object.transform.ToWorld(rect.min)),
                view.ToPixels(object.transform.ToWorld(rect.max))};
    }

private:
    void Load(const std::filesystem::path& folder) {
        // Must be set before signing in, since the progress is read from there.
        link.folder = folder / "backend";
        app.project.Resolve<Brisel::Installer::ProjectInstaller>().InitializeViewModel();
        bool isLoaded = false;
        // The task refers to a local variable, which is valid because the loop below does not end
        // before the task has set it.
        app.Run([&isLoaded]() -> Task<> {
            co_await Brisel::Login::SignInAndLoad({});
            isLoaded = true;
        });
        while (!isLoaded) app.RunFrame();
        // Comes after loading, so that it works on the saved equipment.
        Brisel::StartingEquipment::Complete();
        Player().CheatSetAllCompleteTutorial();
    }

    // ---- the player's thumb

    void Steer() {
        // Acts on every twelfth frame, which is five times a second at 60 frames per second. The
        // touch stays as it is in between.
        if (app.time.frame % 12) return;  // about the reaction time of a player
        if (Hero().isDie || !Battle().joystick->Owner().IsActive()) return Release();
        _player.Look(Battle(), device.Seconds());
        // Fever is used when its button can be touched and the one for dashing cannot.
        if (!CanTouch("DashFace") && CanTouch("FeverFace")) return Tap("FeverFace");
        // Dashes with four or more monsters nearby, unless a dash is already under way.
        if (_player.CountNearby() >= 4 && CanTouch("DashFace") && !HeroFlags::Get().isHeroDash)
            return Tap("DashFace");
        const Vector2 direction = _player.ChooseDirection();
        // A zero direction means standing still, for which the thumb is lifted.
        if (direction == Vector2()) return Release();
        const Vector2 thumb = Thumb();
        // The touch begins only if the thumb is not down yet; later calls just move it. On a
        // screen of 1080 x 1920 it starts at (540, 345.6), and a direction of (1, 0) moves it to
        // (660, 345.6).
        if (!std::exchange(_isHeld, true)) device.Touch(TouchPhase::Began, thumb);
        device.Touch(TouchPhase::Moved, thumb + direction * 120);
    }
    void Tap(const std::string& button) {
        // Ends the steering touch first, so that the tap is not a second finger. The next steering
        // begins a new touch.
        Release();
        device.Tap(CentreOf(*Find(button)));
    }
    void Release() {
        // Sends the end of a touch only if one is down, so repeated calls have no further effect.
        if (std::exchange(_isHeld, false)) device.Touch(TouchPhase::Ended, Thumb());
    }
    Vector2 Thumb() const { return device.screenSize * Vector2(0.5f, 0.18f); }
    CarefulPlayer _player;
    bool _isHeld = false;
};
