// Notifications that remind the player to return.
#include <gmock/gmock.h>
#include "tests/journeys/Game.h"

using namespace Engine;

// Sends leave and return events through a scripted device and checks which notifications are
// scheduled: leaving fills the schedule, returning empties it. A frame runs after the events and
// before the schedule is read, so that the game can handle them. Fire times follow the device
// clock, which the second test moves back and forth.
TEST(Reminders, AreScheduledWheneverPlayerLeaves) {
    const ScriptedDevice home;
    Game game(home.DataFolder());
    Game::Agree(game.device);
    game.Begin();
    ASSERT_TRUE(game.WalkIntoTower());
    const auto scheduled = [&] {
        std::map<std::string, int> byHour;
        const DateTime now(game.device.UtcTicks());
        for (const auto& [id, reminder] : game.device.Services().notifications.Scheduled()) {
            EXPECT_FALSE(reminder.title.empty() || reminder.text.empty());
            // A reminder less than seven hours away counts as the gold one; the others are grouped
            // by time of day. The device clock must therefore stand where no daily reminder falls
            // within that window.
            ++byHour[reminder.fireTime < now.AddHours(7) ? "gold" : reminder.fireTime.ToString("HH:mm")];
        }
        return byHour;
    };
    const auto happen = [&](std::initializer_list<DeviceEvent::Kind> kinds) {
        for (const auto kind : kinds) game.device.SendEvent({.kind = kind});
        game.app.RunFrame();
    };
    using testing::ElementsAre;
    using testing::IsEmpty;
    using testing::Pair;
    EXPECT_THAT(scheduled(), IsEmpty());
    // The second round shows that reminders are neither lost nor doubled: leftovers would give 14
    // instead of 7.
    for (int i = 0; i < 2; ++i) {
        happen({DeviceEvent::PAUSE, DeviceEvent::FOCUS_LOST});
        EXPECT_THAT(scheduled(), ElementsAre(Pair("12:00", 7), Pair("19:00", 7), Pair("gold", 1)));
        game.device.DelayNextFrame(60);
        happen({DeviceEvent::RESUME, DeviceEvent::FOCUS_GAINED});
        EXPECT_THAT(scheduled(), IsEmpty());
    }
    happen({DeviceEvent::QUIT});
    EXPECT_THAT(scheduled(), ElementsAre(Pair("12:00", 7), Pair("19:00", 7), Pair("gold", 1)));
    EXPECT_THAT(game.errors, IsEmpty());
}

// The system clock changes while the game runs. Reminders use the new time.
TEST(Reminders, UseCurrentTimeAfterClockChange) {
    const ScriptedDevice home;
    Game game(home.DataFolder());
    Game::Agree(game.device);
    game.Begin();
    ASSERT_TRUE(game.WalkIntoTower());
    for (const int hours : {-3, 5}) {
        // Shifts add up: after -3 and +5 hours the clock is two hours ahead of its start.
        game.device.SetUtcTicks(DateTime(game.device.UtcTicks()).AddHours(hours).Ticks());
        game.device.SendEvent({.kind = DeviceEvent::PAUSE});
        game.device.SendEvent({.kind = DeviceEvent::FOCUS_LOST});
        game.app.RunFrame();
        // A fire time based on the old clock would miss this by three or five hours, far beyond
        // the one second allowed.
        const DateTime full = DateTime(game.device.UtcTicks()).AddHours(6);
        const auto& scheduled = game.device.Services().notifications.Scheduled();
        EXPECT_EQ(std::count_if(scheduled.begin(), scheduled.end(),
                                [full](const auto& each) {
                                    return std::abs((each.second.fireTime - full).TotalSeconds()) < 1;
                                }),
                  1)
            << hours;
        game.device.SendEvent({.kind = DeviceEvent::RESUME});
        game.device.SendEvent({.kind = DeviceEvent::FOCUS_GAINED});
        game.app.RunFrame();
    }
}
