// How touches are taken, as a screen's template wants it. Put it on one object that lives as long as the
// game.
#pragma once
#include "engine/core/SceneObject.h"

namespace Engine {
class PointerInput : public Component {
public:
    void SetDragThreshold(float pixels);  // that a finger may move before its press becomes a drag

    void OnEnable() override;

private:
    float dragThreshold = 20;
    bool takesManyFingers = true;

    BOOST_DESCRIBE_CLASS(PointerInput, (Component), (), (), (dragThreshold, takesManyFingers))
};
}  // namespace Engine
