/*
 * Shows one pack of gold and whether the player has the coins for it. SetData fills in the product
 * and calls UpdateInfo, which can later be called alone when the currencies change. A click checks
 * the coins again, then goes either to the toast or to the shop's purchase callback.
 */
#include "game/menus/shop/ShopGoldCommonCellView.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/Text.h"
#include "game/items/Lookups.h"
#include "game/player/PlayerViewModel.h"
#include "game/tables/shop/Shop.h"
#include "game/texts/CurrencyTool.h"
#include "game/texts/LocalizeHelper.h"
#include "packages/utility/KX_Util.h"

namespace Brisel {
ENGINE_COMPONENT(ShopGoldCommonCellView)

void ShopGoldCommonCellView::SetData(const ShopCellData& data, std::size_t index) {
    _data = data;
    _shopData = data.Data.at(index);
    textOriginAmount->SetText(Define::GameDefine::ToItemAmountString(_shopData->OriginAmount));
    imageIcon->sprite = Helper::Lookups::GetShopSprite(_shopData->IconName);
    textPrice->SetText(KX_Util::GetThousandCommaText(_shopData->Price));
    // Needs _shopData, so it comes after the product is set; otherwise the colour would reflect
    // the previous product's price.
    UpdateInfo();
}

bool ShopGoldCommonCellView::IsEnough() const {
    return _playerViewModel->IsEnoughCurrency(MasterData::CurrencyType::Coin, _shopData->Price);
}

void ShopGoldCommonCellView::UpdateInfo() {
    textPrice->color = IsEnough() ? enableColor : disableColor;
    outOfReachObj->SetActive(!IsEnough());
}

void ShopGoldCommonCellView::OnClick_Purchase() {
    // The balance may have changed since the last UpdateInfo, so the click does not rely on what
    // is displayed.
    if (!IsEnough()) return _data.toastAction(Helper::LocalizeHelper::FromCommon("Not_Enough_Currency"));
    _data.PurchaseAction(*_shopData, ShopCellData::ONLY_BUTTON);
}
}  // namespace Brisel
