// Implements BattlePage for the game page: forwards each event of the battle to the part of the page that
// shows it.
#pragma once
#include "game/battle/BattlePage.h"

namespace Brisel {
class GamePageController;
class StageTimeInfo;

class GameBattlePage : public BattlePage {
public:
    VelmorVariableJoystick* GetJoystick() override;
    bool IsTutorialActive() const override;

    float GetRemainTime() const override;

    void SetActiveAutoModeNotify(bool active) override;
    void SetActiveJoystickMoveNotifyObj(bool active) override;

    void PlayFeverStartAni(const MasterData::HeroTable& heroTable) override;
    void PlayAniGetBossBox() override;
    void PlayBossTextAni(bool isAppear) override;
    void CheckBossClearAndTimeOver(int remainBoss) override;
    void SetStageClear() override;

    void OnHeroDied() override;
    void ReviveHeroFromStageMode() override;
    void RestartIdleModePlay() override;
    void OpenGameOver(HeroController& hero) override;

    void SetCheatCounter(Counter counter, int count) override;

    void OnCreate() override;

private:
    StageTimeInfo& Clock() const;

    Engine::Ref<GamePageController> _page;

    BOOST_DESCRIBE_CLASS(GameBattlePage, (BattlePage), (), (), ())
};
}  // namespace Brisel
