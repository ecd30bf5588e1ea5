/*
 * Connects the parts of a hero's weapon: aiming, status, sound and the trigger of its attack.
 * Until an attack starts, OnStep turns the weapon to the nearest monster. CheckWeaponColliderStay
 * hands a monster in range to HeroWeaponAttack, which then calls back into SetStatus, CheckDirect
 * and PlayAtkSound. During the attack, OnStep only moves the lunge. Init must have run before a
 * monster is handed over, since it sets the manager and the table row used on the way.
 */
#include "game/battle/weapons/HeroWeapon.h"
#include "engine/templates/ComponentType.h"
#include "game/battle/BodyCollider.h"
#include "game/battle/InGameManager.h"
#include "game/battle/MirroredAim.h"
#include "game/battle/monsters/MonsterController.h"
#include "game/battle/monsters/MonsterManager.h"
#include "game/battle/Nearest.h"
#include "game/battle/weapons/HeroWeaponAttack.h"
#include "game/battle/weapons/HeroWeaponManager.h"
#include "game/battle/weapons/HeroWeaponRangeCollider.h"
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/services/AudioHelper.h"
#include "game/tables/hero/HeroEquipmentTable.h"
#include "game/tables/hero/SpecialAbilityTable.h"
#include "game/tables/TableExtension.h"

namespace Brisel {
using namespace Engine;
using Helper::AudioHelper;
using Helper::Fx;
using MasterData::AbilityType;
using MasterData::EquipmentFeatureType;
using MasterData::WeaponDistanceType;
using Special = MasterData::EquipmentSpecialAbilityType;
ENGINE_COMPONENT(HeroWeapon)

// ---- set-up

void HeroWeapon::OnCreate() {
    BaseWeapon::OnCreate();
    _attack = &Owner().Need<HeroWeaponAttack>();
}

// The order matters: CreateWeaponData has to come before CommonInit, which reads the row and the
// weapon data. The special ability may be null if the weapon has none; SetStatus checks for that.
void HeroWeapon::Init(HeroWeaponManager& heroWeaponManager,
                      const MasterData::HeroEquipmentTable& equipmentTable) {
    enableHpSteal = enableSpecialProjectile = false;
    _heroWeaponManager = &heroWeaponManager;
    SetAtkSoundType(equipmentTable);
    CreateWeaponData(equipmentTable);
    _specialAbilityTable_CriRate100ForXAttackCount =
        MasterData::Extension::TableExtension::GetSpecialAbilityTable(equipmentTable.EquipmentIndex,
                                                                      Special::CriRate100ForXAttackCount);
    CommonInit();
}

// Only two combinations get a sound of their own: far with Gun, and near with Knife. All others,
// such as a near weapon with the Gun feature, stay at none and get the general sound for their
// distance in PlayAtkSound.
void HeroWeapon::SetAtkSoundType(const MasterData::HeroEquipmentTable& row) {
    const auto has = [&](EquipmentFeatureType type) {
        return ViewModel::EquipmentViewModel::IsHaveWeaponFeatureType(row, type);
    };
    _atkSoundType = AtkSoundType::none;
    if (row.WeaponDistanceType == WeaponDistanceType::Far && has(EquipmentFeatureType::Gun))
        _atkSoundType = AtkSoundType::gun;
    if (row.WeaponDistanceType == WeaponDistanceType::Near && has(EquipmentFeatureType::Knife))
        _atkSoundType = AtkSoundType::knife;
}

void HeroWeapon::CommonInit() {
    ownerCharacterType = MasterData::CharacterType::Hero;
    rangeCollider->Init(*this,
                        _equipmentViewModel->GetTotalWeaponAbility(*weaponData, AbilityType::RangeValue));
    _attack->Init(*this);
    _aniNameIdle = Row().AniNameIdle;
    _aniNameAttack = Row().AniNameAttack;
    // Without this reset, a weapon that was idle before would return early from SetStatus and not
    // play the idle animation of its new row.
    _status = WeaponStatus::None;
    SetStatus(WeaponStatus::Idle);
}

// ---- behaviour

void HeroWeapon::SetStatus(WeaponStatus status) {
    // Only a repeated Idle is ignored, so that its animation does not restart. A repeated Attack
    // counts as a new attack.
    if (status == WeaponStatus::Idle && _status == WeaponStatus::Idle) return;
    _status = status;
    if (status == WeaponStatus::Attack) {
        PlayAtkSound(/*checkException=*/true);
        // Counted before the test, so the n-th attack itself gets the effect. With a
        // SpecialAbilityValue of 5, attacks 5, 10 and 15 leave a remainder of 0, while attack 7
        // leaves 2. The flag is computed anew for each attack and so lasts until the next one.
        ++weaponData->attackCount;
        const auto* ability = _specialAbilityTable_CriRate100ForXAttackCount;  // each n-th attack
        weaponData->isActiveSpecialEffect_CriRate100 =
            ability &&
            std::fmod(static_cast<float>(weaponData->attackCount), ability->SpecialAbilityValue) == 0;
        SetPlayAni(_aniNameAttack);
    } else if (status == WeaponStatus::Idle) {
        SetPlayAni(_aniNameIdle);
    }
}

void HeroWeapon::PlayAtkSound(bool checkException) {
    if (checkException && _attack->FiresBursts()) return;
    if (Row().WeaponDistanceType == WeaponDistanceType::Near)
        AudioHelper::Play(_atkSoundType == AtkSoundType::knife ? Fx::atk_knife : Fx::atk_melee);
    else if (Row().WeaponDistanceType == WeaponDistanceType::Far)
        AudioHelper::Play(_atkSoundType == AtkSoundType::gun ? Fx::atk_gun : Fx::atk_ranged);
}

bool HeroWeapon::IsHeroDead() const { return _heroWeaponManager->baseCharacter->isDie; }

void HeroWeapon::OnStep() {
    // The null test has to come first, because IsHeroDead goes through the manager, which is not
    // set before Init.
    if (!_heroWeaponManager || IsHeroDead()) return;
    // An attacking weapon does not aim again, so it keeps the direction it had when the attack
    // started.
    if (_attack->IsAttackMode()) return _attack->MoveLunge();
    if (const MonsterController* monster = GetNearestMonster()) CheckDirect(monster->bodyCollider->Owner());
}

void HeroWeapon::CheckWeaponColliderStay(BaseCharacter& monster) {
    if (!IsHeroDead()) _attack->Start(monster);
}

MonsterController* HeroWeapon::GetNearestMonster() const {
    return Nearest(_inGameManager->monsterManager->monsterList, GetTransform().Position());
}

// Testing the nearest monster is enough: if it is too far away, so are all others. The distance
// runs from the weapon to the monster's centre, and the edge counts as inside: with a radius of 3,
// a monster at 3 is returned and one at 3.1 is not.
MonsterController* HeroWeapon::GetMonsterInAttackArea() const {
    MonsterController* monster = GetNearestMonster();
    if (!monster) return nullptr;
    const float distance = Distance(GetTransform().Position(), monster->GetTransform().Position());
    return distance <= rangeCollider->Radius() ? monster : nullptr;
}

void HeroWeapon::CheckDirect(const SceneObject& target) {
    AimMirrored(GetTransform(), target.transform.Position());
}
}  // namespace Brisel
