/*
 * Runs an attack in two timed phases. ShowWarning starts the timer and the fill animation; OnStep
 * waits until the time is up and calls Attack, which swaps the warning for the damage area and
 * schedules Destroy.
 */
#include "game/battle/monsters/attacks/TelegraphedAttack.h"
#include "game/battle/monsters/MonsterManager.h"

namespace Brisel {
using namespace Engine;

namespace {
constexpr float ATTACK_TIME = 0.5f;    // seconds
constexpr float FULL_TIME = 0.5f;      // seconds for which the full warning stays until the attack
constexpr float MIN_FILL_TIME = 0.1f;  // seconds
}  // namespace

void TelegraphedAttack::ShowWarning(float attackTerm, int atkValue) {
    _attackTerm = attackTerm;
    _flowTime.Restart();
    _isFlowTime = true;
    attackRangeCollider->Init(atkValue);
    attackReadyAnimator->Owner().SetActive(true);
    // An attackTerm of 2 fills in 1.5 s at speed 0.67. One of 0.4 would give a negative time, so
    // the minimum applies and the warning fills in 0.1 s.
    attackReadyAnimator->speed = 1 / std::max(attackTerm - FULL_TIME, MIN_FILL_TIME);
    attackReadyAnimator->Play(attackReadyAnimator->start);
}

void TelegraphedAttack::OnStep() {
    if (_isFlowTime && _flowTime.Step(_attackTerm)) Attack();
}

void TelegraphedAttack::Attack() {
    // Cleared at once, so that OnStep does not attack again before Destroy.
    _isFlowTime = false;
    attackReadyAnimator->Owner().SetActive(false);
    attackParticleSystem->Play();
    attackRangeCollider->SetActive(true);
    CallAfter(ATTACK_TIME, &TelegraphedAttack::Destroy);
}

void TelegraphedAttack::Destroy() { _inGameManager->monsterManager->DestroyMonsterWeapon(Owner()); }
}  // namespace Brisel
