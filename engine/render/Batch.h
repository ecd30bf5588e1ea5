// All triangles of one frame, grouped into few draw calls. Each vertex contains its effect, so no state
// changes are needed between triangles. Only hit flashes, dissolving pictures and outlines need more
// expensive shader programs.
#pragma once
#include <cstdint>
#include <span>
#include <vector>
#include "engine/base/Math.h"

namespace Engine {
struct Vertex {
    Vector2 pixel;
    Vector2 uv;
    std::uint32_t tint;  // R G B A in memory, premultiplied: picture * tint...
    std::uint32_t glow;  // ...+ picture's alpha * glow
    std::uint8_t page;
    std::uint8_t kind;    // of Batch::Kind
    std::uint8_t amount;  // DISSOLVE: 0 to 255; OUTLINE: width in 1/16 texels
    std::uint8_t isLit;   // 1: the glow brightens everything but the dark ink lines
};

class Batch {
public:
    // By cost: the shader program of a kind can also draw the kinds before it.
    enum Kind : std::uint8_t { PLAIN, LIT, DISSOLVE, OUTLINE };
    struct Run {
        int first, count;  // indices
        Kind kind;         // the most expensive one in it
    };
    static constexpr int MAX_RUNS = 15;

    void Clear();
    void AddPolygon(std::span<const Vertex> corners);  // convex; a fan of triangles
    const std::vector<Vertex>& Vertices() const { return _vertices; }
    const std::vector<std::uint32_t>& Indices() const { return _indices; }
    // In drawing order, at most MAX_RUNS: short runs are merged with their neighbours.
    std::vector<Run> Runs() const;

private:
    std::vector<Vertex> _vertices;
    std::vector<std::uint32_t> _indices;
    std::vector<Run> _runs;  // before merging
};
}  // namespace Engine
