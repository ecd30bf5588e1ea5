// Draws batches with OpenGL ES 3. Each kind of triangles has its own shader program, because software
// rasterisers execute both sides of a branch for every pixel.
#pragma once
#include <array>
#include "engine/render/Batch.h"

namespace Engine {
class Graphics {
public:
    Graphics();
    ~Graphics();
    Graphics(const Graphics&) = delete;

    static constexpr int PAGE_SIZE = 2048;  // pixels; width and height of every texture
    void SetPart(int page, int x, int y, int width, int height, const std::uint32_t* pixels);
    // pixels: screen size in the batch's coordinates; size: of the resulting frame.
    void Draw(const Batch& batch, Vector2 pixels, Color background, Vector2 size);
    // Returns the pixels of the present frame: R G B A, upper row first.
    static std::vector<std::uint32_t> ReadBack(int width, int height);

private:
    struct Program {
        unsigned name = 0;
        int scale = -1;  // uniform
    };
    static Program Compile(const char* fragment);
    void WaitForOldestFrame();

    std::array<Program, 4> _programs;    // by Batch::Kind
    std::array<unsigned, 256> _pages{};  // textures; 0: not loaded, so it is not drawn
    unsigned _vertices = 0, _indices = 0, _layout = 0;
    std::array<void*, 2> _finished{};  // fences after the last two frames, the older one first
};
}  // namespace Engine
