// Determines the pixels per canvas unit, so that screens designed for one size fit all others.
#pragma once
#include "engine/core/SceneObject.h"

namespace Engine {
BOOST_DEFINE_ENUM_CLASS(ScreenMatchMode,
                        MatchWidthOrHeight,  // scales by width, by height, or by a mix of both
                        Expand,              // the canvas is at least as large as the reference size
                        Shrink               // the canvas is at most as large as the reference size
)

class CanvasScaler : public Component {
public:
    Vector2 referenceSize{1080, 1920};
    ScreenMatchMode matchMode = ScreenMatchMode::Expand;
    float match = 0;  // 0 follows the width, 1 the height

    float ScaleFor(Vector2 screen) const;  // pixels per unit; 1 without a reference size

private:
    BOOST_DESCRIBE_CLASS(CanvasScaler, (Component), (referenceSize, matchMode, match), (), ())
};
}  // namespace Engine
