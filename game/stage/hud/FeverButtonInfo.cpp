/*
 * Passes a click on the button through the battle manager to the hero, who starts the fever, and
 * then hides the button until PlayAni.
 */
#include "game/stage/hud/FeverButtonInfo.h"
#include "engine/templates/ComponentType.h"
#include "game/battle/hero/HeroController.h"
#include "game/battle/hero/HeroManager.h"
#include "game/battle/InGameManager.h"

namespace Brisel {
ENGINE_COMPONENT(FeverButtonInfo)

void FeverButtonInfo::PlayAni() {
    SetActive(true);
    SetPlayAni("Fever");
}

void FeverButtonInfo::OnClick_Fever() {
    _inGameManager->heroManager->heroController->StartFever();
    SetActive(false);
}
}  // namespace Brisel
