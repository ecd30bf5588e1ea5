/*
 * Simulated fingers drive the real joystick and dash button, and the tests read back the stick's
 * direction, the hero's position and status, and the dash and fever flags. Press(), Move() and
 * Release() each run one frame, so the input has been handled when they return; longer waits use
 * Run(seconds). Most moves are given as multiples of the ring's radius from the point of the
 * press, because the stick centres itself there. In idle play the tests add a monster on the far
 * left, so that automatic movement can be told from steering to the right. The last test checks a
 * single button without a battle.
 */
#include "engine/ui/Canvas.h"
#include "engine/ui/input/Pointers.h"
#include "game/battle/controls/ButtonForJoystick.h"
#include "game/battle/controls/DashButtonController.h"
#include "game/battle/controls/VelmorVariableJoystick.h"
#include "game/run/HeroFlags.h"
#include "tests/game/battle/Battle.h"

using namespace Brisel;
using namespace Engine;
using Helper::HeroFlags;
using MasterData::GameMode;

namespace {
// A battle with the real joystick, on a screen of 1080 x 1920, and fingers that touch it.
struct JoystickBattle : Battle {
    // The screen size is set before the page is made, as the page fills the screen. The stick is
    // handed to the page before Start(), so that the battle begins with it.
    explicit JoystickBattle(GameMode mode = GameMode::Manual) : Battle(mode) {
        play.device.screenSize = {1080, 1920};
        play.app.Get<Pointers>();
        SceneObject& screen = play.Make(
            "<Object name='Page' anchors='fill'><Canvas/><Object "
            "template='Widgets/Stage/Joystick'/></Object>");
        stick = page->joystick = screen.GetBelow<VelmorVariableJoystick>();
        Start();
        // Half the ring's width is the distance at which the stick is fully pushed, so a move by
        // 0.3 * ring gives a direction of length 0.3.
        ring = screen.Find("Ring")->transform.Size().x / 2;
    }
    void Press(Vector2 at, int finger = 0) { Touch(TouchPhase::Began, at, finger); }
    void Move(Vector2 to, int finger = 0) { Touch(TouchPhase::Moved, to, finger); }
    void Release(Vector2 at, int finger = 0) { Touch(TouchPhase::Ended, at, finger); }
    void Touch(TouchPhase phase, Vector2 at, int finger) {
        play.device.Touch(phase, at, finger);
        play.Frames(1);
    }
    // Converts the place of a named part of the joystick into screen pixels, the unit in which
    // touches are given. The part must exist, since the result of Find() is used unchecked.
    Vector2 Center(const std::string& name) {
        const SceneObject& part = *stick->GetTransform().Owner().Find(name);
        return Canvas::OutermostAbove(part)->GetView().ToPixels(part.transform.Position());
    }
    VelmorVariableJoystick* stick;
    float ring;  // its radius in pixels
};
constexpr Vector2 FINGER{400, 500};
}  // namespace

TEST(Joystick, AppearsUnderFingerAndMovesHeroAtFullSpeed) {
    JoystickBattle battle;
    battle.Press(FINGER);
    // This push has a length of 0.5, halfway to the ring.
    battle.Move(FINGER + Vector2{0.3f, 0.4f} * battle.ring);
    EXPECT_NEAR(battle.stick->Horizontal(), 0.3f, 0.01f);
    const Vector3 from = battle.Hero().GetTransform().Position();
    battle.Run(1);
    // Half a push still covers the full 2.4 units in a second, so the stick's length does not
    // scale the hero's speed.
    EXPECT_NEAR(Distance(from, battle.Hero().GetTransform().Position()), 2.4f, 0.05f);
    // Three radii away, the direction is cut to length 1 instead of growing to 3.
    battle.Move(FINGER + Vector2{0, 3} * battle.ring);
    EXPECT_FLOAT_EQ(battle.stick->Direction().Length(), 1);
    battle.Move(FINGER + Vector2{0.05f, 0} * battle.ring);
    EXPECT_EQ(battle.stick->Direction(), Vector2());  // in the dead zone
}

TEST(Joystick, IgnoresDragThresholdOfLists) {
    JoystickBattle battle;
    // The drag below is far shorter than this threshold, so the stick would stay at zero if it
    // waited for a drag to be recognised.
    battle.play.app.Get<Pointers>().dragThreshold = 1000;
    battle.Press(FINGER);
    battle.Move(FINGER + Vector2{0.3f, 0} * battle.ring);
    EXPECT_NEAR(battle.stick->Horizontal(), 0.3f, 0.01f);
}

TEST(Joystick, FollowsFingerThatWasDownBeforeBattleStarted) {
    JoystickBattle battle;
    // The joystick is inactive during the press and so misses its start. Once active, it has to
    // take up a finger that is already down.
    battle.root->SetActiveJoystick(false);
    battle.Press(FINGER);
    battle.root->SetActiveJoystick(true);
    battle.play.Frames(2);
    battle.Move(FINGER + Vector2{battle.ring, 0});
    EXPECT_EQ(battle.stick->Direction(), Vector2(1, 0));
}

// Uses no JoystickBattle, because that runs a start-up first. Here the touch is already waiting
// when the very first frame runs.
TEST(Joystick, WorksInFirstFrame) {
    Play play;
    play.device.screenSize = {1080, 1920};
    play.app.Get<Pointers>();
    SceneObject& screen = play.Make(
        "<Object name='Page' anchors='fill'><Canvas/><Object template='Widgets/Stage/Joystick'/></Object>");
    play.device.Touch(TouchPhase::Began, FINGER);
    play.Frames(1);
    play.device.Touch(TouchPhase::Moved, FINGER + Vector2{300, 0});
    play.Frames(1);
    EXPECT_EQ(screen.GetBelow<VelmorVariableJoystick>()->Direction(), Vector2(1, 0));
}

TEST(Joystick, SnapsToSelectedAxes) {
    JoystickBattle battle;
    struct Case {
        AxisOptions axes;
        float degrees;  // from straight up, clockwise
        Vector2 expected;
    };
    // With snapping on, each axis becomes -1, 0 or 1. A diagonal gives (1, 1), which is longer
    // than 1.
    battle.stick->SetSnap(true, true);
    for (const Case& c : {Case{AxisOptions::Both, 10, {0, 1}},
                          {AxisOptions::Both, 45, {1, 1}},
                          {AxisOptions::Both, 80, {1, 0}},
                          {AxisOptions::Horizontal, 80, {1, 0}},
                          {AxisOptions::Vertical, 170, {0, -1}}}) {
        battle.stick->SetAxisOptions(c.axes);
        // Turns a clockwise angle from straight up into the usual one from the x axis: 10 becomes
        // 80 degrees, or about (0.17, 0.98), which snaps to (0, 1).
        const float a = (90 - c.degrees) * RADIANS;
        battle.Press(FINGER);
        battle.Move(FINGER + Vector2{std::cos(a), std::sin(a)} * battle.ring * 0.8f);
        EXPECT_EQ(battle.stick->Direction(), c.expected) << c.degrees;
        // Without the release, the next case would not begin with a fresh press at FINGER.
        battle.Release(FINGER);
    }
}

TEST(Joystick, DoubleTapDashesInLastDirectionAndStartsCooldown) {
    JoystickBattle battle;
    battle.Press(FINGER);
    // This push to the right is what the later dash must remember, as the taps themselves give no
    // direction.
    battle.Move(FINGER + Vector2{battle.ring, 0});
    battle.Run(0.5);
    battle.Release(FINGER + Vector2{battle.ring, 0});
    battle.Run(0.3);
    // Taps twice with the given pause between, then waits until the second tap has taken effect.
    const auto tapTwice = [&](double pause) {
        battle.play.device.Tap(FINGER);
        battle.Run(pause);
        battle.play.device.Tap(FINGER);
        battle.Run(0.1);
    };
    tapTwice(0.4);
    EXPECT_FALSE(HeroFlags::Get().isHeroDash);
    // Together with the wait inside tapTwice() this makes 0.4 s, a pause just shown to be too long
    // for a double tap. The next tap therefore starts a new pair.
    battle.Run(0.3);
    const float from = battle.Hero().GetTransform().Position().x;
    tapTwice(0.15);
    EXPECT_TRUE(HeroFlags::Get().isHeroDash);
    battle.Run(0.6);
    EXPECT_FALSE(HeroFlags::Get().isHeroDash);
    EXPECT_NEAR(battle.Hero().GetTransform().Position().x - from, 2, 0.1f);
    // This pair ends about 0.85 s after the dash began and is refused; the pair after the long
    // wait ends about 3.7 s after it and is accepted. The cooldown lies between the two.
    tapTwice(0.15);
    EXPECT_FALSE(HeroFlags::Get().isHeroDash);  // still cooling down
    battle.Run(2.6);
    tapTwice(0.15);
    EXPECT_TRUE(HeroFlags::Get().isHeroDash);
}

TEST(Joystick, SecondFingerDashesWhileFirstSteers) {
    JoystickBattle battle;
    battle.Press(FINGER);
    battle.Move(FINGER + Vector2{0, battle.ring});
    const Vector2 button = battle.Center("Dash");
    // Finger 1 taps the button while finger 0 stays down, so each must be tracked by its own
    // number.
    battle.Press(button, 1);
    battle.Release(button, 1);
    EXPECT_TRUE(HeroFlags::Get().isHeroDash);
    EXPECT_EQ(battle.stick->Direction(), Vector2(0, 1));
    battle.Release(FINGER);
    EXPECT_EQ(battle.stick->Direction(), Vector2());
}

TEST(Joystick, DoubleTapStartsFeverIfGaugeIsFull) {
    JoystickBattle battle;
    // Fills the gauge. The same double tap now has to start the fever and must not dash as well.
    battle.Hero().AddFever(300);
    battle.play.device.Tap(FINGER);
    battle.Run(0.15);
    battle.play.device.Tap(FINGER);
    battle.Run(0.1);
    EXPECT_TRUE(HeroFlags::Get().isHeroFever);
    EXPECT_FALSE(HeroFlags::Get().isHeroDash);
    battle.Run(7.1);
    EXPECT_FALSE(HeroFlags::Get().isHeroFever);
    // After the fever, the button must offer the dash again.
    EXPECT_EQ(battle.stick->dashButtonController->GetStatus(), DashButtonController::eAniStatus::DashOn);
    EXPECT_THAT(battle.play.Errors(), testing::IsEmpty());
}

TEST(Joystick, ReturnsControlInIdlePlayOneSecondAfterRelease) {
    JoystickBattle battle(GameMode::Auto);
    // The monster draws the hero to the left, so any movement to the right comes from the finger.
    battle.AddMonster({-8, 0, 0});
    battle.Press(FINGER);
    battle.Move(FINGER + Vector2{battle.ring, 0});
    battle.Run(1);
    const float x = battle.Hero().GetTransform().Position().x;
    EXPECT_GT(x, 2);
    battle.Release(FINGER);
    battle.Run(0.9);
    // The hero must not move at all during the first 0.9 s after release; only after a full second
    // does he turn back towards the monster.
    EXPECT_EQ(battle.Hero().GetTransform().Position().x, x);
    battle.Run(1);
    EXPECT_LT(battle.Hero().GetTransform().Position().x, x - 0.5f);
}

TEST(Joystick, MovesHeroInIdlePlayOnlyIfPushed) {
    JoystickBattle battle(GameMode::Auto);
    battle.AddMonster({-8, 0, 0});
    const auto status = [&] { return battle.Hero().GetStatus(); };
    battle.Press(FINGER);
    // A finger that rests without pushing already holds back the automatic movement, so the hero
    // stands still despite the monster.
    battle.Run(0.2);
    EXPECT_EQ(status(), CharacterStatus::Idle);
    battle.Move(FINGER + Vector2{battle.ring, 0});
    battle.Run(0.2);
    EXPECT_EQ(status(), CharacterStatus::Move);
    battle.Release(FINGER);
    battle.Run(0.5);
    EXPECT_EQ(status(), CharacterStatus::Idle);
    battle.Run(1);
    EXPECT_EQ(status(), CharacterStatus::Move);  // automatically
}

TEST(Joystick, HiddenDashButtonIgnoresTouches) {
    JoystickBattle battle(GameMode::Auto);
    battle.AddMonster({-8, 0, 0});
    const Vector2 button = battle.Center("Dash");
    // The button does not react while it is hidden, so this finger goes to the joystick. With that
    // finger down, a second one at the same place does dash.
    battle.Press(button);
    EXPECT_FALSE(HeroFlags::Get().isHeroDash);
    EXPECT_TRUE(battle.stick->isPress);  // the joystick has appeared under the finger
    battle.Press(button, 1);
    EXPECT_TRUE(HeroFlags::Get().isHeroDash);
}

TEST(JoystickButton, ClicksOnSelectedEventAndCoolsDown) {
    struct Case {
        const char* point;
        std::vector<int> expected;  // clicks after press, release, an immediate tap and a later tap
    };
    // Presses start at about 0, 0.3 and 0.75 s. With "Down" and "Click" the tap at 0.3 s falls
    // into the cooldown and the one at 0.75 s counts again; with "Up" both taps count.
    for (const Case& c : {Case{"Down", {1, 1, 1, 2}}, {"Click", {0, 1, 1, 2}}, {"Up", {0, 1, 2, 3}}}) {
        Play play;
        play.device.screenSize = {1080, 1920};
        play.app.Get<Pointers>();
        SceneObject& page =
            play.Make(std::string("<Object name='Page' anchors='fill'><Canvas/><Object name='Key' "
                                  "anchors='fill'><Image/><ButtonForJoystick cooldownPoint='") +
                      c.point + "'/></Object></Object>");
        auto& button = *page.GetBelow<ButtonForJoystick>();
        int clicks = 0;
        button.onClick.Subscribe(button, [&] { ++clicks; });
        std::vector<int> counts;
        play.device.Touch(TouchPhase::Began, FINGER);
        play.Run(0.15);
        counts.push_back(clicks);
        // The button grows while it is held and must be back at its normal size at the end. The
        // waits of 0.15 s give the change of scale time to finish.
        EXPECT_FLOAT_EQ(button.GetTransform().LocalScale().x, 1.2f);
        play.device.Touch(TouchPhase::Ended, FINGER);
        play.Run(0.15);
        counts.push_back(clicks);
        for (const double pause : {0.15, 0.5}) {
            play.device.Tap(FINGER);
            play.Run(pause);
            // Counts before the further wait of 0.3 s, which only separates this tap from the
            // next.
            counts.push_back(clicks);
            play.Run(0.3);
        }
        EXPECT_EQ(counts, c.expected) << c.point;
        EXPECT_FLOAT_EQ(button.GetTransform().LocalScale().x, 1);
    }
}
