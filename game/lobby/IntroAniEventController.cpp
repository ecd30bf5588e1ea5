/*
 * Passes the animation's calls on to the popup given to Init, which must run first because the
 * pointer is used without a check. End takes the same path as a skip.
 */
#include "game/lobby/IntroAniEventController.h"
#include "engine/templates/ComponentType.h"
#include "game/lobby/IntroPopupController.h"

namespace Brisel {
ENGINE_COMPONENT(IntroAniEventController)

void IntroAniEventController::Init(IntroPopupController& popup) { introPopupController = &popup; }
void IntroAniEventController::OnEventText(int index, bool active) {
    introPopupController->OnEvent_Text(index, active);
}
void IntroAniEventController::End() { introPopupController->OnSkip(); }
}  // namespace Brisel
