/*
 * Checks the SDL device by pushing SDL events into its queue and reading back the events that the
 * engine sees. Desk opens a device without a screen or sound and gives it a temporary data folder.
 * TakeEvents translates pending input, with positions counted from the bottom of the window, and
 * NextFrame waits for the next frame and returns the seconds since the last one. While the window
 * has no focus, NextFrame blocks, so some tests give the focus back from a second thread. A
 * replaced system clock lets the machine appear to sleep.
 */
#include "engine/device/DesktopDevice.h"

#include <GLES3/gl3.h>
#include <gmock/gmock.h>
#include <SDL.h>
#include <sys/syscall.h>
#include <unistd.h>
#include <atomic>
#include <cstdlib>

#include "engine/device/ScriptedDevice.h"

using namespace Engine;
using testing::ElementsAre;

// Simulated sleep of the machine in seconds. Only CLOCK_BOOTTIME includes it.
static std::atomic<std::time_t> asleep = 0;
// Takes the place of the C library's function for the whole test program. It makes the system call
// directly, since calling the library function by name would lead back here.
extern "C" int clock_gettime(clockid_t clock, timespec* now) noexcept {
    const auto result = static_cast<int>(::syscall(SYS_clock_gettime, clock, now));
    if (clock == CLOCK_BOOTTIME) now->tv_sec += asleep;
    return result;
}

namespace {
// A DesktopDevice that needs neither a screen nor a sound device.
struct Desk {
    // The drivers must be chosen before the device starts SDL, which reads these variables then.
    Desk() {
        ::setenv("SDL_VIDEODRIVER", "offscreen", 1);
        ::setenv("SDL_AUDIODRIVER", "none", 1);
        device = std::make_unique<DesktopDevice>(DesktopSettings{
            .version = "1.2", .dataFolder = home.DataFolder(), .resourceFolder = "/", .size = {300, 600}});
        // Drops the events from opening the window, so that tests can count just their own.
        device->TakeEvents();
    }
    // SDL copies the event into its queue, so a local one is enough.
    static void Push(SDL_Event event) { SDL_PushEvent(&event); }
    static void PushWindowEvent(SDL_WindowEventID kind) {
        SDL_Event event{};
        event.type = SDL_WINDOWEVENT;
        event.window.event = static_cast<Uint8>(kind);
        Push(event);
    }
    static void PushKey(SDL_Keycode key, bool repeated = false) {
        SDL_Event event{};
        event.type = SDL_KEYDOWN;
        event.key.keysym.sym = key;
        event.key.repeat = repeated;
        Push(event);
    }
    static void PushMouse(Uint32 type, int x, int y) {
        SDL_Event event{};
        event.type = type;
        // Motion and button events use different members of the SDL_Event union, so the position
        // must go into the one that fits the type.
        if (type == SDL_MOUSEMOTION) {
            event.motion.x = x;
            event.motion.y = y;
        } else {
            event.button.button = SDL_BUTTON_LEFT;
            event.button.x = x;
            event.button.y = y;
        }
        Push(event);
    }
    std::vector<DeviceEvent::Kind> Kinds() {
        std::vector<DeviceEvent::Kind> kinds;
        for (const DeviceEvent& event : device->TakeEvents()) kinds.push_back(event.kind);
        return kinds;
    }
    // Declared before the device and therefore destroyed after it, so the folder exists as long as
    // the device uses it.
    ScriptedDevice home;  // only for its temporary data folder
    std::unique_ptr<DesktopDevice> device;
};
}  // namespace

TEST(DesktopDevice, ReportsMouseAsFinger) {
    Desk desk;
    Desk::PushMouse(SDL_MOUSEMOTION, 1, 1);  // no button is down
    Desk::PushMouse(SDL_MOUSEBUTTONDOWN, 10, 20);
    Desk::PushMouse(SDL_MOUSEMOTION, 15, 20);
    Desk::PushMouse(SDL_MOUSEBUTTONUP, 15, 600);
    Desk::PushMouse(SDL_MOUSEBUTTONUP, 15, 600);  // it is up already
    const auto events = desk.device->TakeEvents();
    // Five events go in and four come out, because the second release has no touch to end.
    ASSERT_EQ(events.size(), 4u);
    EXPECT_EQ(events[0].phase, TouchPhase::Moved);
    // SDL counts y from the top of the window, which is 600 high, so 1 becomes 599 and, further
    // down, 600 becomes 0.
    EXPECT_EQ(events[0].position, (Vector2{1, 599}));
    EXPECT_EQ(events[1].phase, TouchPhase::Began);
    EXPECT_EQ(events[1].position, (Vector2{10, 580}));
    EXPECT_EQ(events[2].phase, TouchPhase::Moved);
    EXPECT_EQ(events[3].phase, TouchPhase::Ended);
    EXPECT_EQ(events[3].position, (Vector2{15, 0}));
}

// A cancelled touch in a corner would drag a slider there.
TEST(DesktopDevice, CancelsTouchWhereItIsWhenWindowLosesFocus) {
    Desk desk;
    Desk::PushMouse(SDL_MOUSEBUTTONDOWN, 10, 20);
    Desk::PushMouse(SDL_MOUSEMOTION, 15, 20);
    Desk::PushWindowEvent(SDL_WINDOWEVENT_FOCUS_LOST);
    const auto events = desk.device->TakeEvents();
    ASSERT_EQ(events.size(), 5u);
    EXPECT_EQ(events[2].phase, TouchPhase::Canceled);
    // The focus event carries no position, so the last known one is used: x 15 and y 600 - 20.
    EXPECT_EQ(events[2].position, (Vector2{15, 580}));
}

TEST(DesktopDevice, ReportsWheelNotchesWithMousePosition) {
    Desk desk;
    SDL_Event turn{};
    turn.type = SDL_MOUSEWHEEL;
    turn.wheel.y = -2;
    turn.wheel.mouseX = 10;
    turn.wheel.mouseY = 20;
    Desk::Push(turn);
    const auto events = desk.device->TakeEvents();
    // Two notches become two events, both with the direction in their text.
    ASSERT_EQ(events.size(), 2u);
    EXPECT_EQ(events[1].text, "WheelDown");
    EXPECT_EQ(events[1].position, (Vector2{10, 580}));
}

TEST(DesktopDevice, DistinguishesFingersFromMouse) {
    Desk desk;
    Desk::PushMouse(SDL_MOUSEBUTTONDOWN, 10, 20);
    for (const SDL_FingerID id : {70, 80, 70}) {
        SDL_Event event{};
        event.type = SDL_FINGERDOWN;
        event.tfinger.fingerId = id;
        Desk::Push(event);
    }
    std::vector<int> fingers;
    for (const DeviceEvent& event : desk.device->TakeEvents()) fingers.push_back(event.finger);
    // The mouse is finger 0. Touches get the next numbers in order of appearance, so 70 becomes 1,
    // 80 becomes 2, and 70 is recognized as 1 again.
    EXPECT_THAT(fingers, ElementsAre(0, 1, 2, 1));
}

TEST(DesktopDevice, RepeatsKeysOnlyDuringTextEntry) {
    Desk desk;
    Desk::PushKey(SDLK_ESCAPE);
    Desk::PushKey(SDLK_ESCAPE, true);
    Desk::PushKey(SDLK_AC_BACK);
    auto events = desk.device->TakeEvents();
    // The repeated Escape is dropped, and the back key of phones arrives as Escape too.
    ASSERT_EQ(events.size(), 2u);
    EXPECT_EQ(events[0].text, "Escape");
    EXPECT_EQ(events[1].text, "Escape");
    desk.device->StartTextEntry();
    Desk::PushKey(SDLK_BACKSPACE, true);
    EXPECT_EQ(desk.device->TakeEvents().at(0).text, "Backspace");
}

TEST(DesktopDevice, PausesWhileWindowHasNoFocus) {
    Desk desk;
    Desk::PushWindowEvent(SDL_WINDOWEVENT_MINIMIZED);
    Desk::PushWindowEvent(SDL_WINDOWEVENT_FOCUS_LOST);
    // Minimizing and losing focus both ask for a pause, but the game must hear of it only once.
    EXPECT_THAT(desk.Kinds(), ElementsAre(DeviceEvent::PAUSE, DeviceEvent::FOCUS_LOST));

    // NextFrame blocks this thread during the pause, so the focus has to come from another one.
    // SDL allows pushing events from any thread.
    std::thread player([] {
        std::this_thread::sleep_for(std::chrono::milliseconds(200));
        Desk::PushWindowEvent(SDL_WINDOWEVENT_FOCUS_GAINED);
    });
    // The limit is slightly below the 200 ms of sleep to allow for inexact timing.
    EXPECT_GE(desk.device->NextFrame(1.0 / 60), 0.19);  // includes the pause
    player.join();
    EXPECT_THAT(desk.Kinds(), ElementsAre(DeviceEvent::RESUME, DeviceEvent::FOCUS_GAINED));
}

// The last frames upload pending changes, so they must not wait for the end of the pause. The thread ends the
// pause if they do.
TEST(DesktopDevice, QuitsWithoutWaitingForFocus) {
    Desk desk;
    Desk::PushWindowEvent(SDL_WINDOWEVENT_FOCUS_LOST);
    desk.device->TakeEvents();
    Desk::Push({.type = SDL_QUIT});
    desk.device->NextFrame(0.01);
    EXPECT_THAT(desk.Kinds(), ElementsAre(DeviceEvent::QUIT));
    std::thread player([] {
        std::this_thread::sleep_for(std::chrono::seconds(1));
        Desk::PushWindowEvent(SDL_WINDOWEVENT_FOCUS_GAINED);
    });
    // The thread returns the focus only after 1 s, so a time below 0.9 s shows that NextFrame did
    // not wait for it.
    EXPECT_LT(desk.device->NextFrame(0.01), 0.9);
    player.join();
}

// The pause must begin when the sleep begins, so that the sleep counts as offline time.
TEST(DesktopDevice, PausesWhileMachineSleeps) {
    Desk desk;
    // Sets the time from which the next frame is measured, before the clock jumps by an hour.
    desk.device->NextFrame(0.01);
    asleep += 3600;
    // This frame only announces the pause and leaves the hour out. The hour is part of the next
    // frame's time, between pause and resume.
    EXPECT_LT(desk.device->NextFrame(0.01), 60);
    EXPECT_THAT(desk.Kinds(), ElementsAre(DeviceEvent::PAUSE, DeviceEvent::FOCUS_LOST));
    EXPECT_GE(desk.device->NextFrame(0.01), 3600);
    EXPECT_THAT(desk.Kinds(), ElementsAre(DeviceEvent::RESUME, DeviceEvent::FOCUS_GAINED));
}

TEST(DesktopDevice, ContinuesIfPreferencesCannotBeSaved) {
    Desk desk;
    // Only the driver settings made by Desk are needed here, not its device.
    desk.device.reset();
    // No folder can be created below /proc, so each attempt to save fails.
    DesktopDevice device({.dataFolder = "/proc/nowhere", .resourceFolder = "/", .size = {300, 600}});
    testing::internal::CaptureStderr();
    for (int stage = 1; stage < 4; ++stage) {
        device.Preferences().SetInt("stage", stage);
        EXPECT_FALSE(device.Preferences().Save());
    }
    EXPECT_EQ(device.Preferences().GetInt("stage"), 3);
    // Three failed saves log a single message, while the values stay available in memory.
    EXPECT_EQ(testing::internal::GetCapturedStderr(),
              "Cannot create the folder of /proc/nowhere/preferences: No such file or directory\n");
}

TEST(DesktopDevice, ThrowsWithoutDisplay) {
    if (std::getenv("DISPLAY") || std::getenv("WAYLAND_DISPLAY")) GTEST_SKIP() << "there is a display";
    ScriptedDevice home;
    ::unsetenv("SDL_VIDEODRIVER");
    // Earlier tests have chosen the offscreen driver. Variable and hint must both be cleared for
    // SDL to look for a real screen.
    SDL_ResetHint(SDL_HINT_VIDEODRIVER);
    EXPECT_THROW(DesktopDevice({.dataFolder = home.DataFolder(), .resourceFolder = "/", .size = {300, 600}}),
                 std::runtime_error);
}

TEST(DesktopDevice, LocksItsDataFolder) {
    Desk desk;
    const DesktopSettings same{
        .dataFolder = desk.home.DataFolder(), .resourceFolder = "/", .size = {300, 600}};
    // The first device still holds the folder. Once it is destroyed, the same settings work.
    EXPECT_THROW(DesktopDevice{same}, std::runtime_error);
    desk.device.reset();
    EXPECT_NO_THROW(DesktopDevice{same});
}

TEST(DesktopDevice, OpensPortraitWindowThatFitsScreen) {
    Desk desk;
    desk.device.reset();
    // No size is given, so the device picks one itself: at most the usable screen area, with sides
    // of 9 to 16.
    const DesktopDevice device({.dataFolder = desk.home.DataFolder(), .resourceFolder = "/"});
    SDL_Rect screen{};
    ASSERT_EQ(SDL_GetDisplayUsableBounds(0, &screen), 0);
    EXPECT_LE(device.ScreenSize().y, screen.h);
    EXPECT_LE(device.ScreenSize().x, screen.w);
    EXPECT_NEAR(device.ScreenSize().x / device.ScreenSize().y, 9.0 / 16, 0.01);
}

TEST(DesktopDevice, LimitsFrameRateWithoutVerticalSync) {
    Desk desk;
    desk.device->NextFrame(0.01);
    double seconds = 0;
    for (int frame = 0; frame < 20; ++frame) seconds += desk.device->NextFrame(0.01);
    // Twenty frames of 0.01 s take 0.2 s; the limit leaves some room for inexact timing.
    EXPECT_GT(seconds, 0.19);
}

TEST(DesktopDevice, SkipsSoundsWithoutSoundDevice) {
    struct Passed : SoundSource {
        void Render(std::span<float>) override {}
        void Skip(std::size_t count) override { pairs += count; }
        // Declared before desk, the source outlives the device that keeps using it in NextFrame.
        std::size_t pairs = 0;
    } source;
    Desk desk;
    EXPECT_FALSE(desk.device->Sound().Start(source));
    desk.device->NextFrame(0.01);
    desk.device->NextFrame(0.01);
    // Although Start has failed, NextFrame must move the source forward by the time that passes.
    EXPECT_GT(source.pairs, 0u);  // sounds still end in time
    desk.device->Sound().Stop();
}

TEST(ScriptedDevice, DrawsOffScreen) {
    ScriptedDevice device;
    EXPECT_FALSE(device.Draws());
    device.Draw({64, 32});
    ASSERT_TRUE(device.Draws());
    glClearColor(1, 0.5f, 0, 1);
    glClear(GL_COLOR_BUFFER_BIT);
    unsigned char pixel[4] = {};
    // Reads the last pixel of the 64 by 32 picture, which shows that the whole requested size is
    // there.
    glReadPixels(63, 31, 1, 1, GL_RGBA, GL_UNSIGNED_BYTE, pixel);
    // Half of 255 is 127.5, which drivers may round either way.
    EXPECT_THAT(pixel, ElementsAre(255, testing::AnyOf(127, 128), 0, 255));
    device.Present();
}

TEST(SystemLocale, DistinguishesTraditionalFromSimplifiedChinese) {
    struct Case {
        const char *name, *language, *country;
    };
    // The country decides the script: TW and HK mean traditional, CN simplified, and zh alone
    // stays open. An unsupported language such as ca falls back to English, but its country is
    // still read. Encoding and modifier after the country are ignored.
    for (const Case& expected : std::initializer_list<Case>{{"zh_TW.UTF-8", "Chinese (Traditional)", "TW"},
                                                            {"zh_HK", "Chinese (Traditional)", "HK"},
                                                            {"zh_CN.UTF-8", "Chinese (Simplified)", "CN"},
                                                            {"zh", "Chinese", ""},
                                                            {"ko_KR.UTF-8", "Korean", "KR"},
                                                            {"ca_ES@valencia", "English", "ES"},
                                                            {"C.UTF-8", "English", ""},
                                                            {"", "English", ""}}) {
        const SystemLocale locale = SystemLocale::Of(expected.name);
        EXPECT_EQ(locale.language, expected.language) << expected.name;
        EXPECT_EQ(locale.country, expected.country) << expected.name;
    }
}
