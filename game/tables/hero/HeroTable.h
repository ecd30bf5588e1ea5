#pragma once
#include "game/tables/BaseTable.h"

namespace MasterData {
// A hero that the player can choose.
struct HeroTable : BaseTable<HeroTable> {
    int Index = 0;
    int HeroIndex = 0;          // saved; 0 means that none is chosen
    bool DefaultEquip = false;  // true in exactly one row: the hero of a new player
    int GroupIndex = 0;         // unused in Brisel
    std::string PrefabName;
    std::string SkinName;
    std::string IconName;
    std::string KeyHeroName;
    std::string AniNameIdle;
    std::string AniNameMove;
    std::string AniNameDash;
    std::string AniNameDie;
    int MaxWeaponCount = 0;  // the hero weapon included
    std::vector<AbilityType> AbilityTypes;
    std::vector<float> AbilityValues;  // one for each type
};
BOOST_DESCRIBE_STRUCT(HeroTable, (),
                      (Index, HeroIndex, DefaultEquip, GroupIndex, PrefabName, SkinName, IconName,
                       KeyHeroName, AniNameIdle, AniNameMove, AniNameDash, AniNameDie, MaxWeaponCount,
                       AbilityTypes, AbilityValues))
}  // namespace MasterData
