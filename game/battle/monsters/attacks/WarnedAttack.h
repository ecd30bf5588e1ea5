// An attack on a place that is shown before it strikes. The warning lies on the floor and fills up; when it
// is full, the part that hurts is there for half a second. Kinds of it differ in where they lie and whether
// they travel.
#pragma once
#include "engine/animation/Animator.h"
#include "engine/render/Particles.h"
#include "game/battle/InGameManager.h"
#include "game/battle/monsters/attacks/MonsterAttackRangeCollider.h"
#include "game/battle/StepTimer.h"

namespace Brisel {
class WarnedAttack : public Engine::Component {
public:
    void Destroy();

    void OnStep() override;  // strikes when it is due

protected:
    void ShowWarning(float attackTerm, int atkValue);  // seconds until the strike, damage before defence
    void Strike();
    bool IsWarning() const { return _isFlowTime; }

private:
    Engine::Inject<InGameManager> _inGameManager;
    Engine::Ref<MonsterAttackRangeCollider> attackRangeCollider;
    Engine::Ref<Engine::Animator> attackReadyAnimator;    // the warning; plays one second by itself
    Engine::Ref<Engine::Particles> attackParticleSystem;  // the strike
    float _attackTerm = 0;
    bool _isFlowTime = false;
    StepTimer _flowTime;

    BOOST_DESCRIBE_CLASS(WarnedAttack, (Engine::Component), (), (),
                         (attackRangeCollider, attackReadyAnimator, attackParticleSystem))
};
}  // namespace Brisel
