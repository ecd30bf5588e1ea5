/*
 * Adds up the offline rewards that arrive while the popup is open, and offers an ad that pays the
 * same gold once more. OnPush passes the first reward to AddReward, and later ones are added to
 * the same sum in _reward. The ad's callback shares this sum, so it can still pay after the popup
 * is gone.
 */
#include "game/stage/idle/OffLineRewardPopupController.h"
#include "engine/base/Format.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Text.h"
#include "game/player/PlayerViewModel.h"
#include "game/screens/NavigationHelper.h"
#include "game/screens/SharedViews.h"
#include "game/services/AnalyticsHelper.h"
#include "game/services/MediationHelper.h"
#include "game/stage/GamePageController.h"
#include "game/stage/hud/CurrencyInfo.h"
#include "game/stage/hud/TopInfoController.h"
#include "game/texts/LocalizeHelper.h"
#include "packages/utility/KX_Util.h"
#include "packages/utility/TweenExt.h"
#include "packages/utility/Util.h"

namespace Brisel {
using namespace Engine;
using Helper::LocalizeHelper;
using Helper::NavigationHelper;
using VelmorGames::Utility::Util;
ENGINE_COMPONENT(OffLineRewardPopupController)

void OffLineRewardPopupController::OnPush(VelmorGames::Navigation::Parameters& parameters) {
    PopupController::OnPush(parameters);
    _gamePageController = parameters.GetValue<Ref<GamePageController>>("game_page");
    // Above the pause popup, game time is already paused and must stay paused after this popup closes.
    _hasPausedTime =
        _gamePageController->GetGameMode() == MasterData::GameMode::Manual && App().time.scale == 1;
    if (_hasPausedTime) Util::PauseTime();
    _gamePageController->topInfoController->SetOfflineRewardMode(true);
    AddReward({parameters.GetValue<int>("off_line_time"), parameters.GetValue<int>("gold")});
}

void OffLineRewardPopupController::OnPop() {
    PopupController::OnPop();
    // Resumes only a pause that OnPush made itself.
    if (_hasPausedTime) Util::ResumeTime();
    if (_gamePageController) _gamePageController->topInfoController->SetOfflineRewardMode(false);
}

// Adds to the sum instead of replacing it: 50 minutes and then 40 more are shown as 1 hour and 30
// minutes. The toast names only the new gold. The button is enabled again because there is now
// gold that no ad has doubled.
void OffLineRewardPopupController::AddReward(const OfflineReward& reward) {
    _reward->minutes += reward.minutes;
    _reward->gold += reward.gold;
    textTime->SetText(
        Format(LocalizeHelper::FromCommon("X_H_X_M"), _reward->minutes / 60, _reward->minutes % 60));
    SetTotalGold(_reward->gold, false);
    btnAd->SetInteractable(true);
    ShowRewardToast(reward.gold);
}

void OffLineRewardPopupController::SetTotalGold(int value, bool isAni) {
    // A count that still runs would overwrite the new text.
    _counting.Kill();
    if (!isAni) return textRewardAmount->SetText(KX_Util::GetThousandCommaText(value));
    // With 100 gold doubled to 200, more is 100, so the text counts from 150 to 200.
    const int more = value - _reward->gold;
    // Counts from the middle, like all counters, and in real time because a floor is paused.
    _counting = VelmorGames::TweenExt::DOTextInt(*textRewardAmount, _reward->gold + more / 2, value,
                                                 CurrencyInfo::CountingTime(more))
                    .RealTime();
}

void OffLineRewardPopupController::ShowRewardToast(int gold) {
    Helper::SharedViews::SetToast(
        Format(LocalizeHelper::FromCommon("Gold_X_Get"), KX_Util::GetThousandCommaText(gold)));
}

void OffLineRewardPopupController::OnClick_Ad() {
    // The popup is held as a Ref and tested before use, while the shared sum stays alive with the
    // callback. The player is captured by reference, so the view model must outlive the ad.
    const auto doubleReward = [popup = Ref(this), reward = _reward, &player = *_playerViewModel] {
        if (reward->gold == 0) return;  // doubled by another ad
        AnalyticsHelper::Log(AppEventType::AD_OfflineRewardX2);
        player.AddCurrency(MasterData::CurrencyType::Gold, reward->gold);
        ShowRewardToast(reward->gold);
        // Has to come before the reset, because OnSuccess_Ad still reads the sum to show twice its
        // gold.
        if (popup) popup->OnSuccess_Ad();
        *reward = {};
    };
    Helper::MediationHelper::Show(Helper::AdKey::RewardedVideo, Helper::Ad_revenue::rv_offlinereward_x2,
                                  doubleReward);
}

void OffLineRewardPopupController::OnSuccess_Ad() {
    btnAd->SetInteractable(false);
    SetTotalGold(2 * _reward->gold, true);
}
}  // namespace Brisel
