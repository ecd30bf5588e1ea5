#pragma once
#include <boost/describe.hpp>

namespace Brisel {
// What a character is doing. The names are the triggers of his animator where he has such a clip.
enum class CharacterStatus { None = -1, Appear, Idle, Move, Attack, Attack2, Dash, Die };
BOOST_DESCRIBE_ENUM(CharacterStatus, None, Appear, Idle, Move, Attack, Attack2, Dash, Die)
}  // namespace Brisel
