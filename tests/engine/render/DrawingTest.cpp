// Draws off screen and checks the pixels.
#include <gmock/gmock.h>
#include "engine/render/Drawing.h"
#include "engine/render/Renderer.h"
#include "engine/ui/controls/ScrollView.h"
#include "tests/engine/render/Art.h"
#include "tests/Play.h"

using namespace Engine;

namespace {
// Pixels hold alpha, blue, green and red from the highest byte down, so this is the camera's
// background #204080.
constexpr std::uint32_t GROUND = 0xFF804020;

// Shows 2 world units on 200 pixels of height, as orthographicSize is half the height. A canvas
// pixel of a sprite thus covers one screen pixel, and "red" at the origin reaches from x = 70 to
// 130. The member art stands before play, which needs its folder.
struct Screen {
    const Art art;
    Play play{art.folder};
    std::filesystem::path file = art.folder / "picture.png";

    explicit Screen(Vector2 size = {200, 200}) {
        play.device.Draw(size);
        play.Make(
            "<Object position='0 0 -10'><Camera orthographic='true' orthographicSize='1' "
            "background='#204080'/></Object>");
    }
    // The pixels of the middle row at x = 10, 50, 90 … 190.
    std::vector<std::uint32_t> Row() {
        EXPECT_TRUE(play.app.Get<Drawing>().SaveScreenshot(file));
        const Bitmap picture = ReadPng(file);
        std::vector<std::uint32_t> row;
        for (int x = 10; x < picture.width; x += 40)
            row.push_back(picture.pixels[static_cast<std::size_t>(picture.height / 2 * picture.width + x)]);
        return row;
    }
};
}  // namespace

TEST(Drawing, ShowsSpritesWithHitFlashFillFadeAndOutline) {
    Screen screen;
    SceneObject& object = screen.play.Make("<Object><SpriteRenderer sprite='Art/red'/></Object>");
    // Only the sample at x = 90 is inside; 130 is just past the right edge.
    EXPECT_THAT(screen.Row(), testing::ElementsAre(GROUND, GROUND, Art::RED, GROUND, GROUND));
    auto& renderer = object.Need<Renderer>();
    renderer.hitEffectBlend = 1;
    EXPECT_EQ(screen.Row()[2], 0xFF6B6BFF);  // a hit turns it pale, and it stays red...
    renderer.fillPhase = 1;
    renderer.fillColor = {0, 0, 1, 1};
    EXPECT_EQ(screen.Row()[2], 0xFFFF0000);  // ...a filling covers all of it
    renderer.dissolveAmount = 1;
    EXPECT_EQ(screen.Row()[2], GROUND);
    // Its edge is at 70; the outline reaches 8 further, and 66 lies within.
    renderer.dissolveAmount = -0.1f;
    renderer.outlineAlpha = 1;
    renderer.outlineWidth = 8;
    renderer.outlineColor = {0, 1, 0, 1};
    object.transform.SetPosition({-0.16f, 0});  // the edge comes to 54
    // The sample at x = 50 is 4 pixels outside the edge and so within the outline.
    EXPECT_EQ(screen.Row()[1], 0xFF00FF00);
}

TEST(Drawing, ContinuesAfterResize) {
    Screen screen;
    screen.play.Make("<Object><SpriteRenderer sprite='Art/red'/></Object>");
    EXPECT_EQ(screen.Row().size(), 5u);
    screen.play.device.Draw({360, 200});
    const auto row = screen.Row();
    ASSERT_EQ(row.size(), 9u);
    // Samples now run from 10 to 330. The fifth is at 170, inside the sprite, which spans 150 to
    // 210 around the new middle of 180.
    EXPECT_EQ(row[4], Art::RED);
}

TEST(Drawing, KeepsDarkLinesDuringHitFlash) {
    Screen screen;
    screen.play.Make("<Object><SpriteRenderer sprite='Art/ink' hitEffectBlend='1'/></Object>");
    const std::uint32_t seen = screen.Row()[2];
    // Alpha is left out, as it is 255. A sprite that is not drawn would fail too, since the blue
    // of the background is 0x80.
    for (int shift = 0; shift < 24; shift += 8) EXPECT_LT(seen >> shift & 0xFF, 0x40u);
}

TEST(Drawing, LogsDamagedPageOnceAndContinues) {
    Screen screen;
    // The page has to be overwritten before the first drawing, because it is loaded only then.
    std::ofstream(screen.art.folder / "Art/page0.png") << "no picture";
    screen.play.Make("<Object><SpriteRenderer sprite='Art/red'/></Object>");
    EXPECT_EQ(screen.Row()[2], GROUND);
    screen.play.Frames(3);
    EXPECT_THAT(screen.play.Errors(),
                testing::ElementsAre("Art/page0.png is damaged; its pictures are not drawn"));
}

TEST(Drawing, ReportsFailedScreenshots) {
    Screen screen;
    auto& drawing = screen.play.app.Get<Drawing>();
    screen.play.device.screenSize = {0, 0};
    screen.play.Frames(2);
    EXPECT_FALSE(drawing.SaveScreenshot(screen.file));
    screen.play.device.screenSize = {200, 200};
    EXPECT_FALSE(drawing.SaveScreenshot("/nowhere/picture.png"));
    EXPECT_EQ(screen.play.Errors().size(), 2u);
}

// The view shows 200 of 600 pixels, so a bar in proportion is about 67 long. Halfway through the
// scroll range of 400 it spans 67 to 133 and covers the middle at 100; at either end it does not.
// With 250 of content it is 160 long and reaches the middle from the top.
TEST(Drawing, ShowsScrollPositionInScrollBar) {
    Screen screen;
    SceneObject& root = screen.play.Make(R"(<Object><Canvas/>
        <Object anchors="fill"><ScrollView content="Content"/>
            <Object name="Content" anchors="0 1 1 1" pivot="0.5 1" size="0 600"/>
            <Object anchors="1 0 1 1" pivot="1 0.5" size="40 0"><ScrollBar color="#FF0000"/></Object>
        </Object></Object>)");
    auto& view = *root.GetBelow<ScrollView>();
    // The last sample is at x = 170, inside the 40 pixels of the bar at the right edge.
    const auto barIsInTheMiddle = [&] { return screen.Row().back() == 0xFF0000FF; };
    EXPECT_FALSE(barIsInTheMiddle());  // it begins at the top
    view.ScrollTo(200);
    EXPECT_TRUE(barIsInTheMiddle());
    view.ScrollTo(400);
    EXPECT_FALSE(barIsInTheMiddle());
    view.content->transform.SetSize({0, 250});
    view.ScrollTo(0);
    EXPECT_TRUE(barIsInTheMiddle());  // less content makes the bar longer
    view.content->transform.SetSize({0, 200});
    // Content as high as the view leaves nothing to scroll, and no bar is seen.
    EXPECT_FALSE(barIsInTheMiddle());
}
