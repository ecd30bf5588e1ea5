// A pack of coins: its amount, bonus and price in real money.
#pragma once
#include "engine/core/Forward.h"
#include "game/menus/shop/ShopBaseCellView.h"
#include "game/menus/shop/ShopCellData.h"

namespace Brisel {
// Is one column of a ShopRowCellView, which passes the column's index to SetData. SetData has to
// run before a click, since the click uses both the callback and the product stored by it.
class ShopCoinCommonCellView : public ShopBaseCellView {
public:
    void SetData(const ShopCellData& data, std::size_t index) override;
    void OnClick_Purchase();

private:
    Engine::Ref<Engine::Text> textOriginAmount, textBonusInfo, textBonusAmount, textPrice;
    Engine::Ref<Engine::SceneObject> bonusObj;
    Engine::Ref<Engine::Image> imageIcon;
    ShopCellData _data;
    // Null until SetData; points to the product itself, not into _data.
    const MasterData::Shop* _shopData = nullptr;

    BOOST_DESCRIBE_CLASS(ShopCoinCommonCellView, (ShopBaseCellView), (OnClick_Purchase), (),
                         (textOriginAmount, textBonusInfo, textBonusAmount, textPrice, bonusObj, imageIcon))
};
}  // namespace Brisel
