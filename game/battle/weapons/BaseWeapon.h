// Base class of the weapons in battle: table row, figure, muzzle, range, bullets and explosions. Each attack
// may steal hit points once and fire extra bullets once: the first hit that does so clears enableHpSteal or
// enableSpecialProjectile.
#pragma once
#include <optional>
#include "engine/base/Math.h"
#include "engine/core/Container.h"
#include "game/battle/AnimatedObject.h"
#include "game/player/equipment/WeaponData.h"
#include "game/player/Forward.h"
#include "game/tables/Enums.h"

namespace Brisel {
class BaseCharacter;
class HeroWeaponRangeCollider;
class InGameManager;

enum class WeaponStatus { None = -1, Idle, Attack };
enum class WeaponAniEvent { AtkOn, AtkOff };
BOOST_DESCRIBE_ENUM(WeaponAniEvent, AtkOn, AtkOff)

class BaseWeapon : public AnimatedObject {
public:
    virtual void SetStatus(WeaponStatus status) = 0;
    virtual void CheckWeaponColliderStay(BaseCharacter& monster) { (void)monster; }  // while in range

    void CreateWeaponData(const MasterData::HeroEquipmentTable& table);
    void FireProjectile(Engine::Vector3 firePos, Engine::Vector3 targetPos);
    void EffectSpecialExplosion(Engine::Vector3 pos, float size, float damage);  // size: hundredths of a unit

    const WeaponData& GetWeaponData() const { return *weaponData; }
    const MasterData::HeroEquipmentTable& Row() const { return *weaponData->heroEquipmentTable; }
    ViewModel::EquipmentViewModel& GetEquipmentViewModel() const { return *_equipmentViewModel; }
    InGameManager& GetInGameManager() const { return *_inGameManager; }
    HeroWeaponRangeCollider& Range() const;
    Engine::Vector3 RangePosition() const;  // origin of its hits
    Engine::SceneObject& Muzzle() const;
    float AttackDuration() const { return _aniAttackDuration; }  // seconds

    MasterData::CharacterType ownerCharacterType = MasterData::CharacterType::Hero;
    bool enableHpSteal = false, enableSpecialProjectile = false;

    // ---- unused in Brisel
    virtual void OnEventAni(WeaponAniEvent aniEvent) { (void)aniEvent; }
    void SetCharacterType(MasterData::CharacterType characterType) { ownerCharacterType = characterType; }

protected:
    Engine::Inject<InGameManager> _inGameManager;
    Engine::Inject<ViewModel::EquipmentViewModel> _equipmentViewModel;
    Engine::Ref<HeroWeaponRangeCollider> rangeCollider;
    Engine::Ref<Engine::SceneObject> projectileFireTransform;  // the muzzle
    std::optional<WeaponData> weaponData;
    WeaponStatus _status = WeaponStatus::None;
    float _aniAttackDuration = 0;  // seconds

private:
    std::string _projectileName;  // template of its bullets

    BOOST_DESCRIBE_CLASS(BaseWeapon, (AnimatedObject), (), (rangeCollider, projectileFireTransform), ())
};
}  // namespace Brisel
