// Sets the drag threshold to half a centimetre on every screen. Belongs on the object with the PointerInput,
// whose own threshold applies if the density of the screen is unknown.
#pragma once
#include "engine/core/SceneObject.h"

namespace VelmorGames::Utility {
class DragSensitivity : public Engine::Component {
public:
    void OnCreate() override;

private:
    BOOST_DESCRIBE_CLASS(DragSensitivity, (Engine::Component), (), (), ())
};
}  // namespace VelmorGames::Utility
