// Row of products side by side.
#pragma once
#include "game/menus/shop/ShopBaseCellView.h"

namespace Brisel {
class ShopRowCellView : public ShopBaseCellView {
public:
    void SetData(const ShopCellData& data) override;
    void UpdateInfo() override;

private:
    std::vector<Engine::Ref<ShopBaseCellView>> views;  // from left to right

    BOOST_DESCRIBE_CLASS(ShopRowCellView, (ShopBaseCellView), (), (), (views))
};
}  // namespace Brisel
