#include "game/player/GameEvents.h"
#include "engine/base/Format.h"
#include "engine/base/Numbers.h"
#include "engine/core/Application.h"
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/player/equipment/StageOffers.h"
#include "game/player/PlayerViewModel.h"
#include "game/run/PendingViews.h"
#include "game/run/RunState.h"
#include "game/services/AnalyticsHelper.h"
#include "game/services/TimeHelper.h"
#include "game/tables/Constants.h"
#include "game/tables/hero/StageRelicTable.h"
#include "game/tables/stage/BossBoxTable.h"
#include "game/tables/stage/StageTable.h"
#include "game/tables/TableExtension.h"
#include "packages/logging/Log.h"
#include "packages/utility/Util.h"

namespace Brisel {
using Engine::Format;
using Helper::RunState;
using MasterData::CurrencyType;
using VelmorGames::Utility::Util;
namespace Constants = MasterData::Constants;
namespace TableExtension = MasterData::Extension::TableExtension;

namespace {
constexpr const char* LOG = "GameEvents";
constexpr bool UPLOAD = true, ONLY_ON_DEVICE = false;

ViewModel::PlayerViewModel& Player() { return Engine::App().project.Resolve<ViewModel::PlayerViewModel>(); }
ViewModel::EquipmentViewModel& Equipment() {
    return Engine::App().project.Resolve<ViewModel::EquipmentViewModel>();
}
const ViewModel::StageData& Stage() { return Player().stageData; }

void ReportStageEnd(bool isClear) {
    AnalyticsHelper::StageEnd(Stage().SelectStage, Stage().BaseCampCount, isClear);
}

void ResetWorkshop() {
    Player().ResetAllStageRewardResetCount();
    Equipment().ClearSelectableStageEquipmentList();
}

// Does nothing while an offline reward is due: saving the time would end the offline time.
void SavePlayTime(bool isSendServer) {
    if (!Player().IsOfflineRewardDue()) Player().SaveLastPlayTime(isSendServer);
}

// ---- rewards of a won floor

// The first clear of this floor opens the attendance pass.
void CheckOpenAttendancePass() {
    constexpr int STAGE = Constants::ATTENDANCE_PASS_CONDITION_STAGE;
    if (Stage().ReachedMaxStage < STAGE && Stage().SelectStage == STAGE)
        Helper::PendingViews::Get().Add(Helper::PendingView::AttendancePassPopup);
}

// First clear: coins and a fixed key. Later clears: a random key by weight.
void FillBossBox(const MasterData::BossBoxTable& table, int box, bool isFirstClear) {
    RunState& run = RunState::Get();
    Log::Verbose(LOG, "CheckBossBox Box[{0}] boxCoin: {1}", box, table.CoinAmount);
    if (isFirstClear) {
        run.AddBossBoxItem(CurrencyType::Coin, table.CoinAmount);
        return run.AddBossBoxItem(table.FirstBoxKey, 1);
    }
    constexpr auto& KEYS = ViewModel::PlayerCurrencies::BOX_KEYS;
    const int total = Util::Sum(table.BoxKeyRate);
    if (total <= 0) return;
    const int rand = Util::RandomRange(0, total);
    std::size_t drawn = 0;
    for (int sum = table.BoxKeyRate[0]; rand >= sum; sum += table.BoxKeyRate[drawn]) ++drawn;
    const CurrencyType key = drawn < std::size(KEYS) ? KEYS[drawn] : CurrencyType::None;
    Log::Verbose(LOG, "CheckBossBox Box[{0}] totalRate: {1}, rand: {2}, boxkey: {3}", box, total, rand, key);
    run.AddBossBoxItem(key, 1);
}

// Draws a relic for a higher floor and adds it at once. If the player sells it while opening the boxes, it is
// removed again.
void AddBossRelic(const MasterData::BossBoxTable& table) {
    RunState& run = RunState::Get();
    run.BossBoxRelicStage = std::min(Stage().SelectStage + table.CalculateStageIncrease,
                                     TableExtension::GetStageLastTable().StageNumber);
    const auto* relic = StageOffers::DrawRelic(run.BossBoxRelicStage);
    if (!relic) return;
    run.BossBoxRelicList.push_back(relic);
    Equipment().AddStageEquipmentModelData(relic->EquipmentType, relic->EquipmentIndex);
}

// Adds the harvest bonus to the pickups. A relic from a boss box can raise the bonus afterwards; a repeated
// call adds only the difference.
int AddHarvest() {
    const int harvest =
        Engine::Truncate(Equipment().GetTotalAbility(MasterData::AbilityType::HarvestingValue));
    const int booked = std::exchange(RunState::Get().counters.harvest, harvest);
    Player().AddCurrencyFromDropItem(CurrencyType::Gpoint, harvest - booked);
    return harvest;
}

// Fills the boxes of the defeated bosses: one for each.
void CheckBossBox(bool isFirstClear) {
    RunState& run = RunState::Get();
    run.bossBoxTable = nullptr;
    const auto& floor = TableExtension::GetStageTable(Stage().SelectStage);
    if (floor.BossAmount < 1) return;
    run.ResetDropItemBossBoxData();
    run.SetDropItemBossBoxAmount(floor.BossAmount);
    run.bossBoxTable = TableExtension::GetBossBoxTable(floor.BossBoxIndex);
    if (!run.bossBoxTable)
        return Log::Error(LOG, Format("boss box table has no box {0}; floor {1} gives none",
                                      floor.BossBoxIndex, floor.StageNumber));
    for (int box = 0; box < floor.BossAmount; ++box) {
        FillBossBox(*run.bossBoxTable, box, isFirstClear);
        AddBossRelic(*run.bossBoxTable);
    }
    Player().SaveServerFromBossBoxItemList(run.BossBoxItemList).Forget();
}
}  // namespace

// ---- a floor

void GameEvents::FloorStarted() {
    AnalyticsHelper::Stage(AppEventType::Stage_Start_, Stage().SelectStage);
    AnalyticsHelper::StageStart(Stage().SelectStage, Stage().BaseCampCount);
    Player().SetStageClear(false);
    Player().SaveStageData();
    Player().SaveServerFromTempItemList().Forget();  // later pickups are lost if the floor is given up
}

// Saves the pickups, the harvest bonus and the rewards now, in case the game ends before the results are
// shown.
void GameEvents::FloorWon() {
    AddHarvest();
    Player().SaveServerFromTempItemList().Forget();
    ResetWorkshop();
    CheckOpenAttendancePass();
    const bool isFirstClear = Stage().ReachedMaxStage < Stage().SelectStage;
    Player().SetStageClear();
    CheckBossBox(isFirstClear);
}

int GameEvents::ResultsSeen() {
    AnalyticsHelper::Stage(AppEventType::Stage_Success_, Stage().SelectStage);
    ReportStageEnd(true);
    SavePlayTime(UPLOAD);
    const int harvest = AddHarvest();
    Player().SaveServerFromTempItemList().Forget();
    return harvest;
}

void GameEvents::HeroDefeated() { SavePlayTime(UPLOAD); }

void GameEvents::FloorGivenUp() {
    ReportStageEnd(false);
    Player().SetSelectStage(Stage().SelectStage - 1);
    Player().ClearTempItemListForSendServer();
}

// The player keeps the pickups. Weapons, relics and cogs of this climb are lost.
void GameEvents::ReturnedToCamp() {
    if (RunState::Get().gameMode == MasterData::GameMode::Manual) ReportStageEnd(false);
    Player().SaveServerFromTempItemList().Forget();
    ResetWorkshop();
    Player().ResetRemainRevive();
    Equipment().ClearAllStageEquipment();
    Player().SetCurrency(CurrencyType::Gpoint, 0);
    Player().SetBaseCampStageData();
}

void GameEvents::IdlePlayStarted() { SavePlayTime(UPLOAD); }

// ---- time

void GameEvents::TimePassed() { SavePlayTime(ONLY_ON_DEVICE); }

void GameEvents::MinutePassed() {
    Player().SaveServerFromTempItemList().Forget();
    SavePlayTime(UPLOAD);
}

// The game may end or restart before GameEntered is called, so mark the offline reward as due.
void GameEvents::GameLeft() {
    TimePassed();
    Player().BeginOfflineTime();
    Player().SetPush_OffLine();
}

// A new player has no last play time and gets no reward. While the "signed in elsewhere" dialog is open,
// offline time continues.
OfflineReward GameEvents::GameEntered(int testValue) {
    constexpr int GOLD_IN_CAMP = 10;  // per minute; each floor adds one
    if (RunState::Get().isSessionTakenOver) return {};
    const Engine::DateTime now = Helper::TimeHelper::GetServerTimeUtc(), last = Player().lastPlayTime;
    double minutes = last == Engine::DateTime() ? 0 : (now - last).TotalMinutes();
    if (testValue >= 1) minutes = testValue;
    Player().SaveLastPlayTime(UPLOAD);
    if (minutes < Constants::MIN_OFF_LINE_REWARD_CHECK_TIME) return {};
    const int paid =
        Engine::Truncate(std::min(minutes, static_cast<double>(Constants::MAX_OFF_LINE_REWARD_TIME)));
    const int gold = paid * (Stage().SelectStage + GOLD_IN_CAMP);
    Player().AddCurrency(CurrencyType::Gold, gold);
    return {paid, gold};
}
}  // namespace Brisel
