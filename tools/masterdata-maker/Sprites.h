// Lists the pictures that the tables name: each line has the path that the game uses, and the drawing.
#pragma once
#include "tools/masterdata-maker/Equipment.h"

namespace Maker {
std::string SpriteList(const Equipment& equipment, const std::vector<MasterData::HeroTable>& heroes,
                       const std::vector<MasterData::PlayerGrowthTable>& growth,
                       const std::vector<MasterData::Shop>& offers);
}  // namespace Maker
