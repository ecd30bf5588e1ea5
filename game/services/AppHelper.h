// Settings of the application at its start, and its end.
#pragma once
#include "engine/core/Application.h"

namespace Brisel::Helper {
class AppHelper {
public:
    // Disables multi-touch and the sleep mode of the screen. The frame loop itself limits the frame rate and
    // logs the errors of tasks that no caller awaits.
    static void Initialize();
    static void Quit();

    // ---- unused in Brisel
    static void Destroy(Engine::Ref<Engine::SceneObject> object) {
        if (object) object->Destroy();
    }
};
}  // namespace Brisel::Helper
