/*
 * Shows either the no-ads reward or an icon with an amount, depending on the ShopId of the row
 * passed in.
 */
#include "game/popups/purchases/PurchaseSuccessPopup.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Text.h"
#include "game/items/Lookups.h"
#include "game/tables/shop/Shop.h"
#include "packages/utility/KX_Util.h"

namespace Brisel {
ENGINE_COMPONENT(PurchaseSuccessPopup)

void PurchaseSuccessPopup::OnPush(VelmorGames::Navigation::Parameters& parameters) {
    PopupController::OnPush(parameters);
    // The caller must pass a row; the pointer must not be null.
    const auto& row = *parameters.GetValue<const MasterData::Shop*>("shop_data");
    const bool isNoAds = row.ShopId == MasterData::ShopId::NoAds;
    normalItemObj->SetActive(!isNoAds);
    noAdsRewardObj->SetActive(isNoAds);
    if (isNoAds) return;
    imageIcon->sprite = Helper::Lookups::GetShopSprite(row.IconName);
    // Comes after the new sprite, whose size it takes.
    imageIcon->SetNativeSize();
    textAmount->SetText(KX_Util::GetThousandCommaText(row.Amount));
}
}  // namespace Brisel
