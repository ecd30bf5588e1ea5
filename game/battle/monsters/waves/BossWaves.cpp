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
constexpr float IN_THE_MIDDLE = -1;
constexpr int MOST_DRAWS = 1000;  // otherwise endless if the table repeats an index
}  // namespace

void BossWaves::OnCreate() { _manager = &Owner().Need<MonsterManager>(); }

void BossWaves::Init(bool isBossStage, int bossAmount) {
    _isFlowTimeForBossEffect = isBossStage;
    _remainBossCount = bossAmount;
    _flowTime.Restart();
    createMonsterBossIndexList.clear();
    _missing.clear();
}

void BossWaves::UpdateTime() {
    if (!_missing.empty() && Helper::HeroFlags::Get().IsHeroAppear)
        for (const int monsterIndex : std::exchange(_missing, {}))
            _manager->CreateWaveMonsterShowMarks(monsterIndex, 1, IN_THE_MIDDLE);
    if (!_isFlowTimeForBossEffect || !_flowTime.Step(MasterData::Constants::SHOW_MONSTER_BOSS_EFFECT_TIME))
        return;
    _isFlowTimeForBossEffect = false;
    CreateBossMonster().Forget();
}

Task<> BossWaves::CreateBossMonster() {
    const CancellationToken token = _inGameManager->Token();
    const int stage = _manager->StageCount();
    _inGameManager->Page().PlayBossTextAni(true);
    co_await Delay(AFTER_BANNER, token);
    const int amount = _manager->stageTable->BossAmount;
    for (int i = 0; i < amount && stage == _manager->StageCount(); ++i) {
        Helper::AudioHelper::Play(Helper::Fx::boss_appear_01);
        _manager->CreateWaveMonsterShowMarks(DrawMonsterIndex(), 1, IN_THE_MIDDLE);
        if (i < amount - 1) co_await Delay(BETWEEN_BOSSES, token);
    }
}

int BossWaves::DrawMonsterIndex() {
    const auto& rows = MasterData::Extension::TableExtension::GetMonsterBossList();
    auto& drawn = createMonsterBossIndexList;
    int monsterIndex = 0;
    for (int i = 0; i < MOST_DRAWS; ++i) {
        monsterIndex = Util::Choice(rows)->MonsterIndex;
        if (std::find(drawn.begin(), drawn.end(), monsterIndex) == drawn.end()) break;
    }
    drawn.push_back(monsterIndex);
    if (drawn.size() >= rows.size()) drawn.clear();
    return monsterIndex;
}

Task<> BossWaves::AddBossKill() {
    const int stage = _manager->StageCount();
    --_remainBossCount;
    _inGameManager->Page().CheckBossClearAndTimeOver(_remainBossCount);
    _inGameManager->Page().PlayBossTextAni(false);
    HeroController& hero = *_inGameManager->heroManager->heroController;
    if (_remainBossCount != 0 || _manager->GetRemainTime() > 0 || hero.isDie) co_return;
    hero.isDisableDie = true;
    co_await Delay(BEFORE_STAGE_CLEAR, _inGameManager->Token());
    if (stage == _manager->StageCount()) _manager->SetStageClear();
}
}  // namespace Brisel
