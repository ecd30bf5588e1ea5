// A hero with seven weapons walks through 80 monsters that surround it, and picks up drops. Implemented like
// the game: objects from templates, components with step and contact callbacks, a pool of bullets.
#pragma once
#include "engine/core/Application.h"
#include "engine/device/ScriptedDevice.h"

namespace Crowd {
class GameFight {
public:
    explicit GameFight(bool draws = false);  // at 720 x 1280
    void Step() { _app.RunFrame(); }
    void SavePicture(const std::string& path);

    struct Counts {
        int kills = 0, touches = 0, pickups = 0;
    } counts;

private:
    Engine::ScriptedDevice _device;
    Engine::Application _app;
};
}  // namespace Crowd
