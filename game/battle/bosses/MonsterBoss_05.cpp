/*
 * Runs the attack cycle of a boss that fires two projectiles together. The step timer starts an
 * attack when the cooldown of the current pattern is over; a coroutine then holds the boss idle
 * for the wind-up and starts the attack animation. From there the animation events take over: one
 * fires the shots, the other runs the recovery. _isAttack spans the whole cycle and blocks a
 * second attack until the recovery is over.
 */
#include "game/battle/bosses/MonsterBoss_05.h"
#include "engine/templates/ComponentType.h"
#include "game/battle/bosses/MonsterAtkAniEventController.h"
#include "game/battle/InGameManager.h"
#include "game/battle/monsters/MonsterController.h"

namespace Brisel {
using namespace Engine;
ENGINE_COMPONENT(MonsterBoss_05)
ENGINE_COMPONENT(MonsterAtkAniEventController)

namespace {
constexpr float WIND_UP = 0.5f, RECOVERY = 0.5f;  // seconds
}

void MonsterBoss_05::Init(MonsterController& monsterController) {
    BaseMonsterBoss::Init(monsterController);
    SetPattern(MonsterBossPatternType::Pattern_1);
    // Starts the timer part of the way through, so that the first attack comes after
    // _firstCoolDown: with a cooldown of 4 and a first one of 1, it starts at 3.
    _flowTime.Restart(ForCurrentPattern(attacks).attackCoolDown - _firstCoolDown);
}

void MonsterBoss_05::BossStepUpdate() {
    // The timer is stepped before _isAttack is tested, so it runs on during an attack;
    // OnEvent_AttackEnd therefore restarts it to give a full cooldown.
    if (!_flowTime.Step(ForCurrentPattern(attacks).attackCoolDown) || _isAttack) return;
    _flowTime.Restart();
    SetAttack().Forget();
}

Task<> MonsterBoss_05::SetAttack() {
    _isAttack = _monsterController->isBossAttack = true;
    _monsterController->SetStatus(CharacterStatus::Idle);
    co_await Delay(WIND_UP, _inGameManager->Token());
    _monsterController->SetStatus(Pattern() == MonsterBossPatternType::Pattern_1 ? CharacterStatus::Attack2
                                                                                 : CharacterStatus::Attack);
}

void MonsterAtkAniEventController::OnEventAni(WeaponAniEvent aniEvent) { monster->OnEventAni(aniEvent); }

void MonsterBoss_05::OnEventAni(WeaponAniEvent aniEvent) {
    if (aniEvent == WeaponAniEvent::AtkOn) OnEvent_Attack();
    if (aniEvent == WeaponAniEvent::AtkOff) OnEvent_AttackEnd().Forget();
}

void MonsterBoss_05::OnEvent_Attack() {
    const Attack& attack = ForCurrentPattern(attacks);
    const int atk = GetWeaponAtkFromStageBuff(attack.bulletAtk);
    // A shot flies from the gun through its target, so turning the gun also turns the shot.
    for (const auto& target : {projectileTargets_L, projectileTargets_R})
        FireProjectile(atk, attack.bulletSpeed, target->Parent()->transform.Position(),
                       target->transform.Position());
}

Task<> MonsterBoss_05::OnEvent_AttackEnd() {
    _monsterController->SetStatus(CharacterStatus::Idle);
    co_await Delay(RECOVERY, _inGameManager->Token());
    _monsterController->SetStatus(CharacterStatus::Move);
    _flowTime.Restart();
    _isAttack = _monsterController->isBossAttack = false;
}
}  // namespace Brisel
