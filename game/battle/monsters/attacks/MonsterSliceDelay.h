#pragma once
#include "game/battle/monsters/attacks/WarnedAttack.h"

namespace Brisel {
class MonsterController;

// A cut along a line. Whoever makes it places and turns it.
class MonsterSliceDelay : public WarnedAttack {
public:
    void Init(const MonsterController& monster);  // by its row
    void Init(float attackTerm, int atkValue) { ShowWarning(attackTerm, atkValue); }

private:
    BOOST_DESCRIBE_CLASS(MonsterSliceDelay, (WarnedAttack), (), (), ())
};
}  // namespace Brisel
