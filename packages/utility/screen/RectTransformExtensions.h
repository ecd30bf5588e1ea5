// Anchors and pivots by name. The spelling of BottonCenter is intended.
#pragma once
#include "engine/core/Transform.h"

namespace VelmorGames::Utility {
enum class AnchorPresets {
    TopLeft,
    TopCenter,
    TopRight,
    MiddleLeft,
    MiddleCenter,
    MiddleRight,
    BottomLeft,
    BottonCenter,
    BottomRight,
    BottomStretch,  // leaves the anchors as they are
    VertStretchLeft,
    VertStretchRight,
    VertStretchCenter,
    HorStretchTop,
    HorStretchMiddle,
    HorStretchBottom,
    StretchAll
};
enum class PivotPresets {
    TopLeft,
    TopCenter,
    TopRight,
    MiddleLeft,
    MiddleCenter,
    MiddleRight,
    BottomLeft,
    BottomCenter,
    BottomRight
};

class RectTransformExtensions {
public:
    static void SetAnchor(Engine::Transform& source, AnchorPresets allign, int offsetX = 0, int offsetY = 0);

    // ---- unused in Brisel
    static void SetPivot(Engine::Transform& source, PivotPresets preset);
};
}  // namespace VelmorGames::Utility
