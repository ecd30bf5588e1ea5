#pragma once
#include "engine/core/Application.h"

namespace Brisel::Extension {
struct InjectionExt {
    // Pooled objects made from now on get their services from there.
    static void BindToSpawnPool(Engine::Container& container) { Engine::App().SetInjector(container); }
};
}  // namespace Brisel::Extension
