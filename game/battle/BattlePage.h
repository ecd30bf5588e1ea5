// Interface between the battle and the page around it: queries by the battle, and events that it reports. The
// game page derives from this class. The defaults do nothing, so that a battle also runs without a page.
// Values that change continuously are in BattleValues.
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

    // ---- queries
    virtual VelmorVariableJoystick* GetJoystick() { return nullptr; }
    virtual bool IsTutorialActive() const { return false; }  // the hero cannot be defeated then
    virtual float GetRemainTime() const { return 0; }        // whole seconds; 0 without a time limit

    // ---- hints about who controls the hero
    virtual void SetActiveAutoModeNotify(bool active) { (void)active; }         // "the hero plays by itself"
    virtual void SetActiveJoystickMoveNotifyObj(bool active) { (void)active; }  // "push the joystick to walk"

    // ---- events
    virtual void PlayFeverStartAni(const MasterData::HeroTable& heroTable) { (void)heroTable; }
    virtual void PlayAniGetBossBox() {}                              // a boss box was collected
    virtual void PlayBossTextAni(bool isAppear) { (void)isAppear; }  // bosses appear, or one is defeated
    virtual void CheckBossClearAndTimeOver(int remainBoss) { (void)remainBoss; }  // after each defeated boss
    virtual void SetStageClear() {}                                               // the floor is won

    // ---- defeat of the hero
    virtual void OnHeroDied() {}  // the battle has stopped; one of the next three follows
    virtual void ReviveHeroFromStageMode() {}
    virtual void RestartIdleModePlay() {}
    virtual void OpenGameOver(HeroController& hero) { (void)hero; }

    // ---- counters of the developer panel
    enum class Counter { Coin, Gold, Clover, MonsterNow, MonsterCreated, MonsterDied, DropItems };
    virtual void SetCheatCounter(Counter counter, int count) { (void)counter, (void)count; }

private:
    BOOST_DESCRIBE_CLASS(BattlePage, (Engine::Component), (), (), ())
};
}  // namespace Brisel
