// The player's sound and vibration settings, stored in the preferences.
#pragma once

namespace Brisel {
class ConfigHelper {
public:
    static float SfxVolume();  // 0 to 1
    static void SetSfxVolume(float volume);
    static float MusicVolume();
    static void SetMusicVolume(float volume);
    static bool Vibration();
    static void SetVibration(bool isOn);
    static void Save();  // writes them to disk at the end of this frame
};
}  // namespace Brisel
