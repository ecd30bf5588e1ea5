#pragma once
#include <boost/describe.hpp>
#include <optional>
#include <string>
#include "game/tables/Enums.h"

namespace Brisel::ViewModel {
// A weapon, or a number of equal relics, of the current climb. Saved in a list.
struct StageEquipmentModelData {
    std::optional<std::string> UniqueID;
    MasterData::EquipmentType EquipmentType = MasterData::EquipmentType::None;
    int EquipmentIndex = 0;
    int Amount = 1;  // of a relic
    int Reinforce = 0;

    void AddCount() { ++Amount; }

    // ---- unused in Brisel
    void AddReinforce() { ++Reinforce; }
    bool CheckEnableAddReinforce() const { return Reinforce < 10; }

    BOOST_DESCRIBE_CLASS(StageEquipmentModelData, (),
                         (UniqueID, EquipmentType, EquipmentIndex, Amount, Reinforce), (), ())
};
}  // namespace Brisel::ViewModel
