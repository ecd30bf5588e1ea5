/*
 * Keeps one voice for each sound that plays and sums the voices into blocks of samples. Play makes
 * room and adds a voice; stopping only marks a voice as ending and starts a fade, and DropEnded
 * removes it once Render or Skip has run that fade. In Render, samples pass from the voice through
 * its bus to the limiter. Positions and ramps move only in Render and Skip, so time is counted in
 * pairs of samples. There is no lock here: callers on several threads must provide one.
 */
#include "engine/sound/Mixer.h"

#include <algorithm>
#include <cmath>

namespace Engine {
namespace {
constexpr std::size_t BLOCK = 256;  // pairs of samples; ducking is updated once for each block
constexpr std::size_t MAX_VOICES = 32;
constexpr std::size_t FADE_TIME = SAMPLE_RATE / 100;  // 10 ms: avoids a click, and is too short to notice
constexpr std::size_t DUCK_TIME = SAMPLE_RATE / 50;
constexpr std::size_t RECOVERY_TIME = SAMPLE_RATE / 4;
constexpr float DUCKED_VOLUME = 0.5f;  // -6 dB
}  // namespace

// A merged sound is dropped, and the voice that is already playing stays as it is, even if the new
// one would be louder. With a gap of 0.03 s, a hit is left out if the first has played for 20 ms,
// but not after 40 ms.
void Mixer::Play(const SoundGroup& group, std::shared_ptr<const SoundClip> clip, float volume) {
    const auto gap = static_cast<std::size_t>(group.gap * SAMPLE_RATE);
    const auto isMerged = [&](const Voice& other) {
        return other.group == &group && !other.ending && other.at < gap;
    };
    if (std::any_of(_voices.begin(), _voices.end(), isMerged)) return;
    // Room is made before the new voice is added, so that it cannot be chosen for removal itself.
    FreeVoice(group);
    _voices.push_back({&group, clip, SoundClip::Reader(clip), volume * group.volume});
    // Start it ducked if necessary, without a transition: the start of a sound is its loudest part.
    _voices.back().ducking = VolumeRamp(group.rank < _highestRank ? DUCKED_VOLUME : 1);
    // The voice is kept although it is silent, so that unmuting can fade it in at the right
    // position.
    if (std::count(_muted.begin(), _muted.end(), &group) > 0) _voices.back().gain = VolumeRamp(0);
}

// At the group's limit its oldest voice fades out, but it stays in the list until the fade is
// over. The total therefore needs a check of its own.
void Mixer::FreeVoice(const SoundGroup& group) {
    const auto sameGroup = [&group](const Voice& voice) { return voice.group == &group && !voice.ending; };
    if (std::count_if(_voices.begin(), _voices.end(), sameGroup) >= std::max(group.voices, 1)) {
        End(*std::find_if(_voices.begin(), _voices.end(), sameGroup));
    }
    if (_voices.size() < MAX_VOICES) return;
    // min_element returns the first of equal voices, so this removes the oldest ending one or, if
    // none is ending, the oldest of the lowest rank. It is cut off without a fade.
    _voices.erase(std::min_element(_voices.begin(), _voices.end(), [](const Voice& a, const Voice& b) {
        return a.ending != b.ending ? a.ending : a.group->rank < b.group->rank;
    }));
}

void Mixer::End(Voice& voice) {
    voice.ending = true;
    voice.gain.To(0, FADE_TIME);
}

template <class Which>
void Mixer::StopWhere(Which which) {
    for (Voice& voice : _voices) {
        // A second call of To would restart the fade of an ending voice and prolong it.
        if (!voice.ending && which(*voice.group)) End(voice);
    }
}

void Mixer::Stop(const SoundGroup& group) {
    StopWhere([&group](const SoundGroup& other) { return &other == &group; });
}
void Mixer::Stop(SoundBus bus) {
    StopWhere([bus](const SoundGroup& other) { return other.bus == bus; });
}
void Mixer::StopAll() {
    StopWhere([](const SoundGroup&) { return true; });
}

void Mixer::SetMuted(const SoundGroup& group, bool muted) {
    std::erase(_muted, &group);
    if (muted) _muted.push_back(&group);
    for (Voice& voice : _voices) {
        // An ending voice must keep its target of 0. Otherwise unmuting would fade it in again,
        // and DropEnded would not find it silent.
        if (voice.group == &group && !voice.ending) voice.gain.To(muted ? 0 : 1, FADE_TIME);
    }
}

// The mute has a ramp of its own, so unmuting returns to the volume that was set, and Volume
// reports the same value throughout.
void Mixer::SetMuted(SoundBus bus, bool muted) { Of(bus).mute.To(muted ? 0 : 1, FADE_TIME); }

void Mixer::SetVolume(SoundBus bus, float volume, double seconds) {
    const auto pairs = static_cast<std::size_t>(std::max(seconds, 0.0) * SAMPLE_RATE);
    // Even a change in 0 seconds takes FADE_TIME, to avoid a click.
    Of(bus).volume.To(std::clamp(volume, 0.0f, 1.0f), std::max(pairs, FADE_TIME));
}

bool Mixer::IsPlaying(const SoundGroup& group) const {
    return std::any_of(_voices.begin(), _voices.end(),
                       [&group](const Voice& voice) { return voice.group == &group && !voice.ending; });
}

void Mixer::UpdateDucking() {
    _highestRank = 0;
    for (const Voice& voice : _voices) {
        // Looping voices can be ducked but duck nothing; otherwise endless music would hold lower
        // ranks down for as long as it plays.
        if (!voice.ending && !voice.group->loop) _highestRank = std::max(_highestRank, voice.group->rank);
    }
    for (Voice& voice : _voices) {
        const float wanted = voice.group->rank < _highestRank ? DUCKED_VOLUME : 1;
        // To is called only when the target changes. If it were called for each block, the ramp
        // would start again every time and not arrive in its set time.
        if (voice.ducking.Target() != wanted)
            voice.ducking.To(wanted, wanted < 1 ? DUCK_TIME : RECOVERY_TIME);
    }
}

// The number of samples must be even, because left and right are handled together.
void Mixer::Render(std::span<float> samples) {
    while (!samples.empty()) {
        const std::span<float> block = samples.first(std::min(samples.size(), BLOCK * 2));
        std::fill(block.begin(), block.end(), 0.0f);
        UpdateDucking();
        for (std::size_t bus = 0; bus < _buses.size(); ++bus) {
            _sum.assign(block.size(), 0);
            for (Voice& voice : _voices) {
                if (voice.group->bus == static_cast<SoundBus>(bus)) Add(voice, _sum);
            }
            for (std::size_t i = 0; i < block.size(); i += 2) {
                // The ramps of a bus advance even if it has no voices, so a fade takes the same
                // time in silence.
                const float gain = _buses[bus].volume.Next() * _buses[bus].mute.Next();
                block[i] += _sum[i] * gain;
                block[i + 1] += _sum[i + 1] * gain;
            }
        }
        DropEnded();
        samples = samples.subspan(block.size());
        _limiter.Apply(block);
    }
}

void Mixer::Add(Voice& voice, std::span<float> bus) {
    _voiceSamples.resize(bus.size());
    std::span<float> rest = _voiceSamples;
    while (!rest.empty()) {
        const std::size_t length = voice.clip->Length();
        // An empty clip must not loop here: each pass would read zero pairs, and the while loop
        // would not end.
        const bool loops = voice.group->loop && length > 0;
        // A loop is read in pieces up to the end of the clip. With a length of 200, a position of
        // 150 and 256 pairs wanted, it reads 50, 200 and 6 pairs and stops at position 6.
        const std::size_t pairs = loops ? std::min(rest.size() / 2, length - voice.at) : rest.size() / 2;
        voice.reader.Read(voice.at, rest.first(pairs * 2));
        voice.at += pairs;
        if (loops && voice.at >= length) voice.at = 0;
        rest = rest.subspan(pairs * 2);
    }
    for (std::size_t i = 0; i < bus.size(); i += 2) {
        const float gain = voice.volume * voice.gain.Next() * voice.ducking.Next();
        bus[i] += _voiceSamples[i] * gain;
        bus[i + 1] += _voiceSamples[i + 1] * gain;
    }
}

void Mixer::Skip(std::size_t pairs) {
    // Ducking is decided once for the whole stretch, not for each block as in Render.
    UpdateDucking();
    for (Voice& voice : _voices) {
        voice.at += pairs;
        // Keeps the position below the length, which Add relies on when it subtracts. As in Add,
        // 150 + 256 pairs in a clip of 200 lead to position 6.
        if (voice.group->loop && voice.clip->Length() > 0) voice.at %= voice.clip->Length();
        voice.gain.Skip(pairs);
        voice.ducking.Skip(pairs);
    }
    for (Bus& bus : _buses) {
        bus.volume.Skip(pairs);
        bus.mute.Skip(pairs);
    }
    DropEnded();
}

void Mixer::DropEnded() {
    std::erase_if(_voices, [](const Voice& voice) {
        const bool over = !voice.group->loop && voice.at >= voice.clip->Length();
        // A muted voice is silent too, but it is not ending, so it stays.
        return over || (voice.ending && voice.gain.IsSilent());
    });
}
}  // namespace Engine
