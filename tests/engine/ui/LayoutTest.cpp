/*
 * Builds small canvases from XML, runs a frame and compares the resulting sizes and positions with
 * numbers worked out by hand. The first tests cover how a canvas adapts to the screen or to a
 * camera, the others how rows, columns, grids and fitted texts arrange their children. Layout
 * takes place while a frame runs, so each change is followed by Frames(1) before anything is
 * measured.
 */
#include <gmock/gmock.h>
#include "engine/ui/Canvas.h"
#include "engine/ui/Canvases.h"
#include "engine/ui/CanvasScaler.h"
#include "engine/ui/Text.h"
#include "tests/Play.h"

using namespace Engine;

namespace {
// The object needs a parent. Its local position is measured from the parent's pivot, so
// subtracting the lower left corner of the parent's rectangle makes that corner the origin. For
// example, in a 300 wide row with a central pivot, x = -110 becomes 40, and a 40 wide child then
// reaches from 20 to 60. Rounding permits exact comparison.
std::vector<float> Sides(const SceneObject& object) {  // left, bottom, right, top within the parent
    const Transform& transform = object.transform;
    const Vector2 at = transform.LocalPosition().XY() - object.Parent()->transform.LocalRect().min;
    const Rect own = transform.LocalRect();
    return {std::round(at.x + own.min.x), std::round(at.y + own.min.y), std::round(at.x + own.max.x),
            std::round(at.y + own.max.y)};
}
using testing::ElementsAre;
}  // namespace

TEST(CanvasScaler, ScalesCanvasToScreenByMatchMode) {
    struct Case {
        Vector2 screen;
        ScreenMatchMode mode;
        float match;
        Vector2 canvas;
    };
    // The reference size is 1080 x 1920. For 1536 x 2048 the ratios are 1.42 and 1.07: Expand
    // takes the smaller, giving 1440 x 1920. Shrink takes the larger, so 1080 x 2400 is divided by
    // 1.25, giving 864 x 1920. A match of 0 follows the width and 1 the height.
    for (const Case& c :
         std::initializer_list<Case>{{{1080, 1920}, ScreenMatchMode::Expand, 0, {1080, 1920}},
                                     {{1080, 2400}, ScreenMatchMode::Expand, 0, {1080, 2400}},
                                     {{1536, 2048}, ScreenMatchMode::Expand, 0, {1440, 1920}},
                                     {{1080, 2400}, ScreenMatchMode::Shrink, 0, {864, 1920}},
                                     {{540, 1200}, ScreenMatchMode::MatchWidthOrHeight, 0, {1080, 2400}},
                                     {{540, 1200}, ScreenMatchMode::MatchWidthOrHeight, 1, {864, 1920}}}) {
        Play play;
        play.device.screenSize = c.screen;
        SceneObject& root = play.Make("<Object><CanvasScaler/><Canvas/></Object>");
        auto& scaler = root.Need<CanvasScaler>();
        scaler.matchMode = c.mode;
        scaler.match = c.match;
        play.Frames(1);
        EXPECT_NEAR(root.transform.Size().x, c.canvas.x, 0.5f);
        EXPECT_NEAR(root.transform.Size().y, c.canvas.y, 0.5f);
        EXPECT_NEAR(root.Need<Canvas>().ScaleFactor(), c.screen.x / c.canvas.x, 0.001f);
        EXPECT_EQ(root.transform.Position(), Vector3(c.screen / 2));
        // A screen without area offers no usable scale, so the canvas has to keep its last size.
        play.device.screenSize = {};  // minimised
        play.Frames(1);
        EXPECT_NEAR(root.transform.Size().x, c.canvas.x, 0.5f);
    }
}

TEST(Canvas, FillsViewOfItsCamera) {
    Play play;
    play.device.screenSize = {540, 960};
    // The camera stands away from the origin, so the canvas has to follow it to fill its view.
    SceneObject& root =
        play.Make(R"(<Object><Object name="Eye" position="3 4 -5"><Camera orthographic="true"/></Object>
        <Object name="Screen"><CanvasScaler/><Canvas camera="Eye"/>
            <Object name="Corner" anchors="1 1 1 1" size="10 10"/></Object></Object>)");
    const Camera& eye = root.Find("Eye")->Need<Camera>();
    const SceneObject& corner = *root.Find("Corner");
    EXPECT_EQ(root.Find("Screen")->transform.Size(), Vector2(1080, 1920));
    EXPECT_EQ(root.Find("Screen")->Need<Canvas>().ScaleFactor(), 0.5f);
    // The object is anchored to the upper right corner of the canvas, which must appear at the
    // upper right pixel of the screen.
    const Vector3 seen = eye.GetView().ToPixels(corner.transform.Position());
    EXPECT_NEAR(seen.x, 540, 0.1f);
    EXPECT_NEAR(seen.y, 960, 0.1f);
    const auto local = ScreenToLocal(corner, {535, 960});
    ASSERT_TRUE(local);
    // Five pixels to the left are ten canvas units at a scale of 0.5.
    EXPECT_NEAR(local->x, -10, 0.1f);
}

TEST(Layouts, ArrangeChildrenInRowsColumnsAndGrids) {
    Play play;
    // Padding is given as left, bottom, right, top. B takes what is left of the row: 300 - 20 - 30
    // - 40 - 50 - 2 * 10 = 140, so the inactive child uses neither width nor spacing. Two cells of
    // the grid need 220 of 250, a third would need 340, so H starts a new row.
    SceneObject& root = play.Make(
        R"(<Object><Canvas/>
           <Object name="Row" size="300 100"><Row spacing="10" padding="20 5 30 15" stretch="true"/>
               <Object name="A" size="40 40"/><Object name="B"><LayoutElement grow="1"/></Object>
               <Object name="Off" active="false"/><Object name="C" size="50 40"/></Object>
           <Object name="Column" size="100 300"><Column spacing="10" align="0 1"/>
               <Object name="D" size="60 40"/><Object name="E" size="50 40"/></Object>
           <Object name="Grid" size="250 200"><GridLayout cellSize="100 50" spacing="20 10" align="0 1"/>
               <Object name="F"/><Object name="G"/><Object name="H"/></Object></Object>)");
    play.Frames(1);
    // The origin is the lower left corner, so children aligned to the top have large values: D
    // ends at 300, and E follows 10 below it.
    const std::pair<const char*, std::vector<float>> places[] = {
        {"A", {20, 5, 60, 85}},      {"B", {70, 5, 210, 85}},  {"C", {220, 5, 270, 85}},
        {"D", {0, 260, 60, 300}},    {"E", {0, 210, 50, 250}}, {"F", {0, 150, 100, 200}},
        {"G", {120, 150, 220, 200}}, {"H", {0, 90, 100, 140}},
    };
    for (const auto& [name, sides] : places) EXPECT_EQ(Sides(*root.Find(name)), sides) << name;
    root.Find("Off")->SetActive(true);
    root.Find("Off")->transform.SetSizeDelta({30, 30});
    play.Frames(1);
    // The child that is now active takes 30 and one more spacing of 10, so B shrinks from 140 to
    // 100.
    EXPECT_EQ(Sides(*root.Find("B")), (std::vector<float>{70, 5, 170, 85}));
}

TEST(Layouts, LimitTextInRowToRemainingSpace) {
    Play play;
    SceneObject& root = play.Make(
        R"(<Object anchors="fill"><Canvas/><Object name="Row" size="300 60"><Row spacing="10"/><Object name="Icon" size="50 50"/>
               <Object name="Text"><Text text="A very, very long name for a button" wrap="false"/><FitToContent/></Object>
           </Object></Object>)");
    play.Frames(1);
    EXPECT_EQ(Sides(*root.Find("Icon")).front(), 0);
    // The text would like more, but the icon and the spacing leave 300 - 50 - 10 = 240.
    EXPECT_FLOAT_EQ(root.Find("Text")->transform.Size().x, 240);
    root.Find("Text")->Need<Text>().SetText("OK");
    play.Frames(1);
    // The limit from the previous frame must not stick: a short text takes just the width it
    // needs.
    EXPECT_LT(root.Find("Text")->transform.Size().x, 100);
}

TEST(Layouts, ResizePanelWithItsText) {
    Play play;
    // The text may grow to a width of 200, while the 0 leaves its height without a limit. The
    // panel in turn fits itself around the text.
    SceneObject& root = play.Make(
        R"(<Object><Canvas/><Object name="Panel"><Column padding="20 20 20 20"/><FitToContent/>
               <Object name="Text"><Text size="20" text="Some words"/><FitToContent most="200 0"/></Object>
           </Object></Object>)");
    play.Frames(1);
    const Transform &panel = root.Find("Panel")->transform, &text = root.Find("Text")->transform;
    // A padding of 20 on every side adds 40 to both width and height.
    EXPECT_EQ(panel.Size(), text.Size() + Vector2(40, 40));
    // A copy, because panel refers to the live transform, whose size changes below.
    const Vector2 before = panel.Size();
    root.Find("Text")->Need<Text>().SetText(
        "Some words, and then so many more that they need a second line at least");
    // One frame has to be enough for both steps: the text wraps and grows, and the panel then
    // takes its new size.
    play.Frames(1);
    EXPECT_LE(text.Size().x, 200);
    EXPECT_GT(panel.Size().y, before.y);
    EXPECT_EQ(panel.Size(), text.Size() + Vector2(40, 40));
}
