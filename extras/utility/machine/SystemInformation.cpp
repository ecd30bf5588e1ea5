/*
 * Reads facts about the machine from the application's device at each call and keeps no copy; only
 * the engine version comes from elsewhere.
 */
#include "extras/utility/machine/SystemInformation.h"

#include <algorithm>
#include "engine/core/Application.h"
#include "extras/engine/Version.h"

namespace VelmorGames::Utility {
namespace {
Engine::Device& Device() { return Engine::App().device; }
}  // namespace

std::string SystemInformation::Language() { return Device().Language(); }
std::string SystemInformation::OSName() { return Device().Machine().system; }
int SystemInformation::GraphicsMemorySize() { return Device().Machine().graphicsMemory; }
int SystemInformation::SystemMemorySize() { return Device().Machine().memory; }
std::string SystemInformation::ProcessorType() { return Device().Machine().processor; }
std::string SystemInformation::EngineVersion() { return Engine::VERSION; }

std::string SystemInformation::DeviceModel() {
    // Works on a copy, so the device's own record keeps its spaces: "My Phone 7" is returned as
    // "My_Phone_7".
    std::string model = Device().Machine().model;
    std::replace(model.begin(), model.end(), ' ', '_');
    return model;
}
}  // namespace VelmorGames::Utility
