/*
 * Reveals the popup in stages and then carries out the player's choice. OnPush fills in the texts
 * and hides the message and buttons; an animation event shows the message, and a delayed coroutine
 * the buttons. Choices act on the game page found by Page(). Ads and the camp question finish
 * later, when the popup may be gone or on its way out, so those paths check both a Ref to it and
 * _isLeaving, which Close sets.
 */
#include "game/stage/results/GameOverAniPopupController.h"
#include "engine/base/Format.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Text.h"
#include "game/battle/hero/HeroController.h"
#include "game/battle/InGameManager.h"
#include "game/player/DataHelper.h"
#include "game/player/GameEvents.h"
#include "game/player/PlayerViewModel.h"
#include "game/screens/CheatPanel.h"
#include "game/screens/NavigationHelper.h"
#include "game/screens/SharedViews.h"
#include "game/services/AnalyticsHelper.h"
#include "game/services/AudioHelper.h"
#include "game/services/MediationHelper.h"
#include "game/stage/GamePageController.h"
#include "game/stage/results/GameOverAniEventController.h"
#include "game/tables/Constants.h"
#include "game/texts/LocalizeHelper.h"
#include "packages/utility/KX_Util.h"
#include "packages/utility/Util.h"

namespace Brisel {
using namespace Engine;
using Helper::AudioHelper;
using Helper::DataHelper;
using Helper::LocalizeHelper;
using Helper::NavigationHelper;
using MasterData::CurrencyType;
namespace Constants = MasterData::Constants;
ENGINE_COMPONENT(GameOverAniEventController)
ENGINE_COMPONENT(GameOverAniPopupController)

// ---- animation events: the postmark, the text, and the buttons one second later

void GameOverAniEventController::OnEvent_Stamp() { AudioHelper::Play(Helper::Fx::clear_stamp); }
void GameOverAniEventController::OnEvent_Ani() {
    // Events have no effect until Init has linked the popup.
    if (_gameOverAniPopupController) _gameOverAniPopupController->OnEvent_Text();
}
void GameOverAniEventController::Speak() { OnEvent_Ani(); }

void GameOverAniPopupController::OnEvent_Text() {
    textInfo->Owner().SetActive(true);
    ShowButtonsSoon().Forget();
}

// Uses real time, because a popup below this one may have paused game time.
Task<> GameOverAniPopupController::ShowButtonsSoon() {
    co_await Delay(1, Clock::Real, Token());
    SetShowButtons();
}

void GameOverAniPopupController::SetShowButtons() { SetActiveButtons(true); }

// Shows at most one of the two groups, and neither if active is false. The first needs both values
// to be 1: floor 1 with a BaseCampCount of 2 already gets the ordinary group. The list must hold
// at least two entries, or at() throws.
void GameOverAniPopupController::SetActiveButtons(bool active) {
    const ViewModel::StageData& stage = _playerViewModel->stageData;
    const bool isVeryFirstFloor = stage.BaseCampCount == 1 && stage.SelectStage == 1;
    buttonsObj.at(0)->SetActive(active && isVeryFirstFloor);
    buttonsObj.at(1)->SetActive(active && !isVeryFirstFloor);
}

// ---- opening

void GameOverAniPopupController::OnCreate() {
    PopupController::OnCreate();
    // The event component sits on the skeleton object and is looked up once here; OnPush links it
    // to this popup before its events are needed.
    _gameOverAniEventController = &skeletonTransform->Need<GameOverAniEventController>();
    RemoveCheatPanelInRelease(cheatObj);
}

void GameOverAniPopupController::OnPush(VelmorGames::Navigation::Parameters& parameters) {
    constexpr int LINES = 23;
    PopupController::OnPush(parameters);
    SetActiveBackKey(false);  // the player must choose a button
    GameEvents::HeroDefeated();
    if (cheatObj) cheatObj->SetActive(DataHelper::IsCheat());
    _gameOverAniEventController->Init(*this);
    _heroController = parameters.GetValue<Ref<HeroController>>("hero");
    textInfo->Owner().SetActive(false);
    textInfo->SetText(LocalizeHelper::FromGameOver(
        Format("GAME_OVER_INFO_{0}", VelmorGames::Utility::Util::RandomRange(0, LINES))));
    // Both groups stay hidden until ShowButtonsSoon has run, whatever the checks below set on
    // single buttons.
    SetActiveButtons(false);
    CheckBtnAdStatus();
    // On floor 1 there is no floor below to return to.
    btnReturnIdle->Owner().SetActive(_playerViewModel->stageData.SelectStage > 1);
    CheckReviveCostStatus();
}

// The ad button and the lock button exclude each other. With 2 of 3 revives left the text is "2/3"
// and the ad can be clicked; at "0/3" the ad is disabled and the lock, which sells new revives,
// appears.
void GameOverAniPopupController::CheckBtnAdStatus() {
    const int left = _playerViewModel->playerData.RemainRevive;
    textReviveInfo->SetText(Format("{0}/{1}", left, Constants::MAX_HERO_REVIVE_COUNT));
    btnAd->SetInteractable(left > 0);
    btnReviveLock->Owner().SetActive(left < 1);
}

void GameOverAniPopupController::CheckReviveCostStatus() {
    textReviveOpenCost->SetText(KX_Util::GetThousandCommaText(Constants::REVIVE_OPEN_COST));
    textReviveOpenCost->color =
        _playerViewModel->GetEnoughColor(Color(), CurrencyType::Coin, Constants::REVIVE_OPEN_COST);
    const bool isEnough = _playerViewModel->IsEnoughCurrency(CurrencyType::Coin, Constants::REVIVE_OPEN_COST);
    textReviveOpenCost->outlineColor.a = isEnough ? 1 : 0;  // as in CostCurrencyInfo
    // The currency bar is shown only when no revive is left, which is when coins can buy new ones.
    topCurrencyObj->SetActive(_playerViewModel->playerData.RemainRevive == 0);
}

GamePageController& GameOverAniPopupController::Page() const {
    return *NavigationHelper::GetViewController<GamePageController>(Helper::Page::GamePage);
}

void GameOverAniPopupController::Close() {
    // Set before closing, so that an ad reward or a camp question arriving afterwards sees that
    // the choice has been made.
    _isLeaving = true;
    OnClickClose();
}

// ---- reviving

void GameOverAniPopupController::OnClick_FreeRevive() {
    // Unlike the ad path, this one does not lower RemainRevive.
    Close();
    Page().ReviveHeroFromStageMode();
}

// A reward that arrives after the player has left this popup uses up no revive.
void GameOverAniPopupController::OnClick_Ad() {
    Helper::MediationHelper::Show(Helper::AdKey::RewardedVideo, Helper::Ad_revenue::rv_revive,
                                  [popup = Ref(this)] {
                                      // The Ref is tested first because the popup may have been
                                      // destroyed while the ad was playing.
                                      if (popup && !popup->_isLeaving) popup->OnSuccess_Ad();
                                  });
}

void GameOverAniPopupController::OnSuccess_Ad() {
    AnalyticsHelper::Log(AppEventType::AD_Revive);
    // The camp question may still be open on top. Left there, it could send the revived hero to
    // camp.
    if (_baseCampQuestion) _baseCampQuestion->OnClickClose();
    Close();
    _playerViewModel->SubRemainRevive();
    Page().ReviveHeroFromStageMode();
}

void GameOverAniPopupController::OnClick_ReviveLock() {
    // A purchase does not revive the hero. It refills the counter, and the refresh below then
    // enables the ad button again.
    if (!_playerViewModel->BuyRevives())
        return Helper::SharedViews::SetToast(LocalizeHelper::FromCommon("Not_Enough_Currency"));
    CheckBtnAdStatus();
}

// ---- leaving the floor

void GameOverAniPopupController::OnClick_ReturnIdle() {
    Page().GoIdleModeFromGiveUp();
    Close();
}

// Opening the question is asynchronous, so the result is handled according to what happened
// meanwhile. If this popup is still in use, it keeps the question so that OnSuccess_Ad can close
// it; otherwise the question is closed at once, since its answer no longer matters.
Task<> GameOverAniPopupController::OnClick_BaseCamp() {
    constexpr int OVER_THIS = 25;
    const Ref self(this);  // an ad may revive the hero while the question opens
    auto& parameters = NavigationHelper::SpawnParam();
    parameters.Set("title", LocalizeHelper::FromGameOver("GameOverAniPopup_BaseCamp"))
        .Set("info", LocalizeHelper::FromPopup("Go_BaseCamp_Warning_Info"))
        .Set("canStay", true)
        .Set("orderInLayer", OVER_THIS)
        .Set("didOk", [popup = Ref(this)] {
            if (popup) popup->Action_GoBaseCamp();
        });
    const auto question = co_await NavigationHelper::PushPopupAsync(Helper::Popup::CommonPopup, parameters);
    if (self && !self->_isLeaving)
        self->_baseCampQuestion = question;
    else if (question)
        question->OnClickClose();
}

void GameOverAniPopupController::Action_GoBaseCamp() {
    Page().GoBaseCamp();
    Close();
}

// ---- cheat panel

void GameOverAniPopupController::OnClick_CheatResetRevive() {
    // Each cheat handler checks the permission itself and does not rely on the panel being hidden.
    if (!DataHelper::IsCheat()) return;
    _playerViewModel->ResetRemainRevive();
    CheckBtnAdStatus();
}

void GameOverAniPopupController::OnClick_CheatSubRevive() {
    if (!DataHelper::IsCheat()) return;
    _playerViewModel->SubRemainRevive();
    CheckBtnAdStatus();
}

void GameOverAniPopupController::OnClick_CheatRevive() {
    if (!DataHelper::IsCheat()) return;
    Page().ReviveHeroFromStageMode();
    Close();
}

void GameOverAniPopupController::OnClock_AddCoin(int add) {
    if (!DataHelper::IsCheat()) return;
    _playerViewModel->AddCurrency(CurrencyType::Coin, add);
    // More coins can change the colour and outline of the price, so these are updated along with
    // the revive buttons.
    CheckReviveCostStatus();
    CheckBtnAdStatus();
}
}  // namespace Brisel
