// How far the player has come: stages, what he has seen, the
// tutorial, and when he last played. Each change is stored at once.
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
    Engine::DateTime lastPlayTime;  // server time; the first moment of year 1 until the first save

    // ---- stages
    void SaveStageData(bool isSaveExtraData);
    void LoadStageDataFromServer(const std::string& jsonData);
    // Another account's, not kept; floor 0 if there is none.
    StageData LoadStageDataFromServerExist(const std::string& serverJson) const;
    void SetSelectStage(int stage) { stageData.SelectStage = stage; }
    void SetStageClear(bool isClear) { stageData.IsStageClear = isClear; }
    void SetStageClear();
    bool CheckStageClear() const { return stageData.IsStageClear; }
    void SetBaseCampStageData();
    bool CheckShowNoAdsPurchaseGuidePopup(int nowClearStage) const;

    // ---- flags and counters
    void SavePlayerData() const;
    void LoadPlayerDataFromServer(const std::string& jsonData);
    void SetPlayedIntro(bool played);
    void SetPlayedTutorial(bool played);
    void SetPlayedIdleTutorial(bool played);
    void ResetRemainRevive();
    void SubRemainRevive();
    void ResetNameEditCount();
    void AddNameEditCount();
    void ResetAllStageRewardResetCount();
    void ResetStageRewardAdResetCount();
    void ResetStageRewardResetCount();
    void AddStageRewardResetCount(MasterData::CurrencyType currencyType);
    void UseStageRewardAdResetCount();

    // ---- tutorial
    void SaveTutorialData(bool isNewPlayer);
    void LoadTutorialDataFromServer(const std::string& jsonData);
    void SetCompleteTutorial(int groupIndex);
    void CheatSetAllCompleteTutorial();

    // ---- last play time
    // Away: the offline reward since lastPlayTime is still to be paid. Saving that time ends the absence, so only
    // Moments does.
    bool IsAway() const { return _isAway; }
    void BeginAbsence() { _isAway = true; }
    int GetGoldOfAbsence(int minutes) const;
    void SaveLastPlayTime(bool isSendServer);
    void SaveLastPlayTimeToLocal(const std::string& json);
    Engine::DateTime LoadLastPlayTimeFromLocal() const;
    void LoadLastPlayTimeFromServer(const std::string& jsonData);
    void ForgetLastPlayTime();     // it was another player's
    void SetPush_OffLine() const;  // he goes now: remind him when the offline reward is full

protected:
    void InitializeProgress();

private:
    template <class T>
    void Change(T& field, T value);  // of playerData
    bool _isAway = false;
};
}  // namespace Brisel::ViewModel
