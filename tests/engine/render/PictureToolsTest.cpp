// Pictures that others have made, in every form that cameras and painting programs write.
#include <gmock/gmock.h>
#include <cstdio>
#include "engine/render/PictureTools.h"
// after cstdio, which it needs
#include <jpeglib.h>
#include <array>
#include <filesystem>
#include "engine/base/Files.h"
#include "tests/ResourceFiles.h"

using namespace Engine;

namespace {
// A JPEG file of one colour, with the inks of a printer if it has four parts. Adobe's mark says that they are
// written upside down.
std::string Photo(int width, int height, std::vector<std::uint8_t> color, bool isMarked = true) {
    jpeg_compress_struct file{};
    jpeg_error_mgr errors{};
    file.err = jpeg_std_error(&errors);
    jpeg_create_compress(&file);
    unsigned char* bytes = nullptr;
    unsigned long size = 0;
    jpeg_mem_dest(&file, &bytes, &size);
    file.image_width = static_cast<unsigned>(width);
    file.image_height = static_cast<unsigned>(height);
    file.input_components = static_cast<int>(color.size());
    file.in_color_space = color.size() == 4 ? JCS_CMYK : JCS_RGB;
    jpeg_set_defaults(&file);
    file.write_Adobe_marker = color.size() == 4 && isMarked;
    jpeg_start_compress(&file, true);
    std::vector<std::uint8_t> line;
    for (int x = 0; x < width; ++x) line.insert(line.end(), color.begin(), color.end());
    for (auto* row = line.data(); file.next_scanline < file.image_height;)
        jpeg_write_scanlines(&file, &row, 1);
    jpeg_finish_compress(&file);
    const std::string result(reinterpret_cast<const char*>(bytes), size);
    jpeg_destroy_compress(&file);
    std::free(bytes);
    return result;
}

testing::Matcher<std::uint32_t> Near(int red, int green, int blue) {
    return testing::Truly([=](std::uint32_t pixel) {
        const auto part = [&](int shift) { return static_cast<int>(pixel >> shift & 255); };
        return std::abs(part(0) - red) < 4 && std::abs(part(8) - green) < 4 &&
               std::abs(part(16) - blue) < 4 && part(24) == 255;
    });
}
}  // namespace

TEST(PictureTools, ReadsPicturesThatWereMadeForPrint) {
    for (const bool isMarked : {true, false}) {
        const std::vector<std::uint8_t> orange = isMarked ? std::vector<std::uint8_t>{255, 128, 0, 255}
                                                          : std::vector<std::uint8_t>{0, 127, 255, 0};
        const Picture picture = DecodePicture(Photo(20, 10, orange, isMarked));
        ASSERT_EQ(picture.width, 20) << isMarked;
        EXPECT_THAT(picture.pixels.back(), Near(255, 128, 0)) << isMarked;
    }
}

TEST(PictureTools, ReadsLargePicturesOfThePlayerButNotOfStrangers) {
    constexpr std::size_t MANY = 128 << 20;
    const std::string photo = Photo(9000, 2000, {200, 0, 0});
    EXPECT_TRUE(DecodePicture(photo).pixels.empty());
    const Picture picture = DecodePicture(photo, MANY);
    EXPECT_EQ(picture.width, 2250);
    EXPECT_EQ(picture.height, 500);
    EXPECT_THAT(picture.pixels.back(), Near(200, 0, 0));

    const ResourceFiles files{};
    const std::string file = files.folder / "drawn.png";
    ASSERT_TRUE(WritePng({9000, 2000, std::vector<std::uint32_t>(9000 * 2000, 0xFF00C800)}, file));
    EXPECT_TRUE(DecodePicture(*ReadFile(file)).pixels.empty());
    EXPECT_EQ(DecodePicture(*ReadFile(file), MANY).width, 9000);
}
