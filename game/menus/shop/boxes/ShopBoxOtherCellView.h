#pragma once
#include "game/menus/shop/ShopRowCellView.h"

namespace Brisel {
// The other boxes, two on a shelf.
class ShopBoxOtherCellView : public ShopRowCellView {
    BOOST_DESCRIBE_CLASS(ShopBoxOtherCellView, (ShopRowCellView), (), (), ())
};
}  // namespace Brisel
