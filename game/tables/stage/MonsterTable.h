#pragma once
#include "engine/base/Math.h"
#include "game/tables/BaseTable.h"

namespace MasterData {
// A kind of monster. Its health and attacks increase with the stage.
struct MonsterTable : BaseTable<MonsterTable> {
    int Index = 0;
    bool Enable = false;  // queries skip the row if false
    int MonsterIndex = 0;
    MasterData::MonsterType MonsterType = MasterData::MonsterType::Normal;
    MasterData::MonsterBossAttackType MonsterBossAttackType = MasterData::MonsterBossAttackType::None;
    int FeverPoint = 0;  // for the hero when the monster is defeated
    MasterData::MonsterMoveType MonsterMoveType = MasterData::MonsterMoveType::None;
    float EscapeDistance = 0;  // world units that an escaping monster keeps from the hero
    std::string PrefabName;
    std::string SkinName;
    std::string AniNameIdle;
    std::string AniNameMove;
    std::string AniNameAttack;
    std::string AniNameAttack2;
    std::string EyeColorSlotsName;   // unused in Brisel
    std::string BodyColorSlotsName;  // figure slots in the stage's body colour, separated by "|"
    float Hp = 0;
    float MoveSpeed = 0;  // world units per second
    float AtkBody = 0;
    MasterData::WeaponActionType WeaponActionType = MasterData::WeaponActionType::None;
    float MinWeaponCoolDown = 0;  // seconds
    float MaxWeaponCoolDown = 0;
    int WeaponAtk = 0;
    float WeaponSpeed = 0;          // of its bullets, world units per second
    int FireAmount = 0;             // bullets per attack
    Engine::Vector2 FireParentPos;  // where they start, relative to the monster
    float RushCheckDistance = 0;    // distance to the hero in world units at which it rushes
    float RushMoveSpeedRate = 0;
    float SliceDelayDistance = 0;    // maximum distance of a slice from the hero, on each axis
    float SliceDelayAttackTerm = 0;  // seconds of warning before a slice hits
    int MonsterSpecialAbilityIndex = 0;
    Engine::Vector2 MonsterStatusEffectScale;  // of the status icons over the monster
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
