/*
 * Checks the device information and two vibration helpers against a test device that records each
 * vibration as text. In these records a pattern alternates between pause and vibration in
 * milliseconds, and "from 0" marks one that repeats from its first entry.
 */
#include <gmock/gmock.h>
#include "engine/base/Errors.h"
#include "extras/engine/Version.h"
#include "extras/utility/machine/SystemInformation.h"
#include "extras/utility/machine/Vibrator.h"
#include "extras/utility/machine/Vibrator2.h"
#include "tests/Play.h"

using namespace VelmorGames::Utility;
using Engine::RecordedCall;
using testing::ElementsAre;

TEST(SystemInformation, ReturnsModelWithoutSpaces) {
    Play play;
    // Spaces in the model name are replaced by underscores.
    EXPECT_EQ(SystemInformation::DeviceModel(), "Test_Phone_1");
    EXPECT_EQ(SystemInformation::SystemMemorySize(), 4096);
    EXPECT_TRUE(SystemInformation::IsCountry("English"));
    EXPECT_EQ(SystemInformation::EngineVersion(), Engine::VERSION);
    // The version is that of the engine and must not be mixed up with that of the application.
    EXPECT_NE(SystemInformation::EngineVersion(), play.device.AppVersion());
}

TEST(Vibrator, PlaysPatternsOnlyWhileSwitchedOn) {
    Play play;
    Vibrator::Drag();
    Vibrator::Vibrate({0, 5}, true);
    Vibrator::SetActive(false);
    Vibrator::Success();
    Vibrator::SetActive(true);
    EXPECT_THAT(play.device.RecordedCalls(RecordedCall::VIBRATION),
                ElementsAre("off", "30", "450 30", "0 5 from 0", "off", "off", "1000"));
}

TEST(Vibrator2, PlaysStrengthsOnlyWhileSwitchedOn) {
    Play play;
    Vibrator2::Initialize(true);
    Vibrator2::Vibrate(20);
    // A single vibration is sent as a pattern with an empty pause in front, and strengths follow
    // the comma: "0 20, 0 200" is 20 milliseconds at strength 200.
    Vibrator2::CreateOneShot(20, 200);
    Vibrator2::CreateWaveform({0, 5, 10}, {0, 255, 0}, true);
    Vibrator2::CreateVibrationEffect("createOneShot", {30, 100});
    // The -1 means no repetition, so the record lacks "from 0".
    Vibrator2::CreateVibrationEffect("createWaveform", {std::vector<std::int64_t>{0, 7}, -1});
    EXPECT_THROW(Vibrator2::CreateVibrationEffect("createThunder", {}), Engine::ArgumentError);
    // Switching off stops a running vibration, recorded as "off"; the three calls after it leave
    // no record.
    Vibrator2::SetActive(false);
    Vibrator2::Vibrate();
    Vibrator2::CreateOneShot(20, 200);
    Vibrator2::CreateWaveform({0, 5}, {0, 255});
    EXPECT_THAT(play.device.RecordedCalls(RecordedCall::VIBRATION),
                ElementsAre("0 20", "0 20, 0 200", "0 5 10, 0 255 0 from 0", "0 30, 0 100", "0 7", "off"));
}
