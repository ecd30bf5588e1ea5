#pragma once
#include "game/menus/shop/ShopRowCellView.h"

namespace Brisel {
// List row with two of the other boxes.
class ShopBoxOtherCellView : public ShopRowCellView {
    BOOST_DESCRIBE_CLASS(ShopBoxOtherCellView, (ShopRowCellView), (), (), ())
};
}  // namespace Brisel
