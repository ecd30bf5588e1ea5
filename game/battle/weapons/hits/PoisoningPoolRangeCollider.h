#pragma once
#include "engine/core/Component.h"
#include "engine/core/Forward.h"

namespace Brisel {
class PoisoningPool;

// Starts and ends the status effect of monsters that enter and leave a puddle.
class PoisoningPoolRangeCollider : public Engine::Component {
public:
    void Init(PoisoningPool& poisoningPool, float attackDuration, float attackDamage);
    void SetActiveCollider(bool active);

    void OnContactEnter(const Engine::Contact& contact) override;
    void OnContactExit(const Engine::Contact& contact) override;

    // ---- unused in Brisel
    void SetRadius(float value);  // hundredths of a world unit
    void SetActiveStayArmed(bool active) { _isStayArmed = active; }

private:
    Engine::Ref<Engine::CircleCollider> collider;
    bool _isStayArmed = false;
    Engine::Ref<PoisoningPool> _poisoningPool;
    float _attackDuration = 0, _attackDamage = 0;

    BOOST_DESCRIBE_CLASS(PoisoningPoolRangeCollider, (Engine::Component), (), (), (collider))
};
}  // namespace Brisel
