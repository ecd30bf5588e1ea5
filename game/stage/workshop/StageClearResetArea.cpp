/*
 * Replaces the workshop's offers in exchange for currency or a rewarded ad. The two currency
 * buttons share one path: ignore the click while offers are still appearing, take the payment, ask
 * the popup for new offers, then show the next price. The ad path ends later, in a static callback
 * that holds only the floor number. Init has to run before a click, because the handlers read the
 * popup and the player that it stores.
 */
#include "game/stage/workshop/StageClearResetArea.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/Text.h"
#include "game/items/money/CostCurrencyInfo.h"
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/player/equipment/StageTrade.h"
#include "game/player/PlayerViewModel.h"
#include "game/services/AnalyticsHelper.h"
#include "game/services/MediationHelper.h"
#include "game/stage/workshop/StageClearRewardPopupController.h"
#include "game/texts/ColorHelper.h"
#include "game/texts/LocalizeHelper.h"

namespace Brisel {
using MasterData::CurrencyType;
ENGINE_COMPONENT(StageClearResetArea)

void StageClearResetArea::Init(StageClearRewardPopupController& popup, ViewModel::PlayerViewModel& player) {
    stageClearRewardPopup = &popup;
    playerViewModel = &player;
    SetResetAdInfo();
    ResetCostInfo(CurrencyType::Gpoint);
    ResetCostInfo(CurrencyType::Coin);
}

void StageClearResetArea::SetResetAdInfo() {
    // The count sets only the look and sound of the button here; OnClick_ResetAd tests it again
    // before it shows an ad.
    const int remaining = playerViewModel->playerData.StageRewardAdResetCount;
    textRemainResetAd->SetText(std::to_string(remaining));
    textRemainResetAd->color = remaining != 0 ? Helper::ColorHelper::Enough : Helper::ColorHelper::Lacking;
    btnResetAd->SetLooksDisabled(remaining == 0);
    btnResetAd->sound = remaining != 0 ? "" : "None";  // no click sound if no ad is left
}

// ---- for cogs or coins

void StageClearResetArea::ResetCostInfo(CurrencyType type) {
    (type == CurrencyType::Coin ? resetCoinCostCurrencyInfo : resetItemCostCurrencyInfo)
        ->SetCost(StageTrade::NewOfferPrice(type));
}

void StageClearResetArea::CheckResetCurrency(CurrencyType type) {
    if (stageClearRewardPopup->IsAppearing()) return;
    // If the payment fails, the method ends with a toast, and the offers and the shown price stay
    // as they were.
    if (!StageTrade::NewOffer(type))
        return stageClearRewardPopup->SetToastMessage(
            Helper::LocalizeHelper::FromGame("KEY_NOT_ENOUGH_CURRENCY"));
    stageClearRewardPopup->ResetSelectableEquipmentArea();
    // Read after the purchase, because that has changed the price. The price in the other currency
    // is not refreshed.
    ResetCostInfo(type);
}

void StageClearResetArea::OnClick_ResetItem() { CheckResetCurrency(CurrencyType::Gpoint); }
void StageClearResetArea::OnClick_ResetCoin() { CheckResetCurrency(CurrencyType::Coin); }

// ---- for a rewarded ad

void StageClearResetArea::OnClick_ResetAd() {
    if (playerViewModel->playerData.StageRewardAdResetCount == 0 || stageClearRewardPopup->IsAppearing())
        return;
    // The floor is copied now, because SelectStage may be different when the ad ends.
    Helper::MediationHelper::Show(Helper::AdKey::RewardedVideo, Helper::Ad_revenue::rv_reset,
                                  [floor = playerViewModel->stageData.SelectStage] { OnSuccess_Ad(floor); });
}

// The ad may end late: if no workshop is open, the next one gets the new offers. If the player has moved to
// another floor, that floor's ad stays available.
void StageClearResetArea::OnSuccess_Ad(int floor) {
    AnalyticsHelper::Log(AppEventType::AD_Reset);
    auto& project = Engine::App().project;
    auto& player = project.Resolve<ViewModel::PlayerViewModel>();
    // If the ad was started on floor 7 and ends on floor 8, the count of floor 8 is not reduced,
    // but the offers are still replaced below.
    if (player.stageData.SelectStage == floor) player.UseStageRewardAdResetCount();
    // The area is searched for again, because the one that started the ad may have closed in the
    // meantime.
    auto* area = Engine::App().scenes.FindFirst<StageClearResetArea>();
    if (!area) return project.Resolve<ViewModel::EquipmentViewModel>().ClearSelectableStageEquipmentList();
    area->SetResetAdInfo();
    area->stageClearRewardPopup->ResetSelectableEquipmentArea();
}
}  // namespace Brisel
