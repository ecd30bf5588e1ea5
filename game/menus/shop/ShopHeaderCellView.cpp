/*
 * Shows the heading that matches the section's item type; all four objects are set on each call,
 * so new data leaves no earlier heading visible.
 */
#include "game/menus/shop/ShopHeaderCellView.h"
#include "engine/templates/ComponentType.h"
#include "game/menus/shop/ShopCellData.h"

namespace Brisel {
using MasterData::ItemType;
ENGINE_COMPONENT(ShopHeaderCellView)

void ShopHeaderCellView::SetData(const ShopCellData& data) {
    boxObj->SetActive(data.type == ItemType::Box);
    coinObj->SetActive(data.type == ItemType::Coin);
    goldObj->SetActive(data.type == ItemType::Gold);
    noAdsObj->SetActive(data.type == ItemType::NoAds);
}
}  // namespace Brisel
