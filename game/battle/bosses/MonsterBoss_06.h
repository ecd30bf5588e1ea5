// The Sewing Basket: sends slices towards the hero, which hit where they stop. In the second pattern it keeps
// its distance, sends more slices and spawns thimbles.
#pragma once
#include "game/battle/bosses/BaseMonsterBoss.h"

namespace Brisel {
class MonsterBoss_06 : public BaseMonsterBoss {
public:
    void Init(MonsterController& monsterController) override;
    void BossStepUpdate() override;

private:
    struct Attack {                // values for a pattern
        float attackCoolDown = 4;  // seconds
        float atkRange = 1;        // maximum distance of the aim from the hero, on each axis
        int atkValue = 0, atkAmount = 0;
        BOOST_DESCRIBE_CLASS(Attack, (), (attackCoolDown, atkRange, atkValue, atkAmount), (), ())
    };
    void SetPattern(MonsterBossPatternType patternType) override;
    Engine::Task<> SetAttack();
    void SetAttackPosition(std::size_t amount);
    Engine::Task<> SetCreateMonster();

    std::vector<Attack> attacks;
    FirePoints projectilePosAndTargets;
    float atkPosXRange = 0, atkPosYRange = 0;  // area in front of it in which slices start
    float sliceDelayMoveDistance = 4, sliceDelayMoveSpeed = 3;
    int createMonsterIndex = 0, createMonsterAmount = 0;
    int createMonsterCoolDown = 10;  // seconds

    StepTimer _flowTime, _flowTimeCreateMonster;
    bool _isFlowTimeCreateMonster = false;

    BOOST_DESCRIBE_CLASS(MonsterBoss_06, (BaseMonsterBoss), (), (),
                         (attacks, projectilePosAndTargets, atkPosXRange, atkPosYRange,
                          sliceDelayMoveDistance, sliceDelayMoveSpeed, createMonsterIndex,
                          createMonsterAmount, createMonsterCoolDown))
};
}  // namespace Brisel
