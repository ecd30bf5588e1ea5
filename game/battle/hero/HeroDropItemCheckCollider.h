// The circle around the hero in which drop items fly to the hero.
#pragma once
#include "engine/core/Component.h"
#include "engine/core/Forward.h"

namespace Brisel {
class BaseCharacter;

class HeroDropItemCheckCollider : public Engine::Component {
public:
    void Init(BaseCharacter& character) { baseCharacter = &character; }
    void SetRange(float value);  // world units
    void OnCreate() override;

    Engine::Ref<BaseCharacter> baseCharacter;
    float radiusValue = 0;

private:
    Engine::Ref<Engine::CircleCollider> _collider;

    BOOST_DESCRIBE_CLASS(HeroDropItemCheckCollider, (Engine::Component), (), (), ())
};
}  // namespace Brisel
