/*
 * Runs the popup that opens over the game page. OnPush takes the page from its parameters and asks
 * it for the game mode, which decides the visible button group and whether ShowForStage or
 * ShowForIdle completes the setup. The handlers that act on the page use the reference stored
 * then, so OnPush has to come before them. Actions that leave the popup, SetGiveUp and
 * Action_GoBaseCamp, close it first and then call the page. ShowForStage and OnPop share
 * _hasPausedTime, which links the pause to its resume.
 */
#include "game/stage/results/PausePopupController.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Text.h"
#include "game/player/DataHelper.h"
#include "game/player/PlayerViewModel.h"
#include "game/popups/GameSettingController.h"
#include "game/run/HeroFlags.h"
#include "game/run/RunState.h"
#include "game/screens/CheatPanel.h"
#include "game/screens/NavigationHelper.h"
#include "game/screens/SharedViews.h"
#include "game/stage/CheatController.h"
#include "game/stage/GamePageController.h"
#include "game/stage/hud/StageInfo.h"
#include "game/stage/hud/TopInfoController.h"
#include "game/stage/hud/TopStageInfoController.h"
#include "game/stage/idle/AutoModeController.h"
#include "game/stage/idle/MainMenuController.h"
#include "game/stage/manual/ManualModeController.h"
#include "game/tables/GameDefine.h"
#include "game/texts/LocalizeHelper.h"
#include "packages/services/settings/EasyBuildSettings.h"
#include "packages/services/web/ServerHelper.h"
#include "packages/utility/Util.h"
#include "packages/zantor/session/IAuthenticationRepository.h"
#include "packages/zantor/ZantorClient.h"

namespace Brisel {
using namespace Engine;
using Helper::DataHelper;
using Helper::LocalizeHelper;
using Helper::NavigationHelper;
using Helper::Popup;
using Helper::RunState;
using MasterData::GameMode;
using VelmorGames::Utility::Util;
ENGINE_COMPONENT(PausePopupController)

void PausePopupController::OnCreate() {
    PopupController::OnCreate();
    RemoveCheatPanelInRelease(btnCheat);
    if (btnCheat) btnCheat->Owner().SetActive(true);  // the only access to the developer panels
    appleIconObj->SetActive(false);
    googleIconObj->SetActive(true);  // the only provider so far
}

void PausePopupController::OnPush(VelmorGames::Navigation::Parameters& parameters) {
    PopupController::OnPush(parameters);
    // OnBackground fades the window to 0. An instance that was closed while faded would open
    // invisible without this.
    window->opacity = 1;
    // Must be in the parameters and be read before the mode query below, which uses the page
    // without a test.
    _gamePageController = parameters.GetValue<Ref<GamePageController>>("game_page");
    SetVersionInfo();
    ShowMemberId();
    gameSettingController->Init();
    const GameMode gameMode = _gamePageController->GetGameMode();
    // A mode other than Auto and Manual hides both groups and runs neither setup, so the game is
    // not paused for it.
    buttonsObjForAuto->SetActive(gameMode == GameMode::Auto);
    buttonsObjForStage->SetActive(gameMode == GameMode::Manual);
    if (gameMode == GameMode::Manual) ShowForStage();
    if (gameMode == GameMode::Auto) ShowForIdle();
}

// The popups that open above this window are smaller; without the fade it would be visible behind them.
void PausePopupController::OnBackground(const std::string&) { FadeWindow(0); }
// Starts the fade and finishes at once, without awaiting the tween, so the caller does not wait
// until the window is fully visible.
Task<> PausePopupController::OnForegroundingAsync(std::string) {
    FadeWindow(1);
    co_return;
}
// Runs in real time because ShowForStage may have paused game time, in which a scaled tween would
// stand still.
void PausePopupController::FadeWindow(float opacity) { Tween(window).Opacity(opacity, 0.2f).RealTime(); }

void PausePopupController::OnPop() {
    PopupController::OnPop();
    // Saving belongs to the pop and not to a button, so closing through SetGiveUp or
    // Action_GoBaseCamp needs no save of its own.
    gameSettingController->Save();
    if (_hasPausedTime) Util::ResumeTime();
}

// ---- content

// The first floor cannot be given up, since there is none below. If another popup has already paused the
// game, leave it paused when this one closes.
void PausePopupController::ShowForStage() {
    // SelectStage 1 disables the button, 2 enables it.
    btnGiveUp->SetInteractable(_playerViewModel->stageData.SelectStage > 1);
    // Read before PauseTime is called, since afterwards the scale could no longer tell who had
    // paused the game.
    _hasPausedTime = App().time.scale == 1;
    if (_hasPausedTime) Util::PauseTime();
}

void PausePopupController::ShowForIdle() {
    RefreshAccountInfo();
    // The limit is one lower than for giving up: SelectStage 0 hides the button, 1 already shows
    // it.
    btnBaseCamp->Owner().SetActive(_playerViewModel->stageData.SelectStage > 0);
}

// Shows exactly one of the two: the button for a guest, the connected account for any other login
// type. AccountPopup receives this popup as a parameter and can call this again once the type has
// changed.
void PausePopupController::RefreshAccountInfo() {
    const bool isGuest = RunState::Get().connectedAccountType == ZantorSDK::LoginProvider::Guest;
    btnAccount->Owner().SetActive(isGuest);
    connectedAccountObj->SetActive(!isGuest);
}

void PausePopupController::SetVersionInfo() {
    // The whole text is built anew from the build settings, so switching the cheat flag back and
    // forth adds or drops the suffix but never repeats it.
    textVersion->SetText(VelmorGames::EasyBuilder::EasyBuildSettings::Load()->GetDisplayBuildVersion() +
                         (DataHelper::IsCheat() ? "_c" : ""));
    // On any other server the color is left as it is.
    if (RunState::Get().isDevServer) textVersion->color = ZantorSDK::ZantorClient::GetDevColor();
}

void PausePopupController::ShowMemberId() {
    // Kept in a field because OnClick_CopyMemberID copies this value later. An empty id hides the
    // whole area.
    _memberID = DataHelper::AuthenticationRepository().PlayerId();
    memberIdAreaObj->SetActive(!_memberID.empty());
    textMemberID->SetText(_memberID);
}

// ---- buttons

void PausePopupController::OnClick_Close() { OnClickClose(); }

// Gives up nothing itself. The confirmation popup gets a reference to this one, through which it
// can call SetGiveUp.
void PausePopupController::OnClick_GiveUp() {
    NavigationHelper::PushPopup(Popup::GiveUpConfirmPopup,
                                NavigationHelper::SpawnParam().Set("pause_popup", Ref(this)));
}

void PausePopupController::SetGiveUp() {
    OnClickClose();
    _gamePageController->GoIdleModeFromGiveUp();
}

void PausePopupController::OnClick_Language() {
    // Captures the page and not this popup, so the callback does not depend on the popup still
    // existing. The page is tested when the callback runs, not when it is created. The texts
    // behind the popup were set in the previous language and have to be set again.
    const std::function<void()> refreshTexts = [page = _gamePageController] {
        if (!page) return;
        page->autoModeController->mainMenuController->RefreshInfo();
        page->topStageInfoController->stageInfo->SetStageTextInfo();
        page->topInfoController->RefreshInfo();
    };
    NavigationHelper::PushPopup(Popup::LanguagePopup,
                                NavigationHelper::SpawnParam().Set("didSelect", refreshTexts));
}

void PausePopupController::OnClick_BaseCamp() {
    auto& parameters = NavigationHelper::SpawnParam();
    // Nothing is left or closed yet; that happens in didOk, after the player has accepted the
    // warning.
    parameters.Set("title", LocalizeHelper::FromOption("PausePopup_BaseCamp"))
        .Set("info", LocalizeHelper::FromPopup("Go_BaseCamp_Warning_Info"))
        .Set("canStay", true)
        .Set("didOk", [popup = Ref(this)] {
            // The reference is tested because the popup may be gone by the time the player
            // answers.
            if (popup) popup->Action_GoBaseCamp();
        });
    NavigationHelper::PushPopup(Popup::CommonPopup, parameters);
}

void PausePopupController::Action_GoBaseCamp() {
    OnClickClose();
    // Set before GoBaseCamp, so code that runs during the change already finds it true.
    Helper::HeroFlags::Get().isShowHeroAppearEffect = true;
    _gamePageController->GoBaseCamp();
}

void PausePopupController::OnClick_Account() {
    NavigationHelper::PushPopup(Popup::AccountPopup,
                                NavigationHelper::SpawnParam().Set("pause_popup", Ref(this)));
}

// Opens the same popup as the guest's button; only the control that leads there differs.
void PausePopupController::OnClick_ConnectedAccount() { OnClick_Account(); }

void PausePopupController::OnClick_DeleteAccount() { NavigationHelper::PushPopup(Popup::DeleteAccountPopup); }

void PausePopupController::OnClick_TermsOfService() {
    using namespace Define::GameDefine;
    // Korean and Japanese have a page of their own; every other language falls through to
    // TERMS_OF_SERVICE.
    VelmorGames::ServerHelper::OpenPage(DataHelper::IsKorean()     ? TERMS_OF_SERVICE_KR
                                        : DataHelper::IsJapanese() ? TERMS_OF_SERVICE_JP
                                                                   : TERMS_OF_SERVICE);
}

void PausePopupController::OnClick_CopyMemberID() {
    App().device.SetClipboard(_memberID);
    Helper::SharedViews::SetToast(LocalizeHelper::FromCommon("Complete_Copy"));
}

// ---- for developers

void PausePopupController::OnClick_Cheat() {
    // Flipped first, because SetVersionInfo and the calls below read the flag back instead of
    // receiving the new value. A second click reverts all of it.
    DataHelper::SetIsCheat(!DataHelper::IsCheat());
    SetVersionInfo();
    // The page may have no cheatController, whereas both mode controllers are expected to exist.
    if (_gamePageController->cheatController)
        _gamePageController->cheatController->SetActive(DataHelper::IsCheat());
    _gamePageController->autoModeController->SetActiveCheat(DataHelper::IsCheat());
    _gamePageController->manualModeController->SetActiveCheat(DataHelper::IsCheat());
}
}  // namespace Brisel
