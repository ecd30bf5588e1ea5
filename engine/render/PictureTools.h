// What is done to pictures in memory: reading those that others have made, stretching and blurring.
#pragma once
#include <string_view>
#include "engine/render/Png.h"

namespace Engine {
// From the bytes of a PNG or JPEG file, which may hold anything: what is damaged, of another kind or has too many
// pixels is an empty picture. A large JPEG is read at a half, a quarter or an eighth of its size.
Picture DecodePicture(std::string_view bytes, std::size_t mostPixels = 4096 * 4096);
Picture Scaled(const Picture& picture, int width, int height);
// Every point is spread over so many pixels around it. For small pictures: it is done here, not by the card.
Picture Blurred(const Picture& picture, float radius);
}  // namespace Engine
