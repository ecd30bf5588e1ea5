#include "engine/render/Png.h"
#include <png.h>
#include <algorithm>
#include "engine/base/Math.h"

namespace Engine {
namespace {
std::uint32_t PixelAt(const Picture& picture, int x, int y) {
    x = std::clamp(x, 0, picture.width - 1);
    y = std::clamp(y, 0, picture.height - 1);
    return picture.pixels[static_cast<std::size_t>(y * picture.width + x)];
}

std::uint32_t Mix(std::uint32_t from, std::uint32_t to, float part) {
    std::uint32_t mixed = 0;
    for (int shift = 0; shift < 32; shift += 8) {
        const auto a = static_cast<float>(from >> shift & 255), b = static_cast<float>(to >> shift & 255);
        mixed |= static_cast<std::uint32_t>(Lerp(a, b, part) + 0.5f) << shift;
    }
    return mixed;
}
}  // namespace

Picture ReadPng(const std::filesystem::path& path) {
    png_image png{};
    png.version = PNG_IMAGE_VERSION;
    if (!png_image_begin_read_from_file(&png, path.c_str())) return {};
    png.format = PNG_FORMAT_RGBA;
    Picture picture{static_cast<int>(png.width), static_cast<int>(png.height), {}};
    picture.pixels.resize(static_cast<std::size_t>(png.width) * png.height);
    if (!png_image_finish_read(&png, nullptr, picture.pixels.data(), 0, nullptr)) return {};
    return picture;
}

Picture DecodePng(std::string_view bytes) {
    constexpr unsigned LARGEST = 4096;  // pixels in each direction
    png_image png{};
    png.version = PNG_IMAGE_VERSION;
    if (!png_image_begin_read_from_memory(&png, bytes.data(), bytes.size())) return {};
    if (png.width > LARGEST || png.height > LARGEST) {
        png_image_free(&png);
        return {};
    }
    png.format = PNG_FORMAT_RGBA;
    Picture picture{static_cast<int>(png.width), static_cast<int>(png.height), {}};
    picture.pixels.resize(static_cast<std::size_t>(png.width) * png.height);
    if (!png_image_finish_read(&png, nullptr, picture.pixels.data(), 0, nullptr)) return {};
    return picture;
}

std::string EncodePng(const Picture& picture) {
    png_image png{};
    png.version = PNG_IMAGE_VERSION;
    png.width = static_cast<unsigned>(picture.width);
    png.height = static_cast<unsigned>(picture.height);
    png.format = PNG_FORMAT_RGBA;
    png_alloc_size_t size = PNG_IMAGE_PNG_SIZE_MAX(png);
    std::string bytes(size, '\0');
    if (!png_image_write_to_memory(&png, bytes.data(), &size, 0, picture.pixels.data(), 0, nullptr))
        return {};
    bytes.resize(size);
    return bytes;
}

bool WritePng(const Picture& picture, const std::filesystem::path& path) {
    png_image png{};
    png.version = PNG_IMAGE_VERSION;
    png.width = static_cast<unsigned>(picture.width);
    png.height = static_cast<unsigned>(picture.height);
    png.format = PNG_FORMAT_RGBA;
    png.flags = PNG_IMAGE_FLAG_FAST;
    return png_image_write_to_file(&png, path.c_str(), 0, picture.pixels.data(), 0, nullptr);
}
Picture Scaled(const Picture& source, int targetWidth, int targetHeight) {
    Picture scaled{targetWidth, targetHeight, {}};
    for (int y = 0; y < targetHeight; ++y)
        for (int x = 0; x < targetWidth; ++x) {
            const float left = static_cast<float>(x * source.width) / static_cast<float>(targetWidth);
            const float top = static_cast<float>(y * source.height) / static_cast<float>(targetHeight);
            const int column = static_cast<int>(left), row = static_cast<int>(top);
            const float right = left - static_cast<float>(column), down = top - static_cast<float>(row);
            const auto line = [&](int at) {
                return Mix(PixelAt(source, column, at), PixelAt(source, column + 1, at), right);
            };
            scaled.pixels.push_back(Mix(line(row), line(row + 1), down));
        }
    return scaled;
}
}  // namespace Engine
