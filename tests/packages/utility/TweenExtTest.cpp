/*
 * Plays tween animations from markup and checks where they have brought an object after given
 * times. Functions with names ending in All get one animation and act on the animations of its
 * object, including delayed ones but not those on children. The fixture builds one object with
 * several overlapping animations, and the tests replay, restart, reverse and rewind them. Further
 * tests cover respawning and texts that count to a number.
 */
#include <gmock/gmock.h>
#include "engine/templates/ComponentType.h"
#include "packages/utility/TweenExt.h"
#include "tests/Play.h"

using namespace Engine;
using VelmorGames::TweenExt;

namespace {
// Described and registered, so that markup can create it with a Board tag and reach End by the
// name "Board.End".
struct Board : Component {
    std::string text;
    int ends = 0;
    void SetText(std::string shown) { text = std::move(shown); }
    void End() { ++ends; }
    BOOST_DESCRIBE_CLASS(Board, (Component), (End), (), ())
};
ENGINE_COMPONENT(Board)

struct TweenSet : testing::Test {
    // Declared first, because the members below are initialized in order and need the running
    // game.
    Play play;
    // Scales from 0.5 to 1 after a delay, then to 2, and moves meanwhile.
    SceneObject& toast = play.Make(R"(<Object name="Toast" position="1 0"><Board/>
        <TweenAnimation kind="ScaleX" from="0.5" to="1" duration="0.1" delay="0.1" ease="Linear" autoPlay="false"/>
        <TweenAnimation add="true" kind="ScaleX" to="2" duration="0.1" delay="0.3" ease="Linear" autoPlay="false"
                        onComplete="Board.End"/>
        <TweenAnimation add="true" kind="LocalX" to="4" relative="true" duration="0.2" ease="Linear" autoPlay="false"
                        id="move"/>
        <TweenAnimation add="true" kind="LocalY" to="9" duration="0.1" enabled="false"/>
        <Object name="Child"><TweenAnimation kind="LocalX" to="7" duration="0.1" autoPlay="false"/></Object></Object>)");
    TweenAnimation& first = toast.Need<TweenAnimation>();
    Board& board = toast.Need<Board>();
    float Width() const { return toast.transform.LocalScale().x; }
    float X() const { return toast.transform.LocalPosition().x; }
};
}  // namespace

TEST_F(TweenSet, ReplaysAllAnimationsIncludingDelays) {
    for (int round = 1; round <= 2; ++round) {
        // In the second round this starts from the end state, width 2 and X 5, and must bring back
        // the values from before the first play.
        TweenExt::DORewindAll(first);
        EXPECT_EQ(Width(), 0.5f);
        EXPECT_EQ(X(), 1);
        TweenExt::DOPlayAll(first);
        play.Run(0.1);
        // At 0.1 s the first delay has just ended, while the move without delay is halfway: 1 + 4
        // / 2 = 3.
        EXPECT_NEAR(Width(), 0.5, 1e-3);
        EXPECT_NEAR(X(), 3, 1e-3);
        play.Run(0.15);
        // At 0.25 s the first scaling is over and the second, delayed by 0.3 s, has not begun.
        EXPECT_NEAR(Width(), 1, 1e-3);
        play.Run(0.1);
        // At 0.35 s the second scaling is halfway from 1 to 2.
        EXPECT_NEAR(Width(), 1.5, 1e-3);
        play.Run(0.2);
        EXPECT_EQ(Width(), 2);
        EXPECT_EQ(X(), 5);
        // One more per round, so onComplete fires once for each replay.
        EXPECT_EQ(board.ends, round);
    }
    EXPECT_EQ(toast.transform.LocalPosition().y, 0);                 // switched off
    EXPECT_EQ(toast.Find("Child")->transform.LocalPosition().x, 0);  // not affected, because it is on a child
}

TEST_F(TweenSet, RestartsByIdAndReturnsFirstOrLastTween) {
    // Ids are case-sensitive: "Move" matches nothing, so X stays at 1.
    TweenExt::DORestartAllByIdEx(first, "Move");
    play.Run(0.1);
    EXPECT_EQ(X(), 1);
    TweenExt::DORestartAllByIdEx(first, "move");
    play.Run(0.1);
    EXPECT_NEAR(X(), 3, 1e-3);
    EXPECT_TRUE(TweenExt::DORestartAll(first).IsRunning());
    EXPECT_FALSE(TweenExt::DORestartAll(first, true, false).IsRunning());  // the last one is switched off
    // Longer than the move of 0.2 s, so the way back starts at its end, X 5.
    play.Run(0.25);
    TweenExt::DOPlayBackwardsAll(first);
    play.Run(0.4);
    EXPECT_NEAR(X(), 1, 1e-3);
    EXPECT_NEAR(Width(), 0.5, 1e-3);
}

TEST_F(TweenSet, RewindsOnlyTheCurrentLoopSmoothly) {
    constexpr const char* LOOPS = R"(<Object name="Door">
        <TweenAnimation kind="LocalX" from="0" to="8" duration="0.4" delay="0.1" ease="Linear" loops="2"
                        loopKind="{0}"/></Object>)";
    for (const bool isYoyo : {false, true}) {
        for (const double seconds : {0.6, 1.0}) {  // the second loop has begun, or all are over
            SCOPED_TRACE(Format("{0} {1}", isYoyo, seconds));
            SceneObject& door = play.Make(Format(LOOPS, isYoyo ? "Yoyo" : "Restart"));
            play.Run(seconds);
            const float x = door.transform.LocalPosition().x;
            TweenExt::DOSmoothRewindAll(door.Need<TweenAnimation>());
            play.Frames(1);
            // Linear motion covers 8 in 0.4 s, thus 20 / 60 = 0.33 in a frame of 1/60 s. At 0.6 s
            // the second loop is 0.1 s old, so x is 2 for Restart and 6 for Yoyo. At 1.0 s x is 8
            // or 0, and the maximum keeps the expected value from going below 0.
            EXPECT_NEAR(door.transform.LocalPosition().x, std::max(x - 0.33f, 0.0f), 0.05);
            play.Run(0.5);
            EXPECT_EQ(door.transform.LocalPosition().x, 0);
        }
    }
}

TEST_F(TweenSet, StartsAutomaticallyAfterEachRespawn) {
    SceneObject& drop = play.Make(
        R"(<Object name="Drop"><TweenAnimation kind="LocalY" from="0" to="2" duration="0.1"/></Object>)");
    for (int use = 0; use < 2; ++use) {
        play.Run(0.2);
        EXPECT_EQ(drop.transform.LocalPosition().y, 2);
        // Parking puts the object back to its start, and the next pass of the loop shows that the
        // animation then plays again by itself.
        drop.Park();
        EXPECT_EQ(drop.transform.LocalPosition().y, 0);
        drop.Unpark();
        drop.SetActive(true);
    }
}

TEST_F(TweenSet, CountsTextsToExactEndValue) {
    TweenExt::DOTextInt(board, 0, 1000, 1);
    play.Run(0.5);
    // Not 500, because the count slows down towards its end: 1 - 0.5 * 0.5 = 0.75 of the way after
    // half the time.
    EXPECT_EQ(board.text, "750");
    play.Run(0.6);
    EXPECT_EQ(board.text, "1,000");
    // Near 9e18 neighbouring doubles are 1024 apart, so adding a rounded difference to the start
    // could miss the 5. The end value must be shown exactly.
    TweenExt::DOTextLong(board, 9'000'000'000'000'000'001, 5, 0.1f,
                         [](std::int64_t n) { return std::to_string(n); });
    play.Run(0.2);
    EXPECT_EQ(board.text, "5");
    TweenExt::DOTextDouble(board, 0, 12345.678, 0.1f);
    play.Run(0.2);
    EXPECT_EQ(board.text, "12,345.68");
}
