/*
 * Checks reading video files picture by picture and playing them on an image. VideoMaker writes
 * clips whose grey level rises with time, so the brightness of a picture tells which frame was
 * returned. The tests read forwards, backwards and beyond the end, count decoded frames, and open
 * files that are no videos or are damaged. The last test runs a clip through the player component.
 */
#include <gmock/gmock.h>
#include "engine/base/Crypto.h"
#include "engine/base/Files.h"
#include "engine/core/Random.h"
#include "engine/ui/Image.h"
#include "extras/widgets/video/VideoPlayer.h"
#include "tests/extras/widgets/VideoMaker.h"
#include "tests/Play.h"

using namespace Engine;
using VelmorGames::Widgets::VideoFile;
using VelmorGames::Widgets::VideoPlayer;

namespace {
// One pixel is enough because the frames are plain grey. A missing picture gives -1, below any
// real brightness.
int Brightness(const Bitmap* picture) {
    return picture ? static_cast<int>(picture->pixels.back() & 255) : -1;
}
}  // namespace

TEST(VideoFile, ReturnsPictureOfEachFrame) {
    Play play;
    const std::string file = play.device.DataFolder() + "/Cache/video.mp4";
    VideoMaker::Make(file, 40, 20);
    const auto video = VideoFile::Open(file, 30, 50);
    ASSERT_TRUE(video);
    EXPECT_EQ(video->FrameCount(), 40);
    EXPECT_DOUBLE_EQ(video->FrameRate(), 20);
    // With 40 pictures the grey levels written are 40 + 0, 40 + 20 x 160 / 40 = 120 and 40 + 39 x
    // 4 = 196. The steps of 80 and 76 leave ample room around the margin of 30 for losses in
    // compression.
    const int first = Brightness(video->Read(0)), middle = Brightness(video->Read(20)),
              last = Brightness(video->Read(39));
    EXPECT_LT(first + 30, middle);
    EXPECT_LT(middle + 30, last);
    EXPECT_NEAR(Brightness(video->Read(20)), middle, 2) << "backwards";
    EXPECT_NEAR(Brightness(video->Read(500)), last, 2) << "beyond its end";
    EXPECT_EQ(video->Read(0)->width, 30);
}

TEST(VideoFile, DecodesOnlyFewFramesWhenSeeking) {
    Play play;
    for (const bool isStreamed : {false, true}) {
        const std::string file = play.device.DataFolder() + (isStreamed ? "/video.mkv" : "/video.mp4");
        VideoMaker::Make(file, 800, 20, isStreamed);
        // Two separate readers of one file: the first goes forward in steps of 20, the second
        // jumps, and both must return the same picture.
        const auto walked = VideoFile::Open(file, 30, 50), sought = VideoFile::Open(file, 30, 50);
        ASSERT_TRUE(walked && sought) << file;
        EXPECT_EQ(sought->FrameCount(), 800) << file;
        int expected = 0;
        // Only the value of the last pass is kept, that of frame 700: 40 + 700 x 160 / 800 = 180.
        for (long frame = 0; frame <= 700; frame += 20) expected = Brightness(walked->Read(frame));
        // Frames 0 to 700 make 701, so the skipped ones are decoded too, but none twice.
        EXPECT_EQ(walked->DecodedCount(), 701) << file;
        EXPECT_EQ(Brightness(sought->Read(700)), expected) << file;
        EXPECT_LT(Brightness(sought->Read(200)) + 30, expected) << file;
        // Covers the jump to 700 and the one back to 200 together. Decoding from the first frame
        // would take hundreds.
        EXPECT_LT(sought->DecodedCount(), 50) << file;
    }
}

// Some container formats refer to other files or addresses.
TEST(VideoFile, RejectsFilesThatReferToOthers) {
    Play play;
    const std::string folder = play.device.DataFolder() + "/Cache/";
    VideoMaker::Make(folder + "video.mp4", 10, 10);
    // The names end in .mp4, so the content has to give the files away. The first two refer to the
    // playable video made above, so they cannot fail merely because their target is absent.
    const std::pair<const char*, std::string> files[] = {
        {"list.mp4",
         "#EXTM3U\n#EXT-X-TARGETDURATION:1\n#EXTINF:1,\n" + folder + "video.mp4\n#EXT-X-ENDLIST\n"},
        {"joined.mp4", "ffconcat version 1.0\nfile video.mp4\n"},
        {"page.mp4", "<html>404</html>"},
        {"empty.mp4", ""}};
    for (const auto& [name, content] : files) {
        ASSERT_TRUE(ReplaceFile(folder + name, content));
        EXPECT_FALSE(VideoFile::Open(folder + name, 30, 50)) << name;
    }
}

// A damaged download plays as far as it can be decoded, or not at all.
TEST(VideoFile, DoesNotCrashOnDamagedFiles) {
    Play play;
    const std::string file = play.device.DataFolder() + "/video.mp4";
    VideoMaker::Make(file, 20, 10);
    const std::string whole = *ReadFile(file);
    // The fixed seed repeats the same damage in each run.
    Random random(5);
    int opened = 0;
    for (int i = 0; i < 60; ++i) {
        // Every third pass cuts the file at a random length, and i % 10 bytes are then
        // overwritten. Passes 10, 20, 40 and 50 do neither and write the whole file unchanged.
        std::string damaged = whole.substr(
            0,
            i % 3 ? whole.size() : static_cast<std::size_t>(random.Range(0, static_cast<int>(whole.size()))));
        for (int bytes = i % 10; bytes > 0 && !damaged.empty(); --bytes)
            damaged[static_cast<std::size_t>(random.Range(0, static_cast<int>(damaged.size())))] =
                static_cast<char>(random.Range(0, 256));
        ASSERT_TRUE(ReplaceFile(file, damaged));
        const auto video = VideoFile::Open(file, 30, 50);
        if (!video) continue;
        ++opened;
        // Jumps forwards and backwards. The pictures are ignored, since only surviving the calls
        // matters here.
        for (const long frame : {5L, 19L, 0L, video->FrameCount() - 1}) video->Read(frame);
    }
    // More than the four unchanged copies must open, so some damaged files are read as well, and
    // at least one must be refused.
    EXPECT_GT(opened, 5);
    EXPECT_LT(opened, 60);
}

TEST(VideoFile, IsPlayedOnImageOfVideoPlayer) {
    Play play;
    const std::string file = play.device.DataFolder() + "/video.mp4";
    VideoMaker::Make(file, 20, 20);
    SceneObject& screen = play.Make("<Object><Image/><VideoPlayer/></Object>");
    auto& player = screen.Need<VideoPlayer>();
    player.SetTargetSize(191, 255);
    player.SetAddress(file);
    player.Prepare();
    ASSERT_TRUE(player.IsPrepared());
    player.Play();
    // The clip lasts 20 / 20 = 1 second. This stops halfway, and the next run passes its end.
    play.Run(0.5);
    ASSERT_TRUE(screen.Need<Image>().sprite);
    EXPECT_EQ(screen.Need<Image>().sprite->size, Vector2(191, 255));
    play.Run(1);
    EXPECT_FALSE(player.IsPlaying());
}
