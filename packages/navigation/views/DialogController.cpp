/*
 * Gives DialogController and PageTransition their ENGINE_COMPONENT entries and defines no methods
 * for them.
 */
#include "packages/navigation/views/DialogController.h"
#include "engine/templates/ComponentType.h"
#include "packages/navigation/views/PageTransition.h"

namespace VelmorGames::Navigation {
ENGINE_COMPONENT(DialogController)
ENGINE_COMPONENT(PageTransition)
}  // namespace VelmorGames::Navigation
