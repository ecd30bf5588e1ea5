// Adds all sounds that are heard at one moment up to one. Nothing in it knows a loudspeaker: whoever asks for
// the next samples gets them, so a test can listen too.
//
// In a fight forty hits a second want to be heard. Three things keep them from becoming noise that buries all
// else: a group has a limited number of voices, and hits that come almost together melt into one; sounds of a
// higher rank, such as a pickup, make the others step back; and a limiter turns the sum down before it can
// clip.
#pragma once
#include <array>
#include <vector>
#include "engine/device/SoundOutput.h"
#include "engine/sound/Glide.h"
#include "engine/sound/Limiter.h"
#include "engine/sound/SoundClip.h"
#include "engine/sound/SoundGroup.h"

namespace Engine {
class Mixer {
public:
    // The group must outlive the mixer. True also when the sound melted into the last one.
    bool Play(const SoundGroup& group, std::shared_ptr<const SoundClip> clip, float volume = 1);
    void Stop(const SoundGroup& group);
    void Stop(SoundBus bus);
    void StopAll();
    void SetMuted(const SoundGroup& group, bool muted);
    void SetMuted(SoundBus bus, bool muted);
    void SetVolume(SoundBus bus, float volume, double seconds = 0);
    float Volume(SoundBus bus) const { return Of(bus).volume.Target(); }
    bool IsPlaying(const SoundGroup& group) const;
    std::size_t CountVoices() const { return _voices.size(); }

    void Render(std::span<float> samples);  // left and right in turn
    void Skip(std::size_t pairs);           // as if they had been heard

private:
    struct Voice {
        const SoundGroup* group;
        std::shared_ptr<const SoundClip> clip;
        SoundClip::Reader reader;
        float volume;
        std::size_t at = 0;      // pairs played
        Glide gain{1}, step{1};  // ends at 0 when stopped; stepping back for a higher rank
        bool ending = false;
    };
    struct Bus {
        Glide volume{1}, mute{1};
    };
    template <class Which>
    void StopWhere(Which which);
    void End(Voice& voice);
    void MakeRoom(const SoundGroup& group);
    void StepBack();
    void Add(Voice& voice, std::span<float> bus);
    void DropEnded();
    Bus& Of(SoundBus bus) { return _buses[static_cast<std::size_t>(bus)]; }
    const Bus& Of(SoundBus bus) const { return _buses[static_cast<std::size_t>(bus)]; }

    std::vector<Voice> _voices;  // oldest first
    int _highestRank = 0;        // that is heard
    std::vector<const SoundGroup*> _muted;
    std::array<Bus, 3> _buses;
    Limiter _limiter;
    std::vector<float> _one, _sum;  // room to work in
};
}  // namespace Engine
