// All triangles of one frame, grouped into few draw calls. Each vertex contains its colours and effect. A new
// draw call begins only where the texture page or the shader program changes.
#pragma once
#include <cstdint>
#include <span>
#include <vector>
#include "engine/base/Math.h"

namespace Engine {
struct Vertex {
    Vector2 pixel;
    Vector2 uv;
    std::uint32_t tint;   // R G B A in memory, premultiplied: picture * tint...
    std::uint32_t glow;   // ...+ picture's alpha * glow
    std::uint8_t page;    // number of the texture
    std::uint8_t kind;    // of Batch::Kind
    std::uint8_t amount;  // DISSOLVE: 0 to 255; OUTLINE: width in 1/16 texels
    std::uint8_t isLit;   // 1: the glow brightens everything but the dark ink lines
};

class Batch {
public:
    enum Kind : std::uint8_t { PLAIN, LIT, DISSOLVE, OUTLINE };  // each has a shader program
    // Triangles of the same kind and page.
    struct Run {
        int first, count;  // indices
        Kind kind;
        std::uint8_t page;
    };

    void Clear();
    void AddPolygon(std::span<const Vertex> corners);  // convex; a fan of triangles
    const std::vector<Vertex>& Vertices() const { return _vertices; }
    const std::vector<std::uint32_t>& Indices() const { return _indices; }
    const std::vector<Run>& Runs() const { return _runs; }  // in drawing order

private:
    std::vector<Vertex> _vertices;
    std::vector<std::uint32_t> _indices;
    std::vector<Run> _runs;
};
}  // namespace Engine
