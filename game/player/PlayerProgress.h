// The player's progress: floors, counters, the tutorial, and the time of the last play. Each change is saved
// at once.
#pragma once
#include <string>
#include "engine/base/DateTime.h"
#include "game/player/records/PlayerData.h"
#include "game/player/records/StageData.h"
#include "game/player/records/TutorialData.h"
#include "game/tables/Enums.h"

namespace Brisel::ViewModel {
class PlayerProgress {
public:
    StageData stageData;
    PlayerData playerData;
    TutorialData tutorialData;
    Engine::DateTime lastPlayTime;  // server time; DateTime() until the first save

    // ---- floors
    void SaveStageData(bool isSaveExtraData = false);  // true: also for the profile that others see
    void LoadStageDataFromServer(const std::string& jsonData);
    // Parses the stage data of another account without storing it. Returns floor 0 if there is none.
    StageData LoadStageDataFromServerExist(const std::string& serverJson) const;
    void SetSelectStage(int stage) { stageData.SelectStage = stage; }
    void SetStageClear(bool isClear) { stageData.IsStageClear = isClear; }  // does not save
    void SetStageClear();         // call when a floor is won: also updates the highest floor, and saves
    void SetBaseCampStageData();  // call when the player returns to camp
    bool CheckShowNoAdsPurchaseGuidePopup(int nowClearStage = 0) const;  // the floor just won; 0: none

    // ---- flags and counters
    void SavePlayerData() const;
    void LoadPlayerDataFromServer(const std::string& jsonData);
    void SetPlayedIntro(bool played);
    void SetPlayedTutorial(bool played);
    void ResetRemainRevive();
    void SubRemainRevive();
    void ResetNameEditCount();
    void AddNameEditCount();
    // StageRewardReset means new offers in the workshop; see PlayerData.
    void ResetAllStageRewardResetCount();
    void ResetStageRewardAdResetCount();
    void AddStageRewardResetCount(MasterData::CurrencyType currencyType);
    void UseStageRewardAdResetCount();

    // ---- tutorial
    void SaveTutorialData(bool isNewPlayer = false);
    void LoadTutorialDataFromServer(const std::string& jsonData);
    void SetCompleteTutorial(int groupIndex);  // 0: the workshop's tutorial
    void CheatSetAllCompleteTutorial();

    // ---- last play time
    // While the offline reward since lastPlayTime is due, only GameEvents may call SaveLastPlayTime, which
    // ends the offline time.
    bool IsOfflineRewardDue() const { return _isOfflineRewardDue; }
    void BeginOfflineTime() { _isOfflineRewardDue = true; }
    void SaveLastPlayTime(bool isSendServer);
    void SaveLastPlayTimeToLocal(const std::string& json);
    Engine::DateTime LoadLastPlayTimeFromLocal() const;
    void LoadLastPlayTimeFromServer(const std::string& jsonData);
    void ForgetLastPlayTime();     // discards a time that does not belong to this player's save
    void SetPush_OffLine() const;  // schedules a reminder for when the offline reward is full

    // ---- unused in Brisel
    bool CheckStageClear() const { return stageData.IsStageClear; }
    void SetPlayedIdleTutorial(bool played);
    void ResetStageRewardResetCount();

protected:
    void InitializeProgress();

private:
    template <class T>
    void Change(T& field, T value);  // sets a field of playerData and saves it
    bool _isOfflineRewardDue = false;
};
}  // namespace Brisel::ViewModel
