/*
 * Passes two start-up settings and the quit request to engine objects, keeping no state itself.
 */
#include "game/services/AppHelper.h"
#include "engine/ui/input/Touches.h"

namespace Brisel::Helper {
void AppHelper::Initialize() {
    Engine::App().device.SetSleepAllowed(false);
    Engine::App().Get<Engine::Touches>().takesManyFingers = false;
}

void AppHelper::Quit() { Engine::App().device.Quit(); }
}  // namespace Brisel::Helper
