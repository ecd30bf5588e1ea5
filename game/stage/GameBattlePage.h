// The game page as the battle sees it: hands each thing that the fight tells to the part of the page that
// shows it.
#pragma once
#include "game/battle/BattlePage.h"

namespace Brisel {
class GamePageController;
class HeroFeverInfo;
class StageTimeInfo;

class GameBattlePage : public BattlePage {
public:
    using CurrencyType = MasterData::CurrencyType;
    MasterData::GameMode GetGameMode() const override;
    VelmorVariableJoystick* GetJoystick() override;
    bool IsTutorialActive() const override;

    void SetHp(float hp, bool showAni) override;
    void SetHpWarningBlind(float nowHp) override;
    void InitFever(int maxFever, int fever) override;
    void SetFever(int nowFever) override;
    void SetFeverTime(float pastTime) override;
    void ChangeFeverStatus(bool isFever) override;
    void PlayFeverStartAni(const MasterData::HeroTable& heroTable) override;

    void SetActiveFeverButton(bool active) override;
    void SetPauseBtnInteractable(bool active) override;
    void SetInteractableNextStage(bool active) override;
    void SetActiveAutoModeNotify(bool active) override;
    void SetActiveJoystickMoveNotifyObj(bool active) override;

    void PlayAniGetBossBox() override;
    void SetCurrencyAmount(CurrencyType type, int amount) override;

    float GetRemainTime() const override;
    void CheckBossClearAndTimeOver(int remainBoss) override;
    void SetStageClear() override;
    void PlayBossTextAni(bool isAppear) override;

    void StopStageTimers() override;
    void ClosePausePopups() override;
    void ReviveHeroFromStageMode() override;
    void RestartIdleModePlay() override;
    void OpenGameOver(HeroController& hero) override;

    void OnCreate() override;

private:
    HeroFeverInfo& Fever() const;
    StageTimeInfo& Clock() const;

    Engine::Ref<GamePageController> _page;

    BOOST_DESCRIBE_CLASS(GameBattlePage, (BattlePage), (), (), ())
};
}  // namespace Brisel
