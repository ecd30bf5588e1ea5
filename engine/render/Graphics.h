// The graphics card: holds all pages as layers of one texture, so that nothing ever has to be bound anew, and
// draws batches. Needs the device's OpenGL ES 3 context. Software rasterisers run both sides of a branch for
// every pixel; that is why plain pictures, dissolving ones and outlines have a program each.
#pragma once
#include <array>
#include <filesystem>
#include <string>
#include "engine/render/Batch.h"

namespace Engine {
class GlyphAtlas;

class Graphics {
public:
    explicit Graphics(int pageCount);
    ~Graphics();
    Graphics(const Graphics&) = delete;

    static constexpr int LARGEST_PAGE = 2048;                                     // pixels
    void SetRows(int page, int firstRow, int rows, const std::uint32_t* pixels);  // whole rows
    void Draw(const Batch& batch, Vector2 pixels, Color background);
    int DrawCalls() const { return _drawCalls; }                       // of the last picture
    std::vector<std::uint32_t> ReadBack(int width, int height) const;  // R G B A, upper row first

private:
    struct Program {
        unsigned name = 0;
        int scale = -1;  // uniform
    };
    static Program Compile(const char* fragment);
    void WaitForOldestPicture();

    std::array<Program, 4> _programs;  // by Batch::Kind
    unsigned _pages = 0, _vertices = 0, _indices = 0, _layout = 0;
    std::array<void*, 2> _finished{};  // fences behind the last pictures, the older one first
    int _drawCalls = 0;
};
}  // namespace Engine
