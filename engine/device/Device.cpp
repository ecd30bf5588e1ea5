/*
 * Hands out the providers given to SetProviders, and throws std::logic_error before that call.
 */
#include "engine/device/Device.h"
#include <stdexcept>

namespace Engine {
Engine::Providers& Device::Providers() const {
    if (!_providers) throw std::logic_error("Device::SetProviders has not been called");
    return *_providers;
}
}  // namespace Engine
