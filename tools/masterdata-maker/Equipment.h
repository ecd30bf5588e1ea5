// Generates the tables of equipment, relics and special abilities from the sheets "weapons", "gear", "relics"
// and "special-abilities".
#pragma once
#include "game/tables/AllTables.h"
#include "tools/masterdata-maker/Curves.h"

namespace Maker {
struct Equipment {
    std::vector<MasterData::HeroEquipmentTable> equipment;
    std::vector<MasterData::SpecialAbilityTable> specials;
    std::vector<MasterData::StageRelicTable> relics;
};
Equipment MakeEquipment(const Curves& curves);

std::vector<MasterData::WeaponFeatureSetTable> MakeFamilies();
std::vector<MasterData::WeaponPositionTable> MakeWeaponPositions(int mostWeapons);
}  // namespace Maker
