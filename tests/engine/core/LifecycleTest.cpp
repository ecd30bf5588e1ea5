/*
 * Checks when and in what order the engine calls components, and how long objects live.
 * CallbackRecorder writes a word to the log of the application for each callback, and the tests
 * compare this log after advancing the scripted application by whole frames. Creating and enabling
 * happen at once, starting waits for the next frame, and destruction takes effect at the end of a
 * frame. Further tests cover timed calls, routines, references, scenes and repeatable runs.
 */
#include <gmock/gmock.h>
#include "engine/animation/Tween.h"
#include "engine/templates/ComponentType.h"
#include "tests/Play.h"
using namespace Engine;

namespace {
// The application holds the log, so recorders and the fixture reach the same one through Get
// without passing it around.
struct CallbackLog {
    std::string text;
};
void Write(const std::string& word) { App().Get<CallbackLog>().text += word + " "; }

class CallbackRecorder : public Component {
public:
    std::string name;
    bool reactivatesObject = false;
    void OnCreate() override { Write(name + ".create"); }
    void OnEnable() override { Write(name + ".enable"); }
    void OnStart() override { Write(name + ".start"); }
    void OnStep() override { Write(name + ".step"); }
    void OnFrame() override { Write(name + ".frame"); }
    void OnDisable() override {
        Write(name + ".disable");
        // The flag is cleared before the object is activated, so a later deactivation is not
        // undone again.
        if (std::exchange(reactivatesObject, false)) Owner().SetActive(true);
    }
    void OnDestroy() override { Write(name + ".destroy"); }
    void OnPause(bool paused) override { Write(name + (paused ? ".pause" : ".resume")); }
    void OnFocus(bool focused) override { Write(name + (focused ? ".focus" : ".blur")); }
    void Ring() { Write(name + ".ring"); }
    void RingAfter(double seconds) { CallAfter(seconds, &CallbackRecorder::Ring); }
    void CancelRing() { CancelCalls(&CallbackRecorder::Ring); }
    void Follow() {
        StartRoutine([this] {
            Write(name + ".routine");
            return true;
        });
    }
    BOOST_DESCRIBE_CLASS(CallbackRecorder, (Component), (name), (), ())
};
ENGINE_COMPONENT(CallbackRecorder)

struct Lifecycle : testing::Test {
    Play play;
    // Empties the log while returning it, so each expectation covers only what happened since the
    // last call.
    std::string Read() { return std::exchange(play.app.Get<CallbackLog>().text, ""); }
    // Returns the parent, which carries a; its child carries b. The log thus shows whether parents
    // or children come first.
    SceneObject& Pair() {
        return play.Make(
            "<Object><CallbackRecorder name='a'/><Object name='Below'><CallbackRecorder "
            "name='b'/></Object></Object>");
    }
};
}  // namespace

TEST_F(Lifecycle, CallsCallbacksInFixedOrder) {
    SceneObject& pair = Pair();
    // All components are created before the first one is enabled, so OnEnable can rely on the
    // others having been created.
    EXPECT_EQ(Read(), "a.create b.create a.enable b.enable ");
    play.Frames(1);
    EXPECT_EQ(Read(), "a.start b.start a.step b.step a.frame b.frame ");
    pair.Destroy();
    // The second call must not cause a second round of disable and destroy.
    pair.Destroy();
    EXPECT_EQ(Read(), "");
    play.Frames(1);
    // Destroyed objects still take part in the whole frame and are removed only after its last
    // callback.
    EXPECT_EQ(Read(), "a.step b.step a.frame b.frame a.disable b.disable a.destroy b.destroy ");
}

TEST_F(Lifecycle, CreatesComponentsWhenFirstActive) {
    SceneObject& object = play.Make("<Object active='false'><CallbackRecorder name='a'/></Object>");
    play.Frames(1);
    EXPECT_EQ(Read(), "");
    object.SetActive(true);
    // Setting the state an object already has calls nothing.
    object.SetActive(true);
    EXPECT_EQ(Read(), "a.create a.enable ");
    object.SetActive(false);
    object.SetActive(true);
    EXPECT_EQ(Read(), "a.disable a.enable ");
}

TEST_F(Lifecycle, KeepsObjectActiveIfCallbackReactivatesIt) {
    SceneObject& object =
        play.Make("<Object><CallbackRecorder name='a'/><CallbackRecorder add='true' name='b'/></Object>");
    object.Need<CallbackRecorder>().reactivatesObject = true;
    object.SetActive(false);
    // Drops the words of the nested deactivation, because only the state it leaves behind matters
    // here.
    Read();
    play.Frames(1);
    EXPECT_EQ(Read(), "a.start b.start a.step b.step a.frame b.frame ");
}

// A frame of 3 s advances the game by only 0.1 s, which is 6 steps of 1/60 s. The timed call, the
// delay and the tween each last 0.1 s, so all three must finish in this one frame. Real time is
// not limited and counts the full 3 s.
TEST_F(Lifecycle, SlowsAllGameClocksEquallyInLongFrame) {
    SceneObject& object = play.Make("<Object><CallbackRecorder name='a'/></Object>");
    object.Need<CallbackRecorder>().RingAfter(0.1);
    play.app.Run([]() -> Task<> {
        co_await Delay(0.1);
        Write("waited");
    });
    const auto moving = Tween(object).LocalX(1, 0.1f);
    Read();
    play.device.DelayNextFrame(3);
    play.Frames(1);
    // All clocks have advanced by 0.1 s of game time, and all its steps were simulated.
    EXPECT_EQ(Read(), "a.start a.step a.step a.step a.step a.step a.step a.frame waited a.ring ");
    EXPECT_EQ(play.app.time.steps, 6);
    EXPECT_FALSE(moving.IsRunning());
    EXPECT_GE(play.app.time.real, 3);
}

TEST_F(Lifecycle, RunsModuleOnceAlthoughItCreatesAnEarlierOne) {
    struct Early : Module {
        Early() : Module(INPUT) {}
    };
    struct Late : Module {
        Late() : Module(PHYSICS) {}
        void OnSimulate() override {
            Write("simulate");
            // Creates a module that belongs before the running one. If that shifted the list while
            // it is being walked, Late would be reached a second time and the log would hold two
            // words.
            App().Get<Early>();
        }
    };
    play.app.Get<Late>();
    play.Frames(1);
    EXPECT_EQ(Read(), "simulate ");
}

TEST_F(Lifecycle, SendsPauseAndFocusLossToNewestFirst) {
    Pair();
    Read();
    play.device.SendEvent({DeviceEvent::PAUSE});
    play.device.SendEvent({DeviceEvent::FOCUS_LOST});
    play.device.SendEvent({DeviceEvent::FOCUS_GAINED});
    // With game time stopped no step runs, yet OnStart and OnFrame are still called.
    play.app.time.scale = 0;
    play.Frames(1);
    // Losing focus and pausing go from the newest component to the oldest, while gaining focus
    // goes the other way.
    EXPECT_EQ(Read(), "b.pause a.pause b.blur a.blur a.focus b.focus a.start b.start a.frame b.frame ");
}

TEST_F(Lifecycle, RunsTimedCallsInOrderUntilObjectIsParked) {
    SceneObject& object = play.Make("<Object><CallbackRecorder name='a'/></Object>");
    auto& recorder = object.Need<CallbackRecorder>();
    play.Frames(1);
    Read();
    recorder.RingAfter(0.05);
    recorder.RingAfter(0.01);
    play.Frames(3);
    // Calls run by due time, not by order of request: 0.01 s has passed after the first frame,
    // 0.05 s after the third, since three frames are 3/60 s.
    EXPECT_EQ(Read(), "a.step a.frame a.ring a.step a.frame a.step a.frame a.ring ");
    recorder.RingAfter(0);
    recorder.CancelRing();
    recorder.RingAfter(0);
    // CancelRing has dropped the first call, and parking must drop the second. Unpark alone does
    // not activate the object, so no step follows either.
    object.Park();
    object.Unpark();
    play.Frames(2);
    EXPECT_EQ(Read(), "a.disable ");
}

TEST_F(Lifecycle, EndsRoutinesWhenObjectIsDeactivated) {
    SceneObject& object = play.Make("<Object><CallbackRecorder name='a'/></Object>");
    object.Need<CallbackRecorder>().Follow();
    play.Frames(2);
    object.SetActive(false);
    object.SetActive(true);
    Read();
    play.Frames(1);
    // Activating the object again does not bring the routine back.
    EXPECT_EQ(Read(), "a.step a.frame ");
}

TEST_F(Lifecycle, RunsOtherCallbacksAfterAnException) {
    Pair();
    // The reply runs within the frame, so its exception must be caught and logged there for the
    // callbacks to go on.
    play.device.AddReply([] { throw std::runtime_error("broken spring"); }, 0);
    Read();
    play.Frames(1);
    EXPECT_THAT(play.Errors(), testing::ElementsAre("broken spring"));
    EXPECT_EQ(Read(), "a.start b.start a.step b.step a.frame b.frame ");
}

TEST_F(Lifecycle, DistinguishesDestroyedReferencesFromUnsetOnes) {
    Ref<SceneObject> never, object = &play.Make("<Object/>");
    object->Destroy();
    // The reference stays valid until the frame that carries out the destruction. Afterwards it
    // tests false, but WasSet still tells it from a reference that never pointed anywhere.
    EXPECT_TRUE(object);
    play.Frames(1);
    EXPECT_FALSE(object);
    EXPECT_TRUE(object.WasSet());
    EXPECT_FALSE(never.WasSet());
    EXPECT_THROW(object->Name(), std::logic_error);
}

TEST_F(Lifecycle, KeepsWorldPositionAndInheritsActivityOfNewParent) {
    SceneObject& far = play.Make("<Object position='10 0' scale='2 2' rotation='0 0 90' active='false'/>");
    SceneObject& object = play.Make("<Object position='1 2'><CallbackRecorder name='a'/></Object>");
    Read();
    object.SetParent(far);
    EXPECT_EQ(Read(), "a.disable ");
    EXPECT_NEAR(object.transform.Position().x, 1, 1e-5);
    EXPECT_NEAR(object.transform.Position().y, 2, 1e-5);
    EXPECT_NEAR(object.transform.LocalPosition().x, 1, 1e-5);
    // Seen from the new parent, the object lies at (-9, 2). Undoing the turn by 90 degrees gives
    // (2, 9), and halving for the scale gives (1, 4.5).
    EXPECT_NEAR(object.transform.LocalPosition().y, 4.5, 1e-5);
}

TEST_F(Lifecycle, FindsKeptObjectsOnlyWhileActive) {
    SceneObject& kept = play.Make(
        "<Object name='Music'><Object name='Player'><CallbackRecorder name='a'/></Object></Object>");
    // Only a child is named, but its root Music moves below the persistent object together with
    // everything in it.
    play.app.scenes.KeepAcrossScenes(*kept.FindChild("Player"));
    EXPECT_EQ(kept.Parent(), &play.app.scenes.Persistent());
    EXPECT_THROW(play.app.scenes.Load("Nowhere"), std::runtime_error);
    EXPECT_EQ(play.app.scenes.Find("Player"), kept.FindChild("Player"));
    // Deactivating the parent is enough to hide the child from Find.
    kept.SetActive(false);
    EXPECT_EQ(play.app.scenes.Find("Player"), nullptr);
}

TEST_F(Lifecycle, HasEqualStateHashForEqualSeeds) {
    const auto run = [](std::uint64_t seed) {
        // Each run has an application of its own, so nothing but the seed can make the hashes
        // differ.
        Play one({.seed = seed});
        SceneObject& object = one.Make("<Object name='Top'/>");
        for (int i = 0; i < 10; ++i) {
            object.transform.SetPosition(one.app.random.InsideUnitCircle());
            one.Frames(1);
        }
        return one.app.StateHash();
    };
    EXPECT_EQ(run(7), run(7));
    EXPECT_NE(run(7), run(8));
}

TEST_F(Lifecycle, DelaysDeletionOfHeldObjects) {
    Ref<SceneObject> object = &play.Make("<Object/>");
    {
        // While the hold exists, two whole frames do not delete the object. Once it has gone out
        // of scope, the next frame does.
        const ObjectHold hold(*object);
        object->Destroy();
        play.Frames(2);
        EXPECT_TRUE(object);
    }
    play.Frames(1);
    EXPECT_FALSE(object);
}
