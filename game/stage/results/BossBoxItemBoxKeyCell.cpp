/*
 * Fills one cell with the name, icon and amount of a currency, or hides it and leaves its old
 * content alone when the amount is below 1.
 */
#include "game/stage/results/BossBoxItemBoxKeyCell.h"
#include "engine/base/Format.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/items/Lookups.h"
#include "game/texts/LocalizeHelper.h"

namespace Brisel {
ENGINE_COMPONENT(BossBoxItemBoxKeyCell)

void BossBoxItemBoxKeyCell::SetData(MasterData::CurrencyType type, int amount) {
    SetActive(amount >= 1);
    if (amount < 1) return;
    // The text key contains the enum's number, so renumbering CurrencyType would pick other names.
    textName->SetText(
        Helper::LocalizeHelper::FromResult(Engine::Format("BOX_KEY_NAME_{0}", static_cast<int>(type))));
    imageBoxKey->sprite = Helper::Lookups::GetCurrencySprite(type);
    textAmount->SetText(std::to_string(amount));
}
}  // namespace Brisel
