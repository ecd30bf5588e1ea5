#pragma once
#include "game/menus/shop/ShopRowCellView.h"

namespace Brisel {
// Packs of coins, for money.
class ShopCoinCellView : public ShopRowCellView {
    BOOST_DESCRIBE_CLASS(ShopCoinCellView, (ShopRowCellView), (), (), ())
};
}  // namespace Brisel
