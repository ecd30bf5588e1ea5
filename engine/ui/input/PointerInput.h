// Settings for touch input, for use in a template. Add it to one object that exists as long as the game.
#pragma once
#include "engine/core/SceneObject.h"

namespace Engine {
class PointerInput : public Component {
public:
    void SetDragThreshold(float pixels);  // distance after which a press becomes a drag

    void OnEnable() override;

private:
    float dragThreshold = 20;
    bool takesManyFingers = true;

    BOOST_DESCRIBE_CLASS(PointerInput, (Component), (), (), (dragThreshold, takesManyFingers))
};
}  // namespace Engine
