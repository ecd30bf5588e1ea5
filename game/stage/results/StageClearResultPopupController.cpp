/*
 * Presents the counters of the run and lets the player double the total by watching an ad. OnPush
 * fills the texts and stores the sum in _totalGPoint, from which the ad's callback takes the
 * amount to add and OnSuccess_Ad the doubled number to show. The callback can outlive the popup,
 * so what it needs is copied or shared into it. Both the Ok button and the back key end in
 * OnClick_Ok, which closes the popup and passes StageClear to the page.
 */
#include "game/stage/results/StageClearResultPopupController.h"
#include "engine/animation/TweenAnimation.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Text.h"
#include "game/player/GameEvents.h"
#include "game/player/PlayerViewModel.h"
#include "game/run/RunState.h"
#include "game/services/AnalyticsHelper.h"
#include "game/services/AudioHelper.h"
#include "game/services/MediationHelper.h"
#include "game/stage/GamePageController.h"
#include "game/stage/hud/CurrencyInfo.h"
#include "packages/utility/KX_Util.h"
#include "packages/utility/TweenExt.h"
#include "packages/widgets/UIExtension.h"

namespace Brisel {
using namespace Engine;
using Helper::AudioHelper;
using Helper::RunState;
using MasterData::CurrencyType;
using VelmorGames::TweenExt;
ENGINE_COMPONENT(StageClearResultPopupController)

void StageClearResultPopupController::OnPush(VelmorGames::Navigation::Parameters& parameters) {
    PopupController::OnPush(parameters);
    // Called once and kept, since the value is needed both for its own line and for the total.
    const int harvest = GameEvents::ResultsSeen();
    AudioHelper::Play(Helper::Fx::result_success);
    _gamePageController = parameters.GetValue<Ref<GamePageController>>("game_page");
    const RunState& run = RunState::Get();
    textNormalMonsterKillAmount->SetText(KX_Util::GetThousandCommaText(run.counters.monsterNormalKillAmount));
    textBossMonsterKillAmount->SetText(KX_Util::GetThousandCommaText(run.counters.monsterBossKillAmount));
    textGPointGetAmount->SetText(KX_Util::GetThousandCommaText(run.counters.getGPointAmount));
    textHarvestingValue->SetText(KX_Util::GetThousandCommaText(harvest));
    // A harvest of 200 and 1300 collected give 1500, shown as 1,500. An ad then adds another 1500.
    _totalGPoint = harvest + run.counters.getGPointAmount;
    SetTotalGPoint(_totalGPoint, false);
    btnAd->SetInteractable(true);
    // With a total of 0 there is nothing to double, so the ad is not offered.
    btnAd->Owner().SetActive(_totalGPoint > 0);
    // Hidden first, so that the stamp is absent during the delay. The task is not awaited, and
    // OnPush returns before the stamp appears.
    SetActiveClearStampAni(false);
    SetActiveClearStamp().Forget();
}

// The animated form counts from _totalGPoint to value and leaves the field unchanged: with 1500
// stored and a value of 3000 it counts up by 1500, and this difference also sets the duration.
void StageClearResultPopupController::SetTotalGPoint(int value, bool isAni) {
    if (!isAni) return textGPointTotalAmount->SetText(KX_Util::GetThousandCommaText(value));
    VelmorGames::Widgets::UIExtension::PlayNumberAnimation(*textGPointTotalAmount, _totalGPoint, value,
                                                           "{0:N0}",
                                                           CurrencyInfo::CountingTime(value - _totalGPoint));
}

// ---- the stamp

void StageClearResultPopupController::SetActiveClearStampAni(bool active) {
    clearStampAni->Owner().SetActive(active);
    // Restarted after the owner is active, so the stamp plays from its beginning.
    if (active) TweenExt::DORestartAll(*clearStampAni);
}

// In real time like the stamp's animation, since game time may be paused.
Task<> StageClearResultPopupController::SetActiveClearStamp() {
    co_await Delay(0.5, Clock::Real, Token());
    SetActiveClearStampAni(true);
}

void StageClearResultPopupController::OnComplete_ClearStampAni() {
    AudioHelper::Play(Helper::Fx::clear_stamp);
}

// ---- buttons

void StageClearResultPopupController::OnClick_Ok() {
    OnClickClose();
    _gamePageController->SetStatus(eInGameStatus::StageClear);
}

void StageClearResultPopupController::OnBackKey() {
    // The base handling is replaced, so the click sound is played here. Going through OnClick_Ok
    // matters: closing alone would not give the page its StageClear status.
    AudioHelper::PlayUiButtonSound();
    OnClick_Ok();
}

// Adds the reward once, even if the popup was closed during the ad.
void StageClearResultPopupController::OnClick_Ad() {
    // The amount is copied and the flag is shared, so neither depends on the popup. The first call
    // finds the flag false, sets it and continues; a repeated call finds true and returns.
    const auto reward = [popup = Ref(this), isDoubled = _isDoubled, gPoint = _totalGPoint] {
        if (std::exchange(*isDoubled, true)) return;
        AnalyticsHelper::Log(AppEventType::AD_ResultX2);
        // Resolved from the project, not taken from a member, because the popup may no longer
        // exist.
        App().project.Resolve<ViewModel::PlayerViewModel>().AddCurrency(CurrencyType::Gpoint, gPoint);
        if (popup) popup->OnSuccess_Ad();
    };
    Helper::MediationHelper::Show(Helper::AdKey::RewardedVideo, Helper::Ad_revenue::rv_result_x2, reward);
}

// Changes only the display; the callback has already added the currency.
void StageClearResultPopupController::OnSuccess_Ad() {
    btnAd->SetInteractable(false);
    SetTotalGPoint(2 * _totalGPoint, true);
}
}  // namespace Brisel
