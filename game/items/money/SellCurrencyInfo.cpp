/*
 * Sets the icon of a sell button once, when the view is pushed, and rebuilds its caption each time
 * a cost is passed in.
 */
#include "game/items/money/SellCurrencyInfo.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/items/Lookups.h"
#include "game/texts/LocalizeHelper.h"
#include "packages/utility/KX_Util.h"

namespace Brisel {
ENGINE_COMPONENT(SellCurrencyInfo)

void SellCurrencyInfo::OnPush(VelmorGames::Navigation::Parameters& parameters) {
    SubViewController::OnPush(parameters);
    imageIcon->sprite = Helper::Lookups::GetCurrencySprite(MasterData::CurrencyType::Gpoint);
}

void SellCurrencyInfo::SetSellCost(int cost) {
    std::string text = Helper::LocalizeHelper::FromCommon("Sell");
    // A cost of 0 or less leaves the localized word alone, so the button does not show "(+0)".
    if (cost > 0) text += " (+" + KX_Util::GetThousandCommaText(cost) + ")";
    textPointValue->SetText(text);
}
}  // namespace Brisel
