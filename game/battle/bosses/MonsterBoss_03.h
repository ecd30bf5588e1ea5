// The Old Boiler: stops and fires three rings of bullets in the same directions. From the second pattern on,
// it also sprays bullets at the hero; in the third, both attacks come twice as often.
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

    FirePoints projectilePosAndTargets_1;  // directions of the rings
    float attackCoolDown_1 = 4;            // seconds between two attacks with rings
    float bulletSpeed_1 = 3;
    int bulletAtk_1 = 0;
    Engine::Ref<Engine::SceneObject> attackStartTransform;  // muzzle of the spray
    float attackCoolDown_2 = 4;                             // seconds between two sprays
    float bulletSpeed_2 = 2;
    int bulletAtk_2 = 0, bulletAmount = 0;

    StepTimer _flowTime_1, _flowTime_2;
    float _attackCoolDown_P1 = 0, _attackCoolDown_P2 = 0;
    bool _isFlowTime_2 = false;  // the spray is enabled

    BOOST_DESCRIBE_CLASS(MonsterBoss_03, (BaseMonsterBoss), (), (),
                         (projectilePosAndTargets_1, attackCoolDown_1, bulletSpeed_1, bulletAtk_1,
                          attackStartTransform, attackCoolDown_2, bulletSpeed_2, bulletAtk_2, bulletAmount))
};
}  // namespace Brisel
