// The Crown Clock: rotating arms of bullets surround it from the start. They grow, and a third arm joins. In
// the last pattern it also places slices around the hero.
#pragma once
#include "engine/core/Forward.h"
#include "game/battle/bosses/BaseMonsterBoss.h"

namespace Brisel {
class MonsterBoss_04 : public BaseMonsterBoss {
public:
    void Init(MonsterController& monsterController) override;
    void BossStepUpdate() override;
    void OnCreate() override;

private:
    struct Arms {  // values for a pattern; the last pattern keeps the arms
        std::vector<Engine::Vector3> angles,
            positions;                       // local rotation in degrees and position of each arm
        FirePoints projectilePosAndTargets;  // position of each bullet
        std::vector<float> posDistanceList;  // added to the distance of the previous bullet in the list
        BOOST_DESCRIBE_CLASS(Arms, (), (angles, positions, projectilePosAndTargets, posDistanceList), (), ())
    };
    void SetPattern(MonsterBossPatternType patternType) override;
    void SetArms(const Arms& arms);
    void SetAttack_4();

    Engine::Ref<Engine::TweenAnimation> circleAni;  // turns the arms by half a circle, repeatedly
    float rotationDuration = 8;                     // seconds for a full circle
    std::vector<Engine::Ref<Engine::SceneObject>> patternTransforms;  // the arms
    std::vector<Arms> arms;
    int bulletAtk_1 = 0;
    float attackCoolDown_4 = 3;  // seconds between two attacks with slices
    int sliceDelayAtk_4 = 0, sliceDelayAmount = 0;
    float sliceDelayRadius = 2, sliceDelayTerm = 1;

    bool _isFlowTime_4 = false;
    StepTimer _flowTime_4;

    BOOST_DESCRIBE_CLASS(MonsterBoss_04, (BaseMonsterBoss), (), (),
                         (circleAni, rotationDuration, patternTransforms, arms, bulletAtk_1, attackCoolDown_4,
                          sliceDelayAtk_4, sliceDelayAmount, sliceDelayRadius, sliceDelayTerm))
};
}  // namespace Brisel
