// The Gramophone: drops records in a ring around the hero. In the second pattern it keeps a greater distance
// and scatters them.
#pragma once
#include "game/battle/bosses/BaseMonsterBoss.h"

namespace Brisel {
class MonsterBoss_02 : public BaseMonsterBoss {
public:
    void Init(MonsterController& monsterController) override;
    void BossStepUpdate() override;
    float GetAttackCoolDown() const;  // seconds; random on each call

private:
    struct Attack {                                  // values for a pattern
        Engine::Vector2 attackCoolDownMinMax{3, 4};  // seconds
        int atkAmount = 0;                           // number of records
        float atkDelayTime = 1;                      // seconds of warning
        int atkValue = 0;
        float atkDistanceFromTarget = 0;  // radius of the ring, or the maximum on each axis if scattered
        float atkMinDistanceGap = 0;      // minimum between scattered records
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
