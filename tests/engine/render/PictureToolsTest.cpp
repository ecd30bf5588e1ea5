// Decoding of pictures from cameras and graphics programs.
#include <gmock/gmock.h>
#include "engine/base/Files.h"
#include "engine/render/PictureTools.h"
#include "tests/engine/render/Photo.h"
#include "tests/ResourceFiles.h"

using namespace Engine;

namespace {
testing::Matcher<std::uint32_t> Near(int red, int green, int blue) {
    return testing::Truly([=](std::uint32_t pixel) {
        const auto part = [&](int shift) { return static_cast<int>(pixel >> shift & 255); };
        return std::abs(part(0) - red) < 4 && std::abs(part(8) - green) < 4 &&
               std::abs(part(16) - blue) < 4 && part(24) == 255;
    });
}
}  // namespace

TEST(PictureTools, DecodesCmykPictures) {
    const std::vector<std::uint8_t> plain{0, 127, 255, 0}, inverted{255, 128, 0, 255};
    for (const std::string& photo :
         {Photo(20, 10, plain, PhotoKind::PLAIN_PRINT), Photo(20, 10, inverted, PhotoKind::PRINT)}) {
        const Bitmap picture = DecodePicture(photo);
        ASSERT_EQ(picture.width, 20);
        EXPECT_THAT(picture.pixels.back(), Near(255, 128, 0));
    }
}

TEST(PictureTools, ScalesDownLargePhotosAndRejectsOtherLargePictures) {
    const Bitmap photo = DecodePicture(Photo(9000, 2000, {200, 0, 0}));
    EXPECT_EQ(photo.width, 2250);
    EXPECT_EQ(photo.height, 500);
    EXPECT_THAT(photo.pixels.back(), Near(200, 0, 0));

    const ResourceFiles files{};
    const std::string file = files.folder / "drawn.png";
    ASSERT_TRUE(WritePng({9000, 2000, std::vector<std::uint32_t>(9000 * 2000, 0xFF00C800)}, file));
    EXPECT_TRUE(DecodePicture(*ReadFile(file)).pixels.empty());
    EXPECT_EQ(DecodePicture(*ReadFile(file), 128 << 20).width, 9000);
}
