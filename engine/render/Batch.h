// All triangles of one picture, and how to draw them in few calls. Every corner carries its effect, so two
// corners never need different states; only what is struck, dissolves or has an outline needs a dearer program
// than the rest.
#pragma once
#include <cstdint>
#include <span>
#include <vector>
#include "engine/base/Math.h"

namespace Engine {
struct Vertex {
    Vector2 pixel;
    Vector2 uv;
    std::uint32_t tint;  // R G B A in memory, multiplied by alpha: picture * tint...
    std::uint32_t glow;  // ...+ picture's alpha * glow
    std::uint8_t page;
    std::uint8_t kind;    // of Batch::Kind
    std::uint8_t amount;  // DISSOLVE: 0 to 255; OUTLINE: width in 1/16 texels
    std::uint8_t isLit;   // 1: its glow turns pale what is not dark, and leaves the ink
};

class Batch {
public:
    enum Kind : std::uint8_t {
        PLAIN,
        LIT,
        DISSOLVE,
        OUTLINE
    };  // a program for one also draws those before it
    struct Run {
        int first, count;  // indices
        Kind kind;         // the dearest in it
    };
    static constexpr int MOST_RUNS = 15;

    void Clear();
    void AddPolygon(std::span<const Vertex> corners);  // convex; a fan of triangles
    const std::vector<Vertex>& Vertices() const { return _vertices; }
    const std::vector<std::uint32_t>& Indices() const { return _indices; }
    // In drawing order. Where kinds change too often, short runs join their neighbours.
    std::vector<Run> Runs() const;

private:
    std::vector<Vertex> _vertices;
    std::vector<std::uint32_t> _indices;
    std::vector<Run> _runs;  // as they came
};
}  // namespace Engine
