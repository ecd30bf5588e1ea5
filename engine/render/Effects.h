// Visual effects of a renderer besides its tint.
#pragma once
#include "engine/base/Math.h"

namespace Engine {
struct Effects {
    Color hitEffectColor;          // colour of a hit flash on the bright parts of the picture
    float hitEffectBlend = 0;      // strength of the hit flash, 0 to 1
    float dissolveAmount = -0.1f;  // progress of dissolving, from -0.1 (intact) to 1 (gone)
    Color outlineColor{1, 0.945f, 0.839f, 1};
    float outlineAlpha = 0;
    float outlineWidth = 5;  // canvas pixels
    Color fillColor;         // blended over the whole picture
    float fillPhase = 0;     // weight of fillColor, 0 to 1

    bool HasOutline() const { return outlineAlpha > 0 && outlineWidth > 0; }
    bool IsDissolving() const { return dissolveAmount > 0; }
    bool IsGone() const { return dissolveAmount >= 1; }
    friend bool operator==(const Effects&, const Effects&) = default;
};
BOOST_DESCRIBE_STRUCT(Effects, (),
                      (hitEffectColor, hitEffectBlend, dissolveAmount, outlineColor, outlineAlpha,
                       outlineWidth, fillColor, fillPhase))
}  // namespace Engine
