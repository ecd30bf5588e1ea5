#pragma once
#include "game/battle/monsters/attacks/TelegraphedAttack.h"

namespace Brisel {
class MonsterController;

// A slice: a telegraphed attack on a narrow strip. The caller sets position and rotation.
class MonsterSliceDelay : public TelegraphedAttack {
public:
    void Init(const MonsterController& monster);  // with the values of its MonsterTable row
    void Init(float attackTerm, int atkValue) { ShowWarning(attackTerm, atkValue); }

private:
    BOOST_DESCRIBE_CLASS(MonsterSliceDelay, (TelegraphedAttack), (), (), ())
};
}  // namespace Brisel
