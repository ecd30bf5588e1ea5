#include <gmock/gmock.h>
#include "engine/templates/ComponentType.h"
#include "engine/ui/CanvasScaler.h"
#include "engine/ui/Image.h"
#include "engine/ui/input/PointerInput.h"
#include "engine/ui/Text.h"
#include "packages/utility/extension/SceneObjects.h"
#include "packages/utility/extension/Screens.h"
#include "packages/utility/extension/Transforms.h"
#include "packages/utility/input/InputLegacyHelper.h"
#include "packages/utility/input/NewInputSystemHelper.h"
#include "packages/utility/screen/RectTransformExtensions.h"
#include "tests/Play.h"

using namespace Engine;
using namespace VelmorGames::Utility;
using namespace VelmorGames::Utility::UtilityExtension;
using testing::ElementsAre;

TEST(SceneExtensions, DistinguishUnsetFromDestroyedReferences) {
    Play play;
    Ref<SceneObject> none, gone = &play.Make("<Object/>");
    EXPECT_TRUE(!IsNull(gone) && !IsFakeNull(gone) && IsAssigned(gone));
    gone->Destroy();
    play.Frames(1);
    EXPECT_TRUE(!IsNull(gone) && IsFakeNull(gone) && !IsAssigned(gone));
    EXPECT_TRUE(IsNull(none) && !IsFakeNull(none) && !IsAssigned(none));
}

TEST(SceneExtensions, FindDescendantsByName) {
    Play play;
    SceneObject& root = play.Make(
        R"(<Object name="Root"><Object name="A" active="false"><Object name="X"><Text size="1"/></Object></Object>
        <Object name="X"><Text size="2"/></Object></Object>)");
    EXPECT_EQ(GetComponentInChildren<Text>(root, "X", true)->size, 1);
    EXPECT_EQ(GetComponentInChildren<Text>(root, "X", false)->size, 2);
    EXPECT_EQ(GetComponentInChildren<Text>(root, "Y", true), nullptr);
    EXPECT_EQ(FindRecurrent(root.transform, "X")->Owner().Parent()->Name(), "A");
    EXPECT_EQ(FindRecurrent(root.transform, "Root"), nullptr);
    EXPECT_EQ(GetChildIndex(root.transform, root.Children()[1]->transform), 1);
    EXPECT_EQ(GetChildIndex(root.transform, root.Children()[0]->Children()[0]->transform), -1);
}

TEST(SceneExtensions, StopRoutinesOnRequestOrWhenDisabled) {
    Play play;
    SceneObject& root = play.Make("<Object><Text/></Object>");
    auto& text = root.Need<Text>();
    RoutineHandle slot;
    int first = 0, second = 0;
    StartRoutineSafe(text, slot, [&] { return ++first < 100; });
    play.Frames(3);
    StartRoutineSafe(text, slot, [&] { return ++second < 100; });
    play.Frames(2);
    EXPECT_EQ(first, 3);
    StopRoutineSafe(slot, text);
    play.Frames(2);
    EXPECT_EQ(second, 2);
    StartRoutineSafe(text, slot, [&] { return ++second < 100; });
    root.SetActive(false);
    play.Frames(2);
    EXPECT_EQ(second, 2);
}

TEST(UiExtensions, FindObjectsUnderATouch) {
    Play play;
    SceneObject& root = play.Make(
        R"(<Object anchors="fill"><Canvas/><CanvasScaler/><Object name="Button" size="200 100"><Image/></Object>
        <Object name="Panel" size="400 400"><CanvasGroup interactable="false"/><Image/></Object></Object>)");
    const SceneObject &button = *root.Find("Button"), &panel = *root.Find("Panel");
    EXPECT_FALSE(IsUIHit({540, 960}, button));
    EXPECT_TRUE(IsUIHit({540, 960}, panel));
    EXPECT_TRUE(IsUIHitForThrough({540, 960}, button));
    auto& group = panel.Need<CanvasGroup>();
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
    EXPECT_EQ(WorldToCanvasPosition(*root.Get<Canvas>(), {5, 5, 0}, eye), Vector2());
    EXPECT_NEAR(WorldToCanvasPosition(*root.Get<Canvas>(), {5, 10, 0}, eye).y, 960, 0.5f);

    auto& trigger = root.Find("Panel")->GetOrAdd<EventTrigger>();
    std::string events;
    AddTrigger(trigger, PointerEventType::Click, [&](PointerEvent&) { events += "A"; });
    AddTrigger(trigger, PointerEventType::Click, [&](PointerEvent&) { events += "B"; });
    EXPECT_EQ(trigger.entries.size(), 1u);
    play.device.Tap({540, 960});
    play.Run(0.1);
    EXPECT_EQ(events, "AB");
}

TEST(RectTransformExtensions, SetAnchorsAndPivotByPreset) {
    Play play;
    Transform& rect = play.Make("<Object anchors='0.1 0.2 0.3 0.4'/>").transform;
    struct Case {
        AnchorPresets preset;
        Vector2 min, max;
    };
    for (const Case& c : {Case{AnchorPresets::BottomStretch, {0.1f, 0.2f}, {0.3f, 0.4f}},
                          Case{static_cast<AnchorPresets>(17), {0.1f, 0.2f}, {0.3f, 0.4f}},
                          Case{AnchorPresets::TopRight, {1, 1}, {1, 1}},
                          Case{AnchorPresets::BottonCenter, {0.5f, 0}, {0.5f, 0}},
                          Case{AnchorPresets::VertStretchCenter, {0.5f, 0}, {0.5f, 1}},
                          Case{AnchorPresets::HorStretchBottom, {0, 0}, {1, 0}},
                          Case{AnchorPresets::StretchAll, {0, 0}, {1, 1}}}) {
        RectTransformExtensions::SetAnchor(rect, c.preset, 10, 20);
        EXPECT_EQ(rect.AnchorMin(), c.min);
        EXPECT_EQ(rect.AnchorMax(), c.max);
        EXPECT_EQ(rect.AnchoredPosition(), Vector2(10, 20));
    }
    RectTransformExtensions::SetPivot(rect, PivotPresets::BottomRight);
    RectTransformExtensions::SetPivot(rect, static_cast<PivotPresets>(9));
    EXPECT_EQ(rect.Pivot(), Vector2(1, 0));
}

TEST(CanvasSafeArea, FollowsScreenRotation) {
    Play play;
    play.device.screenSize = {1080, 2400};
    play.device.safeArea = {{0, 80}, {1080, 2320}};
    const Transform& content =
        play.Make("<Object><Object name='Safe' anchors='fill'><CanvasSafeArea/></Object></Object>")
            .Find("Safe")
            ->transform;
    play.Frames(1);
    EXPECT_NEAR(content.AnchorMin().y, 0.0333f, 1e-4f);
    EXPECT_NEAR(content.AnchorMax().y, 0.9667f, 1e-4f);
    play.device.screenSize = {};
    play.Frames(1);
    EXPECT_NEAR(content.AnchorMin().y, 0.0333f, 1e-4f);
    play.device.screenSize = {2400, 1080};
    play.device.safeArea = {{80, 0}, {2320, 1080}};
    play.Frames(1);
    EXPECT_EQ(content.AnchorMin().y, 0);
    EXPECT_NEAR(content.AnchorMin().x, 0.0333f, 1e-4f);
}

TEST(PlatformCanvasScaler, ConfiguresScalerOnSameObject) {
    Play play;
    const SceneObject& root = play.Make(R"(<Object><CanvasScaler/>
        <PlatformCanvasScaler><_androidScaler Width="720" Height="1280" MatchMode="Shrink"/></PlatformCanvasScaler><Canvas/></Object>)");
    EXPECT_EQ(root.Need<CanvasScaler>().referenceSize, Vector2(720, 1280));
    EXPECT_EQ(root.transform.Size(), Vector2(720, 1280));
    play.Make("<Object><PlatformCanvasScaler/></Object>");
    EXPECT_TRUE(play.Errors().empty());
}

TEST(DragSensitivity, IsHalfACentimetreOnEveryScreen) {
    for (const auto& [dpi, pixels] : {std::pair{440.0f, 86.0f}, {0.0f, 20.0f}}) {
        Play play;
        play.device.dpi = dpi;
        play.Make("<Object><PointerInput/><DragSensitivity/></Object>");
        EXPECT_EQ(play.app.Get<Pointers>().dragThreshold, pixels);
    }
    Play play;
    play.Make("<Object name='Bare'><DragSensitivity/></Object>");
    EXPECT_THAT(play.Errors(), ElementsAre(testing::HasSubstr("PointerInput")));
}

TEST(InputHelpers, ReportPhasesAndPositionsOfTouches) {
    Play play;
    NewInputSystemHelper::EnableEnhancedTouch();
    const auto state = [] {
        std::string all;
        all += InputLegacyHelper::GetDown() ? "down " : "";
        all += InputLegacyHelper::GetPress() ? "press " : "";
        all += InputLegacyHelper::GetUp() ? "up " : "";
        all += NewInputSystemHelper::IsTouch() ? "touch " : "";
        return all;
    };
    EXPECT_EQ(InputLegacyHelper::GetPosition(), Vector2());
    for (int finger : {4, 5, 6})
        play.device.Touch(TouchPhase::Began, {100, static_cast<float>(finger)}, finger);
    play.Frames(1);
    EXPECT_EQ(state(), "down touch ");
    std::array<InputTouch, 2> touches;
    EXPECT_EQ(InputLegacyHelper::GetTouches(touches), 2);
    EXPECT_EQ(touches[1].pointerId, 5);
    std::array<Vector2, 2> places;
    EXPECT_THROW(InputLegacyHelper::GetPositions(places), std::out_of_range);
    EXPECT_EQ(places[1], Vector2(100, 5));
    play.Frames(1);
    EXPECT_EQ(state(), "press ");
    play.device.Touch(TouchPhase::Ended, {100, 4}, 4);
    play.Frames(1);
    EXPECT_EQ(state(), "up touch ");  // it was a tap
    play.Run(1);
    play.device.Touch(TouchPhase::Ended, {100, 5}, 5);
    play.Frames(1);
    EXPECT_EQ(state(), "up ");
}

TEST(InputHelpers, UseTheMouseIfThereAreNoTouches) {
    using Helper = NewInputSystemHelper;
    Play play;
    Helper::EnableEnhancedTouch();
    std::array<Vector2, 1> places;
    EXPECT_EQ(Helper::GetPositions(places), 0);
    const auto after = [&](TouchPhase phase, Vector2 position) {
        play.device.Touch(phase, position);
        play.Frames(1);
        return std::string(Helper::GetDown() ? "down " : "") + (Helper::GetPress() ? "press " : "") +
               (Helper::GetUp() ? "up " : "") + (Helper::IsTouch() ? "touch " : "") +
               (Helper::IsInput() ? "input" : "");
    };
    EXPECT_EQ(after(TouchPhase::Moved, {3, 4}), "");
    EXPECT_EQ(Helper::GetPositions(places), 1);
    EXPECT_EQ(places[0], Vector2(3, 4));
    EXPECT_EQ(after(TouchPhase::Began, {3, 4}), "down touch input");
    EXPECT_EQ(after(TouchPhase::Moved, {5, 4}), "press input");
    EXPECT_EQ(after(TouchPhase::Ended, {5, 4}), "up input");
    EXPECT_EQ(after(TouchPhase::Moved, {6, 4}), "");
}
