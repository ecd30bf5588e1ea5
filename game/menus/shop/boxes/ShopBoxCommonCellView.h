// A box: its name, the grades that it can contain, and the buttons that open it.
#pragma once
#include "engine/core/Forward.h"
#include "game/menus/shop/ShopBaseCellView.h"
#include "game/tables/Forward.h"

namespace Brisel {
class ShopBoxOpenButton;

class ShopBoxCommonCellView : public ShopBaseCellView {
public:
    void SetData(const ShopCellData& data, std::size_t index) override;
    void UpdateInfo() override;
    void OnClick_Info();  // shows the chances of each grade

private:
    Engine::Ref<Engine::Image> imageBoxIcon;
    Engine::Ref<Engine::Text> textName, textInfo;
    std::vector<Engine::Ref<ShopBoxOpenButton>> boxOpenButtons;
    const MasterData::Shop* _shopData = nullptr;

    BOOST_DESCRIBE_CLASS(ShopBoxCommonCellView, (ShopBaseCellView), (OnClick_Info), (),
                         (imageBoxIcon, textName, textInfo, boxOpenButtons))
};
}  // namespace Brisel
