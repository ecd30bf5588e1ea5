// The device's sound output. It requests samples from a source as fast as it plays them.
#pragma once
#include <cstddef>
#include <span>
#include <string_view>

namespace Engine {
constexpr int SAMPLE_RATE = 44100;

class SoundSource {
public:
    virtual ~SoundSource() = default;
    // Fills the whole span with samples from -1 to 1, left and right alternately. Called on any thread.
    virtual void Render(std::span<float> samples) = 0;
    // Advances by that many pairs of samples without rendering them.
    virtual void Skip(std::size_t pairs) = 0;
};

class SoundOutput {
public:
    virtual ~SoundOutput() = default;
    // Returns false if there is no sound device.
    virtual bool Start(SoundSource& source) = 0;
    // After this returns, the source is not called any more.
    virtual void Stop() = 0;
    // Called for each sound that begins, with the name of its group.
    virtual void Began(std::string_view group) = 0;
    // Pauses and resumes all sounds. Calls nest.
    virtual void SetPaused(bool paused) { (void)paused; }
};
}  // namespace Engine
