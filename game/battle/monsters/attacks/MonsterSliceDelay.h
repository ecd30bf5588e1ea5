#pragma once
#include "game/battle/monsters/attacks/WarnedAttack.h"

namespace Brisel {
class MonsterController;

// A slice along a line, after a warning. The caller sets position and rotation.
class MonsterSliceDelay : public WarnedAttack {
public:
    void Init(const MonsterController& monster);  // with the values of its MonsterTable row
    void Init(float attackTerm, int atkValue) { ShowWarning(attackTerm, atkValue); }

private:
    BOOST_DESCRIBE_CLASS(MonsterSliceDelay, (WarnedAttack), (), (), ())
};
}  // namespace Brisel
