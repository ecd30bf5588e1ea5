// The fight as the game would implement it: objects from templates, components with step and contact
// callbacks, a pool of bullets.
#pragma once
#include "engine/core/Application.h"
#include "engine/device/GlWindow.h"
#include "engine/device/ScriptedDevice.h"
#include "Fight.h"

namespace Crowd {
// Runs frames as fast as possible, with or without drawing at 720 x 1280.
class Screen : public Engine::ScriptedDevice {
public:
    explicit Screen(bool draws);
    bool Draws() const override { return _window != nullptr; }
    void Present() override { _window->Present(); }

private:
    std::unique_ptr<Engine::GlWindow> _window;
};

class GameFight : public Fight {
public:
    explicit GameFight(bool draws = false);
    void Step() override { _app.RunFrame(); }
    void SavePicture(const std::string& path);

private:
    Screen _screen;
    Engine::Application _app;
};
}  // namespace Crowd
