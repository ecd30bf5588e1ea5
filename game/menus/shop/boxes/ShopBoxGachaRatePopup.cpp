/*
 * Shows a box's chances when the popup is pushed: the row comes from the parameters, GachaBox
 * turns it into weights, and each weight fills one info line.
 */
#include "game/menus/shop/boxes/ShopBoxGachaRatePopup.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Text.h"
#include "game/menus/shop/boxes/GachaBox.h"
#include "game/menus/shop/boxes/ShopBoxGachaRateInfo.h"
#include "game/tables/shop/Shop.h"
#include "game/texts/LocalizeHelper.h"

namespace Brisel {
ENGINE_COMPONENT(ShopBoxGachaRatePopup)

void ShopBoxGachaRatePopup::OnPush(VelmorGames::Navigation::Parameters& parameters) {
    PopupController::OnPush(parameters);
    const auto& box = *parameters.GetValue<const MasterData::Shop*>("shop_table_data");
    textTitle->SetText(Helper::LocalizeHelper::FromShop(box.NameKey + "_RATE"));
    const std::vector<int> rates = GachaBox::RatesOf(box);
    // Stops at the end of the shorter list. Position 0 is grade 1, so rates[2] goes to the third
    // line as grade 3.
    for (std::size_t i = 0; i < std::min(rates.size(), shopBoxGachaRateInfos.size()); ++i)
        shopBoxGachaRateInfos[i]->SetData(static_cast<int>(i) + 1, rates[i]);
}
}  // namespace Brisel
