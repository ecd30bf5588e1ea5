#pragma once
#include "engine/core/SceneObject.h"

namespace Brisel {
// Removes a developer panel from release builds: destroys its object and clears the reference, which may be
// to one of its components.
template <class T>
void RemoveCheatPanelInRelease(Engine::Ref<T>& panel) {
#ifdef NDEBUG
    if constexpr (std::is_same_v<T, Engine::SceneObject>) {
        if (panel) panel->Destroy();
    } else if (panel) {
        panel->Owner().Destroy();
    }
    panel = nullptr;
#else
    (void)panel;
#endif
}
}  // namespace Brisel
