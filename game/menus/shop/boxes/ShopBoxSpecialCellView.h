#pragma once
#include "game/menus/shop/ShopRowCellView.h"

namespace Brisel {
// List row with the special box, the most valuable one.
class ShopBoxSpecialCellView : public ShopRowCellView {
    BOOST_DESCRIBE_CLASS(ShopBoxSpecialCellView, (ShopRowCellView), (), (), ())
};
}  // namespace Brisel
