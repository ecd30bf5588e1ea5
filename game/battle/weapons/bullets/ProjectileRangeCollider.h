// Handles the hits of a bullet. A monster's bullet damages the hero. A hero's bullet applies all effects of
// the weapon to the first monster; if it pierces or bounces, the next ones take only specialDamage and status
// effects. An extra bullet that bursts out of a monster damages the first other monster that it touches.
#pragma once
#include <optional>
#include "engine/base/Math.h"
#include "engine/core/Component.h"
#include "engine/core/Container.h"
#include "engine/core/Forward.h"
#include "game/player/Forward.h"
#include "game/tables/Enums.h"
#include "game/tables/Forward.h"

namespace Brisel {
class BaseCharacter;
class BaseProjectile;
class WeaponHit;

class ProjectileRangeCollider : public Engine::Component {
public:
    void Init(BaseProjectile& baseProjectile);  // of the hero's weapon
    void Init(BaseProjectile& baseProjectile, int weaponAtk, bool isDontDestroy = false);  // of a monster
    void InitSpecialEffectProjectile(BaseProjectile& baseProjectile, BaseCharacter& monster, int weaponAtk);

    void OnContactEnter(const Engine::Contact& contact) override;

private:
    using Ability = MasterData::SpecialAbilityTable;
    void HitHero(BaseCharacter& hero);
    void HitByExtraBullet(BaseCharacter& monster);
    void HitFirst(BaseCharacter& monster);
    void ApplyAbility(const Ability& ability, const WeaponHit& hit, BaseCharacter& monster);
    void HitNext(BaseCharacter& monster);
    void AfterFirstSpecialEffect(BaseCharacter& monster);
    std::optional<Engine::Vector3> GetTargetPositionForBounce(const BaseCharacter& struck) const;
    void SetNextTargetForBounce(Engine::Vector3 targetPosition);
    void ShowHit(const BaseCharacter& monster);

    Engine::Inject<ViewModel::EquipmentViewModel> _equipmentViewModel;
    Engine::Ref<Engine::CircleCollider> collider;  // unused in Brisel
    Engine::Ref<BaseProjectile> _baseProjectile;
    MasterData::CharacterType _characterType = MasterData::CharacterType::Hero;  // side that fired it
    int _damageValue = 0;
    bool dontDestroyForMonsterBoss = false;  // the bullet continues after a hit on the hero
    bool _isSpecialEffectProjectile = false;
    Engine::Ref<BaseCharacter> _startSpecialEffectMonster;
    bool _isEnable = false;

    // ---- a bullet of the hero
    bool isFirstAttack = false;  // has not hit anything yet
    float knockBackValue = 0;
    // Penetrate or Bounce if it continues after the first hit; then the damage and the number of its next hits.
    MasterData::EquipmentSpecialAbilityType remainProjectileSpecialAbilityType =
        MasterData::EquipmentSpecialAbilityType::None;
    float specialDamage = 0;
    int remainProjectileCountForSpecialEffect = 0;

    BOOST_DESCRIBE_CLASS(ProjectileRangeCollider, (Engine::Component), (), (), (collider))
};
}  // namespace Brisel
