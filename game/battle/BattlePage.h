// What the fight shows on the screen around it, and asks of it: gauges, buttons, counters, and what follows
// when the hero falls. The game page brings a component that derives from this; without one the fight goes on
// unseen, since everything here does nothing by itself.
#pragma once
#include "engine/core/Component.h"
#include "game/run/RunState.h"

namespace MasterData {
struct HeroTable;
}

namespace Brisel {
class HeroController;
class VelmorVariableJoystick;

class BattlePage : public Engine::Component {
public:
    virtual MasterData::GameMode GetGameMode() const { return Helper::RunState::Get().gameMode; }
    virtual VelmorVariableJoystick* GetJoystick() { return nullptr; }
    virtual bool IsTutorialActive() const { return false; }  // then the hero cannot fall

    // ---- the hero's gauges
    virtual void SetHp(float hp, bool showAni) { (void)hp, (void)showAni; }
    virtual void SetHpWarningBlind(float nowHp) { (void)nowHp; }  // red edges of the screen, in stage mode
    virtual void InitFever(int maxFever, int fever) { (void)maxFever, (void)fever; }
    virtual void SetFever(int nowFever) { (void)nowFever; }
    virtual void SetFeverTime(float pastTime) { (void)pastTime; }
    virtual void ChangeFeverStatus(bool isFever) { (void)isFever; }
    virtual void PlayFeverStartAni(const MasterData::HeroTable& heroTable) { (void)heroTable; }

    // ---- buttons and hints
    virtual void SetActiveFeverButton(bool active) { (void)active; }
    virtual void SetPauseBtnInteractable(bool active) { (void)active; }
    virtual void SetInteractableNextStage(bool active) { (void)active; }
    virtual void SetActiveAutoModeNotify(bool active) { (void)active; }         // "he plays by himself"
    virtual void SetActiveJoystickMoveNotifyObj(bool active) { (void)active; }  // "push to walk"

    // ---- what is picked up
    virtual void PlayAniGetBossBox() {}  // counts the box
    virtual void SetCurrencyAmount(MasterData::CurrencyType type, int amount) { (void)type, (void)amount; }

    // ---- the stage's clock and its bosses
    virtual float GetRemainTime() const { return 0; }  // whole seconds; 0 when there is no clock
    virtual void CheckBossClearAndTimeOver(int remainBoss) { (void)remainBoss; }  // one has fallen
    virtual void SetStageClear() {}
    virtual void PlayBossTextAni(bool isAppear) { (void)isAppear; }  // they come; one is beaten

    // ---- when the hero has fallen
    virtual void StopStageTimers() {}  // the clock and the boss mode
    virtual void ClosePausePopups() {}
    virtual void ReviveHeroFromStageMode() {}
    virtual void RestartIdleModePlay() {}
    virtual void OpenGameOver(HeroController& hero) { (void)hero; }

    // ---- counters of the developer's panel
    enum class Counter { Coin, Gold, Clover, MonsterNow, MonsterCreated, MonsterDied, DropItems };
    virtual void SetCheatCounter(Counter counter, int count) { (void)counter, (void)count; }

private:
    BOOST_DESCRIBE_CLASS(BattlePage, (Engine::Component), (), (), ())
};
}  // namespace Brisel
