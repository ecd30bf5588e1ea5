// Generates the floors and their monsters from the sheets "floors", "places" and "monsters".
#pragma once
#include "game/tables/AllTables.h"
#include "tools/masterdata-maker/Curves.h"

namespace Maker {
struct Stages {
    std::vector<MasterData::StageTable> stages;
    std::vector<MasterData::MonsterTable> monsters;
    std::vector<MasterData::MonsterGroupTable> groups;
};
Stages MakeStages(const Curves& curves);
}  // namespace Maker
