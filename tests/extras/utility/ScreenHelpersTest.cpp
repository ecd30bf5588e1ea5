/*
 * Checks helpers for transforms, canvases, pointer events and touch input against simulated scenes
 * and a simulated device. Scenes come from markup, and screen points are pixels of a 1080 by 1920
 * canvas whose centre is 540, 960. The input cases send a touch event and then run one frame
 * before they ask the helper, because its answers describe the current frame.
 */
#include <gmock/gmock.h>
#include "engine/ui/CanvasScaler.h"
#include "engine/ui/Image.h"
#include "extras/utility/extension/Screens.h"
#include "extras/utility/extension/Transforms.h"
#include "extras/utility/NewInputSystemHelper.h"
#include "tests/Play.h"

using namespace Engine;
using namespace VelmorGames::Utility;
using namespace VelmorGames::Utility::UtilityExtension;

TEST(TransformExtensions, FindDescendantsByName) {
    Play play;
    const SceneObject& root = play.Make(
        "<Object name='Root'><Object name='A'><Object name='X'/></Object><Object name='X'/></Object>");
    // The search goes down into A before it looks at the next child, so the deeper X wins. The
    // starting object itself is not a candidate.
    EXPECT_EQ(FindRecurrent(root.transform, "X")->Owner().Parent()->Name(), "A");
    EXPECT_EQ(FindRecurrent(root.transform, "Root"), nullptr);
    EXPECT_EQ(GetChildIndex(root.transform, root.Children()[1]->transform), 1);
    // A grandchild has no index here, as direct children alone are counted.
    EXPECT_EQ(GetChildIndex(root.transform, root.Children()[0]->Children()[0]->transform), -1);
}

TEST(UiExtensions, FindObjectsUnderATouch) {
    Play play;
    SceneObject& root = play.Make(
        R"(<Object anchors="fill"><Canvas/><CanvasScaler/><Object name="Button" size="200 100"><Image/></Object>
        <Object name="Panel" size="400 400"><CanvasGroup interactable="false"/><Image/></Object></Object>)");
    const SceneObject &button = *root.Find("Button"), &panel = *root.Find("Panel");
    // Panel comes after Button and covers it at the centre, so the plain test sees Panel while the
    // other one looks through it.
    EXPECT_FALSE(IsUIHit({540, 960}, button));
    EXPECT_TRUE(IsUIHit({540, 960}, panel));
    EXPECT_TRUE(IsUIHitForThrough({540, 960}, button));
    auto& group = panel.Need<CanvasGroup>();
    // A hidden group lets the hit pass to the button below. Show brings the hits back, yet the
    // group stays not interactable as its markup says.
    Hide(group);
    EXPECT_TRUE(IsUIHit({540, 960}, button));
    Show(group);
    EXPECT_TRUE(IsUIHit({540, 960}, panel));
    EXPECT_FALSE(group.IsInteractable());
    EXPECT_EQ(GetCanvas(button.transform), root.Get<Canvas>());
    EXPECT_EQ(GetCanvasSize(button.transform), Vector2(1080, 1920));
    SceneObject& outside = play.Make("<Object size='10 10'/>");
    EXPECT_EQ(GetCanvas(outside.transform), nullptr);
    EXPECT_EQ(GetCanvasSize(outside.transform), Vector2());

    auto& eye = play.Make("<Object position='5 5 -10'><Camera orthographic='true'/></Object>").Need<Camera>();
    // Canvas positions are measured from the centre: the point straight ahead of the camera gives
    // zero, and 5 units higher is the top edge, 960 being half of 1920.
    EXPECT_EQ(WorldToCanvasPosition(*root.Get<Canvas>(), {5, 5, 0}, eye), Vector2());
    EXPECT_NEAR(WorldToCanvasPosition(*root.Get<Canvas>(), {5, 10, 0}, eye).y, 960, 0.5f);

    auto& trigger = root.Find("Panel")->GetOrAdd<EventTrigger>();
    std::string events;
    AddTrigger(trigger, PointerEventType::Click, [&](PointerEvent&) { events += "A"; });
    AddTrigger(trigger, PointerEventType::Click, [&](PointerEvent&) { events += "B"; });
    // Both handlers share one Click entry and run in the order they were added.
    EXPECT_EQ(trigger.entries.size(), 1u);
    play.device.Tap({540, 960});
    play.Run(0.1);
    EXPECT_EQ(events, "AB");
}

TEST(PlatformCanvasScaler, ConfiguresScalerOnSameObject) {
    Play play;
    const SceneObject& root = play.Make(R"(<Object><CanvasScaler/>
        <PlatformCanvasScaler><_androidScaler Width="720" Height="1280" MatchMode="Shrink"/></PlatformCanvasScaler><Canvas/></Object>)");
    EXPECT_EQ(root.Need<CanvasScaler>().referenceSize, Vector2(720, 1280));
    EXPECT_EQ(root.transform.Size(), Vector2(720, 1280));
    // Without a CanvasScaler beside it the component must do nothing and log no error.
    play.Make("<Object><PlatformCanvasScaler/></Object>");
    EXPECT_TRUE(play.Errors().empty());
}

TEST(NewInputSystemHelper, UsesTheMouseIfThereAreNoTouches) {
    using Helper = NewInputSystemHelper;
    Play play;
    Helper::EnableEnhancedTouch();
    std::array<Vector2, 1> places;
    EXPECT_EQ(Helper::GetPositions(places), 0);
    // Sends one event, runs one frame and lists the flags that are set, so a single string checks
    // all five together.
    const auto after = [&](TouchPhase phase, Vector2 position) {
        play.device.Touch(phase, position);
        play.Frames(1);
        return std::string(Helper::GetDown() ? "down " : "") + (Helper::GetPress() ? "press " : "") +
               (Helper::GetUp() ? "up " : "") + (Helper::IsTouch() ? "touch " : "") +
               (Helper::IsInput() ? "input" : "");
    };
    // A move with nothing pressed gives a position but sets no flag.
    EXPECT_EQ(after(TouchPhase::Moved, {3, 4}), "");
    EXPECT_EQ(Helper::GetPositions(places), 1);
    EXPECT_EQ(places[0], Vector2(3, 4));
    // The flags don't overlap: the first frame is down but not press, later ones are press, and
    // the frame of release is just up.
    EXPECT_EQ(after(TouchPhase::Began, {3, 4}), "down touch input");
    EXPECT_EQ(after(TouchPhase::Moved, {5, 4}), "press input");
    EXPECT_EQ(after(TouchPhase::Ended, {5, 4}), "up input");
    EXPECT_EQ(after(TouchPhase::Moved, {6, 4}), "");
}

TEST(NewInputSystemHelper, ReportsTouchAtItsStartAndAsTap) {
    Play play;
    NewInputSystemHelper::EnableEnhancedTouch();
    const auto isTouch = [&](TouchPhase phase, int finger) {
        play.device.Touch(phase, {100, 4}, finger);
        play.Frames(1);
        return NewInputSystemHelper::IsTouch();
    };
    EXPECT_TRUE(isTouch(TouchPhase::Began, 4));
    EXPECT_FALSE(isTouch(TouchPhase::Moved, 4));
    // A short touch counts twice, once when it begins and once when it ends as a tap.
    EXPECT_TRUE(isTouch(TouchPhase::Ended, 4));
    isTouch(TouchPhase::Began, 5);
    play.Run(1);
    EXPECT_FALSE(isTouch(TouchPhase::Ended, 5));  // too long for a tap
}
