/*
 * Starts tweens on one object, runs a counted number of frames and compares the object's values
 * with those worked out by hand. Completion is seen in two ways: a callback adds to Bar's ends,
 * and the coroutine Follow writes to its story whether the awaited tween arrived or was cancelled.
 * At 60 frames per second a tween of 0.1 s takes 6 frames, so most targets are chosen to give
 * whole numbers per frame with linear easing. The last test checks the easing curves without an
 * application.
 */
#include <gmock/gmock.h>
#include "engine/animation/Tween.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/templates/ComponentType.h"
#include "tests/Play.h"

using namespace Engine;

namespace {
struct Bar : Component {
    int ends = 0;
    std::string story;
    // Waits for the tween's end. A tween that is replaced or loses its object resumes this with
    // OperationCancelled, which is caught here so that it ends up in the story.
    Task<> Follow(Tweening tween) {
        try {
            co_await tween;
            story += "arrived ";
        } catch (const OperationCancelled&) {
            story += "cancelled ";
        }
    }
    BOOST_DESCRIBE_CLASS(Bar, (Component), (), (), ())
};
ENGINE_COMPONENT(Bar)

struct TweenTest : testing::Test {
    // The order matters: the object is made in this application, and bar is found on the object.
    Play play;
    SceneObject& object = play.Make(R"(<Object name="Bar"><Bar/></Object>)");
    Bar& bar = object.Need<Bar>();
    float X() const { return object.transform.LocalPosition().x; }
};
}  // namespace

// 12 units in 12 frames, one per frame. The last frame must give exactly 12, without a rounding
// error, and call the callback once.
TEST_F(TweenTest, CompletesExactlyOnTime) {
    Tween(object).LocalX(12, 0.2f).Ease(Ease::Linear).OnComplete(bar, [this] { ++bar.ends; });
    play.Frames(11);
    EXPECT_NEAR(X(), 11, 1e-4);
    EXPECT_EQ(bar.ends, 0);
    play.Frames(1);
    EXPECT_EQ(X(), 12);
    EXPECT_EQ(bar.ends, 1);
    play.Frames(20);
    EXPECT_EQ(bar.ends, 1);
}

// At this scale 0.1 s of game time would take 10,000 real seconds, so x stays at 0 while y
// arrives.
TEST_F(TweenTest, UsesGameTimeOrRealTime) {
    play.app.time.scale = 0.00001;
    play.Run(1);  // game time and real time differ when the tweens start
    Tween(object).LocalX(1, 0.1f);
    Tween(object).LocalY(1, 0.1f).RealTime();
    play.Frames(1);
    // Fails if the tween takes its start from the wrong clock, because y would then be at its end
    // in the first frame.
    EXPECT_LT(object.transform.LocalPosition().y, 0.9f);
    play.Run(0.2);
    EXPECT_EQ(object.transform.LocalPosition(), Vector3(0, 1));
}

// Position and LocalX count as the same value although one is in world and the other in local
// space. The delay of 0.02 s is longer than one frame, so the first tween still runs after the
// next frame and is cancelled only when the later one begins to move.
TEST_F(TweenTest, ReplacesOlderTweenOfSameValue) {
    bar.Follow(Tween(object).Position({10, 0}, 0.1f).OnComplete(bar, [this] { ++bar.ends; })).Forget();
    play.Frames(3);
    Tween(object).ScaleY(3, 0.1f);                                  // another value: both continue
    const auto later = Tween(object).LocalX(5, 0.1f).Delay(0.02f);  // replaces the first after its delay
    play.Frames(1);
    EXPECT_EQ(bar.story, "");
    play.Run(0.2);
    EXPECT_EQ(bar.story, "cancelled ");
    EXPECT_EQ(bar.ends, 0);
    EXPECT_EQ(X(), 5);
    EXPECT_EQ(object.transform.LocalScale().y, 3);
    EXPECT_FALSE(later.IsRunning());
}

// One unit per frame. The second spent paused must not count: after Resume the next frame leads
// from 2 to 3.
TEST_F(TweenTest, KeepsValueWhenPausedOrKilled) {
    Tweening tween = Tween(object).LocalX(6, 0.1f).Ease(Ease::Linear);
    play.Frames(2);
    tween.Pause();
    play.Run(1);
    EXPECT_NEAR(X(), 2, 1e-4);
    tween.Resume();
    play.Frames(1);
    EXPECT_NEAR(X(), 3, 1e-4);
    tween.Kill();
    play.Run(1);
    EXPECT_NEAR(X(), 3, 1e-4);
}

// A loop takes 6 frames, so 9 frames are one and a half loops and 12 are two. Half-way through the
// second loop, Restart is at 3 again, Yoyo is on its way back at 3, and Incremental has added 3 to
// the first 6. A count of -1 runs without end.
TEST_F(TweenTest, LoopsByLoopKind) {
    struct {
        LoopKind kind;
        int loops;
        float afterOneAndAHalf, atEnd;
    } cases[] = {{LoopKind::Restart, 2, 3, 6},
                 {LoopKind::Yoyo, 2, 3, 0},
                 {LoopKind::Incremental, 2, 9, 12},
                 {LoopKind::Yoyo, -1, 3, 0}};
    for (const auto& c : cases) {
        object.transform.SetLocalPosition({});
        Tweening tween = Tween(object).LocalX(6, 0.1f).Ease(Ease::Linear).Loops(c.loops, c.kind);
        play.Frames(9);
        EXPECT_NEAR(X(), c.afterOneAndAHalf, 1e-4);
        play.Frames(3);
        EXPECT_NEAR(X(), c.atEnd, 1e-4);
        EXPECT_EQ(tween.IsRunning(), c.loops < 0);
        // Stops the endless tween; it would otherwise go on running after its case.
        tween.Kill();
    }
}

// From 350 to 10 the short way is 20 degrees through 360, so half-way is 0 and not 180. The
// relative turn keeps its full 360: half of it on top of 10 is 190.
TEST_F(TweenTest, RotatesShortWayUnlessRelative) {
    object.transform.SetLocalEulerAngles({0, 0, 350});
    Tween(object).Turn(10, 0.1f).Ease(Ease::Linear);
    play.Frames(3);
    EXPECT_NEAR(std::remainder(object.transform.LocalEulerAngles().z, 360), 0, 1e-3);
    play.Run(0.1);
    Tween(object).Turn(360, 0.1f).Relative().Ease(Ease::Linear);
    play.Frames(3);
    EXPECT_NEAR(object.transform.LocalEulerAngles().z, 190, 1e-3);
}

// Start and end are the same direction, so the short way would not move at all. A full turn in 24
// frames is 90 degrees backwards in 6. The remainder brings the difference into -180 to 180,
// however the angles are written.
TEST_F(TweenTest, RotatesFullTurnsIfTemplateSaysSo) {
    for (const char* angles : {R"(from="0" to="-360")", R"(from="90" to="-270")", R"(to="-360")"}) {
        const SceneObject& wheel = play.Make(fmt::format(
            R"(<Object name="Wheel"><TweenAnimation kind="Turn" {} duration="0.4" ease="Linear"/></Object>)",
            angles));
        play.Frames(6);
        const float before = wheel.transform.LocalEulerAngles().z;
        play.Frames(6);
        EXPECT_NEAR(std::remainder(wheel.transform.LocalEulerAngles().z - before, 360), -90, 0.01) << angles;
    }
}

// The second punch starts while the scale is displaced; taking that as its base would leave the
// object at a wrong size. The jump takes 30 frames, so after 15 it is half-way at x = 2 and at its
// full height of 1.
TEST_F(TweenTest, EndsPunchAndJumpAtFinalValues) {
    Tween(object).PunchScale({0.5f, 0.5f}, 0.2f);
    play.Frames(2);
    EXPECT_NE(object.transform.LocalScale().x, 1);
    Tween(object).PunchScale({0.5f, 0.5f}, 0.2f);  // during the first, whose final scale is kept
    Tween(object).Jump({4, 0}, 1, 1, 0.5f);
    play.Frames(15);
    EXPECT_NEAR(object.transform.Position().x, 2, 1e-4);
    EXPECT_NEAR(object.transform.Position().y, 1, 1e-4);
    play.Run(0.5);
    EXPECT_EQ(object.transform.LocalScale(), Vector3(1, 1, 1));
    EXPECT_EQ(object.transform.Position(), Vector3(4, 0));
}

// Parking the owner drops its callback for good, even though it is unparked before the tween ends,
// while the tween itself arrives. The owner's waiting Follow is dropped too and adds nothing to
// the story. Parking the tween's object cancels the tween.
TEST_F(TweenTest, EndsWithItsObjectAndDropsCallbackOfParkedOwner) {
    SceneObject& other = play.Make(R"(<Object name="Other"><Bar/></Object>)");
    Bar& watcher = other.Need<Bar>();
    Tween(object).LocalX(1, 0.1f).OnComplete(watcher, [&] { ++watcher.ends; });
    watcher.Follow(Tween(object).LocalY(1, 0.1f)).Forget();
    other.Park();  // parks the callback's owner, not the tween's object
    other.Unpark();
    play.Run(0.2);
    EXPECT_EQ(X(), 1);
    EXPECT_EQ(watcher.ends, 0);

    watcher.Follow(Tween(object).LocalX(9, 1)).Forget();
    play.Frames(2);
    object.Park();
    EXPECT_EQ(watcher.story, "");  // not yet cancelled inside the call
    const float stood = X();
    Tween(object).LocalX(7, 0);  // has no effect on a parked object
    play.Run(0.1);
    EXPECT_EQ(watcher.story, "cancelled ");
    EXPECT_EQ(X(), stood);
}

// 10 in 6 frames is 1.67 per frame, and the values are rounded to the nearest integer; the start
// value 0 is not reported. A tween without an object counts as arrived at once, despite its delay,
// but does not call its callback.
TEST_F(TweenTest, CountsNumbersAndIgnoresMissingObjects) {
    std::vector<int> seen;
    TweenNumber(bar, 0, 10, 0.1f, [&](int value) { seen.push_back(value); }).Ease(Ease::Linear);
    bar.Follow(Tween(Ref<SceneObject>()).Scale(3, 1).Delay(1).OnComplete(bar, [this] { ++bar.ends; }))
        .Forget();
    EXPECT_EQ(bar.story, "arrived ");
    play.Run(0.2);
    EXPECT_THAT(seen, testing::ElementsAre(2, 3, 5, 7, 8, 10));
    EXPECT_EQ(bar.ends, 0);
}

TEST(Ease, StartsAtZeroAndEndsAtOne) {
    // Covers the curves listed before Hold.
    for (int i = 0; i < static_cast<int>(Ease::Hold); ++i) {
        const auto ease = static_cast<Ease>(i);
        EXPECT_EQ(Eased(ease, 0), 0);
        EXPECT_EQ(Eased(ease, 1), 1);
        EXPECT_NEAR(Eased(ease, 0.001f), 0, 0.05) << i;  // no jump at either end
        EXPECT_NEAR(Eased(ease, 0.999f), 1, 0.05) << i;
    }
    // 1 - 0.5 * 0.5 = 0.75. The Back curves leave the range from 0 to 1 on purpose, so callers
    // must not rely on it.
    EXPECT_NEAR(Eased(Ease::OutQuad, 0.5f), 0.75f, 1e-6);
    EXPECT_NEAR(Eased(Ease::OutBounce, 1 / 2.75f), 1, 1e-5);  // the first landing
    EXPECT_LT(Eased(Ease::InBack, 0.3f), 0);
    EXPECT_GT(Eased(Ease::OutBack, 0.7f), 1);
}
