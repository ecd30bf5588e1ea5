// Plays music and sounds by name. To change the music, call StopNowBgm() and then Play. Battle sounds are not
// played while a menu covers the field (RunState::isQuietVolume).
#pragma once
#include <string>
#include "engine/sound/SoundGroup.h"
#include "game/services/SoundNames.h"

namespace Brisel::Helper {
using Bus = Engine::SoundBus;

class AudioHelper {
public:
    static void Play(Fx fx);
    static void Play(Bgm bgm);
    // For clickable objects that are no Button, and for the back key where it acts as one.
    static void PlayUiButtonSound() { Play(Fx::button_click); }
    static void PlayButton(const std::string& sound);  // sound of a button; empty: the default click
    static void PlayToStringName(const std::string& resourceName);

    static void StopNowBgm();

    static void SetBgmVolume(float volume);  // 0 to 1
    static void SetFxVolume(float volume);   // also of voices
    static void SetQuietVolume();            // while a menu covers the field
    static void RestoreVolume();

    // ---- unused in Brisel
    static void Play(Voice voice);
    static void Stop(Bgm bgm);
    static void Stop(Fx fx);
    static void Stop(Voice voice);
    static void StopBus(Bus bus);
    static void StopBusAll();
    static void FadeBgm(float volume, float time);
    static void Mute(auto sound) { SetMuted(sound, true); }  // a Bgm, Fx or Voice
    static void Unmute(auto sound) { SetMuted(sound, false); }
    static void MuteBus(Bus bus) { SetBusMuted(bus, true); }
    static void UnmuteBus(Bus bus) { SetBusMuted(bus, false); }
    static void MuteAll() { SetAllMuted(true); }
    static void UnmuteAll() { SetAllMuted(false); }
    static const std::string& nowBgm();  // name of the music; empty if none plays
    static bool IsPlayingSound(const std::string& sound);
    // Switches. SetBgmActive(true) plays the last music again.
    static bool IsActive();
    static void SetActive(bool active);
    static bool IsBgmActive();
    static void SetBgmActive(bool active);
    static bool IsFxActive();
    static void SetFxActive(bool active);
    static void SetDefaultFx(Fx fx);  // played when effects are switched on, unless None

private:
    static void SetMuted(Bgm bgm, bool muted);
    static void SetMuted(Fx fx, bool muted);
    static void SetMuted(Voice voice, bool muted);
    static void SetBusMuted(Bus bus, bool muted);
    static void SetAllMuted(bool muted);
};
}  // namespace Brisel::Helper
