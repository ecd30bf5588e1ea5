// The badge on a button that leads to something new.
#pragma once
#include "engine/core/SceneObject.h"

namespace Brisel {
class NotiController : public Engine::Component {
    BOOST_DESCRIBE_CLASS(NotiController, (Engine::Component), (), (), ())
};
}  // namespace Brisel
