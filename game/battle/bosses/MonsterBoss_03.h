// The Old Boiler. He stops, his needle jumps to red, and three rings of steam pearls burst from him on the
// same rays. Later his tap sprays pearls at the hero as well, and at last both come twice as often.
#pragma once
#include "game/battle/bosses/BaseMonsterBoss.h"

namespace Brisel {
class MonsterBoss_03 : public BaseMonsterBoss {
public:
    void Init(MonsterController& monsterController) override;
    void BossStepUpdate() override;

private:
    void SetPattern(MonsterBossPatternType patternType) override;
    Engine::Task<> SetAttack_1();
    Engine::Task<> SetAttack_2();

    FirePoints projectilePosAndTargets_1;  // the rays of the rings
    float attackCoolDown_1 = 4;            // seconds between two bursts of rings
    float bulletSpeed_1 = 3;
    int bulletAtk_1 = 0;
    Engine::Ref<Engine::SceneObject> attackStartTransform;  // the tap
    float attackCoolDown_2 = 4;                             // seconds between two sprays
    float bulletSpeed_2 = 2;
    int bulletAtk_2 = 0, bulletAmount = 0;

    StepTimer _flowTime_1, _flowTime_2;
    float _attackCoolDown_P1 = 0, _attackCoolDown_P2 = 0;
    bool _isFlowTime_2 = false;  // the tap is open

    BOOST_DESCRIBE_CLASS(MonsterBoss_03, (BaseMonsterBoss), (), (),
                         (projectilePosAndTargets_1, attackCoolDown_1, bulletSpeed_1, bulletAtk_1,
                          attackStartTransform, attackCoolDown_2, bulletSpeed_2, bulletAtk_2, bulletAmount))
};
}  // namespace Brisel
