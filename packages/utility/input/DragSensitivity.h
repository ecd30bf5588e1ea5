// Lets a finger travel half a centimetre before its press becomes a drag, whatever the screen's density.
// Stands on the object of the game's PointerInput; while the density is unknown that one's own threshold
// holds.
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
