#pragma once
#include "engine/core/Application.h"

namespace Brisel::Extension {
struct InjectionExt {
    // Pooled objects created from now on get their services from this container.
    static void BindToSpawnPool(Engine::Container& container) { Engine::App().SetInjector(container); }
};
}  // namespace Brisel::Extension
