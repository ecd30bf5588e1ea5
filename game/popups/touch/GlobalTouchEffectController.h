// A spark under every finger that comes down, over everything and taking no touch.
#pragma once
#include "engine/templates/Template.h"

namespace Brisel {
class GlobalTouchEffectController : public Engine::Component {
public:
    void OnStart() override;
    void OnFrame() override;

private:
    Engine::Ref<Engine::SceneObject> particleParents;  // lies on the front-most canvas
    Engine::Asset<Engine::Template> particles;

    BOOST_DESCRIBE_CLASS(GlobalTouchEffectController, (Engine::Component), (), (),
                         (particleParents, particles))
};
}  // namespace Brisel
