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
    // He has been away since then, and is still to be paid for it. The next save of that time ends his absence: who
    // saves it only because time goes by has to wait.
    bool IsAway() const { return _isAway; }
    bool isPaidNext = false;  // the popup that ends his absence is on its way
    void BeginAbsence() { _isAway = true; }
    void EndAbsence() { SaveLastPlayTime(true); }  // with the frame that pays it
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
