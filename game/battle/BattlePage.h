// What the fight asks of the screen around it, and tells it as it happens. The game page brings a component
// that derives from this; without one the fight goes on unseen, since everything here does nothing by itself.
// What can be read off at any moment stands in BattleValues instead, which gauges follow by themselves.
#pragma once
#include "engine/core/Component.h"
#include "game/run/RunState.h"
#include "game/tables/Forward.h"

namespace Brisel {
class HeroController;
class VelmorVariableJoystick;

class BattlePage : public Engine::Component {
public:
    static MasterData::GameMode GetGameMode() { return Helper::RunState::Get().gameMode; }

    // ---- asked
    virtual VelmorVariableJoystick* GetJoystick() { return nullptr; }
    virtual bool IsTutorialActive() const { return false; }  // then the hero cannot fall
    virtual float GetRemainTime() const { return 0; }        // whole seconds; 0 when there is no clock

    // ---- who steers
    virtual void SetActiveAutoModeNotify(bool active) { (void)active; }         // "he plays by himself"
    virtual void SetActiveJoystickMoveNotifyObj(bool active) { (void)active; }  // "push to walk"

    // ---- moments
    virtual void PlayFeverStartAni(const MasterData::HeroTable& heroTable) { (void)heroTable; }
    virtual void PlayAniGetBossBox() {}                                           // one more has been caught
    virtual void PlayBossTextAni(bool isAppear) { (void)isAppear; }               // they come; one is beaten
    virtual void CheckBossClearAndTimeOver(int remainBoss) { (void)remainBoss; }  // one has fallen
    virtual void SetStageClear() {}

    // ---- the hero's end
    virtual void OnHeroFallen() {}  // everything stands still; one of these follows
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
