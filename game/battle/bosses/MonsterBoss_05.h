// The Tin Castle: two guns sweep across the field. Events of the attack animation trigger the shots and the
// end of the attack.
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
    struct Attack {                // values for a pattern
        float attackCoolDown = 4;  // seconds
        float bulletSpeed = 3;
        int bulletAtk = 0;
        BOOST_DESCRIBE_CLASS(Attack, (), (attackCoolDown, bulletSpeed, bulletAtk), (), ())
    };
    Engine::Task<> SetAttack();
    void OnEvent_Attack();
    Engine::Task<> OnEvent_AttackEnd();

    std::vector<Attack> attacks;
    Engine::Ref<Engine::SceneObject> projectileTargets_L, projectileTargets_R;  // each is a child of its gun
    StepTimer _flowTime;

    BOOST_DESCRIBE_CLASS(MonsterBoss_05, (BaseMonsterBoss), (), (),
                         (attacks, projectileTargets_L, projectileTargets_R))
};
}  // namespace Brisel
