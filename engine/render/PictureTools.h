// What is done to pictures in memory: reading those that others have made, stretching and blurring.
#pragma once
#include <string_view>
#include "engine/render/Png.h"

namespace Engine {
// From the bytes of a PNG or JPEG file, which may hold anything: what is damaged, of another kind or larger than
// 4096 pixels in one direction is an empty picture.
Picture DecodePicture(std::string_view bytes);
Picture Scaled(const Picture& picture, int width, int height);
// Every point is spread over so many pixels around it. For small pictures: it is done here, not by the card.
Picture Blurred(const Picture& picture, float radius);
}  // namespace Engine
