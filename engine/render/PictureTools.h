// Decodes and scales pictures in memory.
#pragma once
#include <string_view>
#include "engine/render/Png.h"

namespace Engine {
// Decodes a PNG or JPEG file. Returns an empty bitmap if the file is damaged, has another format or too many
// pixels.
Bitmap DecodePicture(std::string_view bytes, std::size_t mostPixels = 4096 * 4096);
Bitmap Scaled(const Bitmap& bitmap, int width, int height);
}  // namespace Engine
