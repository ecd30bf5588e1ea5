/*
 * Runs the sound system inside a real Application, with a scripted device and a resource folder
 * that the test writes itself. The Stage constructor writes the settings, AddSound encodes clips,
 * and the application is created on the first call of App or Sounds. Tests therefore add their
 * files before that call, and afterwards read the calls, errors and samples that the device
 * recorded.
 */
#include "engine/sound/SoundSystem.h"

#include <gmock/gmock.h>
#include <cstdlib>
#include "engine/base/Files.h"
#include "engine/core/Application.h"
#include "engine/device/ScriptedDevice.h"

using namespace Engine;
using testing::ElementsAre;

namespace {
// An application whose only resources are these sounds.
struct Stage {
    explicit Stage(const std::string& groups) {
        folder = device.DataFolder() + "/resources";
        device.resourceFolder = folder;
        // Empty settings write no file, which is how a test gets a missing one. EXPECT is used
        // because a fatal assertion cannot stand in a constructor.
        if (!groups.empty()) EXPECT_TRUE(ReplaceFile(folder + "/Settings/Sounds.xml", groups));
    }
    // Adds a constant tone, encoded by the same tool as the game's sounds.
    void AddSound(const std::string& name, double seconds, int rate = SAMPLE_RATE) {
        std::string samples;
        for (int i = 0; i < seconds * rate; ++i) {
            // 8000 of 32768 is a peak of about 0.24, which the check for more than 0.2 in the
            // recorded sound relies on.
            const auto value = static_cast<std::int16_t>(8000 * std::sin(i * 0.1));
            samples.append(reinterpret_cast<const char*>(&value), 2);
        }
        const std::string file = folder + "/Sounds/" + name;
        ASSERT_TRUE(ReplaceFile(file + ".raw", samples));
        const std::string pack = "oggenc --quiet --raw --raw-chan 1 --raw-rate " + std::to_string(rate) +
                                 " --output " + file + ".ogg " + file + ".raw";
        // This needs oggenc on the search path. A failed assertion leaves AddSound but not the
        // test that called it.
        ASSERT_EQ(std::system(pack.c_str()), 0);
    }
    Application& App() {
        if (!app) app = std::make_unique<Application>(device);
        return *app;
    }
    SoundSystem& Sounds() { return App().Get<SoundSystem>(); }
    // Declared before app, so it is destroyed after the application that uses it.
    ScriptedDevice device;
    std::string folder;
    std::unique_ptr<Application> app;
};
}  // namespace

TEST(SoundSystem, PlaysVariationsInTurnAndReportsThemToDevice) {
    Stage stage(
        "<Sounds><Group name='hit' gap='0'/><Group name='song' bus='bgm' "
        "loop='true'/></Sounds>");
    stage.AddSound("hit_1", 0.1);
    stage.AddSound("hit_2", 0.2);
    stage.AddSound("song", 6);  // long enough to be streamed
    EXPECT_TRUE(stage.Sounds().Play("hit"));
    EXPECT_TRUE(stage.Sounds().Play("song"));
    stage.device.RecordSound(true);
    stage.App().RunFor(0.15);
    // The lengths tell the variations apart: after 0.15 s the first (0.1 s) has ended, while the
    // second (0.2 s) is still playing below.
    EXPECT_FALSE(stage.Sounds().IsPlaying("hit"));
    EXPECT_TRUE(stage.Sounds().Play("hit"));
    stage.App().RunFor(0.15);
    EXPECT_TRUE(stage.Sounds().IsPlaying("hit"));
    EXPECT_THAT(stage.device.RecordedCalls(RecordedCall::SOUND), ElementsAre("hit", "song", "hit"));
    // Twice the length of the song, so it can still be heard only if it loops.
    stage.App().RunFor(12);
    EXPECT_TRUE(stage.Sounds().IsPlaying("song"));
    const auto& heard = stage.device.RecordedSound();
    EXPECT_GT(*std::max_element(heard.end() - 20'000, heard.end()), 0.2f);
    stage.Sounds().StopAll();
    EXPECT_FALSE(stage.Sounds().IsPlaying("song"));
}

TEST(SoundSystem, LogsEachUnplayableSoundOnce) {
    Stage stage("<Sounds><Group name='gone'/><Group name='damaged'/><Group name='slow'/></Sounds>");
    // The file begins with the marker of a genuine Ogg page, so a look at its first four bytes
    // would not expose it.
    ASSERT_TRUE(ReplaceFile(stage.folder + "/Sounds/damaged.ogg", "OggS and then nothing"));
    stage.AddSound("slow", 0.1, 8000);
    // The repeated "gone" must not add a second error, and "unknown", which has no group in the
    // settings, adds none.
    for (const char* group : {"gone", "gone", "damaged", "slow", "unknown"})
        EXPECT_FALSE(stage.Sounds().Play(group));
    EXPECT_THAT(stage.device.RecordedCalls(RecordedCall::ERROR),
                ElementsAre("Sounds/gone.ogg is missing", "Sounds/damaged.ogg is not an Ogg Vorbis file",
                            "Sounds/slow.ogg has 8000 samples a second, not 44100"));
}

TEST(SoundSystem, IgnoresCallsIfSettingsAreMissingOrInvalid) {
    // No file, an unknown attribute, and XML that is not closed. Each case must log one error
    // however many calls follow, and volumes must still be stored.
    for (const char* groups : {"", "<Sounds><Group nme='a'/></Sounds>", "<Sounds>"}) {
        Stage stage(groups);
        SoundSystem& sounds = stage.Sounds();
        EXPECT_FALSE(sounds.Play("a"));
        sounds.Stop("a");
        sounds.SetMuted("a", true);
        sounds.SetVolume(SoundBus::fx, 0.5f);
        EXPECT_EQ(sounds.Volume(SoundBus::fx), 0.5f);
        EXPECT_FALSE(sounds.IsPlaying("a"));
        EXPECT_EQ(stage.device.RecordedCalls(RecordedCall::ERROR).size(), 1u) << groups;
    }
}

TEST(SoundSystem, ReportsLineOfInvalidSetting) {
    Stage stage("<Sounds>\n<Group name='a'/>\n<Group nme='b'/></Sounds>");
    stage.Sounds();
    EXPECT_THAT(stage.device.RecordedCalls(RecordedCall::ERROR),
                ElementsAre("Settings/Sounds.xml:3: Group has no field nme"));
}
