#pragma once
#include "game/menus/shop/ShopRowCellView.h"

namespace Brisel {
// List row with packs of coins, sold for real money.
class ShopCoinCellView : public ShopRowCellView {
    BOOST_DESCRIBE_CLASS(ShopCoinCellView, (ShopRowCellView), (), (), ())
};
}  // namespace Brisel
