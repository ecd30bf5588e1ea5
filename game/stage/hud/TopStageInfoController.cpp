/*
 * Gives the stage clock its links to this bar and to the page's manual mode controller, then
 * leaves the bar hidden. The page must have its manualModeController before Init, because it is
 * dereferenced here.
 */
#include "game/stage/hud/TopStageInfoController.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/CanvasGroup.h"
#include "game/stage/GamePageController.h"
#include "game/stage/hud/HeroFeverInfo.h"
#include "game/stage/hud/StageHeroHpInfo.h"
#include "game/stage/hud/StageInfo.h"
#include "game/stage/manual/ManualModeController.h"
#include "game/stage/manual/StageTimeInfo.h"

namespace Brisel {
ENGINE_COMPONENT(TopStageInfoController)

void TopStageInfoController::Init(GamePageController& page) {
    stageInfo->stageTimeInfo->Init(*this, *page.manualModeController);
    SetActive(false);
}

void TopStageInfoController::SetActive(bool active) { canvasGroup->opacity = active ? 1 : 0; }
}  // namespace Brisel
