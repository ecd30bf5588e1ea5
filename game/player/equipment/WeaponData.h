#pragma once
#include "game/tables/Forward.h"

namespace Brisel {
// The state of one of the hero's weapons in battle. Created again whenever the weapons are set up.
struct WeaponData {
    explicit WeaponData(const MasterData::HeroEquipmentTable* row) : heroEquipmentTable(row) {}
    const MasterData::HeroEquipmentTable* heroEquipmentTable;
    int attackCount = 0;                            // attacks started
    bool isActiveSpecialEffect_CriRate100 = false;  // the current attack is always critical
};
}  // namespace Brisel
