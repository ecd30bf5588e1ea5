/*
 * Spreads the received currencies over a fixed set of item views when the popup is pushed, in the
 * order of the map. OK only closes the popup.
 */
#include "game/popups/GetCurrencyPopup.h"
#include "engine/templates/ComponentType.h"
#include "game/items/money/CurrencyItemInfo.h"
#include "game/popups/TutorialManager.h"

namespace Brisel {
using MasterData::CurrencyType;
ENGINE_COMPONENT(GetCurrencyPopup)

void GetCurrencyPopup::OnPush(VelmorGames::Navigation::Parameters& parameters) {
    PopupController::OnPush(parameters);
    // Clears what an earlier push may have shown, so views that get no reward stay hidden.
    for (const auto& item : currencyItemInfoList) item->SetActive(false);
    const auto rewards =
        parameters.GetValueOrDefault("dic_item_list", Engine::OrderedMap<CurrencyType, int>());
    auto item = currencyItemInfoList.begin();
    // The views limit what is shown: with three views and five rewards, the last two rewards are
    // skipped.
    for (const auto& [type, amount] : rewards)
        if (item != currencyItemInfoList.end()) (*item++)->SetData(type, amount);
    // Stay below the tutorial that points at this popup.
    if (TutorialManager::Instance().isActiveTutorial) SetSortingOrder(GetSortingOrder() - 1);
}

void GetCurrencyPopup::OnClick_Ok() { OnClickClose(); }
}  // namespace Brisel
