/*
 * Shows the no-ads offer either with its price or as already bought, and starts its purchase
 * through the sign-in step for guests.
 */
#include "game/menus/shop/ShopNoAdsCellView.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/Text.h"
#include "game/menus/shop/StorePurchase.h"
#include "game/run/RunState.h"
#include "game/texts/LocalizeHelper.h"

namespace Brisel {
ENGINE_COMPONENT(ShopNoAdsCellView)

void ShopNoAdsCellView::SetData(const ShopCellData& data) {
    _data = data;
    textPrice->SetText(StorePurchase::PriceOf(*data.Data.at(0)));
    UpdateInfo();
}

void ShopNoAdsCellView::UpdateInfo() {
    // Read anew on each call, so UpdateInfo after a purchase is enough to disable the button.
    const bool isOwned = Helper::RunState::Get().isNoAds;
    textPrice->SetActive(!isOwned);
    purchaseCompleteObj->SetActive(isOwned);
    purchasedBlindObj->SetActive(isOwned);
    btnPurchase->SetInteractable(!isOwned);
}

void ShopNoAdsCellView::OnClick_Purchase() {
    // The callback and row are captured by value because a guest's purchase starts later, when
    // this cell may hold other data or be gone.
    StorePurchase::SignInBeforePurchase(
        Helper::LocalizeHelper::FromShop("KEY_NO_ADS_PACKAGE_NAME"),
        [buy = _data.PurchaseAction, row = _data.Data.at(0)] { buy(*row, ShopCellData::ONLY_BUTTON); });
}
}  // namespace Brisel
