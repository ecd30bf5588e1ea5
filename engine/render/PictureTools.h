// Decodes, scales and blurs pictures in memory.
#pragma once
#include <string_view>
#include "engine/render/Png.h"

namespace Engine {
// Decodes a PNG or JPEG file from an untrusted source. Returns an empty bitmap if the file is damaged, has
// another format or too many pixels. A large JPEG is decoded at a half, a quarter or an eighth of its size.
Bitmap DecodePicture(std::string_view bytes, std::size_t mostPixels = 4096 * 4096);
Bitmap Scaled(const Bitmap& bitmap, int width, int height);
// Blurs with a radius in pixels. For small pictures only, because this runs on the CPU.
Bitmap Blurred(const Bitmap& bitmap, float radius);
}  // namespace Engine
