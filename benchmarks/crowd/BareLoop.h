// As many discs as the fight shows, drawn again and again by the shortest program that can draw a picture:
// what the graphics driver takes for itself, whoever asks.
#pragma once
#include "engine/device/GlWindow.h"

namespace Crowd {
class BareLoop {
public:
    BareLoop();
    void Draw();

private:
    std::unique_ptr<Engine::GlWindow> _window;
    int _corners = 0;
};
}  // namespace Crowd
