/*
 * Collects convex polygons as indexed triangles and lengthens the last run while kind and page
 * stay the same, which preserves the drawing order.
 */
#include "engine/render/Batch.h"

namespace Engine {
void Batch::Clear() {
    _vertices.clear();
    _indices.clear();
    _runs.clear();
}

void Batch::AddPolygon(std::span<const Vertex> corners) {
    if (corners.size() < 3) return;
    const auto first = static_cast<std::uint32_t>(_vertices.size());
    _vertices.insert(_vertices.end(), corners.begin(), corners.end());
    // Four corners starting at index 10 become the triangles 10, 11, 12 and 10, 12, 13.
    for (std::uint32_t i = 2; i < corners.size(); ++i) {
        _indices.push_back(first);
        _indices.push_back(first + i - 1);
        _indices.push_back(first + i);
    }
    // The first corner decides for the whole polygon, so all its corners must agree.
    const auto kind = static_cast<Kind>(corners[0].kind);
    const std::uint8_t page = corners[0].page;
    const int count = 3 * (static_cast<int>(corners.size()) - 2);
    if (_runs.empty() || _runs.back().kind != kind || _runs.back().page != page)
        _runs.push_back({static_cast<int>(_indices.size()) - count, count, kind, page});
    else
        _runs.back().count += count;
}
}  // namespace Engine
