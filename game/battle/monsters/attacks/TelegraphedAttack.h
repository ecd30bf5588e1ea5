// Base class of telegraphed attacks: a warning on the ground fills up; half a second after it is full, the
// damage area is active for half a second. The derived classes differ in position and movement.
#pragma once
#include "engine/animation/Animator.h"
#include "engine/render/Particles.h"
#include "game/battle/InGameManager.h"
#include "game/battle/monsters/attacks/MonsterAttackRangeCollider.h"
#include "game/battle/StepTimer.h"

namespace Brisel {
class TelegraphedAttack : public Engine::Component {
public:
    void Destroy();

    void OnStep() override;  // attacks when the warning is over

protected:
    void ShowWarning(float attackTerm, int atkValue);  // seconds until the attack, damage before defence
    void Attack();
    bool IsWarning() const { return _isFlowTime; }

private:
    Engine::Inject<InGameManager> _inGameManager;
    Engine::Ref<MonsterAttackRangeCollider> attackRangeCollider;
    Engine::Ref<Engine::Animator> attackReadyAnimator;    // the warning; takes 1 s at normal speed
    Engine::Ref<Engine::Particles> attackParticleSystem;  // the attack
    float _attackTerm = 0;
    bool _isFlowTime = false;
    StepTimer _flowTime;

    BOOST_DESCRIBE_CLASS(TelegraphedAttack, (Engine::Component), (), (),
                         (attackRangeCollider, attackReadyAnimator, attackParticleSystem))
};
}  // namespace Brisel
