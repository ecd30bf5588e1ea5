// Draws as many discs as the fight in a minimal OpenGL program: the lower limit that the graphics driver
// sets.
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
