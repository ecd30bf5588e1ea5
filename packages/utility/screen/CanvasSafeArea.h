// Keeps its rectangle inside the safe area of the screen, which no notch, round corner or system bar covers.
// The offsets of the rectangle must be zero, so that it fills its anchors exactly.
#pragma once
#include "engine/core/SceneObject.h"

namespace VelmorGames::Utility {
class CanvasSafeArea : public Engine::Component {
public:
    void OnStart() override;
    void OnFrame() override;

private:
    enum class ScreenOrientation { Unknown, Portrait, Landscape };
    static ScreenOrientation Orientation();
    void Apply();

    ScreenOrientation _screenOrientation = ScreenOrientation::Unknown;  // for which it was applied last

    BOOST_DESCRIBE_CLASS(CanvasSafeArea, (Engine::Component), (), (), ())
};
}  // namespace VelmorGames::Utility
