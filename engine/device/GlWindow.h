// A window with an OpenGL ES 3 context, or the same off screen, on a machine without a display.
#pragma once
#include <memory>
#include <string>
#include "engine/base/Math.h"

struct SDL_Window;

namespace Engine {
class GlWindow {
public:
    // Throws std::runtime_error if the machine has no display or no OpenGL ES 3.
    GlWindow(const std::string& title, Vector2 size);  // resizable, centred; 0 x 0: as the screen allows
    static std::unique_ptr<GlWindow> OffScreen(Vector2 size);
    void ResizeOffScreen(Vector2 size);  // keeps the OpenGL context with its textures and buffers
    GlWindow(const GlWindow&) = delete;
    ~GlWindow();

    Vector2 Size() const;            // pixels; 0 x 0 while minimised
    Vector2 PixelsPerPoint() const;  // events of the window system count in points
    float Dpi() const;               // 0 when unknown
    void Present();

private:
    explicit GlWindow(Vector2 offScreenSize);
    void Open(const std::string& title, Vector2 size, unsigned flags);

    SDL_Window* _window = nullptr;
    void* _context = nullptr;
};
}  // namespace Engine
