// The pictures that the tables name: on each line the path by which the game asks for one, and the drawing it
// shows.
#pragma once
#include "tools/masterdata-maker/Equipment.h"

namespace Maker {
std::string SpriteList(const Equipment& equipment, const std::vector<MasterData::HeroTable>& heroes,
                       const std::vector<MasterData::PlayerGrowthTable>& growth,
                       const std::vector<MasterData::Shop>& offers);
}  // namespace Maker
