/*
 * Keeps a counter in step with one currency of the player. Opening the screen sets the amount
 * without animation and then subscribes to changes; each change counts from the previous target to
 * the new amount. Both paths meet in AnimateTo.
 */
#include "game/stage/hud/CurrencyInfo.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"
#include "game/items/Lookups.h"
#include "game/player/PlayerViewModel.h"
#include "packages/utility/KX_Util.h"
#include "packages/widgets/UIExtension.h"

namespace Brisel {
ENGINE_COMPONENT(CurrencyInfo)

void CurrencyInfo::OnPush(VelmorGames::Navigation::Parameters& parameters) {
    SubViewController::OnPush(parameters);
    SetAmount(_playerViewModel->GetCurrency(currencyType));
    SubscribeToAmount();
    imageIcon->sprite = Helper::Lookups::GetCurrencySprite(currencyType);
}

// Currencies that cannot be observed keep the amount from when the screen was opened.
void CurrencyInfo::SubscribeToAmount() {
    const auto* amount = _playerViewModel->FindAmount(currencyType);
    if (!amount) return;
    TakeUntilPopped(amount->Subscribe(*this, [this](int now) { UpdateAmount(now); }), *this);
}

void CurrencyInfo::UpdateAmount(int amount) {
    // Widened to 64 bits, since the difference of two ints may not fit in an int. A change from
    // 100 to 115 is 15 and takes 0.5 seconds.
    AnimateTo(amount, CountingTime(std::abs(static_cast<std::int64_t>(amount) - _previousAmount)));
}

// Replaces a running animation, which would otherwise overwrite this amount.
void CurrencyInfo::AnimateTo(int amount, float seconds) {
    VelmorGames::Widgets::UIExtension::PlayNumberAnimation(*textAmount, _previousAmount, amount, "{0:N0}",
                                                           seconds);
    // Stored at once, so a change during an animation counts from its target, not from the number
    // on screen.
    _previousAmount = amount;
}

void CurrencyInfo::SetTextAmount(int value) { textAmount->SetText(KX_Util::GetThousandCommaText(value)); }
}  // namespace Brisel
