/*
 * Checks widgets that show pictures: a sprite scaled to the camera view, a blur that fades in and
 * out, and a video that repeats a section. Scenes are built from markup and stepped by frames or
 * seconds. BlurImage is also drawn for real and judged by pixels read back from the picture, while
 * the video is a small text file written by the test.
 */
#include <gmock/gmock.h>
#include "engine/base/Files.h"
#include "engine/render/Drawing.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/templates/ComponentType.h"
#include "extras/widgets/pictures/BlurEffector.h"
#include "extras/widgets/pictures/SpriteAspectRatioFitter.h"
#include "extras/widgets/video/VideoController.h"
#include "tests/engine/render/Art.h"
#include "tests/Play.h"

using namespace Engine;
using namespace VelmorGames::Widgets;

TEST(SpriteAspectRatioFitter, FillsViewAndKeepsScaleWhenRepeated) {
    // The camera sees 10 by 10 units and the sprite is 4 by 2. Fitting takes the smaller of 10 / 4
    // and 10 / 2, covering takes the larger.
    for (const auto& [mode, scale] : {std::pair{"FitInCamera", 2.5f}, {"EnvelopeCamera", 5.0f}}) {
        Play play;
        play.device.screenSize = {1000, 1000};
        SceneObject& root = play.Make(
            std::string("<Object><Object tag='Eye'><Camera orthographic='true'/></Object><Object name='S'>"
                        "<SpriteRenderer size='4 2'/><SpriteAspectRatioFitter setupOnStart='true' "
                        "targetCameraTag='Eye' aspectMode='") +
            mode + "'/></Object></Object>");
        auto sprite = std::make_shared<Sprite>();
        // The sprite must be set before the first frame, in which setupOnStart does the scaling.
        root.Find("S")->Need<SpriteRenderer>().sprite = sprite;
        play.Frames(1);
        EXPECT_FLOAT_EQ(root.Find("S")->transform.LocalScale().x, scale);
        // A second call must work from the unscaled size, or the factor would be applied twice.
        root.Find("S")->Need<SpriteAspectRatioFitter>().UpdateScaler();
        EXPECT_FLOAT_EQ(root.Find("S")->transform.LocalScale().x, scale);
    }
}

TEST(BlurEffector, FadesInRealTime) {
    Play play;
    // Game time almost stands still, so the fade can finish just by real time.
    play.app.time.scale = 0.00001;
    SceneObject& root = play.Make(R"(<Object><BlurEffector blurImage="Blurred" blurMax="4" duration="0.2"/>
        <Object name="Blurred"><BlurImage enabled="false"/></Object></Object>)");
    auto& blur = root.Need<BlurEffector>();
    auto& image = root.Find("Blurred")->Need<BlurImage>();
    play.Frames(1);
    blur.Activate(true);
    play.Run(0.1);
    // Half of the 0.2 seconds gives about half of blurMax.
    EXPECT_NEAR(image._Size, 2, 0.5f);
    play.Run(0.2);
    EXPECT_EQ(image._Size, 4);
    blur.Activate(false);
    play.Run(0.3);
    EXPECT_EQ(image._Size, 0);
    EXPECT_FALSE(image.IsEnabled());
}

// The background is red on the left and black on the right. The blur spreads red over the border.
TEST(BlurImage, BlursItsBackgroundOnce) {
    Play play;
    play.device.Draw({320, 320});
    SceneObject& canvas = play.Make(
        R"(<Object><Canvas/><Object name="Left" anchors="0 0 0.5 1" size="0 0"><Image color="#FF0000"/></Object>
        <Object name="Blurred" anchors="fill"><BlurImage enabled="false"/></Object></Object>)");
    play.app.Get<Drawing>().background = {0, 0, 0, 1};
    // Runs a frame, then reads the pixel at x in the middle row. The lowest byte of a pixel is its
    // red part.
    const auto red = [&](int x) {
        play.Frames(1);
        return Graphics::ReadBack(320, 320)[static_cast<std::size_t>(160 * 320 + x)] & 255;
    };
    EXPECT_EQ(red(155), 255u);
    EXPECT_EQ(red(165), 0u);
    auto& image = canvas.Find("Blurred")->Need<BlurImage>();
    image.SetEnabled(true);
    image._Size = 80;
    // 20 and 300 lie 140 pixels from the border at 160, too far for the blur to reach. On the
    // border itself red and black mix to about half of 255.
    EXPECT_EQ(red(20), 255u);
    EXPECT_NEAR(red(160), 128, 30);
    EXPECT_GT(red(155), red(165));
    EXPECT_EQ(red(300), 0u);
    canvas.Find("Left")->SetActive(false);
    EXPECT_EQ(red(20), 255u) << "it was drawn once";
    image.SetEnabled(false);
    // Once the blurred picture is off, the black background shows, as Left is hidden.
    EXPECT_EQ(red(20), 0u);
}

TEST(VideoController, RepeatsSectionUntilReleased) {
    // Declared before play, which uses its folder, so that it is destroyed after it.
    const Art art;
    Play play(art.folder);
    const std::string file = play.device.DataFolder() + "/Videos/intro";
    // 300 frames at 30 a second make the 10 seconds expected below.
    ASSERT_TRUE(ReplaceFile(file, "frames 300\nrate 30\npictures Art/red\n"));
    ASSERT_TRUE(ReplaceFile(file + "-page", "frames 300\nrate 30\nare what this page is about"));
    SceneObject& root = play.Make("<Object><VideoPlayer/><VideoController video='.'/></Object>");
    auto& controller = root.Need<VideoController>();
    // Neither a file that doesn't exist nor one whose text isn't a video may leave the controller
    // prepared.
    for (const char* none : {"missing", "intro-page"}) {
        controller.LoadVideo(none);
        EXPECT_FALSE(controller.IsPrepared()) << none;
    }
    EXPECT_EQ(controller.NTime(), 0);
    controller.LoadVideo("intro");
    EXPECT_EQ(controller.Duration(), 10u);
    // A name that leads out of the video folder is refused with an exception.
    EXPECT_THROW(controller.LoadVideo("../intro"), std::invalid_argument);
    controller.IsRepeatSection = true;
    controller.PlayVideo();
    play.Run(1.2);
    EXPECT_FALSE(controller.IsCoverScreen);
    long last = 0;
    for (int i = 0; i < 300; ++i) {
        play.Frames(1);
        // Keeps the highest frame seen. It stays near 82 of 300, so playback jumps back well
        // before the end.
        last = std::max(last, root.Need<VideoPlayer>().Frame());
    }
    EXPECT_TRUE(controller.IsCoverScreen);
    EXPECT_NEAR(static_cast<double>(last), 82, 1);
    controller.IsRepeatSection = false;
    // 0.95 of 10 seconds leaves half a second, so one more second reaches the end.
    controller.Seek(0.95f);
    play.Run(1);
    EXPECT_TRUE(controller.IsDone());
    EXPECT_FALSE(controller.IsPlaying());
}
