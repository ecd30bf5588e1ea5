#pragma once
#include "engine/base/Math.h"
#include "game/battle/monsters/attacks/TelegraphedAttack.h"

namespace Brisel {
// A slice whose warning moves along its x axis; it hits where the warning stops. The caller sets the
// rotation.
class MonsterMovingSliceDelay : public TelegraphedAttack {
public:
    void Init(Engine::Vector3 startPos, float distance, float moveSpeed, int atkValue);
    void OnStep() override;

private:
    Engine::Vector3 _startPos;
    float _maxDistance = 0;  // world units
    float _moveSpeed = 0;    // world units per second

    BOOST_DESCRIBE_CLASS(MonsterMovingSliceDelay, (TelegraphedAttack), (), (), ())
};
}  // namespace Brisel
