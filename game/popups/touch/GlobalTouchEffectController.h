// Shows a particle effect wherever a touch begins, above everything else. The effect itself takes no touches.
#pragma once
#include "engine/templates/Template.h"

namespace Brisel {
class GlobalTouchEffectController : public Engine::Component {
public:
    void OnStart() override;
    void OnFrame() override;

private:
    Engine::Ref<Engine::SceneObject> particleParents;  // on the topmost canvas
    Engine::Asset<Engine::Template> particles;

    BOOST_DESCRIBE_CLASS(GlobalTouchEffectController, (Engine::Component), (), (),
                         (particleParents, particles))
};
}  // namespace Brisel
