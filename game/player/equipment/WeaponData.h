#pragma once
#include "game/tables/Forward.h"

namespace Brisel {
// One weapon in battle, from one set-up to the next.
struct WeaponData {
    explicit WeaponData(const MasterData::HeroEquipmentTable* row) : heroEquipmentTable(row) {}
    const MasterData::HeroEquipmentTable* heroEquipmentTable;
    int attackCount = 0;                            // attacks begun
    bool isActiveSpecialEffect_CriRate100 = false;  // the running attack is certainly critical
};
}  // namespace Brisel
