/*
 * Runs a countdown timer on simulated time and checks which left times it reports and when it
 * completes. Clock joins the simulated engine with a timer and subscribes its recorders in the
 * constructor, so the value that Start itself reports is caught too. A case then starts the timer,
 * moves time on with Run and compares the recorded list. Run lengths end a little before or after
 * a full second, so a value can't depend on the exact frame.
 */
#include "extras/utility/RxCountDownTimer.h"

#include <gmock/gmock.h>
#include "tests/Play.h"

using testing::ElementsAre;
using VelmorGames::Utility::RxCountDownTimer;

namespace {
struct Clock : Play {
    explicit Clock(int seconds, float period = 1) : timer(seconds, period) {
        timer.Observable().SubscribeForever([this](float left) { reported.push_back(left); });
        timer.Completed().SubscribeForever([this] { ++completed; });
    }
    RxCountDownTimer timer;
    std::vector<float> reported;
    int completed = 0;
};
}  // namespace

TEST(RxCountDownTimer, ReportsEachPeriodAndTheEnd) {
    Clock clock(3);
    clock.timer.Start();
    EXPECT_THAT(clock.reported, ElementsAre(3));
    // The runs add up to 0.95, 1.1, 2.9 and 3.1 seconds, just short of or just past a report.
    clock.Run(0.95);
    EXPECT_THAT(clock.reported, ElementsAre(3));
    clock.Run(0.15);
    EXPECT_THAT(clock.reported, ElementsAre(3, 2));
    const auto token = clock.timer.CancellationToken();
    clock.Run(1.8);
    EXPECT_THAT(clock.reported, ElementsAre(3, 2, 1));
    EXPECT_FALSE(token.IsCancelled());
    clock.Run(0.2);
    EXPECT_THAT(clock.reported, ElementsAre(3, 2, 1, 0));
    EXPECT_EQ(clock.completed, 1);
    EXPECT_TRUE(token.IsCancelled());
}

TEST(RxCountDownTimer, SupportsPauseTimeScaleAndAddedTime) {
    Clock clock(4);
    clock.timer.Start();
    clock.Run(0.5);
    clock.timer.Pause();
    clock.Run(5);
    EXPECT_NEAR(clock.timer.LeftTime(), 3.5f, 0.05f);
    clock.timer.Resume();
    clock.timer.TimeScale = 2;
    // At double speed 0.3 seconds take 0.6 off 3.5, which leaves 2.9 and passes 3.
    clock.Run(0.3);
    EXPECT_THAT(clock.reported, ElementsAre(4, 3));
    float added = 0;
    clock.timer.AddTimeObservable().SubscribeForever([&added](float seconds) { added = seconds; });
    clock.timer.AddTime(10);
    EXPECT_EQ(added, 10);
    // 2.9 + 10 is 12.9, and 0.55 seconds at double speed leave 11.8, so the next report is 12.
    clock.Run(0.55);
    EXPECT_THAT(clock.reported, ElementsAre(4, 3, 12));
}

TEST(RxCountDownTimer, CountsOnceIfStartedTwice) {
    Clock clock(4);
    clock.timer.Start();
    clock.Run(0.5);
    clock.timer.Start();
    clock.Run(1);
    // Two counts at once would leave 1.5, and a second Start that began again from 4 would leave
    // 3.
    EXPECT_NEAR(clock.timer.LeftTime(), 2.5f, 0.05f);
}

TEST(RxCountDownTimer, CanBeRestartedBySubscriber) {
    for (const bool atZero : {true, false}) {
        Clock clock(1);
        const auto again = [&clock] {
            clock.timer.Create(2);
            clock.timer.Start();
        };
        if (atZero)
            clock.timer.Observable().SubscribeForever([&](float left) {
                // The size limit allows one restart: at the first zero at most two values are
                // recorded, at the second at least four.
                if (left == 0 && clock.reported.size() < 4) again();
            });
        else
            clock.timer.Completed().SubscribeForever([&] {
                if (clock.completed == 1) again();
            });
        clock.timer.Start();
        clock.Run(1.1);
        // This token belongs to the second run, so the end of the first must not have cancelled
        // it.
        const auto token = clock.timer.CancellationToken();
        EXPECT_FALSE(token.IsCancelled());
        clock.Run(2.1);
        EXPECT_THAT(clock.reported, ElementsAre(1, 0, 2, 1, 0));
        // A restart during the report of 0 comes before the first completion, which is then not
        // raised.
        EXPECT_EQ(clock.completed, atZero ? 1 : 2);
        EXPECT_TRUE(token.IsCancelled());
    }
}

TEST(RxCountDownTimer, CanBeDestroyedBySubscriber) {
    Play play;
    auto timer = std::make_unique<RxCountDownTimer>(2);
    timer->Observable().SubscribeForever([&timer](float left) {
        // The timer is deleted inside its own report, so it must not touch its members once the
        // subscriber returns.
        if (left == 1) timer.reset();
    });
    timer->Start();
    play.Run(3);
    EXPECT_FALSE(timer);
}

TEST(RxCountDownTimer, ReportsNothingAfterStop) {
    for (const bool fromOutside : {true, false}) {
        Clock clock(2);
        clock.timer.Observable().SubscribeForever([&](float left) {
            if (!fromOutside && left < 2) clock.timer.Stop();
        });
        clock.timer.Start();
        const auto token = clock.timer.CancellationToken();
        clock.Run(1.1);
        if (fromOutside) clock.timer.Stop();
        clock.Run(3);
        EXPECT_THAT(clock.reported, ElementsAre(2, 1));
        EXPECT_EQ(clock.completed, 0);
        EXPECT_TRUE(token.IsCancelled());
    }
}
