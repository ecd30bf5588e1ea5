/*
 * Holds only the ENGINE_COMPONENT line for RoutineRunner, whose class is in the header.
 */
#include "extras/utility/extension/RoutineRunner.h"
#include "engine/templates/ComponentType.h"

namespace VelmorGames::Utility {
ENGINE_COMPONENT(RoutineRunner)
}  // namespace VelmorGames::Utility
