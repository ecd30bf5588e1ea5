// A pack of gold with its price in coins.
#pragma once
#include "engine/base/Math.h"
#include "engine/core/Container.h"
#include "engine/core/Forward.h"
#include "game/menus/shop/ShopBaseCellView.h"
#include "game/menus/shop/ShopCellData.h"
#include "game/player/Forward.h"

namespace Brisel {
// Is one column of a row, like the coin pack, but its look also depends on the player's coins.
// SetData must run before UpdateInfo or a click, because both read the price through _shopData.
class ShopGoldCommonCellView : public ShopBaseCellView {
public:
    void SetData(const ShopCellData& data, std::size_t index) override;
    void UpdateInfo() override;
    void OnClick_Purchase();

private:
    // Compares the price with the current coins on each call; nothing is cached.
    bool IsEnough() const;

    Engine::Inject<ViewModel::PlayerViewModel> _playerViewModel;
    Engine::Ref<Engine::Text> textOriginAmount, textPrice;
    Engine::Ref<Engine::SceneObject> outOfReachObj;
    Engine::Ref<Engine::Image> imageIcon;
    Engine::Color enableColor, disableColor;  // of the price, affordable or not
    ShopCellData _data;
    // Null until SetData, and not owned by the cell.
    const MasterData::Shop* _shopData = nullptr;

    BOOST_DESCRIBE_CLASS(ShopGoldCommonCellView, (ShopBaseCellView), (OnClick_Purchase), (),
                         (textOriginAmount, textPrice, outOfReachObj, imageIcon, enableColor, disableColor))
};
}  // namespace Brisel
