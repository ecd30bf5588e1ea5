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
    for (std::uint32_t i = 2; i < corners.size(); ++i) {
        _indices.push_back(first);
        _indices.push_back(first + i - 1);
        _indices.push_back(first + i);
    }
    const bool effects = corners[0].kind != PLAIN;
    const int count = 3 * (static_cast<int>(corners.size()) - 2);
    if (_runs.empty() || _runs.back().effects != effects)
        _runs.push_back({static_cast<int>(_indices.size()) - count, count, effects});
    else
        _runs.back().count += count;
}

// A plain run between two dear ones that joins them saves two calls. The shortest cost least in the dear
// program.
std::vector<Batch::Run> Batch::Runs() const {
    std::vector<Run> runs = _runs;
    while (runs.size() > MOST_RUNS) {
        std::size_t shortest = 0;
        for (std::size_t i = 1; i + 1 < runs.size(); ++i)
            if (!runs[i].effects && (!shortest || runs[i].count < runs[shortest].count)) shortest = i;
        Run& joined = runs[shortest - 1];
        joined.count += runs[shortest].count + runs[shortest + 1].count;
        runs.erase(runs.begin() + static_cast<long>(shortest),
                   runs.begin() + static_cast<long>(shortest) + 2);
    }
    return runs;
}
}  // namespace Engine
