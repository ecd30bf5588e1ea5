#include "game/stage/manual/ManualModeController.h"
#include "engine/base/Format.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/CanvasGroup.h"
#include "game/battle/ground/BackGroundController.h"
#include "game/battle/ground/TileController.h"
#include "game/battle/hero/HeroController.h"
#include "game/battle/hero/HeroManager.h"
#include "game/battle/InGameManager.h"
#include "game/battle/monsters/MonsterManager.h"
#include "game/player/DataHelper.h"
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/player/PlayerViewModel.h"
#include "game/run/RunBookkeeping.h"
#include "game/run/ShownNext.h"
#include "game/screens/CheatPanel.h"
#include "game/screens/ToastMessageForIdle.h"
#include "game/services/AnalyticsHelper.h"
#include "game/stage/cutins/BossTextAni.h"
#include "game/stage/GamePageController.h"
#include "game/stage/hud/StageInfo.h"
#include "game/stage/hud/TopStageInfoController.h"
#include "game/stage/manual/ClearStageInfoAni.h"
#include "game/stage/manual/ManualModeBossBoxInfo.h"
#include "game/stage/manual/StageBossModeInfo.h"
#include "game/stage/manual/StageTimeInfo.h"
#include "game/stage/manual/StartStageInfoAni.h"
#include "game/stage/StagePopups.h"
#include "game/tables/Constants.h"
#include "game/tables/stage/BossBoxTable.h"
#include "game/tables/stage/StageTable.h"
#include "game/tables/TableExtension.h"
#include "packages/logging/Log.h"
#include "packages/utility/Util.h"

namespace Brisel {
using Engine::Format;
using Helper::DataHelper;
using Helper::RunBookkeeping;
using Helper::RunState;
using MasterData::CurrencyType;
namespace TableExtension = MasterData::Extension::TableExtension;
ENGINE_COMPONENT(ManualModeController)

namespace {
constexpr const char* LOG = "ManualModeController";
}  // namespace

// ---- the beginning

void ManualModeController::Init(GamePageController& page) {
    gamePageController = &page;
    startStageInfoAni->Init(*this);
    clearStageInfoAni->Init(*this);
    bossTextAni->Init();
    KeepCheatPanel(cheatObj);
    _inGameManager->values.heroHp.Subscribe(*this, [this](float hp) {
        const bool isFight = gamePageController->GetGameMode() == MasterData::GameMode::Manual;
        if (isFight) SetHpWarningBlind(hp);
    });
}

StageTimeInfo& ManualModeController::Clock() const {
    return *gamePageController->topStageInfoController->stageInfo->stageTimeInfo;
}

void ManualModeController::SetActive(bool active) {
    canvasGroup->opacity = active ? 1 : 0;
    canvasGroup->takesTouches = active;
    bossBoxInfo->Init();
    if (active) BeginStage();
    SetActiveCheat(DataHelper::IsCheat());
}

void ManualModeController::BeginStage() {
    const ViewModel::StageData& stage = _playerViewModel->stageData;
    AnalyticsHelper::Stage(AppEventType::Stage_Start_, stage.SelectStage);
    AnalyticsHelper::StageStart(stage.SelectStage, stage.BaseCampCount);
    _playerViewModel->SetStageClear(false);
    _playerViewModel->SaveStageData(false);
    Clock().SetActive(true);
    _heroMaxHp = _inGameManager->heroManager->heroController->GetMaxHp();
    SetHpWarningBlind(_heroMaxHp);
    _playerViewModel->SaveServerFromTempItemList().Forget();
    SetActiveJoystickMoveNotifyObj(false);
}

void ManualModeController::PlayStartStageAni(int stage) {
    stageTable = &TableExtension::GetStageTable(stage);
    gamePageController->topStageInfoController->stageInfo->SetStage(MasterData::GameMode::Manual, stage);
    Clock().SetTime();
    startStageInfoAni->PlayAni(stage);
}

void ManualModeController::StartGame(bool isHeroRevive) {
    if (isHeroRevive) {
        Clock().SetReviveHero();
    } else {
        Clock().SetActiveFlowTime(true);
        gamePageController->topStageInfoController->stageInfo->stageBossModeInfo->SetActiveFlowTimeForBoss(
            false);
    }
    gamePageController->SetStatus(eInGameStatus::Play);
    // The last boss fell while the hero lay on the ground.
    MonsterManager& monsters = *_inGameManager->monsterManager;
    if (isHeroRevive && stageTable->BossAmount > 0 && monsters.GetRemainBossCount() == 0 &&
        Clock().GetRemainTime() <= 0)
        monsters.SetStageClear();
}

void ManualModeController::SetHpWarningBlind(float nowHp) {
    gamePageController->SetHpWarningBlind(_heroMaxHp, nowHp);
}

void ManualModeController::SetActiveJoystickMoveNotifyObj(bool active) {
    joystickMoveNotifyObj->SetActive(active);
}

void ManualModeController::SetActiveCheat(bool active) {
    if (cheatObj) cheatObj->SetActive(active);
}

// ---- the end

void ManualModeController::StageClearAni() {
    _inGameManager->ClearStage();
    SetActiveJoystickMoveNotifyObj(false);
    clearStageInfoAni->PlayAni();
    // From now on what was found is his, and the workshop has new things, whatever happens before the results.
    _playerViewModel->SaveServerFromTempItemList().Forget();
    _playerViewModel->ResetAllStageRewardResetCount();
    _equipmentViewModel->ClearSelectableStageEquipmentList(true);
    CheckOpenAttendancePass();
    CheckBossBox();
}

// The first clear of one floor opens the stamp card.
void ManualModeController::CheckOpenAttendancePass() {
    constexpr int STAGE = MasterData::Constants::ATTENDANCE_PASS_CONDITION_STAGE;
    const ViewModel::StageData& stage = _playerViewModel->stageData;
    if (stage.ReachedMaxStage < STAGE && stage.SelectStage == STAGE)
        Helper::ShownNext::Get().Add(Helper::Next::AttendancePassPopup);
}

void ManualModeController::CheckBossBox() {
    const int reachedBefore = _playerViewModel->stageData.ReachedMaxStage;
    _playerViewModel->SetStageClear();
    _isBossStage = stageTable->BossAmount >= 1;
    if (!_isBossStage) return;
    RunBookkeeping::ResetDropItemBossBoxData();
    RunBookkeeping::SetDropItemBossBoxAmount(stageTable->BossAmount);
    const auto* table = TableExtension::GetBossBoxTable(stageTable->BossBoxIndex);
    RunState::Get().bossBoxTable = table;
    if (!table) return Log::Error(LOG, Format("no boss box {0}", stageTable->BossBoxIndex));
    const bool isFirstClear = reachedBefore < _playerViewModel->stageData.ReachedMaxStage;
    for (int box = 0; box < stageTable->BossAmount; ++box) FillBossBox(*table, box, isFirstClear);
    _playerViewModel->SaveServerFromBossBoxItemList(RunState::Get().BossBoxItemList).Forget();
}

// The first time, coins and a sure key; later a key by weight.
void ManualModeController::FillBossBox(const MasterData::BossBoxTable& table, int box, bool isFirstClear) {
    Log::Verbose(LOG, Format("CheckBossBox Box[{0}] boxCoin: {1}", box, table.CoinAmount));
    if (isFirstClear) {
        RunBookkeeping::AddBossBoxItem(CurrencyType::Coin, table.CoinAmount);
        return RunBookkeeping::AddBossBoxItem(table.FirstBoxKey, 1);
    }
    constexpr CurrencyType KEYS[] = {CurrencyType::BoxKeyNormal, CurrencyType::BoxKeyAdvance,
                                     CurrencyType::BoxKeySpecial};
    const int total = VelmorGames::Utility::Util::Sum(table.BoxKeyRate);
    if (total <= 0) return;
    const int rand = VelmorGames::Utility::Util::RandomRange(0, total);
    std::size_t drawn = 0;
    for (int sum = table.BoxKeyRate[0]; rand >= sum; sum += table.BoxKeyRate[drawn]) ++drawn;
    const CurrencyType key = drawn < std::size(KEYS) ? KEYS[drawn] : CurrencyType::None;
    Log::Verbose(
        LOG, Format("CheckBossBox Box[{0}] totalRate: {1}, rand: {2}, boxkey: {3}", box, total, rand, key));
    RunBookkeeping::AddBossBoxItem(key, 1);
}

void ManualModeController::SetClearStage() {
    _inGameManager->backGroundController->tileController->InitPlayAni();
    _inGameManager->monsterManager->DestroyDropItemAll();
    _inGameManager->monsterManager->DestroyDropItemBossBoxAll();
    _inGameManager->DestroyEtcAll();
    if (!_isBossStage || !RunState::Get().bossBoxTable)
        return gamePageController->SetStatus(eInGameStatus::Result);
    bossBoxInfo->Init();
    PushStagePopup(*gamePageController, Helper::Popup::BossBoxOpenPopup);
}

// ---- for developers

void ManualModeController::OnClick_CheatSetTime(int set) { Clock().Cheat_SetTime(set); }
void ManualModeController::OnClick_CheatAddTime(int add) { Clock().Cheat_AddTime(add); }

void ManualModeController::OnClick_CheatClear() {
    if (!DataHelper::IsCheat()) return;
    Clock().Cheat_ClearStage();
    _inGameManager->monsterManager->SetFlowTime(false);
}

void ManualModeController::OnClick_CheatBossShow() { _inGameManager->monsterManager->CheatCreateBoss(); }
void ManualModeController::OnClick_CheatHeroDie() {
    _inGameManager->heroManager->heroController->Cheat_HeroDie();
}

void ManualModeController::OnClick_CheatTutorialSkip() {
    if (!DataHelper::IsCheat()) return;
    _playerViewModel->CheatSetAllCompleteTutorial();
    toastMessage->Show("튜토리얼 스킵 완료!", 2);
}
}  // namespace Brisel
