// A muzzle and its aim point.
#pragma once
#include "engine/core/Component.h"

namespace Brisel {
class Projectile_PosAndTarget : public Engine::Component {
public:
    Engine::Ref<Engine::SceneObject> target;

private:
    BOOST_DESCRIBE_CLASS(Projectile_PosAndTarget, (Engine::Component), (target), (), ())
};
}  // namespace Brisel
