// One weapon around the hero. It turns to the nearest monster; one that stays in reach begins an attack: a
// stab, a swing or shots, as its row says. Then it rests for its cool-down.
#pragma once
#include "engine/animation/Tween.h"
#include "game/battle/weapons/barrels/BaseWeaponProjectileMulti.h"
#include "game/battle/weapons/BaseWeapon.h"

namespace MasterData {
struct SpecialAbilityTable;
}

namespace Brisel {
class BodyCollider;
class HeroWeaponManager;
class MonsterController;
class SkeletonAtkBoxCollider;

enum class WeaponAttackMoveStatus { None, Forward_Start, Forward_Complete };

class HeroWeapon : public BaseWeapon {
public:
    void Init(HeroWeaponManager& heroWeaponManager, const MasterData::HeroEquipmentTable& equipmentTable);
    void SetStatus(WeaponStatus status) override;
    void CheckWeaponColliderStay(BaseCharacter& monster) override;

    MonsterController* GetNearestMonster() const;  // null if there is none
    MonsterController* GetMonsterInAttackArea() const;
    bool CheckExistMonsterInAttackArea() const { return GetMonsterInAttackArea() != nullptr; }
    void PlayAtkSound(bool checkException);
    void CheckDirect(const Engine::SceneObject* target);

    void OnStep() override;

private:
    enum class AtkSoundType { none, knife, gun };
    void SetAtkSoundType(const MasterData::HeroEquipmentTable& equipmentTable);
    void SetEquipmentLocalIndex(int localIndex);
    void CommonInit();

    Engine::Task<> Attack();
    Engine::Task<> Prod();
    Engine::Task<> Wield();
    Engine::Task<> Shoot();
    Engine::Task<> LungeEnd();
    void MoveLunge();
    Engine::Tweening GoHome();
    Engine::Task<> FireShootForMultiMachine();
    bool IsFan() const;
    bool IsMachine() const;
    bool IsHeroDead() const;

    Engine::Ref<SkeletonAtkBoxCollider> skeletonAtkBoxCollider;
    Engine::Ref<BaseWeaponProjectileMulti> baseWeaponProjectileMulti;
    std::string _aniNameIdle, _aniNameAttack;
    Engine::Ref<HeroWeaponManager> _heroWeaponManager;
    Engine::Ref<BodyCollider> _targetCollider;
    WeaponAttackMoveStatus _weaponAttackMoveStatus = WeaponAttackMoveStatus::None;
    Engine::Vector3 _targetPos, _originSkeletonTransPos, _vDir;
    int _equipmentLocalIndex = 0;
    BaseWeaponProjectileMulti::ActiveTransforms _multiFireTransforms, _multiTargetTransforms;
    const MasterData::SpecialAbilityTable* _specialAbilityTable_CriRate100ForXAttackCount = nullptr;
    AtkSoundType _atkSoundType = AtkSoundType::none;

    BOOST_DESCRIBE_CLASS(HeroWeapon, (BaseWeapon), (), (),
                         (skeletonAtkBoxCollider, baseWeaponProjectileMulti))
};
}  // namespace Brisel
