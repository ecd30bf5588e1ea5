// The no-ads entitlement, which grants rewards without ads. It can be bought once.
#pragma once
#include "engine/core/Forward.h"
#include "game/menus/shop/ShopBaseCellView.h"
#include "game/menus/shop/ShopCellData.h"

namespace Brisel {
class ShopNoAdsCellView : public ShopBaseCellView {
public:
    void SetData(const ShopCellData& data) override;
    void UpdateInfo() override;
    void OnClick_Purchase();

private:
    Engine::Ref<Engine::Button> btnPurchase;
    Engine::Ref<Engine::Text> textPrice;
    Engine::Ref<Engine::SceneObject> purchaseCompleteObj, purchasedBlindObj;
    ShopCellData _data;

    BOOST_DESCRIBE_CLASS(ShopNoAdsCellView, (ShopBaseCellView), (OnClick_Purchase), (),
                         (btnPurchase, textPrice, purchaseCompleteObj, purchasedBlindObj))
};
}  // namespace Brisel
