// Moves a window when this object, such as its title bar, is dragged.
#pragma once
#include "engine/core/SceneObject.h"

namespace VelmorGames::Utility {
class DragHandle : public Engine::Component {
public:
    Engine::Ref<Engine::SceneObject> moved;

    void OnDrag(Engine::PointerEvent& event) override;

private:
    BOOST_DESCRIBE_CLASS(DragHandle, (Engine::Component), (moved), (), ())
};
}  // namespace VelmorGames::Utility
