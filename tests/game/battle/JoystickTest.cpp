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
struct Thumbs : Battle {
    explicit Thumbs(GameMode mode = GameMode::Manual) : Battle(mode) {
        play.device.screenSize = {1080, 1920};
        play.app.Get<Pointers>();
        SceneObject& sheet = play.Make(
            "<Object name='Page' anchors='fill'><Canvas/><Object "
            "template='Widgets/Stage/Joystick'/></Object>");
        stick = page->joystick = sheet.GetBelow<VelmorVariableJoystick>();
        Start();
        ring = sheet.Find("Ring")->transform.Size().x / 2;
    }
    void Press(Vector2 at, int finger = 0) { Touch(TouchPhase::Began, at, finger); }
    void Move(Vector2 to, int finger = 0) { Touch(TouchPhase::Moved, to, finger); }
    void Release(Vector2 at, int finger = 0) { Touch(TouchPhase::Ended, at, finger); }
    void Touch(TouchPhase phase, Vector2 at, int finger) {
        play.device.Touch(phase, at, finger);
        play.Frames(1);
    }
    Vector2 Center(const std::string& name) {
        const SceneObject& part = *stick->GetTransform().Owner().Find(name);
        return Canvas::OutermostAbove(part)->GetView().ToPixels(part.transform.Position());
    }
    VelmorVariableJoystick* stick;
    float ring;  // its radius in pixels
};
constexpr Vector2 THUMB{400, 500};
}  // namespace

TEST(Joystick, AppearsUnderFingerAndMovesHeroAtFullSpeed) {
    Thumbs thumbs;
    thumbs.Press(THUMB);
    thumbs.Move(THUMB + Vector2{0.3f, 0.4f} * thumbs.ring);
    EXPECT_NEAR(thumbs.stick->Horizontal(), 0.3f, 0.01f);
    const Vector3 from = thumbs.Hero().GetTransform().Position();
    thumbs.Run(1);
    EXPECT_NEAR(Distance(from, thumbs.Hero().GetTransform().Position()), 2.4f, 0.05f);
    thumbs.Move(THUMB + Vector2{0, 3} * thumbs.ring);
    EXPECT_FLOAT_EQ(thumbs.stick->Direction().Length(), 1);
    thumbs.Move(THUMB + Vector2{0.05f, 0} * thumbs.ring);
    EXPECT_EQ(thumbs.stick->Direction(), Vector2());  // in the dead zone
}

TEST(Joystick, IgnoresDragThresholdOfLists) {
    Thumbs thumbs;
    thumbs.play.app.Get<Pointers>().dragThreshold = 1000;
    thumbs.Press(THUMB);
    thumbs.Move(THUMB + Vector2{0.3f, 0} * thumbs.ring);
    EXPECT_NEAR(thumbs.stick->Horizontal(), 0.3f, 0.01f);
}

TEST(Joystick, FollowsFingerThatWasDownBeforeBattleStarted) {
    Thumbs thumbs;
    thumbs.root->SetActiveJoystick(false);
    thumbs.Press(THUMB);
    thumbs.root->SetActiveJoystick(true);
    thumbs.play.Frames(2);
    thumbs.Move(THUMB + Vector2{thumbs.ring, 0});
    EXPECT_EQ(thumbs.stick->Direction(), Vector2(1, 0));
}

TEST(Joystick, WorksInFirstFrame) {
    Play play;
    play.device.screenSize = {1080, 1920};
    play.app.Get<Pointers>();
    SceneObject& sheet = play.Make(
        "<Object name='Page' anchors='fill'><Canvas/><Object template='Widgets/Stage/Joystick'/></Object>");
    play.device.Touch(TouchPhase::Began, THUMB);
    play.Frames(1);
    play.device.Touch(TouchPhase::Moved, THUMB + Vector2{300, 0});
    play.Frames(1);
    EXPECT_EQ(sheet.GetBelow<VelmorVariableJoystick>()->Direction(), Vector2(1, 0));
}

TEST(Joystick, SnapsToSelectedAxes) {
    Thumbs thumbs;
    struct Case {
        AxisOptions axes;
        float degrees;  // from straight up, clockwise
        Vector2 expected;
    };
    thumbs.stick->SetSnap(true, true);
    for (const Case& c : {Case{AxisOptions::Both, 10, {0, 1}},
                          {AxisOptions::Both, 45, {1, 1}},
                          {AxisOptions::Both, 80, {1, 0}},
                          {AxisOptions::Horizontal, 80, {1, 0}},
                          {AxisOptions::Vertical, 170, {0, -1}}}) {
        thumbs.stick->SetAxisOptions(c.axes);
        const float a = (90 - c.degrees) * RADIANS;
        thumbs.Press(THUMB);
        thumbs.Move(THUMB + Vector2{std::cos(a), std::sin(a)} * thumbs.ring * 0.8f);
        EXPECT_EQ(thumbs.stick->Direction(), c.expected) << c.degrees;
        thumbs.Release(THUMB);
    }
}

TEST(Joystick, DoubleTapDashesInLastDirectionAndStartsCooldown) {
    Thumbs thumbs;
    thumbs.Press(THUMB);
    thumbs.Move(THUMB + Vector2{thumbs.ring, 0});
    thumbs.Run(0.5);
    thumbs.Release(THUMB + Vector2{thumbs.ring, 0});
    thumbs.Run(0.3);
    const auto tapTwice = [&](double pause) {
        thumbs.play.device.Tap(THUMB);
        thumbs.Run(pause);
        thumbs.play.device.Tap(THUMB);
        thumbs.Run(0.1);
    };
    tapTwice(0.4);
    EXPECT_FALSE(HeroFlags::Get().isHeroDash);
    thumbs.Run(0.3);
    const float from = thumbs.Hero().GetTransform().Position().x;
    tapTwice(0.15);
    EXPECT_TRUE(HeroFlags::Get().isHeroDash);
    thumbs.Run(0.6);
    EXPECT_FALSE(HeroFlags::Get().isHeroDash);
    EXPECT_NEAR(thumbs.Hero().GetTransform().Position().x - from, 2, 0.1f);
    tapTwice(0.15);
    EXPECT_FALSE(HeroFlags::Get().isHeroDash);  // still cooling down
    thumbs.Run(2.6);
    tapTwice(0.15);
    EXPECT_TRUE(HeroFlags::Get().isHeroDash);
}

TEST(Joystick, SecondFingerDashesWhileFirstSteers) {
    Thumbs thumbs;
    thumbs.Press(THUMB);
    thumbs.Move(THUMB + Vector2{0, thumbs.ring});
    const Vector2 button = thumbs.Center("Dash");
    thumbs.Press(button, 1);
    thumbs.Release(button, 1);
    EXPECT_TRUE(HeroFlags::Get().isHeroDash);
    EXPECT_EQ(thumbs.stick->Direction(), Vector2(0, 1));
    thumbs.Release(THUMB);
    EXPECT_EQ(thumbs.stick->Direction(), Vector2());
}

TEST(Joystick, DoubleTapStartsFeverIfGaugeIsFull) {
    Thumbs thumbs;
    thumbs.Hero().AddFever(300);
    thumbs.play.device.Tap(THUMB);
    thumbs.Run(0.15);
    thumbs.play.device.Tap(THUMB);
    thumbs.Run(0.1);
    EXPECT_TRUE(HeroFlags::Get().isHeroFever);
    EXPECT_FALSE(HeroFlags::Get().isHeroDash);
    thumbs.Run(7.1);
    EXPECT_FALSE(HeroFlags::Get().isHeroFever);
    EXPECT_EQ(thumbs.stick->dashButtonController->GetStatus(), DashButtonController::eAniStatus::DashOn);
    EXPECT_THAT(thumbs.play.Errors(), testing::IsEmpty());
}

TEST(Joystick, ReturnsControlInIdlePlayOneSecondAfterRelease) {
    Thumbs thumbs(GameMode::Auto);
    thumbs.AddMonster({-8, 0, 0});
    thumbs.Press(THUMB);
    thumbs.Move(THUMB + Vector2{thumbs.ring, 0});
    thumbs.Run(1);
    const float x = thumbs.Hero().GetTransform().Position().x;
    EXPECT_GT(x, 2);
    thumbs.Release(THUMB);
    thumbs.Run(0.9);
    EXPECT_EQ(thumbs.Hero().GetTransform().Position().x, x);
    thumbs.Run(1);
    EXPECT_LT(thumbs.Hero().GetTransform().Position().x, x - 0.5f);
}

TEST(Joystick, MovesHeroInIdlePlayOnlyIfPushed) {
    Thumbs thumbs(GameMode::Auto);
    thumbs.AddMonster({-8, 0, 0});
    const auto status = [&] { return thumbs.Hero().GetStatus(); };
    thumbs.Press(THUMB);
    thumbs.Run(0.2);
    EXPECT_EQ(status(), CharacterStatus::Idle);
    thumbs.Move(THUMB + Vector2{thumbs.ring, 0});
    thumbs.Run(0.2);
    EXPECT_EQ(status(), CharacterStatus::Move);
    thumbs.Release(THUMB);
    thumbs.Run(0.5);
    EXPECT_EQ(status(), CharacterStatus::Idle);
    thumbs.Run(1);
    EXPECT_EQ(status(), CharacterStatus::Move);  // automatically
}

TEST(Joystick, HiddenDashButtonIgnoresTouches) {
    Thumbs thumbs(GameMode::Auto);
    thumbs.AddMonster({-8, 0, 0});
    const Vector2 button = thumbs.Center("Dash");
    thumbs.Press(button);
    EXPECT_FALSE(HeroFlags::Get().isHeroDash);
    EXPECT_TRUE(thumbs.stick->isPress);  // the joystick has appeared under the finger
    thumbs.Press(button, 1);
    EXPECT_TRUE(HeroFlags::Get().isHeroDash);
}

TEST(JoystickButton, ClicksOnSelectedEventAndCoolsDown) {
    struct Case {
        const char* point;
        std::vector<int> expected;  // clicks after press, release, an immediate tap and a later tap
    };
    for (const Case& c : {Case{"Down", {1, 1, 1, 2}}, {"Click", {0, 1, 1, 2}}, {"Up", {0, 1, 2, 3}}}) {
        Play play;
        play.device.screenSize = {1080, 1920};
        play.app.Get<Pointers>();
        SceneObject& page =
            play.Make(std::string("<Object name='Page' anchors='fill'><Canvas/><Object name='Key' "
                                  "anchors='fill'><Image/><ButtonForJoystick cooldownPoint='") +
                      c.point + "'/></Object></Object>");
        auto& button = *page.GetBelow<ButtonForJoystick>();
        int fired = 0;
        button.onClick.Subscribe(button, [&] { ++fired; });
        std::vector<int> seen;
        play.device.Touch(TouchPhase::Began, THUMB);
        play.Run(0.15);
        seen.push_back(fired);
        EXPECT_FLOAT_EQ(button.GetTransform().LocalScale().x, 1.2f);
        play.device.Touch(TouchPhase::Ended, THUMB);
        play.Run(0.15);
        seen.push_back(fired);
        for (const double pause : {0.15, 0.5}) {
            play.device.Tap(THUMB);
            play.Run(pause);
            seen.push_back(fired);
            play.Run(0.3);
        }
        EXPECT_EQ(seen, c.expected) << c.point;
        EXPECT_FLOAT_EQ(button.GetTransform().LocalScale().x, 1);
    }
}
