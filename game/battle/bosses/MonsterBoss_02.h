// The Gramophone. Records spin on the floor in a ring round the hero and drop; later he keeps away and
// scatters them.
#pragma once
#include "game/battle/bosses/BaseMonsterBoss.h"

namespace Brisel {
class MonsterBoss_02 : public BaseMonsterBoss {
public:
    void Init(MonsterController& monsterController) override;
    void BossStepUpdate() override;

private:
    struct Attack {                                  // of a pattern
        Engine::Vector2 attackCoolDownMinMax{3, 4};  // seconds
        int atkAmount = 0;                           // circles
        float atkDelayTime = 1;                      // seconds of warning
        int atkValue = 0;
        float atkDistanceFromTarget = 0;  // of the ring; of the scattered ones at most, on each axis
        float atkMinDistanceGap = 0;      // between two scattered ones
        BOOST_DESCRIBE_CLASS(Attack, (),
                             (attackCoolDownMinMax, atkAmount, atkDelayTime, atkValue, atkDistanceFromTarget,
                              atkMinDistanceGap),
                             (), ())
    };
    Engine::Task<> SetAttack();
    void DropRing(const Attack& attack);
    void DropScattered(const Attack& attack);
    void AttackCircleDelay(Engine::Vector3 targetPos, const Attack& attack);

    std::vector<Attack> attacks;
    StepTimer _flowTime;
    float _attackCoolDown = 0;
    std::vector<Engine::Vector3> _atkPosList_2;

    BOOST_DESCRIBE_CLASS(MonsterBoss_02, (BaseMonsterBoss), (), (), (attacks))
};
}  // namespace Brisel
