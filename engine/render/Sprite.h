// A picture of the packed atlas, asked for by its path in the game or as "Art/" and the name of the drawing:
// App().resources.Load<Sprite>("Ui/Equipment/Hero/weapon_knife"). In templates an Asset<Sprite> field does
// it.
#pragma once
#include <array>
#include <memory>
#include <string>
#include "engine/base/Math.h"

namespace Engine {
class Resources;

// On a canvas one unit is one pixel of 1080 x 1920; in the world this many of them are one unit.
constexpr float PIXELS_PER_UNIT = 100;
class SceneObject;
// The length of one canvas pixel in the coordinates of an object: 1 below a canvas.
float UnitFor(const SceneObject& object);

struct Sprite {
    static std::unique_ptr<Sprite> LoadResource(Resources& resources, const std::string& path);

    std::string name;  // of the drawing
    Vector2 size;      // canvas pixels: its native size
    Vector2 pivot;     // from the lower left corner, canvas pixels
    struct {
        float left = 0, bottom = 0, right = 0, top = 0;  // canvas pixels
    } border;                                            // what a stretched copy keeps unstretched
    bool IsSliced() const { return border.left + border.bottom + border.right + border.top > 0; }

    // The same picture at two sizes; only its visible part is kept.
    struct Copy {
        int page = 0;
        Rect place;       // on the page, 0 to 1, the upper edge being min.y
        Rect visible;     // within the sprite, canvas pixels from the lower left corner
        float scale = 1;  // kept pixels for each canvas pixel
    };
    std::array<Copy, 2> copies;  // large, small
};
}  // namespace Engine
