#pragma once
#include "game/battle/monsters/attacks/TelegraphedAttack.h"

namespace Brisel {
// A telegraphed attack on a circle.
class MonsterCircleDelay : public TelegraphedAttack {
public:
    void Init(Engine::Vector3 targetPos, float attackTerm, int atkValue);

private:
    BOOST_DESCRIBE_CLASS(MonsterCircleDelay, (TelegraphedAttack), (), (), ())
};
}  // namespace Brisel
