/*
 * Looks up anchors and pivots in tables, with the number of the preset as index. The order of the
 * presets in the header and that of the tables therefore have to change together. Both kinds of
 * preset share POINTS, as their first nine values name the same places in the same order.
 */
#include "packages/utility/screen/RectTransformExtensions.h"
#include <array>

namespace VelmorGames::Utility {
using Engine::Vector2;
namespace {
// Indexed by preset: rows from top to bottom, each from left to right.
constexpr std::array<Vector2, 9> POINTS{
    {{0, 1}, {0.5f, 1}, {1, 1}, {0, 0.5f}, {0.5f, 0.5f}, {1, 0.5f}, {0, 0}, {0.5f, 0}, {1, 0}}};
// The presets from VertStretchLeft on.
constexpr std::array<Engine::Rect, 7> STRETCHED{{{{0, 0}, {0, 1}},
                                                 {{1, 0}, {1, 1}},
                                                 {{0.5f, 0}, {0.5f, 1}},
                                                 {{0, 1}, {1, 1}},
                                                 {{0, 0.5f}, {1, 0.5f}},
                                                 {{0, 0}, {1, 0}},
                                                 {{0, 0}, {1, 1}}}};
}  // namespace

void RectTransformExtensions::SetAnchor(Engine::Transform& source, AnchorPresets allign, int offsetX,
                                        int offsetY) {
    // Set for every preset, BottomStretch included; with the default offsets the position goes
    // back to zero.
    source.SetAnchoredPosition({static_cast<float>(offsetX), static_cast<float>(offsetY)});
    const auto point = static_cast<std::size_t>(allign);
    // The subtraction is unsigned, so a preset before VertStretchLeft (10) wraps round to a huge
    // number and fails the test against the table size. BottomStretch (9) thus matches neither
    // table, while HorStretchTop (13) becomes 3, the strip along the top edge.
    const auto stretched = point - static_cast<std::size_t>(AnchorPresets::VertStretchLeft);
    if (point < POINTS.size())
        source.SetAnchors(POINTS[point], POINTS[point]);
    else if (stretched < STRETCHED.size())
        source.SetAnchors(STRETCHED[stretched].min, STRETCHED[stretched].max);
}

void RectTransformExtensions::SetPivot(Engine::Transform& source, PivotPresets preset) {
    const auto point = static_cast<std::size_t>(preset);
    // BottomCenter is 7 and gives {0.5, 0}. A number outside the table leaves the pivot alone.
    if (point < POINTS.size()) source.SetPivot(POINTS[point]);
}
}  // namespace VelmorGames::Utility
