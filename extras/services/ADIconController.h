// Switches its object off and on again once, so that its other components are notified of both.
#pragma once
#include "engine/core/SceneObject.h"

namespace VelmorGames {
class ADIconController : public Engine::Component {
public:
    void OnCreate() override;
    BOOST_DESCRIBE_CLASS(ADIconController, (Engine::Component), (), (), ())
};
}  // namespace VelmorGames
