/*
 * Tests the helpers that adapt the user interface to screens and fingers: anchors and pivots by
 * preset, the safe area, the drag threshold and the state of touches. Each test sets size, density
 * or touches on the simulated device and then looks at the resulting transforms or values. Changes
 * of the screen and touches take effect only when a frame runs, hence the calls of Frames between
 * the steps.
 */
#include <gmock/gmock.h>
#include "engine/ui/input/PointerInput.h"
#include "packages/utility/input/InputLegacyHelper.h"
#include "packages/utility/screen/RectTransformExtensions.h"
#include "tests/Play.h"

using namespace Engine;
using namespace VelmorGames::Utility;
using testing::ElementsAre;

TEST(RectTransformExtensions, SetAnchorsAndPivotByPreset) {
    Play play;
    Transform& rect = play.Make("<Object anchors='0.1 0.2 0.3 0.4'/>").transform;
    struct Case {
        AnchorPresets preset;
        Vector2 min, max;
    };
    // The first two presets, one of them outside the enumeration, leave the anchors as the
    // template set them but still move the object. They must stay first, because all cases share
    // one transform and the later ones overwrite its anchors.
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
    // An unknown preset is ignored, so the pivot keeps the value from the line above.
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
    // 80 / 2400 = 0.0333 at one end and 2320 / 2400 = 0.9667 at the other.
    EXPECT_NEAR(content.AnchorMin().y, 0.0333f, 1e-4f);
    EXPECT_NEAR(content.AnchorMax().y, 0.9667f, 1e-4f);
    // A screen without a size would mean a division by zero, so the previous anchors must remain.
    play.device.screenSize = {};
    play.Frames(1);
    EXPECT_NEAR(content.AnchorMin().y, 0.0333f, 1e-4f);
    play.device.screenSize = {2400, 1080};
    play.device.safeArea = {{80, 0}, {2320, 1080}};
    play.Frames(1);
    EXPECT_EQ(content.AnchorMin().y, 0);
    // After the rotation the same 80 pixels count along x.
    EXPECT_NEAR(content.AnchorMin().x, 0.0333f, 1e-4f);
}

TEST(DragSensitivity, IsHalfACentimetreOnEveryScreen) {
    // Half a centimetre is 0.5 / 2.54 inches; at 440 dpi that is 86.6 pixels, cut to 86. A device
    // that reports 0 dpi gets 20 pixels.
    for (const auto& [dpi, pixels] : {std::pair{440.0f, 86.0f}, {0.0f, 20.0f}}) {
        Play play;
        play.device.dpi = dpi;
        play.Make("<Object><PointerInput/><DragSensitivity/></Object>");
        EXPECT_EQ(play.app.Get<Pointers>().dragThreshold, pixels);
    }
    Play play;
    // Without a PointerInput beside it there is nothing to adjust, and the error names the missing
    // component.
    play.Make("<Object name='Bare'><DragSensitivity/></Object>");
    EXPECT_THAT(play.Errors(), ElementsAre(testing::HasSubstr("PointerInput")));
}

TEST(InputLegacyHelper, ReportPhasesAndPositionsOfTouches) {
    Play play;
    // Joins all phases that are reported at once, so the checks below also prove that the other
    // two are off.
    const auto state = [] {
        std::string all;
        all += InputLegacyHelper::GetDown() ? "down " : "";
        all += InputLegacyHelper::GetPress() ? "press " : "";
        all += InputLegacyHelper::GetUp() ? "up " : "";
        return all;
    };
    EXPECT_EQ(InputLegacyHelper::GetPosition(), Vector2());
    for (int finger : {4, 5, 6})
        play.device.Touch(TouchPhase::Began, {100, static_cast<float>(finger)}, finger);
    play.Frames(1);
    EXPECT_EQ(state(), "down ");
    std::array<InputTouch, 2> touches;
    // Three fingers are down, but the array has room for two, so the number returned is 2.
    EXPECT_EQ(InputLegacyHelper::GetTouches(touches), 2);
    EXPECT_EQ(touches[1].pointerId, 5);
    std::array<Vector2, 2> places;
    // Unlike GetTouches, this throws if there are more touches than places, but the places that
    // exist are filled before that.
    EXPECT_THROW(InputLegacyHelper::GetPositions(places), std::out_of_range);
    EXPECT_EQ(places[1], Vector2(100, 5));
    play.Frames(1);
    EXPECT_EQ(state(), "press ");
    // Fingers 5 and 6 stay down, yet only "up" is reported: the phase follows the first touch.
    play.device.Touch(TouchPhase::Ended, {100, 4}, 4);
    play.Frames(1);
    EXPECT_EQ(state(), "up ");
}
