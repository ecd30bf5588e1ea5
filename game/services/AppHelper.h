// What the application is told once at its start, and how it ends.
#pragma once
#include "engine/core/Application.h"

namespace Brisel::Helper {
class AppHelper {
public:
    // One finger at a time, and a screen that never sleeps. The frame loop has 60 frames a second, and writes
    // down the failures of tasks that nobody awaits, by itself.
    static void Initialize();
    static void Quit();
    static void Destroy(Engine::Ref<Engine::SceneObject> object) {
        if (object) object->Destroy();
    }
};
}  // namespace Brisel::Helper
