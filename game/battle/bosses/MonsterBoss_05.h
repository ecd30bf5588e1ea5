// The Tin Castle. His gate drops, the flags go up, and two guns sweep over the field. When they fire, and
// when he is done, the attack animation says.
#pragma once
#include "game/battle/bosses/BaseMonsterBoss.h"
#include "game/battle/weapons/BaseWeapon.h"

namespace Brisel {
class MonsterBoss_05 : public BaseMonsterBoss {
public:
    void Init(MonsterController& monsterController) override;
    void BossStepUpdate() override;
    void OnEventAni(WeaponAniEvent aniEvent);

private:
    struct Attack {                // of a pattern
        float attackCoolDown = 4;  // seconds
        float bulletSpeed = 3;
        int bulletAtk = 0;
        BOOST_DESCRIBE_CLASS(Attack, (), (attackCoolDown, bulletSpeed, bulletAtk), (), ())
    };
    Engine::Task<> SetAttack();
    void OnEvent_Attack();
    Engine::Task<> OnEvent_AttackEnd();

    std::vector<Attack> attacks;
    Engine::Ref<Engine::SceneObject> projectileTargets_L, projectileTargets_R;  // each hangs on its gun
    StepTimer _flowTime;

    BOOST_DESCRIBE_CLASS(MonsterBoss_05, (BaseMonsterBoss), (), (),
                         (attacks, projectileTargets_L, projectileTargets_R))
};
}  // namespace Brisel
