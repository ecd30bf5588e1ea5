// A window with an OpenGL ES 3 context, or the same off screen, on a machine without a display.
#pragma once
#include <memory>
#include <string>
#include "engine/base/Math.h"

struct SDL_Window;

namespace Engine {
class Window {
public:
    // Throws a runtime error that says what the machine lacks.
    Window(const std::string& title, Vector2 size);  // resizable, centred
    static std::unique_ptr<Window> OffScreen(Vector2 size);
    Window(const Window&) = delete;
    ~Window();

    Vector2 Size() const;            // pixels; 0 x 0 while minimised
    Vector2 PixelsPerPoint() const;  // events of the window system count in points
    float Dpi() const;               // 0 when unknown
    void Present();
    static Vector2 LargestPortrait();  // a good size for a phone's picture on this screen

private:
    explicit Window(Vector2 offScreenSize);
    void Open(const std::string& title, Vector2 size, unsigned flags);

    SDL_Window* _window = nullptr;
    void* _context = nullptr;
};
}  // namespace Engine
