#include "engine/ui/ClipArea.h"
#include "engine/templates/ComponentType.h"

namespace Engine {
ENGINE_COMPONENT(ClipArea)
}  // namespace Engine
