/*
 * Toggles its object once while being created and leaves it active at the end.
 */
#include "extras/services/ADIconController.h"
#include "engine/templates/ComponentType.h"

namespace VelmorGames {
ENGINE_COMPONENT(ADIconController)

void ADIconController::OnCreate() {
    SetActive(false);
    SetActive(true);
}
}  // namespace VelmorGames
