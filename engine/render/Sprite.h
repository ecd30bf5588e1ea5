// A picture of the texture atlas. It is loaded by its path in the game, or by "Art/" and the name of its
// drawing: App().resources.Load<Sprite>("Ui/Equipment/Hero/weapon_knife"). Templates load it with an
// Asset<Sprite> field.
#pragma once
#include <array>
#include <memory>
#include <string>
#include "engine/base/Math.h"

namespace Engine {
class Resources;

// Canvas pixels per world unit. On a canvas, one unit is one pixel of 1080 x 1920.
constexpr float PIXELS_PER_UNIT = 100;
class SceneObject;
// The length of one canvas pixel in world units, or 1 if the object is on a canvas.
float UnitFor(const SceneObject& object);

struct Sprite {
    static std::unique_ptr<Sprite> LoadResource(Resources& resources, const std::string& path);

    std::string name;  // of the drawing
    Vector2 size;      // canvas pixels: its native size
    Vector2 pivot;     // from the lower left corner, canvas pixels
    struct {
        float left = 0, bottom = 0, right = 0, top = 0;  // canvas pixels
    } border;                                            // not stretched by DrawSliced
    bool IsSliced() const { return border.left + border.bottom + border.right + border.top > 0; }

    // The atlas has each picture at two resolutions, cropped to its visible part.
    struct Resolution {
        int page = 0;
        Rect uv;          // texture coordinates on the page; min.y is the upper edge
        Rect visible;     // within the sprite, canvas pixels from the lower left corner
        float scale = 1;  // atlas pixels per canvas pixel
    };
    std::array<Resolution, 2> resolutions;  // high, low
};
}  // namespace Engine
