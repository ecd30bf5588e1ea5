/*
 * Offers one currency for a rewarded ad and pays it when the ad has succeeded. CheckActiveGiftBox
 * decides whether the box is shown, and showing it also refreshes the number that OnClick_Ad
 * tests. The payment runs in a static method that needs only the currency type.
 */
#include "game/stage/idle/giftboxes/GiftBox.h"
#include "engine/base/Format.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/items/Lookups.h"
#include "game/player/PlayerViewModel.h"
#include "game/popups/TutorialManager.h"
#include "game/run/RunState.h"
#include "game/screens/NavigationHelper.h"
#include "game/screens/SharedViews.h"
#include "game/services/AnalyticsHelper.h"
#include "game/services/MediationHelper.h"
#include "game/texts/ColorHelper.h"
#include "game/texts/LocalizeHelper.h"

namespace Brisel {
using namespace Engine;
using Helper::Ad_revenue;
using MasterData::CurrencyType;
ENGINE_COMPONENT(GiftBox)

namespace {
Ad_revenue PlacementOf(CurrencyType type) {
    switch (type) {
        case CurrencyType::Coin:
            return Ad_revenue::rv_giftbox_coin;
        case CurrencyType::Gold:
            return Ad_revenue::rv_giftbox_gold;
        case CurrencyType::Gpoint:
            return Ad_revenue::rv_giftbox_gear;
        default:
            return Ad_revenue::None;
    }
}

// Gold is the fallback here, while PlacementOf falls back to None. A box with a new currency
// therefore needs a case in both functions.
AppEventType EventOf(CurrencyType type) {
    if (type == CurrencyType::Coin) return AppEventType::AD_GiftBox_Coin;
    return type == CurrencyType::Gpoint ? AppEventType::AD_GiftBox_Gear : AppEventType::AD_GiftBox_Gold;
}
}  // namespace

void GiftBox::OnCreate() { imageIcon->sprite = Helper::Lookups::GetCurrencySprite(currencyType); }

// The amounts are read only when the box is switched on, so _remainAmount is as old as the last
// such call or the last SetAmountInfo.
void GiftBox::SetActive(bool active) {
    Owner().SetActive(active);
    if (active) SetAmountInfo();
}

void GiftBox::CheckActiveGiftBox() {
    SetActive(_playerViewModel->CheckActiveGiftBox(currencyType) &&
              TutorialManager::Instance().IsCompleteAllTutorialGroup());
}

void GiftBox::SetAmountInfo() {
    const auto [remaining, maximum] = _playerViewModel->GetGiftBoxAmount(currencyType);
    _remainAmount = remaining;
    textRemainAmount->SetText(std::to_string(remaining));
    textRemainAmount->color = remaining >= 1 ? Helper::ColorHelper::Enough : Helper::ColorHelper::Lacking;
    textMaxAmount->SetText(Format("/{0}", maximum));
}

void GiftBox::OnClick_Ad() {
    if (_remainAmount < 1)
        return Helper::SharedViews::SetToast(Helper::LocalizeHelper::FromCommon("Watched_All_Ads_Today"));
    // The type is copied now, so that paying does not touch the box. Only hiding it does, and that
    // is skipped if the box is gone.
    const auto reward = [box = Ref(this), type = currencyType] {
        OnSuccess_Ad(type);
        if (box) box->SetActive(false);
    };
    Helper::MediationHelper::Show(Helper::AdKey::RewardedVideo, PlacementOf(currencyType), reward);
}

// Static, because the ad may end after the page was closed; the player gets the reward anyway.
void GiftBox::OnSuccess_Ad(CurrencyType type) {
    using Helper::NavigationHelper;
    AnalyticsHelper::Log(EventOf(type));
    // The view model is resolved here because a static method has no injected one. The returned
    // amount is the one the popup shows.
    const int amount = App().project.Resolve<ViewModel::PlayerViewModel>().OpenGiftBox(type);
    auto& run = Helper::RunState::Get();
    // The list belongs to the shared run state, so older entries must go first, or the popup would
    // show them next to this gift.
    run.ClearDicCurrencyItemList();
    run.AddDicCurrencyItemList(type, amount);
    NavigationHelper::PushPopup(Helper::Popup::GetCurrencyPopup,
                                NavigationHelper::SpawnParam().Set("dic_item_list", run.dicCurrencyItemList));
}
}  // namespace Brisel
