// How the game page rests and goes on: the pause button, the back key, the application in the background, the
// time the player was away, and a lost network.
#include "engine/templates/ComponentType.h"
#include "game/battle/hero/HeroController.h"
#include "game/battle/hero/HeroManager.h"
#include "game/battle/InGameManager.h"
#include "game/player/DataHelper.h"
#include "game/player/PlayerViewModel.h"
#include "game/player/shop/ShopViewModel.h"
#include "game/screens/NavigationHelper.h"
#include "game/services/TimeHelper.h"
#include "game/stage/GamePageController.h"
#include "game/stage/StagePopups.h"
#include "game/tables/Constants.h"
#include "game/texts/KX_Util.h"
#include "game/texts/LocalizeHelper.h"

namespace Brisel {
using namespace Engine;
using Helper::DialogResult;
using Helper::LocalizeHelper;
using Helper::NavigationHelper;
using Helper::Popup;
using MasterData::GameMode;
namespace Constants = MasterData::Constants;

static bool IsOpen(Popup popup) {
    return NavigationHelper::GetViewController<VelmorGames::Navigation::ViewController>(popup) != nullptr;
}

// ---- by the player

void GamePageController::PopupPause() {
    if (isEnablePause && !IsOpen(Popup::PausePopup)) PushStagePopup(*this, Popup::PausePopup);
}

void GamePageController::OnClickPause() { PopupPause(); }

void GamePageController::OnBackKey() {
    PageController::OnBackKey();
    if (_gameMode == GameMode::Auto) return NavigationHelper::PushPopup(Popup::GameExitPopup);
    if (_gameMode == GameMode::Manual) PopupPause();
}

// ---- by the device

void GamePageController::OnPause(bool paused) { paused ? OnPaused() : OnResumed(); }

void GamePageController::OnPaused() {
    const auto& hero = _inGameManager->heroManager->heroController;
    const bool isFighting = _gameMode == GameMode::Manual && _nowStatus == eInGameStatus::Play;
    if (isFighting && hero && hero->GetStatus() != CharacterStatus::Die) PopupPause();
    OnQuit();
}

void GamePageController::OnQuit() {
    _playerViewModel->SaveLastPlayTime(false);
    _playerViewModel->SetPush_OffLine();
}

void GamePageController::OnResumed() {
    if (_gameMode == GameMode::Auto) _shopViewModel->CheckTodayTimeStamp();
    if (KX_Util::CheckConnectNetwork()) return CheckOffLineReward(0).Forget();
    auto& parameters = NavigationHelper::SpawnParam();
    parameters.Set("info", LocalizeHelper::FromPopup("Network_Not_Reachable_And_Restart"))
        .Set("didOk", [page = Ref(this)] { page->RestartGame(); })
        .Set("enableCancel", false)
        .Set("isPause", true);
    NavigationHelper::PushPopup(Popup::CommonPopup, parameters);
}

void GamePageController::RestartGame() {
    _inGameManager->CancelCTS();
    Helper::DataHelper::RestartGame();
}

// ---- time away

Task<> GamePageController::CheckOffLineReward(int testValue) {
    const DateTime now = Helper::TimeHelper::GetServerTimeUtc(), last = _playerViewModel->lastPlayTime;
    double minutes = last == DateTime() ? 0 : (now - last).TotalMinutes();  // a new player was not away
    if (testValue >= 1) minutes = testValue;
    if (minutes < Constants::MIN_OFF_LINE_REWARD_CHECK_TIME)
        co_return _playerViewModel->SaveLastPlayTime(true);
    // It is kept with the reward: whoever is killed before that gets it another time.
    _playerViewModel->lastPlayTime = now;
    if (IsOpen(Popup::OffLineRewardPopup)) NavigationHelper::Pop().Forget();
    const int longest = Constants::MAX_OFF_LINE_REWARD_TIME;
    auto& parameters = NavigationHelper::SpawnParam();
    parameters.Set("off_line_time", static_cast<int>(std::min(minutes, static_cast<double>(longest))));
    co_await AskStagePopup(*this, Popup::OffLineRewardPopup, parameters);
}

// ---- the network

// False if he got out of the question without a network.
Task<bool> GamePageController::WaitForNetwork() {
    while (!KX_Util::CheckConnectNetwork()) {
        auto& parameters = NavigationHelper::SpawnParam();
        parameters.Set("info", LocalizeHelper::FromPopup("Network_Not_Reachable_Check_Please"))
            .Set("enableCancel", false)
            .Set("isPause", true)
            .Set("isCheckNetwork", true);
        // OK checks the network itself, and closes without an answer when there is still none.
        const DialogResult answer =
            co_await NavigationHelper::WaitForPopPushPopup(Popup::CommonPopup, parameters);
        if (answer != DialogResult::Close) co_return answer == DialogResult::Ok;
    }
    co_return true;
}

Task<> GamePageController::CheckNetworkAsync() { co_await WaitForNetwork(); }

Task<> GamePageController::CheckNetworkForResult() {
    if (co_await WaitForNetwork()) PushStagePopup(*this, Popup::StageClearResultPopup);
}
}  // namespace Brisel
