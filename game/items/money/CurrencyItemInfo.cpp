/*
 * Fills the entry for one reward: switches it on, then sets the currency's icon and the amount
 * with thousands separators. Nothing here hides it again.
 */
#include "game/items/money/CurrencyItemInfo.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/items/Lookups.h"
#include "packages/utility/KX_Util.h"

namespace Brisel {
ENGINE_COMPONENT(CurrencyItemInfo)

void CurrencyItemInfo::SetData(MasterData::CurrencyType currencyType, int amount) {
    SetActive(true);
    imageIcon->sprite = Helper::Lookups::GetCurrencySprite(currencyType);
    textAmount->SetText(KX_Util::GetThousandCommaText(amount));
}
}  // namespace Brisel
