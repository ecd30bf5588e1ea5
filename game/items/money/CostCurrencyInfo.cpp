/*
 * Shows a price with the icon of its currency, coloured by whether the player can pay. OnPush
 * follows the player's amount until the screen is popped, and each change recolours the price. Set
 * the currency type before OnPush, because the subscription is tied to the type it finds there.
 */
#include "game/items/money/CostCurrencyInfo.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/items/Lookups.h"
#include "game/player/PlayerViewModel.h"
#include "game/texts/LocalizeHelper.h"
#include "packages/utility/KX_Util.h"

namespace Brisel {
ENGINE_COMPONENT(CostCurrencyInfo)

void CostCurrencyInfo::OnPush(VelmorGames::Navigation::Parameters& parameters) {
    SubViewController::OnPush(parameters);
    // A currency without an amount to follow gets no subscription; its colour then changes only
    // through SetCost or UpdateColor.
    if (const auto* amount = _playerViewModel->FindAmount(currencyType))
        TakeUntilPopped(amount->Subscribe(*this, [this](int) { UpdateColor(); }), *this);
    SetSprite();
}

void CostCurrencyInfo::SetSprite() { imageIcon->sprite = Helper::Lookups::GetCurrencySprite(currencyType); }
void CostCurrencyInfo::SetTextCostColor(Engine::Color color) { textPointValue->color = color; }

void CostCurrencyInfo::UpdateColor() {
    const bool isEnough = _playerViewModel->IsEnoughCurrency(currencyType, cost);
    SetTextCostColor(_playerViewModel->GetEnoughColor(Engine::Color(), currencyType, cost));
    textPointValue->outlineColor.a = isEnough ? 1 : 0;  // red digits are hard to read in a dark outline
    if (btnBuy) btnBuy->SetLooksDisabled(!isEnough);
}

void CostCurrencyInfo::SetCost(int newCost, bool isUpdateColor) {
    // Stored first, because UpdateColor compares the player's money with this field.
    cost = newCost;
    if (isUpdateColor) UpdateColor();
    textPointValue->SetText(KX_Util::GetThousandCommaText(cost));
}

void CostCurrencyInfo::SetCostFree() {
    // Sets the cost and the colour but also writes "0", so the word has to be written afterwards.
    SetCost(0);
    textPointValue->SetText(Helper::LocalizeHelper::FromCommon("Free"));
}
}  // namespace Brisel
