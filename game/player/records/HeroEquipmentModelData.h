#pragma once
#include <boost/describe.hpp>
#include <optional>
#include <string>
#include "game/tables/Enums.h"

namespace Brisel::ViewModel {
// A permanent item of the hero: a weapon, ring, glove, armour, belt or boots. Saved in a list.
struct HeroEquipmentModelData {
    std::optional<std::string> UniqueID;
    MasterData::EquipmentType EquipmentType = MasterData::EquipmentType::None;
    int EquipmentIndex = 0;
    int Grade = 1;
    int Level = 1;
    int TranscendCount = 0;
    bool IsEquip = false;  // at most one of each type

    void SetEquip(bool equip) { IsEquip = equip; }

    // ---- unused in Brisel
    void SetLevel(int level) { Level = level; }
    void AddLevel(int level) { Level += level; }
    void AddTranscendCount() { ++TranscendCount; }

    BOOST_DESCRIBE_CLASS(HeroEquipmentModelData, (),
                         (UniqueID, EquipmentType, EquipmentIndex, Grade, Level, TranscendCount, IsEquip), (),
                         ())
};
}  // namespace Brisel::ViewModel
