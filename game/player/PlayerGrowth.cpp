/*
 * Keeps one level for each upgraded stat and turns levels into stat values and prices with the
 * rows of the growth tables. Values and prices both come from WalkLevels, which steps through the
 * levels one at a time, so they agree on the row a level belongs to. Changes to the list increment
 * the version that readers can compare, but saving is a separate call that has to follow them.
 */
#include "game/player/PlayerGrowth.h"
#include "engine/base/Numbers.h"
#include "game/player/saves/SavedRecord.h"
#include "game/tables/Constants.h"
#include "game/tables/hero/PlayerGrowthTable.h"
#include "game/tables/hero/PlayerGrowthValueTable.h"
#include "game/tables/TableExtension.h"

namespace Brisel::ViewModel {
using MasterData::AbilityType;
using MasterData::Extension::TableExtension::GetPlayerGrowthValueTableListFromAbility;
using System::PlayerGrowthElement;

namespace {
// Calls visit(row) for each level in the rows, up to the wanted one.
template <class F>
void WalkLevels(const PlayerGrowth::GrowthValueTables& rows, int wanted, const F& visit) {
    // The rows must be in ascending order of level. A wanted level past the last row ends the walk
    // there, so the excess adds nothing.
    for (const auto* row : rows)
        for (int level = row->MinLevel; level <= row->MaxLevel; ++level) {
            visit(*row);
            if (level == wanted) return;
        }
}

// Returns the total cost of all levels up to nowLevel. It can exceed an int.
std::int64_t AddUpCost(const MasterData::PlayerGrowthTable& growthTable,
                       const PlayerGrowth::GrowthValueTables& rows, int nowLevel) {
    // Each level raises the price by a percentage of the one before, with the fraction cut off.
    // With a default of 100 and a rate of 10, levels 1 to 3 cost 110, 121 and 133, and the sum is
    // 364.
    std::int64_t cost = growthTable.DefaultCostValue, sum = 0;
    WalkLevels(rows, nowLevel, [&](const auto& row) {
        cost += Engine::Truncate(row.AddCostValueRate * static_cast<float>(cost) * 0.01f);
        sum += cost;
    });
    return sum;
}
}  // namespace

void PlayerGrowth::InitializeGrowth() {
    _growthValues.clear();
    ++_version;
}

void PlayerGrowth::SaveGrowthData() const { SaveRecord(ServerStorageId::GrowthData, _growthValues); }

void PlayerGrowth::LoadGrowthDataFromServer(const std::string& jsonData) {
    LoadRecord(jsonData, _growthValues);
    // WalkLevels stops only at an exact match, so a level below the first row would count the
    // whole table.
    for (PlayerGrowthElement& element : _growthValues) element.level = std::max(element.level, 1);
    ++_version;
}

const PlayerGrowthElement* PlayerGrowth::Find(AbilityType abilityType) const {
    for (const PlayerGrowthElement& element : _growthValues)
        if (element.abilityType == abilityType) return &element;
    return nullptr;
}

PlayerGrowthElement* PlayerGrowth::FindToChange(AbilityType abilityType) {
    // Incremented before the search, so the version also covers the entry that the callers append
    // when none is found.
    ++_version;
    return const_cast<PlayerGrowthElement*>(Find(abilityType));
}

int PlayerGrowth::GetPlayerGrowthLevel(AbilityType abilityType) {
    if (const PlayerGrowthElement* element = Find(abilityType)) return element->level;
    SetPlayerGrowthLevel(abilityType, 1);
    return 1;
}

void PlayerGrowth::SetPlayerGrowthLevel(AbilityType abilityType, int level) {
    if (PlayerGrowthElement* element = FindToChange(abilityType))
        element->level = level;
    else
        _growthValues.push_back({abilityType, level});
}

void PlayerGrowth::AddPlayerGrowthLevel(AbilityType abilityType, int addLevel) {
    if (PlayerGrowthElement* element = FindToChange(abilityType))
        element->level += addLevel;
    else
        _growthValues.push_back({abilityType, 1});
}

// Adds no entry, unlike GetPlayerGrowthLevel: a stat without one gives 0.
int PlayerGrowth::GetPlayerGrowthValue(AbilityType abilityType) const {
    const PlayerGrowthElement* element = Find(abilityType);
    return element ? GetGrowthValue(GetPlayerGrowthValueTableListFromAbility(abilityType), element->level)
                   : 0;
}

int PlayerGrowth::GetGrowthValue(const GrowthValueTables& rows, int level) {
    int sum = 0;
    WalkLevels(rows, level, [&](const auto& row) { sum += row.AddGrowthValue; });
    return sum;
}

int PlayerGrowth::GetGrowthCostForNextLevel(const MasterData::PlayerGrowthTable& growthTable,
                                            const GrowthValueTables& rows, int nowLevel) {
    return Engine::Truncate(static_cast<double>(AddUpCost(growthTable, rows, nowLevel)));
}

int PlayerGrowth::GetGrowthCostForNext(const MasterData::PlayerGrowthTable& growthTable,
                                       const GrowthValueTables& rows, int nowLevel, int addLevel) {
    // With the prices above, two levels bought at level 1 cost 364 - 110 = 254. The sums are
    // subtracted in 64 bits and only the difference is narrowed. Past the end of the table both
    // sums are equal, and BuyGrowth refuses the resulting price of 0.
    const std::int64_t cost =
        AddUpCost(growthTable, rows, nowLevel + addLevel) - AddUpCost(growthTable, rows, nowLevel);
    return Engine::Truncate(static_cast<double>(cost));
}

int PlayerGrowth::GetMaxLevel(const GrowthValueTables& rows, int reachedMaxStage) {
    if (rows.empty()) return 0;
    return std::min(
        rows.back()->MaxLevel,
        MasterData::Constants::PLAYER_GROWTH_MAX_LEVEL_LIMIT_FOR_STAGE_MULTIPLE * reachedMaxStage);
}
}  // namespace Brisel::ViewModel
