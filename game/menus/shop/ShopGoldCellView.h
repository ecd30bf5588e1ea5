#pragma once
#include "game/menus/shop/ShopRowCellView.h"

namespace Brisel {
// List row with packs of gold, sold for coins.
class ShopGoldCellView : public ShopRowCellView {
    BOOST_DESCRIBE_CLASS(ShopGoldCellView, (ShopRowCellView), (), (), ())
};
}  // namespace Brisel
