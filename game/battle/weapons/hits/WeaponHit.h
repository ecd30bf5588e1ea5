// One hit of a hero's weapon on a monster, by blade or by bullet: damage with critical hits and fever, stolen
// hit points, special abilities and status effects.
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

    // Collects the abilities of the weapon itself, then those unlocked by its grade. Skips empty and unknown
    // entries.
    static void CollectAbilities(const MasterData::HeroEquipmentTable& weapon, AbilityList& abilities);
    // Returns true if the ability triggers. A critical hit gets two chances.
    static bool CheckConditionSpecialEffect(const Ability& ability, bool isCri);

    // Rolls the damage, and steals hit points if this is the first hit of its attack.
    WeaponHit(BaseWeapon& weapon, BaseCharacter& target);
    float Damage() const { return _damage; }

    void TryInstantDeath(const AbilityList& abilities);
    bool Roll(const Ability& ability) const { return CheckConditionSpecialEffect(ability, _isCri); }
    // Fires extra bullets out of the monster, once per attack. They do more damage if the ability triggers.
    void BurstProjectiles(const Ability& ability, bool isTriggered) const;
    float ExplosionDamage(const Ability& ability) const;
    void Explode(const Ability& ability, Engine::Vector3 pos) const;
    // Deals the damage; call last. No effect after an instant death.
    void DealDamage(float knockBack) const;
    // Reports an exception instead of passing it on, so that the bullet or the blade continues.
    static void DealDamage(BaseCharacter& target, int damage, bool isCri, float knockBack,
                           Engine::Vector3 from, MasterData::EquipmentSpecialAbilityType ability);

    static bool IsStatus(MasterData::EquipmentSpecialAbilityType type);
    static void SetStatus(const Ability& ability, BaseWeapon& weapon, BaseCharacter& target);

private:
    BaseWeapon& _weapon;
    BaseCharacter& _target;
    float _damage = 0;
    bool _isCri = false, _isKilled = false;
};
}  // namespace Brisel
