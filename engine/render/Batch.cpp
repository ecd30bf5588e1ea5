#include "engine/render/Batch.h"
#include <algorithm>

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
    const auto kind = static_cast<Kind>(corners[0].kind);
    const int count = 3 * (static_cast<int>(corners.size()) - 2);
    if (_runs.empty() || _runs.back().kind != kind)
        _runs.push_back({static_cast<int>(_indices.size()) - count, count, kind});
    else
        _runs.back().count += count;
}

// Limits the number of runs: merges neighbours where the fewest triangles get a more expensive shader program
// than they need. Neighbours of equal kind merge without cost.
std::vector<Batch::Run> Batch::Runs() const {
    std::vector<Run> runs = _runs;
    const auto cost = [&](std::size_t i) {
        const Run &a = runs[i], &b = runs[i + 1];
        return a.kind == b.kind ? 0 : a.kind < b.kind ? a.count : b.count;
    };
    while (runs.size() > MAX_RUNS) {
        std::size_t best = 0;
        for (std::size_t i = 1; i + 1 < runs.size(); ++i)
            if (cost(i) < cost(best)) best = i;
        runs[best].count += runs[best + 1].count;
        runs[best].kind = std::max(runs[best].kind, runs[best + 1].kind);
        runs.erase(runs.begin() + static_cast<long>(best) + 1);
    }
    return runs;
}
}  // namespace Engine
