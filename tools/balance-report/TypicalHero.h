// The typical equipment on a floor, as measured by tools/climb, for comparing weaker and stronger heroes.
#pragma once
#include <algorithm>
#include <array>
#include <vector>
#include "game/tables/AllTables.h"
#include "game/tables/TableExtension.h"

namespace Balance {
struct TypicalHero {
    int grade;   // of the weapons
    int growth;  // levels of each stat
    std::vector<const MasterData::HeroEquipmentTable*> equipped;
    std::vector<const MasterData::StageRelicTable*> relics;
    static constexpr std::array WEAPONS{2004, 2009, 1012, 2018, 1014};  // melee and ranged; one heals

    // `better` = -1: equipment one grade lower, and half as many relics.
    static TypicalHero On(int floor, int better = 0) {
        using namespace MasterData::Extension;
        constexpr std::array GEAR{1022, 5001, 7001, 4001, 6001, 3001};  // in the order of discovery
        const int usual = floor < 5 ? 1 : floor < 11 ? 2 : floor < 21 ? 3 : 4;
        TypicalHero hero{std::max(1, usual + better), (3 + floor) / 2, {}, {}};
        for (int i = 0; i < std::min(6, 1 + floor * 2 / 5); ++i)
            hero.equipped.push_back(TableExtension::GetHeroEquipmentTable(
                GEAR.at(static_cast<std::size_t>(i)), std::max(1, 1 + floor / 14 + better)));
        std::vector<const MasterData::StageRelicTable*> known;
        for (const auto* relic : TableExtension::GetStageRelicTableList())
            if (relic->Grade <= hero.grade) known.push_back(relic);
        const int count = std::max(0, 3 * floor - 13) * (2 + better) / 2;
        for (int i = 0; i < count; ++i)
            hero.relics.push_back(known[static_cast<std::size_t>(i) % known.size()]);
        return hero;
    }
};
}  // namespace Balance
