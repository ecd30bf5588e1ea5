#pragma once
#include <boost/describe.hpp>
#include "game/tables/Enums.h"

namespace Brisel::System {
// The growth level of one stat; every stat begins at 1. Saved in a list.
struct PlayerGrowthElement {
    MasterData::AbilityType abilityType = MasterData::AbilityType::AtkValue;
    int level = 0;
    BOOST_DESCRIBE_CLASS(PlayerGrowthElement, (), (abilityType, level), (), ())
};
}  // namespace Brisel::System
