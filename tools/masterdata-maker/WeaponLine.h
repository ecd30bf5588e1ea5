// A line of the sheet "weapons".
#pragma once
#include <boost/describe/class.hpp>
#include <string>
#include <vector>
#include "game/tables/Enums.h"

namespace Maker {
struct WeaponLine {
    int Id = 0;
    std::string IconName;
    std::vector<MasterData::EquipmentFeatureType> Families;
    MasterData::WeaponActionType Action = MasterData::WeaponActionType::None;
    float Hit = 0;    // damage of one attack or bullet at grade 1
    float Rest = 0;   // seconds
    float Reach = 0;  // hundredths of a world unit
    // Percent of the hero's stats that are added to a hit
    float Near = 0, Far = 0, Elemental = 0, RangeShare = 0;
    float Crit = 0, Steal = 0, Push = 0;
    std::string SpecialAbility;  // name in the sheet "special-abilities"
    // Only for the balance report: duration of an attack in seconds, bullets that hit the same target, and
    // monsters of a dense crowd that one attack hits.
    float Strike = 0, Bullets = 0, Crowd = 0;

    bool IsNear() const { return Id < 2000; }
};
BOOST_DESCRIBE_STRUCT(WeaponLine, (),
                      (Id, IconName, Families, Action, Hit, Rest, Reach, Near, Far, Elemental, RangeShare,
                       Crit, Steal, Push, SpecialAbility, Strike, Bullets, Crowd))
}  // namespace Maker
