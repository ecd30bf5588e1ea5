// Plays the game's sounds by the name of their group. Without a sound device, or if a file is missing, all
// calls are harmless.
#pragma once
#include <map>
#include <mutex>
#include "engine/device/SoundOutput.h"
#include "engine/sound/Mixer.h"

namespace Engine {
class SoundSystem : public SoundSource {
public:
    SoundSystem();
    ~SoundSystem() override;

    bool Play(std::string_view group, float volume = 1);  // returns false if there is no such sound
    void Stop(std::string_view group);
    void Stop(SoundBus bus);
    void StopAll();
    void SetMuted(std::string_view group, bool muted);
    void SetMuted(SoundBus bus, bool muted);
    void SetVolume(SoundBus bus, float volume) { Fade(bus, volume, 0); }  // from 0 to 1
    void Fade(SoundBus bus, float volume, double seconds);
    float Volume(SoundBus bus) const;
    bool IsPlaying(std::string_view group) const;

    void Render(std::span<float> samples) override;
    void Skip(std::size_t pairs) override;

private:
    struct Entry {
        SoundGroup group;
        std::vector<std::string> files;                     // variations
        std::size_t next = 0;                               // index of the next variation
        bool broken = false;                                // a missing or damaged file has been logged
        std::vector<std::weak_ptr<const SoundClip>> clips;  // for each file, while it is loaded
    };
    void ReadGroups();
    std::shared_ptr<const SoundClip> NextClip(Entry& entry);
    static std::shared_ptr<const SoundClip> LoadClip(Entry& entry, const std::string& file);
    const Entry* Find(std::string_view group) const;

    std::map<std::string, Entry, std::less<>> _groups;
    mutable std::mutex _lock;  // Render is called on the device's own thread
    Mixer _mixer;
};
}  // namespace Engine
