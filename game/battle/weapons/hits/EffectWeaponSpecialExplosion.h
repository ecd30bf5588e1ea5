// The explosion of a weapon. For a moment it damages each monster that is inside or enters.
#pragma once
#include "engine/core/Component.h"
#include "engine/core/Container.h"
#include "engine/core/Forward.h"

namespace Brisel {
class InGameManager;
class ParticleAndDestroy;

class EffectWeaponSpecialExplosion : public Engine::Component {
public:
    void Init(float damage, float scale);
    void OnContactEnter(const Engine::Contact& contact) override;

private:
    void EndCollider();

    Engine::Inject<InGameManager> _inGameManager;
    Engine::Ref<ParticleAndDestroy> particleAndDestroy;
    Engine::Ref<Engine::CircleCollider> collider;
    float _colliderEnableDuration = 0.2f;
    float _damage = 0;

    BOOST_DESCRIBE_CLASS(EffectWeaponSpecialExplosion, (Engine::Component), (), (),
                         (particleAndDestroy, collider))
};
}  // namespace Brisel
