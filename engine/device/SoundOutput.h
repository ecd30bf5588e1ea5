// The device's end of all sound: it asks a source for the next samples, as fast as it plays them.
#pragma once
#include <cstddef>
#include <span>
#include <string_view>

namespace Engine {
constexpr int SAMPLE_RATE = 44100;

class SoundSource {
public:
    virtual ~SoundSource() = default;
    // Fills the whole span with samples from -1 to 1, left and right in turn. Called on any thread.
    virtual void Render(std::span<float> samples) = 0;
    // Lets so many pairs of samples pass unheard.
    virtual void Skip(std::size_t pairs) = 0;
};

class SoundOutput {
public:
    virtual ~SoundOutput() = default;
    // False when there is no sound device: the source is then never asked.
    virtual bool Start(SoundSource& source) = 0;
    // Once this returns, the source is not asked again.
    virtual void Stop() = 0;
    // Called for each sound that begins, with the name of its group.
    virtual void Began(std::string_view group) = 0;
    // Sounds stop where they are while something else stands in front of the game.
    virtual void SetPaused(bool paused) { (void)paused; }
};
}  // namespace Engine
