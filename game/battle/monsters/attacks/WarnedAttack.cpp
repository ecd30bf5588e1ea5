/*
 * Runs an attack whose warning fills during the whole waiting time. ShowWarning starts timer and
 * animation together, OnStep calls Strike when the timer is up, and Strike turns on the damage
 * area and schedules Destroy.
 */
#include "game/battle/monsters/attacks/WarnedAttack.h"
#include "game/battle/monsters/MonsterManager.h"

namespace Brisel {
using namespace Engine;

namespace {
constexpr float STRIKE_TIME = 0.5f;       // seconds
constexpr float SHORTEST_WARNING = 0.1f;  // seconds
}  // namespace

void WarnedAttack::ShowWarning(float attackTerm, int atkValue) {
    _attackTerm = attackTerm;
    _flowTime.Restart();
    _isFlowTime = true;
    attackRangeCollider->Init(atkValue);
    attackReadyAnimator->Owner().SetActive(true);
    // An attackTerm of 2 gives speed 0.5, so the warning is full just as the strike comes. The
    // minimum keeps a term of 0 from dividing by zero.
    attackReadyAnimator->speed = 1 / std::max(attackTerm, SHORTEST_WARNING);
    attackReadyAnimator->Play(attackReadyAnimator->start);
}

void WarnedAttack::OnStep() {
    if (_isFlowTime && _flowTime.Step(_attackTerm)) Strike();
}

void WarnedAttack::Strike() {
    _isFlowTime = false;
    attackReadyAnimator->Owner().SetActive(false);
    attackParticleSystem->Play();
    attackRangeCollider->SetActive(true);
    CallAfter(STRIKE_TIME, &WarnedAttack::Destroy);
}

void WarnedAttack::Destroy() { _inGameManager->monsterManager->DestroyMonsterWeapon(Owner()); }
}  // namespace Brisel
