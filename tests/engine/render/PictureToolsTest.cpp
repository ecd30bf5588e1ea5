/*
 * Decodes pictures that the tests create themselves and checks their colours and the limit on
 * pixels.
 */
#include <gmock/gmock.h>
#include "engine/base/Files.h"
#include "engine/render/PictureTools.h"
#include "tests/engine/render/Photo.h"
#include "tests/ResourceFiles.h"

using namespace Engine;

TEST(PictureTools, DecodesCmykPictures) {
    const Bitmap picture = DecodePicture(Photo(20, 10, {255, 128, 0, 255}));
    ASSERT_EQ(picture.pixels.size(), 200u);
    // Inverted, a fourth value of 255 means no black, so the first three are red, green and blue
    // as they stand. JPEG is lossy, hence the tolerance of 3.
    for (const auto& [shift, value] : {std::pair{0, 255}, {8, 128}, {16, 0}, {24, 255}})
        EXPECT_NEAR(picture.pixels.back() >> shift & 255, value, 3) << shift;
}

TEST(PictureTools, RejectsPicturesWithTooManyPixels) {
    const ResourceFiles files{};
    const std::string file = files.folder / "drawn.png";
    ASSERT_TRUE(WritePng({90, 20, std::vector<std::uint32_t>(90 * 20, 0xFF00C800)}, file));
    for (const std::string& picture : {Photo(90, 20, {200, 0, 0}), *ReadFile(file)}) {
        // The limit is inclusive: 1800 pixels fail at 1799 and pass at 1800, as JPEG and as PNG.
        EXPECT_TRUE(DecodePicture(picture, 90 * 20 - 1).pixels.empty());
        EXPECT_EQ(DecodePicture(picture, 90 * 20).width, 90);
    }
}
