/*
 * Checks the device that stands in for a real one in tests. Its clock moves on with NextFrame, its
 * input events wait until the frame they are due in, and its outputs are kept as a list of calls.
 * Its data folder lasts as long as the device itself.
 */
#include "engine/device/ScriptedDevice.h"

#include <gmock/gmock.h>
#include <filesystem>

using namespace Engine;
using testing::ElementsAre;

TEST(ScriptedDevice, AdvancesClocksWithFrames) {
    ScriptedDevice device;
    const auto begin = device.UtcTicks();
    // 600 frames of 1/60 second make 10 seconds, or 100,000,000 ticks of 100 nanoseconds. Cutting
    // each frame to 166,666 whole ticks would lose 400 of them, so fractions must be carried
    // along.
    for (int frame = 0; frame < 600; ++frame) EXPECT_EQ(device.NextFrame(1.0 / 60), 1.0 / 60);
    EXPECT_EQ(device.UtcTicks() - begin, 100'000'000);

    // The delay replaces the length of one frame and is not added to it; the frame after that is
    // normal again.
    device.DelayNextFrame(0.5);
    EXPECT_EQ(device.NextFrame(1.0 / 60), 0.5);
    EXPECT_EQ(device.NextFrame(1.0 / 60), 1.0 / 60);

    device.SetUtcTicks(5);
    EXPECT_EQ(device.UtcTicks(), 5);
}

TEST(ScriptedDevice, DeliversEventsInOrderInTheirFrame) {
    ScriptedDevice device;
    // The latest event is sent first, to show that the order follows the due time and not the
    // order of the calls.
    device.SendEventAt(2.0 / 60, {.kind = DeviceEvent::PAUSE});
    device.Tap({10, 20}, 1.0 / 60);
    device.Key("Escape");
    std::vector<std::pair<int, DeviceEvent::Kind>> seen;
    for (int frame = 0; frame < 4; ++frame) {
        // Events are taken before the clock advances, so frame 0 sees what is due at time 0.
        for (const DeviceEvent& event : device.TakeEvents()) seen.emplace_back(frame, event.kind);
        device.NextFrame(1.0 / 60);
    }
    using testing::Pair;
    // The tap gives two touch events, one at once and one after its duration of 1/60 second, which
    // falls into frame 1.
    EXPECT_THAT(seen, ElementsAre(Pair(0, DeviceEvent::TOUCH), Pair(0, DeviceEvent::KEY),
                                  Pair(1, DeviceEvent::TOUCH), Pair(2, DeviceEvent::PAUSE)));
}

TEST(ScriptedDevice, RecordsOutputsInOrder) {
    ScriptedDevice device;
    device.WriteLog(LogChannel::Warning, "careful");
    device.Vibrate(10);
    device.Sound().Began("button_click");
    using RecordedCall = ScriptedDevice::RecordedCall;
    EXPECT_THAT(device.RecordedCalls(), ElementsAre(RecordedCall{RecordedCall::WARNING, "careful"},
                                                    RecordedCall{RecordedCall::VIBRATION, "10"},
                                                    RecordedCall{RecordedCall::SOUND, "button_click"}));
    EXPECT_THAT(device.RecordedCalls(RecordedCall::VIBRATION), ElementsAre("10"));
}

TEST(ScriptedDevice, DeletesItsTemporaryDataFolder) {
    std::string folder;
    {
        // The inner scope ends the device's life, so the last check runs after its destructor.
        ScriptedDevice device;
        folder = device.DataFolder();
        // The saved file leaves something in the folder, so deleting it has to include its
        // contents.
        device.Preferences().SetInt("stage", 3);
        ASSERT_TRUE(device.Preferences().Save());
        ASSERT_TRUE(std::filesystem::exists(folder));
    }
    EXPECT_FALSE(std::filesystem::exists(folder));
}
