/*
 * Fills one column of a coin row and passes its click on to the shop. SetData keeps a copy of the
 * row's data, so that the purchase callback is at hand when OnClick_Purchase runs later.
 */
#include "game/menus/shop/ShopCoinCommonCellView.h"
#include "engine/base/Format.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/Text.h"
#include "game/items/Lookups.h"
#include "game/menus/shop/StorePurchase.h"
#include "game/tables/shop/Shop.h"
#include "game/texts/CurrencyTool.h"
#include "game/texts/LocalizeHelper.h"

namespace Brisel {
using Define::GameDefine::ToItemAmountString;
ENGINE_COMPONENT(ShopCoinCommonCellView)

void ShopCoinCommonCellView::SetData(const ShopCellData& data, std::size_t index) {
    _data = data;
    // at() throws if the row has no product for this column.
    _shopData = data.Data.at(index);
    const bool hasBonus = _shopData->BonusPercent >= 1;
    textOriginAmount->SetText(ToItemAmountString(_shopData->OriginAmount));
    bonusObj->SetActive(hasBonus);
    textBonusAmount->SetActive(hasBonus);
    textBonusInfo->SetText(
        Engine::Format(Helper::LocalizeHelper::FromShop("Bonus_X_Percent"), _shopData->BonusPercent));
    // The bonus is the difference of the amounts, not worked out from the percentage: 1200 in
    // total with an origin amount of 1000 shows +200. Without a bonus the text is set but stays
    // hidden.
    textBonusAmount->SetText("+" + ToItemAmountString(_shopData->Amount - _shopData->OriginAmount));
    imageIcon->sprite = Helper::Lookups::GetShopSprite(_shopData->IconName);
    textPrice->SetText(StorePurchase::PriceOf(*_shopData));
}

void ShopCoinCommonCellView::OnClick_Purchase() {
    _data.PurchaseAction(*_shopData, ShopCellData::ONLY_BUTTON);
}
}  // namespace Brisel
