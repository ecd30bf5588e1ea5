// The Night Train. He draws breath and puffs nine smoke rings ahead. Once he has lost heart he races along
// glowing rails through the hero, with steam to both sides, and later does so oftener.
#pragma once
#include "game/battle/bosses/BaseMonsterBoss.h"

namespace Brisel {
class MonsterBoss_01 : public BaseMonsterBoss {
public:
    void Init(MonsterController& monsterController) override;
    void BossStepUpdate() override;
    float GetWeaponCoolDown() const override;
    RushProperties GetRushProperties() const override { return {rushCheckDistance, rushMoveSpeedRate}; }
    void SetStartRush() override;
    void SetEndRush() override;

private:
    struct Attack {                                  // of a pattern
        Engine::Vector2 attackCoolDownMinMax{3, 4};  // seconds
        float bulletSpeed = 3;                       // world units per second
        int bulletAtk = 0;
        BOOST_DESCRIBE_CLASS(Attack, (), (attackCoolDownMinMax, bulletSpeed, bulletAtk), (), ())
    };
    void SetPattern(MonsterBossPatternType patternType) override;
    Engine::Task<> SetAttack_1();
    Engine::Task<> SetAttack_2_3();
    void Fire(const FirePoints& firePoints);

    std::vector<Attack> attacks;
    Engine::Ref<Engine::SceneObject> attackRotationParent_1,
        attackRotationParent_2;            // turned towards the hero
    FirePoints projectilePosAndTargets_1;  // nine
    FirePoints projectilePosAndTargets_2;  // left and right of the rails
    float bulletAtkTerm_2 = 0.3f;          // seconds between two puffs to the sides
    MasterData::WeaponActionType weaponActionType =
        MasterData::WeaponActionType::Rush;  // from the second pattern on
    float rushCheckDistance = 0, rushMoveSpeedRate = 0;
    Engine::Ref<Engine::Collider> room;  // keeps other bosses away, except during a rush

    StepTimer _flowTime;
    float _attackCoolDown = 0;
    bool _isRushMove = false;

    BOOST_DESCRIBE_CLASS(MonsterBoss_01, (BaseMonsterBoss), (), (),
                         (attacks, attackRotationParent_1, attackRotationParent_2, projectilePosAndTargets_1,
                          projectilePosAndTargets_2, bulletAtkTerm_2, weaponActionType, rushCheckDistance,
                          rushMoveSpeedRate, room))
};
}  // namespace Brisel
