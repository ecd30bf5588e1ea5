/*
 * Holds the longer methods of RunState, which count boss mode's steps and the boss boxes of a
 * floor.
 */
#include "game/run/RunState.h"
#include "packages/logging/Log.h"

namespace Brisel::Helper {
static constexpr auto CATEGORY = "DataHelper";

void RunState::ResetBossModeMonsterAtkUpCount() {
    bossModeMonsterAtkUpCount = 0;
    Log::Verbose(CATEGORY, "ResetBossModeMonsterAtkUpCount bossModeMonsterAtkUpCount : 0");
}

void RunState::AddBossModeMonsterAtkUpCount() {
    ++bossModeMonsterAtkUpCount;
    Log::Verbose(CATEGORY, "AddBossModeMonsterAtkUpCount bossModeMonsterAtkUpCount: {0}",
                 bossModeMonsterAtkUpCount);
}

int RunState::GetBosBoxItemAmount(MasterData::CurrencyType type) const {
    const int* amount = BossBoxItemList.Find(type);
    return amount ? *amount : 0;
}

// Count, currencies and relics describe the same boxes, so they are emptied together; bossBoxTable
// and BossBoxRelicStage keep their values.
void RunState::ResetDropItemBossBoxData() {
    DropItemBossBoxAmount = 0;
    BossBoxItemList.Clear();
    BossBoxRelicList.clear();
}
}  // namespace Brisel::Helper
