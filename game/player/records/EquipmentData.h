#pragma once
#include <boost/describe.hpp>
#include <optional>
#include <string>
#include "game/tables/Enums.h"

namespace Brisel::ViewModel {
// An offer of the workshop; its type is None once it has been bought. Saved in a list.
struct EquipmentData {
    MasterData::EquipmentType equipmentType = MasterData::EquipmentType::None;
    int equipmentIndex = 0;
    std::optional<std::string> UniqueID;  // set if the entry describes an item that the player has
    void SetUniqueID(std::string id) { UniqueID = std::move(id); }  // unused in Brisel
    BOOST_DESCRIBE_CLASS(EquipmentData, (), (equipmentType, equipmentIndex, UniqueID), (), ())
};
}  // namespace Brisel::ViewModel
