#pragma once
#include "engine/base/Math.h"
#include "game/tables/BaseTable.h"

namespace MasterData {
// A kind of monster. Its life and attacks grow with the stage.
struct MonsterTable : BaseTable<MonsterTable> {
    int Index = 0;
    bool Enable = false;  // no query sees a row without it
    int MonsterIndex = 0;
    MasterData::MonsterType MonsterType = MasterData::MonsterType::Normal;
    MasterData::MonsterBossAttackType MonsterBossAttackType = MasterData::MonsterBossAttackType::None;
    int FeverPoint = 0;  // for the hero, at its end
    MasterData::MonsterMoveType MonsterMoveType = MasterData::MonsterMoveType::None;
    float EscapeDistance = 0;  // world units that an escaping monster keeps from the hero
    std::string PrefabName;
    std::string SkinName;
    std::string AniNameIdle;
    std::string AniNameMove;
    std::string AniNameAttack;
    std::string AniNameAttack2;
    std::string EyeColorSlotsName;
    std::string BodyColorSlotsName;  // slots of its figure, joined by "|", that take the stage's body colour
    float Hp = 0;
    float MoveSpeed = 0;  // world units per second
    float AtkBody = 0;
    MasterData::WeaponActionType WeaponActionType = MasterData::WeaponActionType::None;
    float MinWeaponCoolDown = 0;  // seconds
    float MaxWeaponCoolDown = 0;
    int WeaponAtk = 0;
    float WeaponSpeed = 0;          // of its bullets, world units per second
    int FireAmount = 0;             // bullets per attack
    Engine::Vector2 FireParentPos;  // where they start, seen from the monster
    float RushCheckDistance = 0;    // world units from the hero at which it rushes
    float RushMoveSpeedRate = 0;
    float SliceDelayDistance = 0;    // how far from the hero a cut can land
    float SliceDelayAttackTerm = 0;  // seconds that the cut is shown before it strikes
    int MonsterSpecialAbilityIndex = 0;
    Engine::Vector2 MonsterStatusEffectScale;  // of the marks over the monster
};
BOOST_DESCRIBE_STRUCT(MonsterTable, (),
                      (Index, Enable, MonsterIndex, MonsterType, MonsterBossAttackType, FeverPoint,
                       MonsterMoveType, EscapeDistance, PrefabName, SkinName, AniNameIdle, AniNameMove,
                       AniNameAttack, AniNameAttack2, EyeColorSlotsName, BodyColorSlotsName, Hp, MoveSpeed,
                       AtkBody, WeaponActionType, MinWeaponCoolDown, MaxWeaponCoolDown, WeaponAtk,
                       WeaponSpeed, FireAmount, FireParentPos, RushCheckDistance, RushMoveSpeedRate,
                       SliceDelayDistance, SliceDelayAttackTerm, MonsterSpecialAbilityIndex,
                       MonsterStatusEffectScale))
}  // namespace MasterData
