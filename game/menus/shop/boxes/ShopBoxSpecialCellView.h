#pragma once
#include "game/menus/shop/ShopRowCellView.h"

namespace Brisel {
// The finest box, on a shelf of its own.
class ShopBoxSpecialCellView : public ShopRowCellView {
    BOOST_DESCRIBE_CLASS(ShopBoxSpecialCellView, (ShopRowCellView), (), (), ())
};
}  // namespace Brisel
