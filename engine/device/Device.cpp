#include "engine/device/Device.h"
#include <stdexcept>

namespace Engine {
Engine::Providers& Device::Providers() const {
    if (!_providers) throw std::logic_error("This device was handed no ads, no store and no other service");
    return *_providers;
}
}  // namespace Engine
