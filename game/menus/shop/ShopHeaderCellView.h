// Header of a section of the shop.
#pragma once
#include "game/menus/shop/ShopBaseCellView.h"

namespace Brisel {
class ShopHeaderCellView : public ShopBaseCellView {
public:
    void SetData(const ShopCellData& data) override;

private:
    Engine::Ref<Engine::SceneObject> boxObj, coinObj, goldObj, noAdsObj;  // one of them is shown

    BOOST_DESCRIBE_CLASS(ShopHeaderCellView, (ShopBaseCellView), (), (), (boxObj, coinObj, goldObj, noAdsObj))
};
}  // namespace Brisel
