// The fight as the game would write it: objects made from templates, components with step and contact
// callbacks, bullets from a pool.
#pragma once
#include "engine/core/Application.h"
#include "engine/device/ScriptedDevice.h"
#include "Fight.h"

namespace Crowd {
class GameFight : public Fight {
public:
    GameFight();
    void Step() override { _app.RunFrame(); }

private:
    Engine::ScriptedDevice _device;
    Engine::Application _app;
};
}  // namespace Crowd
