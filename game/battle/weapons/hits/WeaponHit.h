// What happens when a weapon of the hero strikes a monster, by blade or by bullet alike: the damage with its
// critical result and fever, the steal of life, the rolls of the weapon's special abilities and their
// statuses.
#pragma once
#include <vector>
#include "engine/base/Math.h"
#include "game/tables/Enums.h"
#include "game/tables/Forward.h"

namespace Brisel {
class BaseCharacter;
class BaseWeapon;

class WeaponHit {
public:
    using Ability = MasterData::SpecialAbilityTable;
    using AbilityList = std::vector<const Ability*>;

    // Always active ones first, then those that the grade has opened. Places that are empty or name no row
    // are left out.
    static void CollectAbilities(const MasterData::HeroEquipmentTable& weapon, AbilityList& abilities);
    // A critical hit gets two chances.
    static bool CheckConditionSpecialEffect(const Ability& ability, bool isCri);

    // Rolls the damage, and steals life if this is the first hit of its attack.
    WeaponHit(BaseWeapon& weapon, BaseCharacter& target);
    float Damage() const { return _damage; }

    void TryInstantDeath(const AbilityList& abilities);
    bool Roll(const Ability& ability) const { return CheckConditionSpecialEffect(ability, _isCri); }
    void BurstProjectiles(const Ability& ability, bool isRolled) const;
    float ExplosionDamage(const Ability& ability) const;
    void Explode(const Ability& ability, Engine::Vector3 pos) const;
    // The last word: nothing if it was killed outright.
    void Strike(float knockBack) const;
    // A monster that fails to take it must not keep the bullet or the blade from going on.
    static void Deal(BaseCharacter& target, int damage, bool isCri, float knockBack, Engine::Vector3 from,
                     MasterData::EquipmentSpecialAbilityType extra);

    static bool IsStatus(MasterData::EquipmentSpecialAbilityType type);
    static void SetStatus(const Ability& ability, BaseWeapon& weapon, BaseCharacter& target);

private:
    BaseWeapon& _weapon;
    BaseCharacter& _target;
    float _damage = 0;
    bool _isCri = false, _isKilled = false;
};
}  // namespace Brisel
