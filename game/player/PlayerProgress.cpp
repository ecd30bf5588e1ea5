/*
 * Holds the records of the player's progress and writes them to the save as they change. Floors,
 * counters and the tutorial are separate records, each with its own load and save, so a change
 * sends only the record it belongs to. The last play time is kept both on the device and on the
 * server, and loading takes the later one. A flag marks the offline reward as due from the loading
 * of that time until SaveLastPlayTime replaces it.
 */
#include "game/player/PlayerProgress.h"
#include "engine/device/Preferences.h"
#include "engine/device/WallClock.h"
#include "game/player/saves/SavedRecord.h"
#include "game/run/RunState.h"
#include "game/services/LocalNotifications.h"
#include "game/services/TimeHelper.h"
#include "game/tables/Constants.h"
#include "game/tables/stage/StageTable.h"
#include "game/tables/TableExtension.h"

namespace Brisel::ViewModel {
using Helper::TimeHelper;
using MasterData::CurrencyType;
using MasterData::Extension::TableExtension::GetStageLastTable;
using MasterData::Extension::TableExtension::GetTutorialTableLastGroupIndex;

namespace {
constexpr auto CATEGORY = "PlayerViewModel";
constexpr auto LAST_PLAY_KEY = "LastPlayTimeLocalData";
}  // namespace

void PlayerProgress::InitializeProgress() {
    stageData = {};
    playerData = {};
    tutorialData = {};
    _isOfflineRewardDue = false;
}

// ---- floors

void PlayerProgress::SaveStageData(bool isSaveExtraData) {
    KX_ServerDataManager::Instance().SaveStageData(Engine::ToJson(stageData), isSaveExtraData);
}

void PlayerProgress::LoadStageDataFromServer(const std::string& jsonData) {
    LoadRecord(jsonData, stageData);
    // The save may contain floors that were removed from the tables.
    stageData.SelectStage = std::clamp(stageData.SelectStage, 0, GetStageLastTable().StageNumber);
}

StageData PlayerProgress::LoadStageDataFromServerExist(const std::string& serverJson) const {
    constexpr StageData none{.SelectStage = 0, .ReachedMaxStage = 0};
    StageData stage = none;
    // A failed parse may leave the record partly filled, so the untouched constant is returned
    // instead.
    return Engine::FromJson(serverJson, stage) ? stage : none;
}

void PlayerProgress::SetStageClear() {
    stageData.IsStageClear = true;
    // Winning an old floor again must not lower the record: floor 5 after floor 12 leaves 12.
    stageData.ReachedMaxStage = std::max(stageData.ReachedMaxStage, stageData.SelectStage);
    SaveStageData(true);
}

// Floor 0 stands for the camp. It counts as cleared, and the highest floor reached stays as it is.
void PlayerProgress::SetBaseCampStageData() {
    ++stageData.BaseCampCount;
    stageData.SelectStage = 0;
    stageData.IsStageClear = true;
    SaveStageData(true);
}

bool PlayerProgress::CheckShowNoAdsPurchaseGuidePopup(int nowClearStage) const {
    constexpr int STAGE = MasterData::Constants::NO_ADS_PURCHASE_CONDITION_STAGE;
    Log::Verbose(CATEGORY, "CheckShowNoAdsPurchaseGuidePopup reachedStage: {0}", stageData.ReachedMaxStage);
    if (Helper::RunState::Get().isNoAds) return false;
    // With no floor just won, reaching STAGE at any time is enough. Right after a win, only STAGE
    // itself counts, and only while it is the highest floor; a later replay of it shows nothing.
    // SetStageClear must have run before, because it raises ReachedMaxStage.
    return (nowClearStage == 0 && stageData.ReachedMaxStage >= STAGE) ||
           (nowClearStage == STAGE && stageData.ReachedMaxStage == STAGE);
}

// ---- flags and counters

void PlayerProgress::SavePlayerData() const { SaveRecord(ServerStorageId::PlayerData, playerData); }
void PlayerProgress::LoadPlayerDataFromServer(const std::string& jsonData) {
    LoadRecord(jsonData, playerData);
}

// Both parameters deduce T, so the value must have exactly the type of the field. The template is
// defined here, so only this file can use it.
template <class T>
void PlayerProgress::Change(T& field, T value) {
    field = value;
    SavePlayerData();
}

void PlayerProgress::SetPlayedIntro(bool played) { Change(playerData.IsPlayedIntro, played); }
void PlayerProgress::SetPlayedTutorial(bool played) { Change(playerData.IsPlayedTutorial, played); }
void PlayerProgress::SetPlayedIdleTutorial(bool played) { Change(playerData.IsPlayedIdleTutorial, played); }
void PlayerProgress::ResetRemainRevive() {
    Change(playerData.RemainRevive, MasterData::Constants::MAX_HERO_REVIVE_COUNT);
}
void PlayerProgress::SubRemainRevive() {
    // Stops at 0: 1 becomes 0, and 0 stays 0 but is saved again.
    Change(playerData.RemainRevive, std::max(0, playerData.RemainRevive - 1));
}
void PlayerProgress::ResetNameEditCount() { Change(playerData.NameEditCount, 0); }
void PlayerProgress::AddNameEditCount() { Change(playerData.NameEditCount, playerData.NameEditCount + 1); }

void PlayerProgress::ResetAllStageRewardResetCount() {
    // Not saved here, because the call below saves the whole record, these two counters included.
    playerData.StageRewardResetCount = playerData.StageRewardResetCoinCount = 0;
    ResetStageRewardAdResetCount();
}

void PlayerProgress::ResetStageRewardAdResetCount() {
    playerData.ResetStageRewardAdResetCount();
    SavePlayerData();
}

void PlayerProgress::ResetStageRewardResetCount() {
    playerData.StageRewardResetCount = playerData.StageRewardResetCoinCount = 0;
    SavePlayerData();
}

// Coin and Gpoint resets are counted apart. Another currency changes no counter, though the record
// is still saved.
void PlayerProgress::AddStageRewardResetCount(CurrencyType currencyType) {
    if (currencyType == CurrencyType::Coin) ++playerData.StageRewardResetCoinCount;
    if (currencyType == CurrencyType::Gpoint) ++playerData.StageRewardResetCount;
    SavePlayerData();
}

// Sets the count to 0 instead of subtracting one, so a single use takes whatever was left.
void PlayerProgress::UseStageRewardAdResetCount() { Change(playerData.StageRewardAdResetCount, 0); }

// ---- tutorial

void PlayerProgress::SaveTutorialData(bool isNewPlayer) {
    // The flag is only ever raised here; a call without isNewPlayer leaves it as loaded.
    if (isNewPlayer) tutorialData.isNeedTutorial = true;
    SaveRecord(ServerStorageId::TutorialData, tutorialData, NO_PROGRESS);
}

void PlayerProgress::LoadTutorialDataFromServer(const std::string& jsonData) {
    LoadRecord(jsonData, tutorialData);
}

void PlayerProgress::SetCompleteTutorial(int groupIndex) {
    // Group 0 has its own flag, so finishing it does not overwrite the index of the last finished
    // group.
    if (groupIndex == 0)
        tutorialData.tutorialComplete_RewardPopup = true;
    else
        tutorialData.tutorialComplete_Group = groupIndex;
    SaveTutorialData();
}

void PlayerProgress::CheatSetAllCompleteTutorial() {
    playerData.IsPlayedTutorial = true;
    // Replaces the whole record, so fields not named here return to their defaults.
    tutorialData = {.tutorialComplete_RewardPopup = true,
                    .tutorialComplete_Group = GetTutorialTableLastGroupIndex()};
    SaveTutorialData();
}

// ---- last play time

void PlayerProgress::SaveLastPlayTime(bool isSendServer) {
    // Writing a new time ends the offline period, so the reward must have been worked out from the
    // old lastPlayTime before this call.
    _isOfflineRewardDue = false;
    lastPlayTime = TimeHelper::GetServerTimeUtc();
    // One text serves both copies, so the device and the server get the same time.
    const std::string json = Engine::ToJson(lastPlayTime);
    SaveLastPlayTimeToLocal(json);
    if (isSendServer)
        KX_ServerDataManager::Instance().SaveStorageAsync(ServerStorageId::LastPlayTimeData, json,
                                                          NO_PROGRESS);
}

void PlayerProgress::SaveLastPlayTimeToLocal(const std::string& json) {
    Engine::App().device.Preferences().SetString(LAST_PLAY_KEY, json, Engine::Preferences::DEFERRED);
}

Engine::DateTime PlayerProgress::LoadLastPlayTimeFromLocal() const {
    // When the device has no time stored, this one loses the comparison in
    // LoadLastPlayTimeFromServer, and the server's time is used.
    Engine::DateTime time = TimeHelper::Now().AddYears(-100);  // earlier than any saved time
    LoadRecord(Engine::App().device.Preferences().GetString(LAST_PLAY_KEY), time);
    return time;
}

// Uses the later of the two times, so time played without a network is not paid as offline time.
void PlayerProgress::LoadLastPlayTimeFromServer(const std::string& jsonData) {
    // Without a saved time there is no offline period to pay, so the flag and lastPlayTime stay
    // unchanged.
    if (jsonData.empty()) {
        Log::Verbose(CATEGORY, "LoadLastPlayTimeFromServer No Data");
        return;
    }
    BeginOfflineTime();
    // Parsed into a copy, so lastPlayTime changes only if the record can be read. If the server
    // has 10:00 and the device 12:30, offline time counts from 12:30.
    Engine::DateTime stored = lastPlayTime;
    if (LoadRecord(jsonData, stored)) lastPlayTime = std::max(stored, LoadLastPlayTimeFromLocal());
}

// Marks the reward as due, so that no new time is saved until the right one has been loaded.
void PlayerProgress::ForgetLastPlayTime() {
    BeginOfflineTime();
    lastPlayTime = {};
    // A later time left on the device would otherwise win over the server's at the next load.
    Engine::App().device.Preferences().DeleteKey(LAST_PLAY_KEY);
}

// Notifications follow the clock of the device, even if it is wrong.
void PlayerProgress::SetPush_OffLine() const {
    Helper::LocalNotifications::SetOfflineRewardPush(Engine::LocalNow(Engine::App().device));
}
}  // namespace Brisel::ViewModel
