#pragma once
#include "game/tables/Enums.h"

namespace Brisel {
// What a character is doing.
DEFINE_ENUM_WITH_NONE(CharacterStatus, -1, Appear, Idle, Move, Attack, Attack2, Dash, Die)
}  // namespace Brisel
