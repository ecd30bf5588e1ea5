#pragma once
#include "engine/core/SceneObject.h"

namespace Brisel {
// Developers' panels are no part of a release: there the object goes, and the reference is none.
inline void KeepCheatPanel(Engine::Ref<Engine::SceneObject>& panel) {
#ifdef NDEBUG
    if (panel) panel->Destroy();
    panel = nullptr;
#else
    (void)panel;
#endif
}
}  // namespace Brisel
