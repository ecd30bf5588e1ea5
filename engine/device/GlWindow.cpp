/*
 * Opens an SDL window with an OpenGL ES 3 context, on screen or through SDL's offscreen driver,
 * and reports its size and density. Both constructors start SDL's video subsystem and then call
 * Open, which fills _window and _context; the destructor releases all three. The visible window
 * takes a phone's shape when no size is given. Fail turns SDL's last error text into the exception
 * that is thrown.
 */
#include "engine/device/GlWindow.h"

#include <SDL.h>
#include <stdexcept>
#include "engine/device/IgnoreDriverLeaks.h"

namespace Engine {
namespace {
[[noreturn]] void Fail(const char* what) {
    throw std::runtime_error(std::string(what) + ": " + SDL_GetError());
}
}  // namespace

// Without a display, SDL falls back to a driver that shows nothing, and the game would run invisibly.
static bool UsesInvisibleDriver() {
    const std::string_view driver = SDL_GetCurrentVideoDriver();
    // SDL_GetHint also reads the SDL_VIDEODRIVER environment variable, so an invisible driver
    // chosen there is accepted.
    return !SDL_GetHint(SDL_HINT_VIDEODRIVER) && (driver == "offscreen" || driver == "dummy");
}

// The largest window with a phone's aspect ratio that fits on the screen.
static Vector2 LargestPortrait() {
    constexpr float PART_OF_SCREEN = 0.9f, ASPECT = 9.0f / 16;
    SDL_Rect free{0, 0, 720, 1280};
    SDL_GetDisplayUsableBounds(0, &free);
    // The limit is 90% of the free height or the full free width: 1920 x 1080 gives min(972, 3413)
    // = 972, and the width 546.75 rounds to 547.
    const float height =
        std::min(static_cast<float>(free.h) * PART_OF_SCREEN, static_cast<float>(free.w) / ASPECT);
    return {std::round(height * ASPECT), std::round(height)};
}

GlWindow::GlWindow(const std::string& title, Vector2 size) {
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) Fail("There is no display");
    if (UsesInvisibleDriver()) {
        // The destructor does not run when a constructor throws, so the subsystem is released
        // here.
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
        throw std::runtime_error("There is no display");
    }
    Open(title, size == Vector2() ? LargestPortrait() : size,
         SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    SDL_GL_SetSwapInterval(1);  // vertical sync
}

GlWindow::GlWindow(Vector2 offScreenSize) {
    // SDL chooses its driver during initialisation, so the hint has to come first.
    SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) Fail("Cannot draw off screen");
    Open("", offScreenSize, 0);
    SDL_GL_SetSwapInterval(0);
}

std::unique_ptr<GlWindow> GlWindow::OffScreen(Vector2 size) {
    return std::unique_ptr<GlWindow>(new GlWindow(size));
}

void GlWindow::ResizeOffScreen(Vector2 size) {
    [[maybe_unused]] const IgnoreDriverLeaks memory;
    SDL_Window* const former = _window;
    // The context moves to the new window before the former one is destroyed, so it is not left
    // current on a dead window.
    _window =
        SDL_CreateWindow("", 0, 0, static_cast<int>(size.x), static_cast<int>(size.y), SDL_WINDOW_OPENGL);
    if (!_window || SDL_GL_MakeCurrent(_window, _context) != 0) Fail("Cannot resize the off-screen window");
    SDL_DestroyWindow(former);
}

void GlWindow::Open(const std::string& title, Vector2 size, unsigned flags) {
    [[maybe_unused]] const IgnoreDriverLeaks memory;
    // SDL reads these attributes when it creates the window and the context, so they must precede
    // both.
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);
    SDL_GL_SetAttribute(SDL_GL_STENCIL_SIZE, 8);
    _window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED,
                               static_cast<int>(size.x), static_cast<int>(size.y), flags | SDL_WINDOW_OPENGL);
    if (!_window) Fail("Cannot open a window");
    _context = SDL_GL_CreateContext(_window);
    if (!_context) Fail("Cannot create an OpenGL ES 3 context");
}

GlWindow::~GlWindow() {
    SDL_GL_DeleteContext(_context);
    SDL_DestroyWindow(_window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

Vector2 GlWindow::Size() const {
    if (SDL_GetWindowFlags(_window) & SDL_WINDOW_MINIMIZED) return {};
    int width = 0, height = 0;
    SDL_GL_GetDrawableSize(_window, &width, &height);
    return {static_cast<float>(width), static_cast<float>(height)};
}

Vector2 GlWindow::PixelsPerPoint() const {
    int width = 0, height = 0;
    SDL_GetWindowSize(_window, &width, &height);
    const Vector2 size = Size();
    // Size() is 0 x 0 while minimised, and the factor is then 1 instead of 0. Otherwise 800 pixels
    // across 400 points give 2.
    if (width == 0 || height == 0 || size.x == 0) return {1, 1};
    return {size.x / static_cast<float>(width), size.y / static_cast<float>(height)};
}

float GlWindow::Dpi() const {
    float dpi = 0;
    const int display = SDL_GetWindowDisplayIndex(_window);
    return SDL_GetDisplayDPI(display, nullptr, &dpi, nullptr) == 0 ? dpi : 0;
}

void GlWindow::Present() { SDL_GL_SwapWindow(_window); }
}  // namespace Engine
