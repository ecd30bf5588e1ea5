#pragma once
#include "game/tables/BaseTable.h"

namespace MasterData {
// An item of the hero at one grade: permanent equipment, or a weapon sold in the workshop.
struct HeroEquipmentTable : BaseTable<HeroEquipmentTable> {
    int Index = 0;
    bool Enable = false;  // queries skip the row if false
    MasterData::EquipmentType EquipmentType = MasterData::EquipmentType::None;
    int EquipmentIndex = 0;       // id of the item at this grade; saved
    int EquipmentLocalIndex = 0;  // the same for all grades of the item
    int Grade = 0;
    bool Mergable = false;  // into the next grade
    int Cost = 0;           // cogs, before the increase by floor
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
    std::vector<EquipmentFeatureType> EquipmentFeatures;  // two for a weapon; the second can be None
    std::vector<AbilityType> AbilityTypes;
    std::vector<float> AbilityValues;          // one for each type
    std::vector<int> SpecialAbilityIndexList;  // always active; 0: empty slot
    std::vector<int> GradeAbilityIndexList;    // entry i is active from grade i + 1; 0: empty slot
};
BOOST_DESCRIBE_STRUCT(HeroEquipmentTable, (),
                      (Index, Enable, EquipmentType, EquipmentIndex, EquipmentLocalIndex, Grade, Mergable,
                       Cost, Sell, IconName, PrefabName, SkinName, KeyEquipmentName, AniNameIdle,
                       AniNameAttack, WeaponDistanceType, WeaponActionType, AttackRangeOffset,
                       HitEffectPrefabName, EquipmentFeatures, AbilityTypes, AbilityValues,
                       SpecialAbilityIndexList, GradeAbilityIndexList))
}  // namespace MasterData
