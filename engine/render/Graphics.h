// Draws batches with OpenGL ES 3. All pages are layers of one array texture, so no texture is ever rebound.
// Plain pictures, dissolving ones and outlines have separate shader programs, because software rasterisers
// execute both sides of a branch for every pixel.
#pragma once
#include <array>
#include <filesystem>
#include <string>
#include "engine/render/Batch.h"

namespace Engine {
class Graphics {
public:
    explicit Graphics(int layers);
    ~Graphics();
    Graphics(const Graphics&) = delete;

    static constexpr int LARGEST_PAGE = 2048;  // pixels
    static constexpr int MAX_PAGES = 64;
    void SetLayer(int page, int layer) {
        _layerOf.at(static_cast<std::size_t>(page)) = static_cast<float>(layer);
    }
    int Layers() const { return _layers; }
    void GrowTo(int layers);  // keeps the content of the present ones
    void SetRows(int layer, int firstRow, int rows, const std::uint32_t* pixels) {
        SetPart(layer, 0, firstRow, LARGEST_PAGE, rows, pixels);
    }
    void SetPart(int layer, int x, int y, int width, int height, const std::uint32_t* pixels);
    // pixels: screen size in the batch's coordinates; size: of the resulting frame.
    void Draw(const Batch& batch, Vector2 pixels, Color background, Vector2 size);
    int DrawCalls() const { return _drawCalls; }  // of the last frame
    // Returns the pixels of the present frame: R G B A, upper row first.
    static std::vector<std::uint32_t> ReadBack(int width, int height);

private:
    struct Program {
        unsigned name = 0;
        int scale = -1, layers = -1;  // uniforms
    };
    static Program Compile(const char* fragment);
    static unsigned MakePages(int layers);
    void WaitForOldestFrame();

    std::array<float, MAX_PAGES> _layerOf{};  // for each page; -1: not loaded, so it is not drawn
    std::array<Program, 4> _programs;         // by Batch::Kind
    unsigned _pages = 0, _vertices = 0, _indices = 0, _layout = 0;
    std::array<void*, 2> _finished{};  // fences after the last two frames, the older one first
    int _drawCalls = 0, _layers = 0;
};
}  // namespace Engine
