/*
 * Applies ENGINE_COMPONENT to two classes whose code is entirely in their headers.
 */
#include "extras/navigation/DialogController.h"
#include "engine/templates/ComponentType.h"
#include "extras/navigation/PageTransition.h"

namespace VelmorGames::Navigation {
ENGINE_COMPONENT(DialogController)
ENGINE_COMPONENT(PageTransition)
}  // namespace VelmorGames::Navigation
