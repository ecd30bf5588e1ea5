/*
 * Reads and writes three settings under fixed keys in the device's preferences. Without a stored
 * value, both volumes are 1 and vibration is on. The setters do not flush, so call Save after
 * changing them.
 */
#include "game/services/ConfigHelper.h"
#include "engine/core/Application.h"
#include "engine/device/Preferences.h"

namespace Brisel {
static Engine::Preferences& Preferences() { return Engine::App().device.Preferences(); }

float ConfigHelper::SfxVolume() { return Preferences().GetFloat("SfxVolume", 1); }
void ConfigHelper::SetSfxVolume(float volume) { Preferences().SetFloat("SfxVolume", volume); }
float ConfigHelper::MusicVolume() { return Preferences().GetFloat("MusicVolume", 1); }
void ConfigHelper::SetMusicVolume(float volume) { Preferences().SetFloat("MusicVolume", volume); }
// Stored as an integer, of which only 1 means on.
bool ConfigHelper::Vibration() { return Preferences().GetInt("Vibration", 1) == 1; }
void ConfigHelper::SetVibration(bool isOn) { Preferences().SetInt("Vibration", isOn); }
void ConfigHelper::Save() { Preferences().FlushAtFrameEnd(); }
}  // namespace Brisel
