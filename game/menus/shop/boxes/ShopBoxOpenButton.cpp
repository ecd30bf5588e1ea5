/*
 * Runs one open button of a shop box, in a coin or an ad variant that Init takes from the box's
 * row. Init must come first, because the other methods read the row, index and type that it
 * stores. Coin buttons compare the player's keys and coins with the price; ad buttons read the
 * remaining ads and the cooldown from the shop model and refresh once a second. Both kinds end in
 * the cell's PurchaseAction, directly after a click or from the callback of a finished ad.
 */
#include "game/menus/shop/boxes/ShopBoxOpenButton.h"
#include "engine/base/Format.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/Text.h"
#include "game/items/Lookups.h"
#include "game/player/PlayerViewModel.h"
#include "game/player/shop/ShopViewModel.h"
#include "game/popups/TutorialManager.h"
#include "game/screens/NotiController.h"
#include "game/screens/SharedViews.h"
#include "game/services/AnalyticsHelper.h"
#include "game/services/MediationHelper.h"
#include "game/services/TimeHelper.h"
#include "game/tables/shop/Shop.h"
#include "game/texts/ColorHelper.h"
#include "game/texts/LocalizeHelper.h"
#include "packages/utility/KX_Util.h"

namespace Brisel {
using Engine::Format;
using Helper::Ad_revenue;
using Helper::LocalizeHelper;
using MasterData::CurrencyType;
using MasterData::ShopBoxButtonType;
using MasterData::ShopId;
ENGINE_COMPONENT(ShopBoxOpenButton)

void ShopBoxOpenButton::Init(const ShopCellData& data, const MasterData::Shop& box, std::size_t index) {
    _data = data;
    _shopData = &box;
    _buttonIndex = index;
    // The index selects matching entries of ShopBoxButtonTypes, BoxAmounts and BoxCosts. A missing
    // entry throws, but the cost is read only for coin buttons.
    _buttonType = box.ShopBoxButtonTypes.at(index);
    adObj->SetActive(_buttonType == ShopBoxButtonType::Ad);
    const char* term = BoxAmount() == 1 ? "1_Time_Open" : "X_Times_Open";
    textOpenAmountInfo->SetText(Format(LocalizeHelper::FromShop(term), BoxAmount()));
    if (_buttonType == ShopBoxButtonType::Coin) {
        textCostValue->SetText(KX_Util::GetThousandCommaText(CostCoin()));
        imageBoxKey->sprite = Helper::Lookups::GetCurrencySprite(ViewModel::ShopViewModel::KeyOf(box.ShopId));
    }
    UpdateInfo();
}

void ShopBoxOpenButton::UpdateInfo() {
    if (_buttonType == ShopBoxButtonType::Coin) CheckBoxKeyInfo();
    if (_buttonType == ShopBoxButtonType::Ad) CheckAdCoolDown();
}

void ShopBoxOpenButton::OnClick_Purchase() {
    if (_buttonType == ShopBoxButtonType::Coin) OnClick_Coin();
    if (_buttonType == ShopBoxButtonType::Ad) OnClick_Ad();
}

// ---- coins or keys

int ShopBoxOpenButton::BoxAmount() const { return _shopData->BoxAmounts.at(_buttonIndex); }
int ShopBoxOpenButton::CostCoin() const { return _shopData->BoxCosts.at(_buttonIndex); }
bool ShopBoxOpenButton::IsEnoughCoin() const {
    return _playerViewModel->IsEnoughCurrency(CurrencyType::Coin, CostCoin());
}
// One key pays for one box: opening 10 boxes needs 10 keys.
bool ShopBoxOpenButton::IsEnoughBoxKey() const {
    return _playerViewModel->IsEnoughCurrency(ViewModel::ShopViewModel::KeyOf(_shopData->ShopId),
                                              BoxAmount());
}

void ShopBoxOpenButton::CheckBoxKeyInfo() {
    const auto* keys = _playerViewModel->FindAmount(ViewModel::ShopViewModel::KeyOf(_shopData->ShopId));
    // Without an entry for this key the player counts as having 0. With 3 keys for 10 boxes the
    // text is "3/10".
    textBoxKeyAmountInfo->SetText(Format("{0}/{1}", keys ? keys->Get() : 0, BoxAmount()));
    boxKeyObj->SetActive(IsEnoughBoxKey());
    // Exactly one of the two prices is visible. Keys win if there are enough, even when the coins
    // suffice too.
    coinObj->SetActive(!IsEnoughBoxKey());
    textCostValue->color = IsEnoughCoin() ? enableColor : disableColor;
    outOfReachObj->SetActive(!IsEnoughBoxKey() && !IsEnoughCoin());
}

void ShopBoxOpenButton::OnClick_Coin() {
    if (!IsEnoughBoxKey()) {  // otherwise keys are paid instead of coins
        if (!IsEnoughCoin()) return _data.toastAction(LocalizeHelper::FromCommon("Not_Enough_Currency"));
        const ShopId box = _shopData->ShopId;
        // Only openings paid with coins are logged here. The special box has separate events for
        // one box and for more.
        if (box == ShopId::BoxSpecial)
            AnalyticsHelper::Log(BoxAmount() == 1 ? AppEventType::Shop_Epic_Box_Open_1time
                                                  : AppEventType::Shop_Epic_Box_Open_10time);
        if (box == ShopId::BoxNormal) AnalyticsHelper::Log(AppEventType::Shop_Normal_Box_Open_1time);
        if (box == ShopId::BoxAdvance) AnalyticsHelper::Log(AppEventType::Shop_Advance_Box_Open_1time);
    }
    // Reached with enough keys or enough coins. This class deducts neither; the action gets the
    // row and the button index.
    _data.PurchaseAction(*_shopData, static_cast<int>(_buttonIndex));
}

// ---- rewarded ads

std::string ShopBoxOpenButton::AdKey() const { return Engine::ToText(_shopData->ShopId); }
int ShopBoxOpenButton::RemainAd() const {
    const auto* ads = _shopViewModel->GetAdCoolDownTimeModelData(AdKey());
    return ads ? ads->remainAmount : 0;
}
std::int64_t ShopBoxOpenButton::AdCoolDownEnd() const {
    return _shopViewModel->GetAdCoolDownEndTime(AdKey());
}
// Without a cooldown this is zero. A negative result means that the end has passed.
Engine::TimeSpan ShopBoxOpenButton::RemainAdCoolDown() const {
    if (AdCoolDownEnd() <= 0) return {};
    return Engine::DateTime::FromFileTime(AdCoolDownEnd()) - Helper::TimeHelper::GetServerTimeUtc();
}

void ShopBoxOpenButton::OnStep() {
    constexpr float SECONDS = 1;
    // The type is tested first, so the timer advances only on ad buttons.
    if (_buttonType != ShopBoxButtonType::Ad || !_flowTime.Step(SECONDS)) return;
    _flowTime.Restart();
    CheckAdCoolDown();
}

void ShopBoxOpenButton::CheckAdCoolDown() {
    // An expired cooldown is ended in the model here, because OnClick_Ad refuses while an end is
    // set. SetAdInfo runs last so that it reads the values after both updates.
    if (AdCoolDownEnd() != 0 && RemainAdCoolDown().ticks <= 0) _shopViewModel->SetEndAdCoolDownTime(AdKey());
    _shopViewModel->CheckTodayTimeStamp();
    SetAdInfo();
}

// If no ad is left today, the time until tomorrow is shown.
void ShopBoxOpenButton::SetAdInfo() {
    const int remaining = RemainAd(), maximum = _shopViewModel->GetMaxAdAmount(AdKey());
    // A full count hides any cooldown, and a passed end counts as 0. With 2 of 3 ads left and 90
    // seconds to go, the time is visible and the notification hidden; at 0 seconds this swaps.
    const int seconds =
        remaining == maximum ? 0 : std::max(0, static_cast<int>(RemainAdCoolDown().TotalSeconds()));
    const Engine::Color color = remaining > 0 ? Helper::ColorHelper::Enough : Helper::ColorHelper::Lacking;
    textAdRemainAmount->SetText(
        Format("{0}/{1}", KX_Util::CombineTextWithColor(color, Engine::ToText(remaining)), maximum));
    textAdRemainTime->SetActive(seconds > 0 || remaining == 0);
    textAdRemainTime->SetText(remaining == 0 ? KX_Util::GetStringHMSTimeForScecond(seconds)
                                             : KX_Util::GetStringMSTimeForSecond(seconds));
    notiController->SetActive(seconds == 0 && remaining > 0);
}

void ShopBoxOpenButton::OnClick_Ad() {
    // Built before the checks because the tutorial runs it at once, while otherwise it runs after
    // the ad.
    const std::function<void()> openBox = OnSuccess_Ad();
    // The tutorial's box is free and does not count as an ad.
    if (TutorialManager::Instance().isActiveTutorial) return openBox();
    if (RemainAd() == 0)
        return Helper::SharedViews::SetToast(LocalizeHelper::FromCommon("Watched_All_Ads_Today"));
    // Does nothing during a cooldown. CheckAdCoolDown clears the end once it has passed.
    if (RemainAd() < 0 || AdCoolDownEnd() != 0) return;
    const ShopId box = _shopData->ShopId;
    Helper::MediationHelper::Show(Helper::AdKey::RewardedVideo,
                                  box == ShopId::BoxNormal    ? Ad_revenue::rv_nomal_box
                                  : box == ShopId::BoxAdvance ? Ad_revenue::rv_advance_box
                                                              : Ad_revenue::None,
                                  openBox);
}

// The list may reuse this cell during the ad, so capture the box and the button. After a soft restart the ad
// has no effect and is not counted.
std::function<void()> ShopBoxOpenButton::OnSuccess_Ad() {
    return [button = Engine::Ref(this), &shop = *_shopViewModel, &box = *_shopData, key = AdKey(),
            buy = _data.PurchaseAction, index = static_cast<int>(_buttonIndex)] {
        // The reference is empty once the button is destroyed.
        if (!button) return;
        if (box.ShopId == ShopId::BoxNormal) AnalyticsHelper::Log(AppEventType::AD_Normal_Box);
        if (box.ShopId == ShopId::BoxAdvance) AnalyticsHelper::Log(AppEventType::AD_Advance_Box);
        // Tested when the callback runs, not when it was made.
        if (!TutorialManager::Instance().isActiveTutorial) shop.UseAd(key);
        buy(box, index);
    };
}
}  // namespace Brisel
