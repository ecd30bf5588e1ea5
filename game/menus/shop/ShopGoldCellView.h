#pragma once
#include "game/menus/shop/ShopRowCellView.h"

namespace Brisel {
// Packs of gold, for coins.
class ShopGoldCellView : public ShopRowCellView {
    BOOST_DESCRIBE_CLASS(ShopGoldCellView, (ShopRowCellView), (), (), ())
};
}  // namespace Brisel
