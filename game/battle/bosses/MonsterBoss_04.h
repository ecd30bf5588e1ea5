// The Crown Clock. Hands of light turn round him from the first moment: they grow, and a third one joins. At
// last strokes flash on the floor round the hero and fall.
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
    struct Arms {  // of a pattern; the last one leaves them as they are
        std::vector<Engine::Vector3> angles,
            positions;                       // of each arm, in degrees and in coordinates of the clock
        FirePoints projectilePosAndTargets;  // where a pearl of light sits
        std::vector<float> posDistanceList;  // from each of them to the one before it, along its arm
        BOOST_DESCRIBE_CLASS(Arms, (), (angles, positions, projectilePosAndTargets, posDistanceList), (), ())
    };
    void SetPattern(MonsterBossPatternType patternType) override;
    void SetArms(const Arms& arms);
    void SetAttack_4();

    Engine::Ref<Engine::TweenAnimation> circleAni;  // turns the arms by half a circle, for ever
    float rotationDuration = 8;                     // seconds of a whole one
    std::vector<Engine::Ref<Engine::SceneObject>> patternTransforms;  // the arms
    std::vector<Arms> arms;
    int bulletAtk_1 = 0;
    float attackCoolDown_4 = 3;  // seconds between two falls of strokes
    int sliceDelayAtk_4 = 0, sliceDelayAmount = 0;
    float sliceDelayRadius = 2, sliceDelayTerm = 1;

    bool _isFlowTime_4 = false;
    StepTimer _flowTime_4;

    BOOST_DESCRIBE_CLASS(MonsterBoss_04, (BaseMonsterBoss), (), (),
                         (circleAni, rotationDuration, patternTransforms, arms, bulletAtk_1, attackCoolDown_4,
                          sliceDelayAtk_4, sliceDelayAmount, sliceDelayRadius, sliceDelayTerm))
};
}  // namespace Brisel
