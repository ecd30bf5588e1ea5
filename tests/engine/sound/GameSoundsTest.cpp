// Tests the game's own sound files.
#include <gmock/gmock.h>
#include <pugixml.hpp>
#include "engine/base/Files.h"
#include "engine/core/Application.h"
#include "engine/device/ScriptedDevice.h"
#include "engine/sound/SoundSystem.h"

using namespace Engine;

namespace {
struct Listener {
    ScriptedDevice device;
    Application app{device};
    SoundSystem& sounds = app.Get<SoundSystem>();
};

// Records 1.5 s with forty hits a second, with a pickup after one second, or with both.
std::vector<float> Fight(bool hits, bool pickup) {
    Listener listener;
    listener.device.RecordSound(true);
    for (int frame = 0; frame < 90; ++frame) {
        // At 60 frames a second, hits in two of three frames make forty. Frame 60 is the one at
        // one second.
        if (hits && frame % 3 != 0) listener.sounds.Play("monster_hit_defaut_01");
        if (pickup && frame == 60) listener.sounds.Play("pickup_clover");
        listener.app.RunFrame();
    }
    return listener.device.RecordedSound();
}

// Loudness in decibels while the pickup is playing.
double Loudness(const std::vector<float>& samples) {
    // Samples of two channels alternate, hence the factor 2: the window runs from 1 s to 1.25 s.
    // Samples must reach at least that far; those of Fight last 1.5 s.
    const std::size_t begin = SAMPLE_RATE * 2, end = begin + SAMPLE_RATE / 4 * 2;
    double sum = 0;
    for (std::size_t i = begin; i < end; ++i) sum += samples[i] * samples[i];
    return 10 * std::log10(sum / static_cast<double>(end - begin));
}
}  // namespace

TEST(GameSounds, CanAllBePlayed) {
    Listener listener;
    pugi::xml_document settings;
    ASSERT_TRUE(
        settings.load_string(listener.app.resources.ReadFile("Settings/Sounds.xml").value_or("").c_str()));
    int count = 0;
    constexpr int MAX_VARIATIONS = 8;
    for (const auto& group : settings.document_element().children("Group")) {
        ++count;
        // The group is played eight times in a row with no frame between, and each call has to
        // succeed.
        for (int i = 0; i < MAX_VARIATIONS; ++i)
            EXPECT_TRUE(listener.sounds.Play(group.attribute("name").value()))
                << group.attribute("name").value();
    }
    // Without this, settings that contain no group would pass.
    EXPECT_GT(count, 0);
}

TEST(GameSounds, KeepPickupAudibleDuringFortyHitsPerSecond) {
    const auto hits = Fight(true, false), pickup = Fight(false, true), both = Fight(true, true);
    std::vector<float> hitsBeside = both;
    for (std::size_t i = 0; i < both.size(); ++i) {
        EXPECT_LT(std::abs(both[i]), 0.9f);
        // Mixing adds sounds, so taking the pickup away leaves the hits as they sound beside it.
        // The indices match because each recording runs the same 90 frames.
        hitsBeside[i] -= pickup[i];
    }
    // 6 dB is about twice the amplitude. The 8 dB below allow the hits to fall to about 0.4 of
    // theirs while the pickup plays.
    EXPECT_GT(Loudness(pickup), Loudness(hitsBeside) + 6);
    EXPECT_GT(Loudness(hitsBeside), Loudness(hits) - 8);  // the hits remain audible
}
