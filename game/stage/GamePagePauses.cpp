#include "game/stage/GamePagePauses.h"
#include <utility>
#include "engine/templates/ComponentType.h"
#include "game/battle/hero/HeroController.h"
#include "game/battle/hero/HeroManager.h"
#include "game/battle/InGameManager.h"
#include "game/player/DataHelper.h"
#include "game/player/GameEvents.h"
#include "game/player/shop/ShopViewModel.h"
#include "game/screens/NavigationHelper.h"
#include "game/stage/GamePageController.h"
#include "game/stage/idle/OffLineRewardPopupController.h"
#include "game/stage/StagePopups.h"
#include "game/texts/LocalizeHelper.h"
#include "packages/utility/KX_Util.h"
#include "packages/utility/Util.h"

namespace Brisel {
using namespace Engine;
using Helper::DialogResult;
using Helper::LocalizeHelper;
using Helper::NavigationHelper;
using Helper::Popup;
using MasterData::GameMode;

ENGINE_COMPONENT(GamePagePauses)

static bool IsOpen(Popup popup) {
    return NavigationHelper::GetViewController<VelmorGames::Navigation::ViewController>(popup) != nullptr;
}

// The network dialog must cover every other popup, because none of them works without a network. New popups
// do so by default, but an open CommonPopup may have been raised above them.
static int OrderOverOthers() {
    constexpr int OVER_ALL = 30;
    return IsOpen(Popup::CommonPopup) ? OVER_ALL : 0;
}

void GamePagePauses::OnCreate() { _page = &Owner().Need<GamePageController>(); }

// ---- by the player

// Waits for running transitions first: a pause popup requested earlier may still be opening.
Task<> GamePagePauses::PopupPause() {
    co_await WaitWhile(NavigationHelper::IsBusy);
    if (_page->isEnablePause && !IsOpen(Popup::PausePopup)) PushStagePopup(*_page, Popup::PausePopup);
}

void GamePagePauses::BackKey() {
    if (_page->GetGameMode() == GameMode::Auto) return NavigationHelper::PushPopup(Popup::GameExitPopup);
    if (_page->GetGameMode() == GameMode::Manual) PopupPause().Forget();
}

// ---- by the device

void GamePagePauses::OnPause(bool paused) { paused ? OnPaused() : OnResumed(); }

void GamePagePauses::OnPaused() {
    const auto& hero = _page->Battle().heroManager->heroController;
    const bool isFighting =
        _page->GetGameMode() == GameMode::Manual && _page->GetStatus() == eInGameStatus::Play;
    if (isFighting && hero && hero->GetStatus() != CharacterStatus::Die) PopupPause().Forget();
    GameEvents::GameLeft();  // the device may end a paused application without notice
}

void GamePagePauses::OnQuit() { GameEvents::GameLeft(); }

void GamePagePauses::OnResumed() {
    if (_page->Battle().Token().IsCancelled()) return;  // the game is already restarting
    if (_page->GetGameMode() == GameMode::Auto) _shopViewModel->CheckTodayTimeStamp();
    if (!KX_Util::CheckConnectNetwork())
        return AskToRestart().Forget();  // offline time continues until the restart
    CheckOffLineReward().Forget();
}

// Shows one dialog at a time, however often the player leaves and returns.
Task<> GamePagePauses::AskToRestart() {
    if (std::exchange(_isAskingToRestart, true)) co_return;
    // The workshop's tutorial may be about to open. Above this dialog, it would wait for game time forever.
    co_await WaitWhile(NavigationHelper::IsBusy);
    auto& parameters = NavigationHelper::SpawnParam();
    parameters.Set("info", LocalizeHelper::FromPopup("Network_Not_Reachable_And_Restart"))
        .Set("didOk", [pauses = Ref(this)] { pauses->RestartGame(); })
        .Set("enableCancel", false)
        .Set("orderInLayer", OrderOverOthers())
        .Set("isPause", true);
    co_await NavigationHelper::WaitForPopPushPopup(Popup::CommonPopup, parameters);
    _isAskingToRestart = false;
}

void GamePagePauses::RestartGame() {
    _page->Battle().CancelCTS();
    Helper::DataHelper::RestartGame();
}

// ---- offline time

Task<> GamePagePauses::CheckOffLineReward(int testValue) {
    const OfflineReward reward = GameEvents::GameEntered(testValue);
    if (reward.minutes == 0) co_return;
    // The popup of the previous return may still be opening.
    co_await WaitWhile(NavigationHelper::IsBusy);
    auto* open = NavigationHelper::GetViewController<OffLineRewardPopupController>(Popup::OffLineRewardPopup);
    if (open) co_return open->AddReward(reward);
    auto& parameters = NavigationHelper::SpawnParam();
    parameters.Set("off_line_time", reward.minutes).Set("gold", reward.gold);
    co_await AskStagePopup(*_page, Popup::OffLineRewardPopup, parameters);
}

// ---- the network

// Returns false if the game page ended while there was no network.
Task<bool> GamePagePauses::WaitForNetwork() {
    const Engine::Ref page = _page;  // may end while the dialog is open
    bool isPaused = false;
    while (!KX_Util::CheckConnectNetwork()) {
        if (!page || page->Battle().Token().IsCancelled()) co_return false;  // the title screen handles it
        auto& parameters = NavigationHelper::SpawnParam();
        parameters.Set("info", LocalizeHelper::FromPopup("Network_Not_Reachable_Check_Please"))
            .Set("enableCancel", false)
            .Set("orderInLayer", OrderOverOthers())
            .Set("isPause", true)
            .Set("isCheckNetwork", true);
        // OK checks the network itself, and closes the dialog without a result if there is still none.
        const DialogResult answer =
            co_await NavigationHelper::WaitForPopPushPopup(Popup::CommonPopup, parameters);
        if (answer != DialogResult::Close) co_return (page && answer == DialogResult::Ok);
        isPaused = true;
    }
    if (isPaused) VelmorGames::Utility::Util::ResumeTime();  // the network returned before the next dialog
    co_return static_cast<bool>(page);
}

Task<> GamePagePauses::CheckNetworkAsync() { co_await WaitForNetwork(); }

Task<> GamePagePauses::CheckNetworkForResult() {
    if (co_await WaitForNetwork()) PushStagePopup(*_page, Popup::StageClearResultPopup);
}
}  // namespace Brisel
