#pragma once
#include "game/tables/Enums.h"

namespace Brisel {
// What a character is doing. The names are the triggers of his animator where he has such a clip.
DEFINE_ENUM_WITH_NONE(CharacterStatus, -1, Appear, Idle, Move, Attack, Attack2, Dash, Die)
}  // namespace Brisel
