/*
 * Passes a list row's data and updates on to its column views, each of which picks its own product
 * by index.
 */
#include "game/menus/shop/ShopRowCellView.h"
#include "engine/templates/ComponentType.h"
#include "game/menus/shop/boxes/ShopBoxOtherCellView.h"
#include "game/menus/shop/boxes/ShopBoxSpecialCellView.h"
#include "game/menus/shop/ShopCoinCellView.h"
#include "game/menus/shop/ShopGoldCellView.h"

namespace Brisel {
ENGINE_COMPONENT(ShopBoxOtherCellView)
ENGINE_COMPONENT(ShopBoxSpecialCellView)
ENGINE_COMPONENT(ShopCoinCellView)
ENGINE_COMPONENT(ShopGoldCellView)

void ShopRowCellView::SetData(const ShopCellData& data) {
    // The position in views is the product's index, so their order matters. Coin and gold columns
    // throw if the row has fewer products than views.
    for (std::size_t i = 0; i < views.size(); ++i) views[i]->SetData(data, i);
}

void ShopRowCellView::UpdateInfo() {
    for (const auto& view : views) view->UpdateInfo();
}
}  // namespace Brisel
