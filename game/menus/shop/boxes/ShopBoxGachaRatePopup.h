// The chances of a box by grade. Parameter: shop_table_data: the row of the box.
#pragma once
#include "engine/core/Forward.h"
#include "packages/navigation/views/PopupController.h"

namespace Brisel {
class ShopBoxGachaRateInfo;

class ShopBoxGachaRatePopup : public VelmorGames::Navigation::PopupController {
public:
    void OnPush(VelmorGames::Navigation::Parameters& parameters) override;

private:
    Engine::Ref<Engine::Text> textTitle;
    std::vector<Engine::Ref<ShopBoxGachaRateInfo>> shopBoxGachaRateInfos;  // starting with grade 1

    BOOST_DESCRIBE_CLASS(ShopBoxGachaRatePopup, (PopupController), (), (), (textTitle, shopBoxGachaRateInfos))
};
}  // namespace Brisel
