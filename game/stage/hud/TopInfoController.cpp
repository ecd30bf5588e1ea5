/*
 * Shows or hides the profile and the currency displays by game mode, and passes amounts and
 * refreshes on to them. Init must run before SetOfflineRewardMode(false), which asks the stored
 * page for its mode.
 */
#include "game/stage/hud/TopInfoController.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/CanvasGroup.h"
#include "game/popups/profile/ProfileInfo.h"
#include "game/stage/GamePageController.h"
#include "game/stage/hud/CurrencyInfo.h"

namespace Brisel {
using MasterData::CurrencyType;
using MasterData::GameMode;
ENGINE_COMPONENT(TopInfoController)

void TopInfoController::Init(GamePageController& page) {
    _gamePageController = &page;
    profileInfo->RefreshInfo();
    SetActive(false);
}

void TopInfoController::SetActive(bool active) { canvasGroup->opacity = active ? 1 : 0; }

void TopInfoController::SetGameMode(GameMode gameMode) {
    profileInfo->SetActive(gameMode == GameMode::Auto);
    coinInfo->SetActive(true);
    goldInfo->SetActive(gameMode == GameMode::Auto);
    gPointInfo->SetActive(gameMode == GameMode::Manual);
}

void TopInfoController::SetOfflineRewardMode(bool isOfflineReward) {
    // The end of the reward display applies the page's mode again, so gold stays visible in Auto
    // and disappears in Manual. The start only adds gold and leaves the other displays as they
    // are.
    if (!isOfflineReward) return SetGameMode(_gamePageController->GetGameMode());
    goldInfo->SetActive(true);
}

void TopInfoController::SetCurrencyAmount(CurrencyType currencyType, int amount) {
    if (currencyType == CurrencyType::Gpoint) gPointInfo->SetAmount(amount);
    if (currencyType == CurrencyType::Gold) goldInfo->SetAmount(amount);
    if (currencyType == CurrencyType::Coin) coinInfo->SetAmount(amount);
}

void TopInfoController::RefreshInfo() {
    for (const auto& info : {coinInfo, goldInfo, gPointInfo}) info->RefreshInfo();
}
}  // namespace Brisel
