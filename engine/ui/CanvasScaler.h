// Says how many pixels one unit of a canvas is, so that a screen drawn for one size fits all others.
#pragma once
#include "engine/core/SceneObject.h"

namespace Engine {
BOOST_DEFINE_ENUM_CLASS(ScreenMatchMode,
                        MatchWidthOrHeight,  // as the width says, or the height, or something between the two
                        Expand,              // the canvas grows beyond the reference size, never below it
                        Shrink               // the canvas is cut to fit inside the reference size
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
