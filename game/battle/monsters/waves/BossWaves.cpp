/*
 * Drives the boss part of a floor from the announcement to the last kill. Init arms a countdown;
 * UpdateTime runs it and starts CreateBossMonster, which shows the banner and then spawns the
 * bosses one by one. AddBossKill counts down from the amount given to Init and may clear the
 * stage. Postponed bosses take a separate path: UpdateTime spawns them as soon as the hero is
 * present.
 */
#include "game/battle/monsters/waves/BossWaves.h"
#include "engine/templates/ComponentType.h"
#include "game/battle/hero/HeroController.h"
#include "game/battle/hero/HeroManager.h"
#include "game/battle/InGameManager.h"
#include "game/battle/monsters/MonsterManager.h"
#include "game/run/HeroFlags.h"
#include "game/services/AudioHelper.h"
#include "game/tables/Constants.h"
#include "game/tables/stage/MonsterTable.h"
#include "game/tables/stage/StageTable.h"
#include "game/tables/TableExtension.h"
#include "packages/utility/Util.h"

namespace Brisel {
using namespace Engine;
using VelmorGames::Utility::Util;
ENGINE_COMPONENT(BossWaves)

namespace {
constexpr float AFTER_BANNER = 2, BETWEEN_BOSSES = 1, BEFORE_STAGE_CLEAR = 1;  // seconds
constexpr float BOSS_DISTANCE_GAP = -1;  // negative: the mark is for a boss
}  // namespace

void BossWaves::OnCreate() { _manager = &Owner().Need<MonsterManager>(); }

void BossWaves::Init(bool isBossStage, int bossAmount) {
    _isFlowTimeForBossEffect = isBossStage;
    _remainBossCount = bossAmount;
    _flowTime.Restart();
    createMonsterBossIndexList.clear();
    Stop();
}

void BossWaves::Stop() {
    EndTasks();
    _postponed.clear();
}

void BossWaves::UpdateTime() {
    // This comes before the early return below, so it also works after the announcement. The
    // exchange empties the list before the first spawn: a boss postponed again during the loop
    // goes into the new list and waits for a later step.
    if (!_postponed.empty() && Helper::HeroFlags::Get().IsHeroAppear)
        for (const int monsterIndex : std::exchange(_postponed, {}))
            _manager->CreateWaveMonsterShowMarks(monsterIndex, 1, BOSS_DISTANCE_GAP);
    if (!_isFlowTimeForBossEffect || !_flowTime.Step(MasterData::Constants::SHOW_MONSTER_BOSS_EFFECT_TIME))
        return;
    // Cleared before the task starts, so the announcement runs once per Init.
    _isFlowTimeForBossEffect = false;
    CreateBossMonster().Forget();
}

Task<> BossWaves::CreateBossMonster() {
    const CancellationToken token = _inGameManager->Token();
    _inGameManager->Page().PlayBossTextAni(true);
    co_await Delay(AFTER_BANNER, token);
    const int amount = _manager->stageTable->BossAmount;
    for (int i = 0; i < amount; ++i) {
        Helper::AudioHelper::Play(Helper::Fx::boss_appear_01);
        _manager->CreateWaveMonsterShowMarks(PickMonsterIndex(), 1, BOSS_DISTANCE_GAP);
        // There is no pause after the last boss. With three bosses, they are marked 2, 3 and 4
        // seconds after the banner starts.
        if (i < amount - 1) co_await Delay(BETWEEN_BOSSES, token);
    }
}

// Draws at random until the index is not in the used list. The list is cleared as soon as it is as
// long as the table, so the loop can always find a free index; this needs a different MonsterIndex
// in each row. With three rows, the third draw can only end on the one that is left, and the
// fourth is free again.
int BossWaves::PickMonsterIndex() {
    const auto& rows = MasterData::Extension::TableExtension::GetMonsterBossList();
    auto& used = createMonsterBossIndexList;
    int monsterIndex = 0;
    do monsterIndex = Util::Choice(rows)->MonsterIndex;
    while (std::find(used.begin(), used.end(), monsterIndex) != used.end());
    used.push_back(monsterIndex);
    if (used.size() >= rows.size()) used.clear();
    return monsterIndex;
}

Task<> BossWaves::AddBossKill() {
    --_remainBossCount;
    _inGameManager->Page().CheckBossClearAndTimeOver(_remainBossCount);
    _inGameManager->Page().PlayBossTextAni(false);
    HeroController& hero = *_inGameManager->heroManager->heroController;
    // While time is left, the floor continues until it is up.
    if (_remainBossCount != 0 || _manager->GetRemainTime() > 0 || hero.isDie) co_return;
    // Set before the pause, so that it already holds during the second until SetStageClear.
    hero.isDisableDie = true;
    co_await Delay(BEFORE_STAGE_CLEAR, _inGameManager->Token());
    _manager->SetStageClear();
}
}  // namespace Brisel
