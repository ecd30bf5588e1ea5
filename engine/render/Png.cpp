/*
 * Reads pictures through DecodePicture, where an unreadable file counts as empty data, and writes
 * them with libpng's simplified interface.
 */
#include "engine/render/Png.h"
#include <png.h>
#include "engine/base/Files.h"
#include "engine/render/PictureTools.h"

namespace Engine {
Bitmap ReadPng(const std::filesystem::path& path) { return DecodePicture(ReadFile(path).ValueOr("")); }

bool WritePng(const Bitmap& bitmap, const std::filesystem::path& path) {
    png_image png{};
    png.version = PNG_IMAGE_VERSION;
    png.width = static_cast<unsigned>(bitmap.width);
    png.height = static_cast<unsigned>(bitmap.height);
    png.format = PNG_FORMAT_RGBA;
    png.flags = PNG_IMAGE_FLAG_FAST;
    // The row stride of 0 makes libpng take the rows as packed without gaps.
    return png_image_write_to_file(&png, path.c_str(), 0, bitmap.pixels.data(), 0, nullptr);
}
}  // namespace Engine
