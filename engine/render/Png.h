// Reading and writing PNG files. Pixels are R G B A in memory, the upper row first.
#pragma once
#include <cstdint>
#include <filesystem>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {
struct Picture {
    int width = 0, height = 0;
    std::vector<std::uint32_t> pixels;
};
// Empty if it cannot be read.
Picture ReadPng(const std::filesystem::path& path);
bool WritePng(const Picture& picture, const std::filesystem::path& path);
// The same in memory. What comes from elsewhere may be anything: too large a picture is none.
Picture DecodePng(std::string_view bytes);
std::string EncodePng(const Picture& picture);
// Between its pixels the picture is blended.
Picture Scaled(const Picture& source, int targetWidth, int targetHeight);
}  // namespace Engine
