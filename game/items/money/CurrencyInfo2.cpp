/*
 * Shows the icon of a currency and, for two currencies, the player's current amount. OnPush
 * subscribes to the amount, and each change goes through UpdataValue to the text until the screen
 * is popped.
 */
#include "game/items/money/CurrencyInfo2.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/items/Lookups.h"
#include "game/player/PlayerViewModel.h"

namespace Brisel {
using MasterData::CurrencyType;
ENGINE_COMPONENT(CurrencyInfo2)

void CurrencyInfo2::OnPush(VelmorGames::Navigation::Parameters& parameters) {
    SubViewController::OnPush(parameters);
    // Other currencies get their icon but no subscription, so their text is left alone.
    const bool isFollowed = currencyType == CurrencyType::Gpoint || currencyType == CurrencyType::Coin;
    if (isFollowed)
        TakeUntilPopped(_playerViewModel->FindAmount(currencyType)
                            ->Subscribe(*this, [this](int now) { UpdataValue(now); }),
                        *this);
    imageIcon->sprite = Helper::Lookups::GetCurrencySprite(currencyType);
}

void CurrencyInfo2::UpdataValue(int value) { textPointValue->SetText(std::to_string(value)); }
}  // namespace Brisel
