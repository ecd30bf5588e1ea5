#pragma once
#include "game/tables/BaseTable.h"

namespace MasterData {
// What the hero wears or carries, at one grade: his own things and the weapons bought during a stage.
struct HeroEquipmentTable : BaseTable<HeroEquipmentTable> {
    int Index = 0;
    bool Enable = false;  // no query sees a row without it
    MasterData::EquipmentType EquipmentType = MasterData::EquipmentType::None;
    int EquipmentIndex = 0;       // this thing at this grade; saved
    int EquipmentLocalIndex = 0;  // this thing at any grade
    int Grade = 0;
    bool Mergable = false;  // into the next grade
    int Cost = 0;           // Gpoint, before the stage's rise
    int Sell = 0;
    std::string IconName;
    std::string PrefabName;
    std::string SkinName;
    std::string KeyEquipmentName;  // term of category "Equipment"
    std::string AniNameIdle;
    std::string AniNameAttack;
    MasterData::WeaponDistanceType WeaponDistanceType = MasterData::WeaponDistanceType::None;
    MasterData::WeaponActionType WeaponActionType = MasterData::WeaponActionType::None;
    float AttackRangeOffset = 0;  // hundredths of a world unit
    std::string HitEffectPrefabName;
    std::vector<EquipmentFeatureType> EquipmentFeatures;  // of a weapon two; the second can be None
    std::vector<AbilityType> AbilityTypes;
    std::vector<float> AbilityValues;          // one for each type
    std::vector<int> SpecialAbilityIndexList;  // always active; 0 is an empty place
    std::vector<int> GradeAbilityIndexList;    // entry i is active from grade i + 1; 0 is an empty place
};
BOOST_DESCRIBE_STRUCT(HeroEquipmentTable, (),
                      (Index, Enable, EquipmentType, EquipmentIndex, EquipmentLocalIndex, Grade, Mergable,
                       Cost, Sell, IconName, PrefabName, SkinName, KeyEquipmentName, AniNameIdle,
                       AniNameAttack, WeaponDistanceType, WeaponActionType, AttackRangeOffset,
                       HitEffectPrefabName, EquipmentFeatures, AbilityTypes, AbilityValues,
                       SpecialAbilityIndexList, GradeAbilityIndexList))
}  // namespace MasterData
