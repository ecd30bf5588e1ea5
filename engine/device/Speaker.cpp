/*
 * Opens an SDL audio device whose callback pulls samples straight from the source on SDL's audio
 * thread. If that fails, the source stays set while _device is 0, and AdvanceTime moves the sounds
 * on instead.
 */
#include "engine/device/Speaker.h"

#include <SDL.h>
#include <cmath>

namespace Engine {
namespace {
constexpr Uint16 BUFFERED_PAIRS = 1024;  // 23 ms: low enough latency to match the picture
}

Speaker::~Speaker() { Stop(); }

bool Speaker::Start(SoundSource& source) {
    Stop();
    _source = &source;
    SDL_AudioSpec wanted{};
    wanted.freq = SAMPLE_RATE;
    wanted.format = AUDIO_F32SYS;
    wanted.channels = 2;
    wanted.samples = BUFFERED_PAIRS;
    wanted.userdata = _source;
    wanted.callback = [](void* user, Uint8* bytes, int length) {
        // SDL gives the length in bytes: 1024 pairs are 8192 bytes, or 2048 floats.
        const auto count = static_cast<std::size_t>(length) / sizeof(float);
        static_cast<SoundSource*>(user)->Render({reinterpret_cast<float*>(bytes), count});
    };
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) == 0)
        _device = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
    if (_device == 0) {
        _problem = std::string("There is no sound: ") + SDL_GetError();
        return false;
    }
    // SDL opens devices paused, so this call also starts the playback, unless a pause is already
    // in force.
    SDL_PauseAudioDevice(_device, _pauses > 0);
    return true;
}

void Speaker::Stop() {
    // Closing waits for a running callback, so the source is not called afterwards.
    if (_device != 0) SDL_CloseAudioDevice(_device);
    _device = 0;
    if (_source) SDL_QuitSubSystem(SDL_INIT_AUDIO);
    _source = nullptr;
}

void Speaker::AdvanceTime(double seconds) {
    if (_source && _device == 0) _source->Skip(static_cast<std::size_t>(std::lround(seconds * SAMPLE_RATE)));
}

void Speaker::SetPaused(bool paused) {
    _pauses += paused ? 1 : -1;
    if (_device != 0) SDL_PauseAudioDevice(_device, _pauses > 0);
}
}  // namespace Engine
