/*
 * Checks coroutines and the rules that tie them to their owners. A task of a component ends when
 * its object is parked or destroyed, while one started through the application runs on. Tasks
 * begin running when called, up to their first wait, and Forget lets go of one that nobody awaits.
 * The tests record progress in a string and advance the game by frames, so the string shows how
 * far each coroutine has come.
 */
#include <gmock/gmock.h>
#include "engine/templates/ComponentType.h"
#include "tests/Play.h"
using namespace Engine;

namespace {
// Writes its mark on destruction, which shows in the log when the locals of a coroutine are
// destroyed. The log must outlive it.
struct Mark {
    std::string& log;
    const char* mark;
    ~Mark() { log += mark; }
};

class Worker : public Component {
public:
    std::string log;
    Task<> Count() {
        const Mark mark{log, "~"};
        log += "a";
        co_await Delay(0.05);
        log += "b";
        co_await Delay(0.05);
        log += "c";
    }
    Task<int> ReturnLater(double seconds) {
        co_await Delay(seconds);
        co_return 42;
    }
    Task<int> ReturnNow() { co_return 7; }
    Task<> AwaitNow() { log += std::to_string(co_await ReturnNow()); }
    Task<> AwaitLater(Worker& other) {
        try {
            log += std::to_string(co_await other.ReturnLater(1));
        } catch (const OperationCancelled&) {
            log += "cancelled";
        }
    }
    Task<> LiveTwice() {
        const Mark mark{log, "~"};
        Owner().Park();    // returned to the pool
        Count().Forget();  // ends at its first wait
        Owner().Unpark();  // spawned again, while this coroutine of the former use is still running
        log += "x";
        co_await AwaitNow();  // AwaitNow is already done, but this coroutine ends here
        log += "WRONG";
    }
    // Some compilers generate wrong code for exactly this form.
    Task<bool> Early() {
        if (co_await ReturnNow() == 7) {
            log += "early";
            co_return true;
        }
        log += "WRONG";
        co_return false;
    }
    BOOST_DESCRIBE_CLASS(Worker, (Component), (), (), ())
};
ENGINE_COMPONENT(Worker)

struct Tasks : testing::Test {
    Play play;
    // Must be declared after play, which creates it.
    Worker& worker = play.Make("<Object><Worker/></Object>").Need<Worker>();
};
}  // namespace

TEST_F(Tasks, ContinueImmediatelyIfAwaitedTaskIsDone) {
    // ReturnNow finishes without waiting, so the result is in the log before any frame has run.
    worker.AwaitNow().Forget();
    EXPECT_EQ(worker.log, "7");
    worker.Early().Forget();
    EXPECT_EQ(worker.log, "7early");
}

TEST_F(Tasks, WaitForWholeGameSteps) {
    worker.Count().Forget();
    play.Frames(2);
    EXPECT_EQ(worker.log, "a");
    // The delay of 0.05 s is three steps of 1/60 s, so "b" appears in the third frame and not
    // before.
    play.Frames(1);
    EXPECT_EQ(worker.log, "ab");
}

TEST_F(Tasks, EndAndDestroyLocalsWhenObjectIsParked) {
    worker.Count().Forget();
    worker.Owner().Park();
    // The mark is written during Park itself, not when the delay would have ended.
    EXPECT_EQ(worker.log, "a~");
    worker.Owner().Unpark();
    // Even an active object gets no old coroutine back; otherwise "b" would follow within this
    // second.
    worker.Owner().SetActive(true);
    play.Run(1);
    EXPECT_EQ(worker.log, "a~");
}

TEST_F(Tasks, EndAtNextWaitIfObjectWasParkedMeanwhile) {
    worker.LiveTwice().Forget();
    play.Run(1);
    // Count writes "a" and ends at its wait with "~". LiveTwice goes on with "x", AwaitNow adds
    // "7", and then LiveTwice ends with its own "~" instead of writing "WRONG".
    EXPECT_EQ(worker.log, "a~x7~");
}

TEST_F(Tasks, AreCancelledForWaitersIfObjectIsDestroyed) {
    Worker& other = play.Make("<Object><Worker/></Object>").Need<Worker>();
    worker.AwaitLater(other).Forget();
    other.Owner().Destroy();
    play.Frames(1);
    EXPECT_EQ(worker.log, "");
    // The object goes at the end of the first frame, and the waiting task learns of it in the next
    // one.
    play.Frames(1);
    EXPECT_EQ(worker.log, "cancelled");
}

// For example, a paid purchase must be credited even if its screen has been closed.
TEST_F(Tasks, ContinueAfterObjectIsDestroyedIfRunByApplication) {
    std::string log;
    worker.Owner().Park();
    // The task holds a Ref instead of a plain pointer, because the worker is gone when the delay
    // ends. The Ref then tests false.
    play.app.Run([&log, buyer = Ref<Worker>(&worker)]() -> Task<> {
        co_await Delay(0.1);
        log += buyer ? "WRONG" : "granted";
    });
    worker.Owner().Destroy();
    play.Run(0.2);
    EXPECT_EQ(log, "granted");
}

TEST_F(Tasks, WaitUntilNextFrameForZeroDelay) {
    long begun = -1, ended = -1;
    const auto start = [&] {
        play.app.Run([&]() -> Task<> {
            begun = play.app.time.frame;
            co_await Delay(0);
            ended = play.app.time.frame;
        });
    };
    play.device.AddReply(start, 0);  // starts during the next frame, before its tasks
    play.Frames(3);
    // A zero delay must not end in the frame in which it began, even if the tasks of that frame
    // are still to come.
    EXPECT_EQ(ended, begun + 1);
}

TEST_F(Tasks, EnterLockOneByOneInOrderOfArrival) {
    std::string order;
    int lock = 1;
    // A coroutine made from a lambda uses the captures of the lambda object, so the lambda needs a
    // name and must outlive its tasks.
    const auto enter = [&](char who) -> Task<> {
        co_await WaitUntil([&] { return lock == 0; });
        // Taking the lock makes the condition false for the next waiter. This works only if each
        // condition is checked right before its task continues, not for all tasks in advance.
        ++lock;
        order += who;
    };
    enter('1').Forget();
    enter('2').Forget();
    lock = 0;
    play.Frames(3);
    EXPECT_EQ(order, "1");
    lock = 0;
    play.Frames(1);
    EXPECT_EQ(order, "12");
}

TEST_F(Tasks, ThrowAtWaitsWithCancelledToken) {
    std::string log;
    CancellationSource battle;
    const auto wait = [&]() -> Task<> {
        try {
            co_await Delay(1, battle.Token());
            log += "WRONG";
        } catch (const OperationCancelled&) {
            log += "!";
        }
    };
    wait().Forget();
    battle.Cancel();
    EXPECT_EQ(log, "!");
    // The token is already cancelled, so this wait throws at once instead of starting a delay.
    wait().Forget();
    EXPECT_EQ(log, "!!");
}

TEST_F(Tasks, PassFirstResultToAllWaiters) {
    int sum = 0;
    CompletionSource<int> result;
    const auto wait = [&]() -> Task<> { sum += co_await result.GetTask(); };
    wait().Forget();
    wait().Forget();
    EXPECT_TRUE(result.SetResult(5));
    EXPECT_FALSE(result.SetResult(6));
    // Both waiters continue within SetResult, without a frame, and each adds 5. The second result
    // is refused.
    EXPECT_EQ(sum, 10);
}

TEST_F(Tasks, LogFailureIfNotAwaited) {
    play.app.Run([]() -> Task<> {
        co_await Delay(0);
        throw std::runtime_error("no such floor");
    });
    play.app.Run([]() -> Task<> {
        co_await Delay(0);
        throw OperationCancelled();
    });
    play.Frames(3);
    // Cancellation is a normal way to end, so only the other exception is reported.
    EXPECT_THAT(play.Errors(), testing::ElementsAre("no such floor"));
}

TEST_F(Tasks, ContinueRealTimeDelaysWhilePaused) {
    std::string log;
    // One second of play now advances game time by only 0.00001 s, far from the 0.2 s the second
    // task waits for.
    play.app.time.scale = 0.00001;
    play.app.Run([&]() -> Task<> {
        co_await Delay(0.2, Clock::Real);
        log += "real";
    });
    play.app.Run([&]() -> Task<> {
        co_await Delay(0.2);
        log += "game";
    });
    play.Run(1);
    EXPECT_EQ(log, "real");
}

TEST_F(Tasks, KeepRunningIfOnlyTheWaitIsCancelled) {
    std::string log;
    CancellationSource source;
    CompletionSource<int> result;
    play.app.Run([&]() -> Task<> {
        try {
            co_await result.GetTask().WithCancellation(source.Token());
        } catch (const OperationCancelled&) {
            log += "given up ";
        }
        // Cancelling ended only the wait, so the same result can be awaited again and still
        // arrives.
        log += std::to_string(co_await result.GetTask());
    });
    source.Cancel();
    result.SetResult(7);
    EXPECT_EQ(log, "given up 7");
}
