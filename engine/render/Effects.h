// Visual effects of a renderer besides its tint. The template sets their default values. Code can override
// them: it gets all overrides, changes them, and sets them again. Parking the object clears them.
#pragma once
#include <optional>
#include <string_view>
#include "engine/base/Math.h"

namespace Engine {
struct Effects {
    Color hitEffectColor;      // colour of a hit flash on the bright parts of the picture
    float hitEffectBlend = 0;  // strength of the hit flash, 0 to 1
    float fadeAmount = -0.1f;  // progress of dissolving, from -0.1 (intact) to 1 (gone)
    Color outlineColor{1, 0.945f, 0.839f, 1};
    float outlineAlpha = 0;
    float outlineWidth = 5;  // canvas pixels
    Color fillColor;         // blended over the whole picture
    float fillPhase = 0;     // weight of fillColor, 0 to 1

    bool HasOutline() const { return outlineAlpha > 0 && outlineWidth > 0; }
    bool IsDissolving() const { return fadeAmount > 0; }
    bool IsGone() const { return fadeAmount >= 1; }
    friend bool operator==(const Effects&, const Effects&) = default;
};
BOOST_DESCRIBE_STRUCT(Effects, (),
                      (hitEffectColor, hitEffectBlend, fadeAmount, outlineColor, outlineAlpha, outlineWidth,
                       fillColor, fillPhase))

// Values by name: "_HitEffectColor", "_HitEffectBlend", "_FadeAmount", "_OutlineColor", "_OutlineAlpha",
// "_OutlineWidth", "_FillColor", "_FillPhase". Any other name throws.
class EffectOverrides {
public:
    void SetColor(std::string_view name, Color value);
    void SetFloat(std::string_view name, float value);
    Color GetColor(std::string_view name) const;  // all 0 when not set
    float GetFloat(std::string_view name) const;  // 0 when not set
    bool Has(std::string_view name) const;
    void Clear() { _set = 0; }
    bool IsEmpty() const { return _set == 0; }
    Effects Over(Effects own) const;

private:
    Effects _values;
    unsigned _set = 0;  // one bit for each value, in the order of Effects
};
}  // namespace Engine
