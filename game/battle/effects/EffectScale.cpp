/*
 * Holds only the ENGINE_COMPONENT entry; the value is in the header.
 */
#include "game/battle/effects/EffectScale.h"
#include "engine/templates/ComponentType.h"

namespace Brisel {
ENGINE_COMPONENT(EffectScale)
}
