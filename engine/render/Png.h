// Reading and writing PNG files. Pixels are R G B A in memory, the upper row first.
#pragma once
#include <cstdint>
#include <filesystem>
#include <vector>

namespace Engine {
struct Bitmap {
    int width = 0, height = 0;
    std::vector<std::uint32_t> pixels;
};
// Returns an empty bitmap if the file cannot be read.
Bitmap ReadPng(const std::filesystem::path& path);
bool WritePng(const Bitmap& bitmap, const std::filesystem::path& path);
}  // namespace Engine
