/*
 * Plays computed sine tones through a Mixer and measures the samples it renders, so the expected
 * loudness follows from arithmetic and needs no recordings. Tone builds a clip, Listen renders and
 * so moves the mixer forward in time, and Peak or Loudness turns the result into one number. Time
 * passes here through Listen and Skip alone, so the order and length of these calls decide which
 * part of a clip, loop or fade a check sees.
 */
#include "engine/sound/Mixer.h"

#include <gmock/gmock.h>
#include <numbers>

using namespace Engine;

namespace {
constexpr std::size_t SECOND = SAMPLE_RATE;

std::shared_ptr<SoundClip> Tone(double frequency, float volume, double seconds) {
    std::vector<float> samples(static_cast<std::size_t>(seconds * SAMPLE_RATE) * 2);
    for (std::size_t i = 0; i < samples.size(); ++i) {
        // Samples are interleaved pairs, so i / 2 gives both channels the same phase: samples 6
        // and 7 both belong to pair 3.
        const double turns = static_cast<double>(i / 2) * frequency / SAMPLE_RATE;
        samples[i] = volume * static_cast<float>(std::sin(2 * std::numbers::pi * turns));
    }
    return std::make_shared<SoundClip>(std::move(samples));
}

float Peak(const std::vector<float>& samples) {
    float peak = 0;
    for (const float sample : samples) peak = std::max(peak, std::abs(sample));
    return peak;
}

// Loudness of one frequency in the mix.
double Loudness(const std::vector<float>& samples, double frequency) {
    double sine = 0, cosine = 0;
    for (std::size_t i = 0; i < samples.size(); i += 2) {
        const double angle = 2 * std::numbers::pi * static_cast<double>(i / 2) * frequency / SAMPLE_RATE;
        sine += samples[i] * std::sin(angle);
        cosine += samples[i] * std::cos(angle);
    }
    // A sine of amplitude A sums to about A * N / 2 over N pairs. The vector holds 2 * N floats,
    // so multiplying by 4 and dividing by its size yields A again, and hypot makes the phase
    // irrelevant.
    return std::hypot(sine, cosine) * 4 / static_cast<double>(samples.size());
}

std::vector<float> Listen(Mixer& mixer, std::size_t pairs) {
    std::vector<float> samples(pairs * 2);
    mixer.Render(samples);
    return samples;
}
}  // namespace

TEST(Mixer, PlaysClipOnceAtItsOwnVolume) {
    const SoundGroup group{.name = "click"};
    Mixer mixer;
    mixer.Play(group, Tone(441, 0.5f, 0.1));
    EXPECT_NEAR(Peak(Listen(mixer, SECOND / 20)), 0.5f, 0.01f);
    EXPECT_TRUE(mixer.IsPlaying(group));
    // 0.05 s have been heard already, so another 0.1 s runs past the end of the 0.1 s clip.
    Listen(mixer, SECOND / 10);
    EXPECT_FALSE(mixer.IsPlaying(group));
    EXPECT_EQ(Peak(Listen(mixer, 100)), 0);
}

TEST(Mixer, LimitsManySoundsWithoutClipping) {
    std::vector<SoundGroup> groups(20, {.gap = 0});
    Mixer mixer;
    // Added up without a limiter, the tones would peak at 20 * 0.9 = 18.
    for (const SoundGroup& group : groups) mixer.Play(group, Tone(441, 0.9f, 1));
    const auto samples = Listen(mixer, SECOND / 2);
    EXPECT_LE(Peak(samples), Limiter::CEILING * 1.001f);
    EXPECT_GT(Loudness(samples, 441), 0.8);  // lower volume, not clipped
    // Flattening the peaks of a sine adds odd harmonics, so the third one reveals distortion.
    EXPECT_LT(Loudness(samples, 441 * 3), 0.02);
}

TEST(Mixer, KeepsPickupAudibleDuringFortyHitsPerSecond) {
    const SoundGroup hit{.name = "hit", .rank = 0}, pickup{.name = "pickup", .rank = 1};
    const auto hits = Tone(300, 0.1f, 0.12), ring = Tone(1500, 0.2f, 0.25);
    Mixer mixer;
    std::vector<float> heard;
    for (int i = 0; i < 40; ++i) {
        mixer.Play(hit, hits);
        if (i == 20) mixer.Play(pickup, ring);
        const auto part = Listen(mixer, SECOND / 40);
        // The pickup starts in part 20 and lasts 0.25 s, about ten parts. Parts 21 to 28 lie
        // inside it, clear of its start and end.
        if (i >= 21 && i < 29) heard.insert(heard.end(), part.begin(), part.end());
        EXPECT_LE(mixer.CountVoices(), 7u);
        EXPECT_LE(Peak(part), 1.0f);
    }
    EXPECT_GT(Loudness(heard, 1500), Loudness(heard, 300) * 1.3);
}

TEST(Mixer, MergesSimultaneousHits) {
    const SoundGroup group{.name = "hit", .voices = 2, .gap = 0.05f};
    const auto tone = Tone(441, 0.2f, 1);
    Mixer mixer;
    // No time passes between these calls, so they all fall within the gap of 0.05 s.
    for (int i = 0; i < 5; ++i) mixer.Play(group, tone);
    EXPECT_EQ(mixer.CountVoices(), 1u);
    // Calls 0.1 s apart exceed the gap. The tone lasts 1 s, so no voice ends by itself and the
    // limit of two has to take effect.
    for (int i = 0; i < 3; ++i) {
        Listen(mixer, SECOND / 10);
        mixer.Play(group, tone);
    }
    Listen(mixer, SECOND / 10);  // the oldest has been replaced
    EXPECT_EQ(mixer.CountVoices(), 2u);
}

TEST(Mixer, LoopsMusicEvenWhenSkippingSamples) {
    const SoundGroup music{.name = "music", .bus = SoundBus::bgm, .loop = true};
    Mixer heard, unheard;
    for (Mixer* mixer : {&heard, &unheard}) mixer->Play(music, Tone(10, 0.5f, 0.33));
    Listen(heard, SECOND);
    // The last LOOK_AHEAD pairs are rendered instead of skipped, so that the limiter holds real
    // samples before the comparison. One second is three rounds of 0.33 s and a little more, so
    // the position after wrapping is compared too.
    unheard.Skip(SECOND - Limiter::LOOK_AHEAD);
    Listen(unheard, Limiter::LOOK_AHEAD);
    const auto a = Listen(heard, 500), b = Listen(unheard, 500);
    for (std::size_t i = 0; i < a.size(); ++i) ASSERT_NEAR(a[i], b[i], 1e-4f);
    unheard.Stop(SoundBus::bgm);
    EXPECT_FALSE(unheard.IsPlaying(music));
    unheard.Skip(SECOND);
    EXPECT_EQ(unheard.CountVoices(), 0u);
}

TEST(Mixer, RestoresDuckedSoundsWhileSkippingSamples) {
    const SoundGroup music{.name = "music", .loop = true, .rank = 0}, pickup{.name = "pickup", .rank = 1};
    Mixer mixer;
    mixer.Play(music, Tone(441, 0.4f, 1));
    mixer.Play(pickup, Tone(882, 0.1f, 0.1));
    EXPECT_NEAR(Loudness(Listen(mixer, SECOND / 20), 441), 0.2, 0.07);
    // 60 steps of 735 pairs make one second, far longer than the 0.1 s pickup.
    for (int frame = 0; frame < 60; ++frame) mixer.Skip(SECOND / 60);
    Listen(mixer, SECOND / 100);  // still in the limiter
    EXPECT_NEAR(Loudness(Listen(mixer, SECOND / 20), 441), 0.4, 0.01);
}

TEST(Mixer, AppliesVolumeFadeAndMuteOfBuses) {
    const SoundGroup music{.name = "music", .bus = SoundBus::bgm, .loop = true},
        click{.name = "click", .loop = true};
    Mixer mixer;
    mixer.Play(music, Tone(441, 0.5f, 1));
    mixer.Play(click, Tone(882, 0.25f, 1));
    mixer.SetVolume(SoundBus::bgm, 0.5f, 1);
    const auto loudness = [&](double frequency) { return Loudness(Listen(mixer, SECOND / 10), frequency); };
    // This ends 0.45 s into the fade, so the next window of 0.1 s is centred on 0.5 s, where the
    // volume is halfway from 1 to 0.5.
    Listen(mixer, SECOND / 2 - SECOND / 20);
    EXPECT_NEAR(loudness(441), 0.5 * 0.75, 0.01);  // halfway down
    Listen(mixer, SECOND / 2);
    EXPECT_NEAR(loudness(441), 0.25, 0.01);
    EXPECT_NEAR(loudness(882), 0.25, 0.01);
    mixer.SetMuted(SoundBus::bgm, true);
    mixer.SetMuted(click, true);
    Listen(mixer, SECOND / 10);
    EXPECT_EQ(Peak(Listen(mixer, 100)), 0);
    mixer.SetMuted(click, false);
    Listen(mixer, SECOND / 10);
    EXPECT_NEAR(loudness(882), 0.25, 0.01);
    EXPECT_NEAR(loudness(441), 0, 0.01);
}
