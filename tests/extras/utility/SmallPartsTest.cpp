/*
 * Checks small helpers that don't depend on each other, from an ordered dictionary and curves to
 * timers, followers and state machines. Those that need the engine build a scene from markup, step
 * it by frames or seconds and then read the components. Guard, Walker and Sentry are state
 * machines for the last test. They count running states or steps, so two states alive at once show
 * up as a number that is too high.
 */
#include <gmock/gmock.h>
#include "engine/base/Json.h"
#include "engine/templates/ComponentType.h"
#include "extras/utility/components/AnimationEventObserver.h"
#include "extras/utility/components/ComponentHelper.h"
#include "extras/utility/components/Curves.h"
#include "extras/utility/components/DisposableManager.h"
#include "extras/utility/components/ElapsedTimeHelper.h"
#include "extras/utility/components/Followers.h"
#include "extras/utility/components/ProgressLoadingBar.h"
#include "extras/utility/fsm/AsyncFsm.h"
#include "extras/utility/fsm/FrameAsyncFsm.h"
#include "extras/utility/fsm/MicroFsm.h"
#include "extras/utility/fsm/RoutineFsm.h"
#include "extras/utility/SerializableDictionary.h"
#include "packages/logging/Log.h"
#include "tests/Play.h"
using namespace Engine;
using namespace VelmorGames::Utility;
using namespace VelmorGames::Fsm;
using testing::ElementsAre;

TEST(SerializableDictionary, KeepsInsertionOrderAndReadsJson) {
    SerializableDictionary<std::string, int> dictionary;
    // The value is the character code of the key, which is why "c" is later compared with 'c'.
    for (const char* key : {"a", "b", "c"}) dictionary.Add(key, static_cast<int>(*key));
    EXPECT_TRUE(dictionary.Remove("b"));
    EXPECT_FALSE(dictionary.Remove("b"));
    // Set on a key that exists replaces the value and keeps its place, so "a" stays first.
    dictionary.Set("a", 1);
    EXPECT_THAT(dictionary.Keys(), ElementsAre("a", "c"));
    EXPECT_THAT(dictionary.Values(), ElementsAre(1, 'c'));
    EXPECT_THROW(dictionary.Add("a", 2), ArgumentError);
    EXPECT_THROW(dictionary.Get("b"), KeyNotFoundError);
    std::vector<SerializableKeyValuePair<std::string, int>> small(2);
    // Two entries don't fit into two slots from index 1, and 3 is past the end. -1 turns into the
    // largest size_t, where index + 2 would wrap round to 1 and pass a careless check.
    for (const int index : {1, 3, -1})
        EXPECT_THROW(dictionary.CopyTo(small, static_cast<std::size_t>(index)), ArgumentError);
    // Reading replaces the old contents, so "a" is gone. A key that comes twice keeps its last
    // value, here 2 for "x".
    ASSERT_TRUE(FromJson(R"({"list":[{"Key":"x","Value":0},{"Key":"c","Value":1},{"Key":"x","Value":2}]})",
                         dictionary));
    EXPECT_EQ(dictionary.Get("x"), 2);
    EXPECT_EQ(dictionary.Get("c"), 1);
    EXPECT_FALSE(dictionary.ContainsKey("a"));
}

TEST(AnimationEventObserver, NotifiesHandlerAndAllWaitingTasks) {
    Play play;
    auto& observer = play.Make("<Object><AnimationEventObserver/></Object>").Need<AnimationEventObserver>();
    std::string log;
    observer.Register("Hit", [&] { log += "hit "; });
    // The first handler for a name stays, and this second one is ignored.
    observer.Register("Hit", [&] { log += "never "; });
    const auto first = observer.WaitForEventAsync("Hit"), second = observer.WaitForEvent("Hit");
    play.Frames(2);
    EXPECT_FALSE(first.IsDone());
    observer.OnAnimationEvent("Hit");
    observer.OnAnimationEvent("Miss");
    EXPECT_TRUE(first.IsDone() && second.IsDone());
    // Cancelling a token ends just the wait it was given to, so third goes on waiting.
    CancellationSource source;
    const auto given = observer.WaitForEventAsync("Hit", source.Token()),
               third = observer.WaitForEvent("Hit");
    source.Cancel();
    EXPECT_TRUE(given.IsDone() && !third.IsDone());
    EXPECT_EQ(log, "hit ");
}

TEST(TransformFollower, CopiesRotationAndChosenCoordinates) {
    Play play;
    SceneObject& pair = play.Make(R"(<Object><Object name="Lead" position="4 5 6" rotation="0 0 90"/>
        <Object name="Follower" position="1 1 1"><TransformFollower Target="Lead" OffsetPosition="0 1 0">
            <PositionAxis X="true" Y="false" Z="false"/></TransformFollower></Object></Object>)");
    play.Frames(2);
    // Only x is taken from Lead. The other axes keep their own value but still get the offset in
    // each frame, so y goes 1, 2, 3.
    EXPECT_EQ(pair.FindChild("Follower")->transform.Position(), Vector3(4, 3, 1));
    EXPECT_NEAR(pair.FindChild("Follower")->transform.EulerAngles().z, 90, 1e-3);
}

TEST(ProgressLoadingBar, FillsAtItsSpeed) {
    Play play;
    SceneObject& bar = play.Make(R"(<Object><Canvas/><Image/><ProgressLoadingBar _loadingBar="B" _speed="50"/>
        <Object name="B"><Image/></Object></Object>)");
    play.Run(1);
    // Index 0 is the image of the root itself and 1 is that of B. Speed 50 fills half in a second,
    // so it counts hundredths.
    EXPECT_NEAR(bar.GetAllBelow<Image>()[1]->fillAmount, 0.5f, 0.02f);
}

TEST(ElapsedTimeHelper, ReportsEndAtEachUpdateUnlessItRepeats) {
    ElapsedTimeHelper timer(1, false);
    EXPECT_FALSE(timer.Update(0.6f));
    EXPECT_TRUE(timer.Update(0.6f));
    // Once it has ended, a timer that doesn't repeat reports the end even if no time passes.
    EXPECT_TRUE(timer.Update(0));
    timer.Setup(1, true);
    // A repeating timer starts again as it reports the end, so the next call with no time added is
    // false.
    EXPECT_TRUE(timer.Update(1));
    EXPECT_FALSE(timer.Update(0));
}

TEST(DisposableManager, RunsCleanUpFunctionsAtEachCall) {
    Play play;
    int released = 0;
    DisposableManager::Default().Add(&play, [&] { ++released; });
    // The functions stay registered after a call, so the second call runs the same one again.
    for (int i = 0; i < 2; ++i) DisposableManager::Default().Disposable(&play);
    EXPECT_EQ(released, 2);
}

TEST(Shortcuts, KeepWorldRotationOfCopy) {
    Play play;
    SceneObject& parent = play.Make("<Object rotation='0 0 90'/>");
    SceneObject& copy = Shortcuts::Instantiate(play.Make("<Object name='Item' rotation='0 0 30'/>"), parent);
    EXPECT_EQ(copy.Name(), "Item");
    // The copy keeps 30 degrees in the world although its parent is turned by 90, so its local
    // angle is -60.
    EXPECT_NEAR(copy.transform.EulerAngles().z, 30, 1e-3);
}

TEST(Curves, PassThroughTheirEndPoints) {
    Play play;
    SceneObject& way = play.Make(R"(<Object>
        <Object name="P0"/><Object name="P1" position="1 0"/><Object name="P2" position="2 4"/><Object name="P3" position="5 0"/>
        <BezierCurve startPoint="P0" controlPointStart="P1" controlPointEnd="P2" endPoint="P3"/>
        <CatmullRomSpline controlPointsList="P0 P1 P2 P3"/></Object>)");
    const auto& bezier = way.Need<BezierCurve>();
    EXPECT_EQ(bezier.GetPath(0), Vector3(0, 0));
    EXPECT_EQ(bezier.GetPath(1), Vector3(5, 0));
    // At one half the four points weigh 1, 3, 3 and 1 eighths, which gives 1.75 and 1.5.
    EXPECT_EQ(bezier.GetPath(0.5f), Vector3((0 + 3 * 1 + 3 * 2 + 5) / 8.0f, 3 * 4 / 8.0f));
    const auto& spline = way.Need<CatmullRomSpline>();
    // The path begins at the second control point and passes P1, P2 and P3 at 0, 0.5 and 1. P0
    // just shapes its start.
    EXPECT_EQ(spline.GetPath(0), Vector3(1, 0));
    EXPECT_EQ(spline.GetPath(0.5f), Vector3(2, 4));
    EXPECT_EQ(spline.GetPath(1), Vector3(5, 0));
    EXPECT_THROW(spline.GetPath(1.5f), IndexOutOfRangeError);
}

namespace {
// Adds a state to those of the base class, so the base call in ProcessCachedStates must stay.
class Guard : public AsyncFsm {
public:
    void ProcessCachedStates() override {
        AsyncFsm::ProcessCachedStates();
        RegisterState("Attack", [this] { return Attack(); });
    }
    Task<> Attack() {
        // Counts an Attack until its closing delay is over, so a state that lingers after a
        // restart is still seen.
        ++running;
        while (IsExecuteState()) co_await NextFrame();
        co_await Delay(0.1);  // ends with a delay
        --running;
    }
    int running = 0;
    BOOST_DESCRIBE_CLASS(Guard, (AsyncFsm), (), (), ())
};
class Walker : public RoutineFsm {
public:
    void ProcessCachedStates() override {
        // The comma counts the step first and then returns whether the state should go on.
        RegisterState("Walk", [this] { return ++steps, IsExecuteState(); });
        RegisterState("Rest", [this] { return IsExecuteState(); });
        // The return type has to be written out, as a body that just throws would be taken as
        // void.
        RegisterState("Broken", []() -> bool { throw std::runtime_error("broken state"); });
    }
    void Rest() { ChangeState("Rest"); }
    int steps = 0;
    BOOST_DESCRIBE_CLASS(Walker, (RoutineFsm), (), (), ())
};
// Its states are given a token. Watch doesn't look at it and ends through IsExecuteState alone, so
// a stopped Watch lives on until its next frame.
class Sentry : public FrameAsyncFsm {
public:
    void OnCreate() override {
        RegisterState("Idle", [this](CancellationToken ct) { return Idle(ct); });
        RegisterState("Watch", [this](CancellationToken) { return Watch(); });
    }
    Task<> Watch() {
        ++watching;
        while (IsExecuteState()) co_await NextFrame();  // ignores the token
        --watching;
    }
    int watching = 0;
    BOOST_DESCRIBE_CLASS(Sentry, (FrameAsyncFsm), (), (), ())
};
ENGINE_COMPONENT(Guard)
ENGINE_COMPONENT(Walker)
ENGINE_COMPONENT(Sentry)
}  // namespace

TEST(StateMachines, RunOneStateAtATimeEvenAfterRestart) {
    Play play;
    SceneObject& object = play.Make("<Object><Guard/><Walker/><Sentry/></Object>");
    auto& guard = object.Need<Guard>();
    EXPECT_EQ(guard.GetCurrentState(), "Idle");
    EXPECT_THROW(guard.ChangeState("Jump"), ArgumentError);
    guard.ChangeState("Attack");
    play.Frames(3);
    EXPECT_EQ(guard.GetCurrentState(), "Attack");
    // The old Attack must notice that its run is over even though the machine is running again by
    // the time it looks.
    guard.SetEnabled(false);
    guard.SetEnabled(true);  // before the old state has ended
    // Half a second is enough for the old state to finish its delay of 0.1 seconds and lower the
    // count.
    play.Run(0.5);
    EXPECT_EQ(guard.GetCurrentState(), "Idle");
    guard.ChangeState("Attack");
    play.Run(0.5);
    EXPECT_EQ(guard.running, 1);

    auto& walker = object.Need<Walker>();
    // A state that throws must not keep the machine from being started again.
    walker.StartFsm("Broken");
    play.Frames(1);
    walker.StartFsm("Walk");
    // One loop makes about four steps in four frames. Two loops would make about eight and break
    // the limit of 6 below.
    walker.StartFsm("Walk");
    play.Frames(4);
    walker.Rest();
    play.Frames(3);
    EXPECT_EQ(walker.GetCurrentState(), "Rest");
    EXPECT_LE(walker.steps, 6);

    auto& sentry = object.Need<Sentry>();
    sentry.StartFsm("Idle");
    play.Frames(2);
    sentry.StopFsm();
    sentry.StartFsm("Idle");
    play.Frames(2);
    EXPECT_EQ(sentry.GetCurrentState(), "Idle");
    for (int start = 0; start < 3; ++start) {
        sentry.StartFsm("Watch");
        // No frame runs between the second start and the third, so a Watch is also replaced before
        // it could see that it was stopped.
        if (start != 1) play.Frames(3);
    }
    EXPECT_EQ(sentry.watching, 1);

    MicroFsm micro(guard);
    int ran = 0;
    // The registered function returns the step function that is then run. Its result stays true,
    // so nothing but Stop ends it.
    micro.RegisterState("Run", [&] { return [&] { return ++ran > 0; }; });
    EXPECT_FALSE(micro.IsCurrentState(""));
    micro.ChangeState("Run");
    play.Frames(2);
    micro.Stop();
    const int before = ran;
    play.Frames(2);
    EXPECT_EQ(ran, before);
    EXPECT_GT(ran, 0);
    // Stop ends the routine but keeps the name of the state.
    EXPECT_TRUE(micro.IsCurrentState("Run"));
    // State names are compared with their case.
    EXPECT_THROW(micro.ChangeState("run"), KeyNotFoundError);
}
