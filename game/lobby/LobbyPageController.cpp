/*
 * Runs the lobby page and decides how play begins. The start button leads through the intro, if it
 * has not been played, to CheckGoSelectDefaultEquipment, which either starts automatic play or
 * opens the choice of hero and weapon. Both ways end in StartGame, which changes the scene. Popups
 * that have to call back receive this page as the lobby_page parameter. The developer actions
 * return at once unless cheats are on.
 */
#include "game/lobby/LobbyPageController.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Text.h"
#include "game/player/DataHelper.h"
#include "game/player/equipment/StartingEquipment.h"
#include "game/player/PlayerViewModel.h"
#include "game/run/PendingViews.h"
#include "game/run/RunState.h"
#include "game/screens/CheatPanel.h"
#include "game/screens/NavigationHelper.h"
#include "game/screens/ToastMessageForIdle.h"
#include "game/tables/GameDefine.h"
#include "game/texts/LocalizeHelper.h"
#include "packages/logging/Log.h"
#include "packages/services/settings/EasyBuildSettings.h"
#include "packages/utility/KX_Util.h"
#include "packages/zantor/ZantorClient.h"

namespace Brisel {
using Helper::DataHelper;
using Helper::NavigationHelper;
using Helper::Popup;
using Helper::RunState;
using MasterData::GameMode;
ENGINE_COMPONENT(LobbyPageController)

void LobbyPageController::OnCreate() {
    PageController::OnCreate();
    RemoveCheatPanelInRelease(cheatObj);
}

void LobbyPageController::OnPush(VelmorGames::Navigation::Parameters& parameters) {
    PageController::OnPush(parameters);
    // The test allows for a panel that OnCreate has removed.
    if (cheatObj) cheatObj->SetActive(DataHelper::IsCheat());
    SetActive(true);
    SetActiveLoadingObj(false, "SetInit");
    loadingCheckAppUpdateObj->SetActive(false);
    touchBlockObj->SetActive(false);
    btnLink->SetActive(!linkAddress.empty());
    ShowVersion();
}

void LobbyPageController::ShowVersion() {
    textVersion->SetText(VelmorGames::EasyBuilder::EasyBuildSettings::Load()->GetDisplayBuildVersion());
    // Only a development server changes the colour; otherwise it stays as set in the scene.
    if (RunState::Get().isDevServer) textVersion->color = ZantorSDK::ZantorClient::GetDevColor();
}

void LobbyPageController::SetActive(bool active) {
    titleAreaObj->SetActive(active);
    objectAreaObj->SetActive(active);
    // Follows the saved flag and not the argument, so even SetActive(false) refreshes it.
    btnIntro->SetActive(_playerViewModel->playerData.IsPlayedIntro);  // to replay the intro
}

void LobbyPageController::SetActiveLoadingObj(bool active, const std::string& caller) {
    // The caller's name is used for this log entry only.
    Log::Verbose("LobbyPageController", "SetActiveLoadingObj active: {0}, str: {1}", active, caller);
    loadingObj->SetActive(active);
}

// ---- starting the game

void LobbyPageController::OnClick_Start() {
    if (_playerViewModel->playerData.IsPlayedIntro)
        CheckGoSelectDefaultEquipment();
    else
        GoIntro();
}

// Hides the title while the intro plays. After a replay the popup calls SetActive(true); after the
// first viewing it goes on to CheckGoSelectDefaultEquipment instead.
void LobbyPageController::GoIntro() {
    SetActive(false);
    NavigationHelper::PushPopup(Popup::IntroPopup,
                                NavigationHelper::SpawnParam().Set("lobby_page", Engine::Ref(this)));
}

void LobbyPageController::CheckGoSelectDefaultEquipment() {
    // ChooseMode may already have stored a lower stage by the time it returns Auto.
    if (ChooseMode(*_playerViewModel) == GameMode::Auto) return StartGame(GameMode::Auto);
    NavigationHelper::PushPopup(Popup::SelectDefaultEquipmentPopup,
                                NavigationHelper::SpawnParam().Set("lobby_page", Engine::Ref(this)));
}

// More than a query, because it also stores the lowered stage: with stage 5 not cleared, it
// selects 4 and returns Auto. A cleared stage returns first and changes nothing.
GameMode LobbyPageController::ChooseMode(ViewModel::PlayerViewModel& player) {
    constexpr int RETURNED_TO_CAMP = 2;
    const ViewModel::StageData& stage = player.stageData;
    if (stage.IsStageClear) return GameMode::Auto;
    // From the second return to camp on, stage 1 falls through to the line below, which selects
    // stage 0 for automatic play.
    if (stage.SelectStage == 1 && stage.BaseCampCount < RETURNED_TO_CAMP) return GameMode::Manual;
    // The lower limit keeps stage 0 at 0 instead of -1.
    player.SetSelectStage(std::max(0, stage.SelectStage - 1));
    return GameMode::Auto;
}

void LobbyPageController::StartGame(GameMode gameMode) {
    // Stops a second tap during the fade from completing the equipment and changing the scene
    // again. The flag is not reset in this class, so one page starts one game.
    if (std::exchange(_isLeaving, true)) return;
    StartingEquipment::Complete();
    if (gameMode == GameMode::Auto && _playerViewModel->CheckShowNoAdsPurchaseGuidePopup())
        Helper::PendingViews::Get().Add(Helper::PendingView::NoAdsPurchaseGuidePopup);
    // Must be set before the scene changes, because the mode travels in the shared RunState and
    // not in the parameters.
    RunState::Get().gameMode = gameMode;
    NavigationHelper::ChangeScene(Helper::Scene::Game, NavigationHelper::SpawnParam(),
                                  Helper::TransitionType::Fade);
}

// ---- other buttons

void LobbyPageController::OnClick_PlayerInfo() {
    // Without a connection the profile does not open.
    if (!KX_Util::CheckConnectNetwork(true)) return;  // true: shows a notice
    NavigationHelper::PushPopup(Popup::ProfilePopup,
                                NavigationHelper::SpawnParam().Set("lobby_page", Engine::Ref(this)));
}

void LobbyPageController::OnClick_CrossPromotion() {
    NavigationHelper::PushPopup(Popup::CrossPromotionPopup);
}
void LobbyPageController::OnClick_Link() { KX_Util::OpenUrl(linkAddress); }

void LobbyPageController::OnBackKey() {
    PageController::OnBackKey();
    NavigationHelper::PushPopup(Popup::GameExitPopup);
}

// ---- for developers

void LobbyPageController::OnClick_CheatChangeLanguage(int langIndex) {
    if (!DataHelper::IsCheat()) return;
    DataHelper::SetLanguageIndex(langIndex);
    // An index outside the language table makes at() throw.
    Helper::LocalizeHelper::SetCurrentLanguage(
        Define::GameDefine::aLanguage.at(static_cast<std::size_t>(langIndex)));
}

void LobbyPageController::OnClick_CheatSkipTutorial() {
    if (!DataHelper::IsCheat()) return;
    _playerViewModel->CheatSetAllCompleteTutorial();
    toastMessage->Show("튜토리얼 스킵 완료!");
}

void LobbyPageController::OnClick_CheatSelectWeaponStart() {
    if (!DataHelper::IsCheat()) return;
    // Stage 1, not cleared, is the state in which ChooseMode can return Manual. The cleared flag
    // has to go as well, since it is tested first and would give Auto.
    _playerViewModel->SetSelectStage(1);
    _playerViewModel->SetStageClear(false);
    CheckGoSelectDefaultEquipment();
}
}  // namespace Brisel
