// Mixes all playing sounds. It does not depend on a sound device: Render returns the next samples to any
// caller, so tests can check them too.
//
// A fight can have forty hits a second. To keep them from becoming noise, a group has a limited number of
// voices, and hits at almost the same time are merged into one; sounds of a higher rank, such as a pickup,
// duck the others; and a limiter reduces the sum before it clips.
#pragma once
#include <array>
#include <vector>
#include "engine/device/SoundOutput.h"
#include "engine/sound/Limiter.h"
#include "engine/sound/SoundClip.h"
#include "engine/sound/SoundGroup.h"
#include "engine/sound/VolumeRamp.h"

namespace Engine {
class Mixer {
public:
    // The group must outlive the mixer.
    void Play(const SoundGroup& group, std::shared_ptr<const SoundClip> clip, float volume = 1);
    void Stop(const SoundGroup& group);
    void Stop(SoundBus bus);
    void StopAll();
    void SetMuted(const SoundGroup& group, bool muted);
    void SetMuted(SoundBus bus, bool muted);
    void SetVolume(SoundBus bus, float volume, double seconds = 0);
    float Volume(SoundBus bus) const { return Of(bus).volume.Target(); }
    bool IsPlaying(const SoundGroup& group) const;
    std::size_t CountVoices() const { return _voices.size(); }

    void Render(std::span<float> samples);  // left and right alternately
    void Skip(std::size_t pairs);           // advances without rendering

private:
    struct Voice {
        const SoundGroup* group;
        std::shared_ptr<const SoundClip> clip;
        SoundClip::Reader reader;
        float volume;
        std::size_t at = 0;              // pairs played
        VolumeRamp gain{1}, ducking{1};  // 0 when stopped or muted; lower during sounds of a higher rank
        bool ending = false;
    };
    struct Bus {
        VolumeRamp volume{1}, mute{1};
    };
    template <class Which>
    void StopWhere(Which which);
    void End(Voice& voice);
    void FreeVoice(const SoundGroup& group);
    void UpdateDucking();
    void Add(Voice& voice, std::span<float> bus);
    void DropEnded();
    Bus& Of(SoundBus bus) { return _buses[static_cast<std::size_t>(bus)]; }
    const Bus& Of(SoundBus bus) const { return _buses[static_cast<std::size_t>(bus)]; }

    std::vector<Voice> _voices;  // oldest first
    int _highestRank = 0;        // of the playing sounds that do not loop
    std::vector<const SoundGroup*> _muted;
    std::array<Bus, 3> _buses;
    Limiter _limiter;
    std::vector<float> _voiceSamples, _sum;  // buffers
};
}  // namespace Engine
