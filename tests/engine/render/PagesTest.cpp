// Loading of texture pages, and pictures that are created at run time.
#include <gmock/gmock.h>
#include "engine/render/Drawing.h"
#include "engine/render/LivePictures.h"
#include "engine/render/PictureTools.h"
#include "engine/render/SpriteRenderer.h"
#include "tests/Play.h"
#include "tests/ResourceFiles.h"

using namespace Engine;

namespace {
constexpr std::uint32_t GROUND = 0xFF000000, RED = 0xFF0000FF, GREEN = 0xFF00FF00, BLUE = 0xFFFF0000;

Bitmap Filled(int width, int height, std::uint32_t color) {
    return {width, height, std::vector<std::uint32_t>(static_cast<std::size_t>(width * height), color)};
}

// An atlas of single-coloured sprites "Art/0", "Art/1" …, each on a page of its own.
struct Pages : ResourceFiles {
    // Page 0 is plain RED, and each further page adds 40 to green: page 1 gives 0xFF0028FF.
    static std::uint32_t ColorOf(int page) { return 0xFF0000FF | static_cast<std::uint32_t>(page * 40) << 8; }

    // The base class gets the table first and sets up the folder into which the pages are then
    // written.
    explicit Pages(int count) : ResourceFiles({{"Art/atlas.tsv", Table(count)}}) {
        for (int page = 0; page < count; ++page)
            WritePng(Filled(2048, 2048, ColorOf(page)),
                     folder / ("Art/page" + std::to_string(page) + ".png"));
    }
    static std::string Table(int count) {
        std::string table = "pages\t" + std::to_string(count) + "\n";
        for (int page = 0; page < count; ++page)
            table += fmt::format("{0}\t40 40\t20 20\t0 0 0 0\t{0} 10 10 40 40 1 0 0\t{0} 10 10 40 40 1 0 0\n",
                                 page);
        return table;
    }
};

// One world unit fills the 100 pixels, so sprites at x = -0.25 and 0.25 are centred on pixels 25
// and 75, which OnScreen reads. Being 40 wide, they cover 5 to 45 and 55 to 95 and do not overlap.
// The order of the members matters: play needs the folder of files, and drawing comes from play.
struct Screen {
    const Pages files;
    Play play{files.folder};
    Drawing& drawing = play.app.Get<Drawing>();

    explicit Screen(int pages = 2) : files(pages) {
        play.device.Draw({100, 100});
        play.Make(
            "<Object position='0 0 -10'><Camera orthographic='true' orthographicSize='0.5' "
            "background='#000000'/></Object>");
    }
    SpriteRenderer& Show(const std::string& sprite, float x) {
        SceneObject& object = play.Make("<Object><SpriteRenderer sprite='" + sprite + "'/></Object>");
        object.transform.SetPosition({x, 0});
        return object.Need<SpriteRenderer>();
    }
    // The pixels left and right of the middle.
    static std::vector<std::uint32_t> OnScreen() {
        // Reads what was drawn last and draws nothing itself, so a frame or a screenshot has to
        // come first.
        const std::vector<std::uint32_t> pixels = Graphics::ReadBack(100, 100);
        return {pixels[50 * 100 + 25], pixels[50 * 100 + 75]};
    }
    std::vector<std::uint32_t> Screenshot() {
        EXPECT_TRUE(drawing.SaveScreenshot(files.folder / "picture.png"));
        return OnScreen();
    }
};
}  // namespace

// One frame is enough for a page to be loaded and seen, even for page 1, which is first needed
// after page 0 has been drawn.
TEST(Pages, AreLoadedWhenFirstDrawn) {
    Screen screen;
    SpriteRenderer& red = screen.Show("Art/0", -0.25f);
    screen.play.Frames(1);
    EXPECT_THAT(Screen::OnScreen(), testing::ElementsAre(RED, GROUND));
    red.SetEnabled(false);
    screen.Show("Art/1", 0.25f);
    screen.play.Frames(1);
    EXPECT_THAT(Screen::OnScreen(), testing::ElementsAre(GROUND, Pages::ColorOf(1)));
}

TEST(LivePictures, AreDrawnLikeSpritesAndCanBeReplaced) {
    Screen screen;
    auto& live = App().Get<LivePictures>();
    SpriteRenderer& left = screen.Show("Art/0", -0.25f);
    left.sprite = live.Add(Filled(40, 40, BLUE));
    EXPECT_THAT(screen.Screenshot(), testing::ElementsAre(BLUE, GROUND));
    SpriteRenderer& right = screen.Show("Art/0", 0.25f);
    // The second argument sets the size on the canvas: 300 x 150 pixels are shown as 40 x 40.
    right.sprite = live.Add(Filled(300, 150, GREEN), {40, 40});
    EXPECT_TRUE(live.Replace(*left.sprite, Filled(40, 40, RED)));
    // A picture of another size is refused and the old one stays, as the red in the screenshot
    // below shows.
    EXPECT_FALSE(live.Replace(*left.sprite, Filled(41, 40, GREEN)));
    EXPECT_THAT(screen.Screenshot(), testing::ElementsAre(RED, GREEN));
}

// Sprites hold their space as long as they are referenced: four of the largest leave no room even
// for one pixel, and dropping one makes room for another.
TEST(LivePictures, FreeTheirSpaceWhenUnreferenced) {
    const Pages files(1);
    Play play(files.folder);
    auto& live = App().Get<LivePictures>();
    const Bitmap large = Filled(LivePictures::LARGEST, LivePictures::LARGEST, RED);
    std::vector<Asset<Sprite>> held;
    while (auto sprite = live.Add(large)) held.push_back(sprite);
    EXPECT_EQ(held.size(), 4u);
    EXPECT_EQ(live.Add(Filled(1, 1, RED)), nullptr);
    held.pop_back();
    EXPECT_NE(live.Add(large), nullptr);
    // Here the size is the reason for the refusal, since only three large pictures are still held.
    EXPECT_EQ(live.Add(Filled(LivePictures::LARGEST + 1, 1, RED)), nullptr);
    EXPECT_EQ(live.Add({}), nullptr);
}

TEST(PictureTools, ScalesWithoutColoursOfTransparentPixels) {
    Bitmap picture = Filled(4, 2, RED);
    picture.pixels[2] = picture.pixels[3] = picture.pixels[6] = picture.pixels[7] =
        0x0000FF00;  // transparent green
    // The right half is green with alpha 0. Averaging colours without regard to alpha would let
    // that green into the result.
    const Bitmap half = Scaled(picture, 2, 1);
    EXPECT_EQ(half.pixels.size(), 2u);
    for (const std::uint32_t pixel : half.pixels) EXPECT_EQ(pixel >> 8 & 255, 0u);
    EXPECT_GT(half.pixels[0] >> 24, half.pixels[1] >> 24);
    // Enlarging by uneven factors must keep a single colour exact to the bit.
    EXPECT_EQ(Scaled(Filled(3, 3, BLUE), 7, 5).pixels, Filled(7, 5, BLUE).pixels);
}
