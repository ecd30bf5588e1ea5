// A weapon beside the hero. It turns towards the nearest monster; a monster that stays in range triggers an
// attack (HeroWeaponAttack).
#pragma once
#include "game/battle/weapons/BaseWeapon.h"
#include "game/tables/Forward.h"

namespace Brisel {
class HeroWeaponAttack;
class HeroWeaponManager;
class MonsterController;

class HeroWeapon : public BaseWeapon {
public:
    void Init(HeroWeaponManager& heroWeaponManager, const MasterData::HeroEquipmentTable& equipmentTable);
    void SetStatus(WeaponStatus status) override;
    void CheckWeaponColliderStay(BaseCharacter& monster) override;

    MonsterController* GetNearestMonster() const;  // null if there is none
    MonsterController* GetMonsterInAttackArea() const;
    bool CheckExistMonsterInAttackArea() const { return GetMonsterInAttackArea() != nullptr; }
    // checkException: silent for weapons that fire bursts, which play the sound with each shot instead.
    void PlayAtkSound(bool checkException = false);
    void CheckDirect(const Engine::SceneObject& target);  // turns it towards the target

    void OnCreate() override;
    void OnStep() override;

private:
    enum class AtkSoundType { none, knife, gun };
    void SetAtkSoundType(const MasterData::HeroEquipmentTable& equipmentTable);
    void CommonInit();
    bool IsHeroDead() const;

    Engine::Ref<HeroWeaponAttack> _attack;
    std::string _aniNameIdle, _aniNameAttack;
    Engine::Ref<HeroWeaponManager> _heroWeaponManager;
    const MasterData::SpecialAbilityTable* _specialAbilityTable_CriRate100ForXAttackCount = nullptr;
    AtkSoundType _atkSoundType = AtkSoundType::none;

    BOOST_DESCRIBE_CLASS(HeroWeapon, (BaseWeapon), (), (), ())
};
}  // namespace Brisel
