// What most players have on a floor, as tools/climb tells: to compare a weaker and a stronger one.
#pragma once
#include <algorithm>
#include <array>
#include <vector>
#include "game/tables/AllTables.h"
#include "game/tables/TableExtension.h"

namespace Balance {
struct UsualHero {
    int grade;   // of his weapons
    int growth;  // levels of each stat
    std::vector<const MasterData::StageRelicTable*> relics;
    static constexpr std::array WEAPONS{2004, 2009, 1012, 2018, 1014};  // near and far, one heals

    // `better` is -1 for somebody whose weapons are a grade below the others' and who has half as many relics.
    static UsualHero On(int floor, int better = 0) {
        const int usual = floor < 6 ? 1 : floor < 15 ? 2 : floor < 30 ? 3 : 4;
        UsualHero hero{std::max(1, usual + better), static_cast<int>(1.5 + 0.018 * floor * floor), {}};
        std::vector<const MasterData::StageRelicTable*> known;
        for (const auto* relic : MasterData::Extension::TableExtension::GetStageRelicTableList())
            if (relic->Grade <= hero.grade) known.push_back(relic);
        const int count = std::max(0, 2 * floor - 8) * (2 + better) / 2;
        for (int i = 0; i < count; ++i)
            hero.relics.push_back(known[static_cast<std::size_t>(i) % known.size()]);
        return hero;
    }
};
}  // namespace Balance
