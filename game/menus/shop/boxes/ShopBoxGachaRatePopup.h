// The chances of a box, grade by grade. Its parameter shop_table_data is the row of the box.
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
    std::vector<Engine::Ref<ShopBoxGachaRateInfo>> shopBoxGachaRateInfos;  // the first for grade 1

    BOOST_DESCRIBE_CLASS(ShopBoxGachaRatePopup, (PopupController), (), (), (textTitle, shopBoxGachaRateInfos))
};
}  // namespace Brisel
