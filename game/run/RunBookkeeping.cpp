/*
 * Keeps the tallies of a fight and works out the grade and price of equipment offers. The tally
 * functions hold no data themselves: they read and change the one RunState of the application, so
 * their effects are seen by whoever uses that state directly. Grade and price come from the stage
 * tables, and the grade also from a random draw.
 */
#include "game/run/RunBookkeeping.h"
#include "engine/base/Numbers.h"
#include "game/run/RunState.h"
#include "game/tables/stage/StageEquipmentAppearTable.h"
#include "game/tables/stage/StageTable.h"
#include "game/tables/TableExtension.h"
#include "packages/logging/Log.h"

namespace Brisel::Helper {
using MasterData::CurrencyType;
using namespace MasterData::Extension::TableExtension;

namespace {
constexpr auto CATEGORY = "DataHelper";
RunState& Run() { return RunState::Get(); }
}  // namespace

void RunBookkeeping::ClearDicCurrencyItemList() { Run().dicCurrencyItemList.Clear(); }
void RunBookkeeping::AddDicCurrencyItemList(CurrencyType type, int amount) {
    Run().dicCurrencyItemList[type] += amount;
}

void RunBookkeeping::SetDropItemBossBoxAmount(int amount) { Run().DropItemBossBoxAmount = amount; }
int RunBookkeeping::AddDropItemBossBoxAmount() { return ++Run().DropItemBossBoxAmount; }

void RunBookkeeping::ResetDropItemBossBoxData() {
    Run().DropItemBossBoxAmount = 0;
    Run().BossBoxItemList.Clear();
}

void RunBookkeeping::AddBossBoxItem(CurrencyType currencyType, int amount) {
    Run().BossBoxItemList[currencyType] += amount;
}

// Uses Find, so asking for a currency that no box has given yields 0 and adds no entry.
int RunBookkeeping::GetBosBoxItemAmount(CurrencyType currencyType) {
    const int* amount = Run().BossBoxItemList.Find(currencyType);
    return amount ? *amount : 0;
}

void RunBookkeeping::ResetBossModeMonsterAtkUpCount() {
    Run().bossModeMonsterAtkUpCount = 0;
    Log::Verbose(CATEGORY, "ResetBossModeMonsterAtkUpCount bossModeMonsterAtkUpCount : 0");
}

void RunBookkeeping::AddBossModeMonsterAtkUpCount() {
    ++Run().bossModeMonsterAtkUpCount;
    Log::Verbose(CATEGORY, fmt::format("AddBossModeMonsterAtkUpCount bossModeMonsterAtkUpCount: {}",
                                       Run().bossModeMonsterAtkUpCount));
}

// The first row takes what the later ones leave.
int RunBookkeeping::GetAppearEquipmentGrade(int stage) {
    std::vector<float> rates;
    for (const auto* row : GetStageEquipmentAppearTableList(stage)) {
        // The rate grows with each stage past MinAppearStage up to MaxRate: default 2, increase
        // 0.5, ten stages on gives 7.
        rates.push_back(
            std::min(row->MaxRate,
                     row->DefaultRate + row->IncreaseRate * static_cast<float>(stage - row->MinAppearStage)));
        // Later rates come off the first, so 100, 7, 3 become 90, 7, 3 and the total stays 100.
        if (rates.size() > 1) rates[0] -= rates.back();
    }
    const float draw = Engine::App().random.Range(0.0f, 100.0f);
    float sum = 0;
    // Walks the running total: with 90, 7, 3 a draw of 95 passes 90 but is below 97, giving grade
    // 2.
    for (std::size_t i = 0; i < rates.size(); ++i)
        if (draw < (sum += rates[i])) return static_cast<int>(i) + 1;
    // Reached if the stage has no rows or the draw is not below the total.
    return 0;
}

int RunBookkeeping::GetEquipmentCost(int stage, int originCost) {
    const auto cost = static_cast<float>(originCost);
    // The rate is a percentage, and fractions are dropped: 150 at 5 percent gives 157.
    return Engine::Truncate(cost + GetStageTable(stage).StageEquipmentCostUpRate * 0.01f * cost);
}
}  // namespace Brisel::Helper
