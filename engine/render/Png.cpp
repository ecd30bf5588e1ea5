#include "engine/render/Png.h"
#include <png.h>

namespace Engine {
Bitmap ReadPng(const std::filesystem::path& path) {
    png_image png{};
    png.version = PNG_IMAGE_VERSION;
    if (!png_image_begin_read_from_file(&png, path.c_str())) return {};
    png.format = PNG_FORMAT_RGBA;
    Bitmap bitmap{static_cast<int>(png.width), static_cast<int>(png.height), {}};
    bitmap.pixels.resize(static_cast<std::size_t>(png.width) * png.height);
    if (!png_image_finish_read(&png, nullptr, bitmap.pixels.data(), 0, nullptr)) return {};
    return bitmap;
}

bool WritePng(const Bitmap& bitmap, const std::filesystem::path& path) {
    png_image png{};
    png.version = PNG_IMAGE_VERSION;
    png.width = static_cast<unsigned>(bitmap.width);
    png.height = static_cast<unsigned>(bitmap.height);
    png.format = PNG_FORMAT_RGBA;
    png.flags = PNG_IMAGE_FLAG_FAST;
    return png_image_write_to_file(&png, path.c_str(), 0, bitmap.pixels.data(), 0, nullptr);
}
}  // namespace Engine
