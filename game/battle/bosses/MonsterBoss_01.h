// The Night Train: fires a fan of nine smoke rings at the hero. From the second pattern on, it rushes through
// the hero instead and fires steam to both sides; in the third, more often.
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

    // ---- unused in Brisel
    float GetAttackCoolDown() const { return GetWeaponCoolDown(); }

private:
    struct Attack {                                  // values for a pattern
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
    FirePoints projectilePosAndTargets_1;  // nine smoke rings
    FirePoints projectilePosAndTargets_2;  // to both sides during a rush
    float bulletAtkTerm_2 = 0.3f;          // seconds between two shots to the sides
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
