/*
 * Defines the component; its aim point is plain data without behaviour.
 */
#include "game/battle/weapons/bullets/Projectile_PosAndTarget.h"
#include "engine/core/SceneObject.h"
#include "engine/templates/ComponentType.h"

namespace Brisel {
ENGINE_COMPONENT(Projectile_PosAndTarget)
}
