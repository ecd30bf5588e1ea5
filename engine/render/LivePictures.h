// Sprites that are created at run time: a picture from the player's device, a downloaded icon, the frames of
// a video. They are used like sprites of the atlas:
//
//     image->sprite = App().Get<LivePictures>().Add(picture);  // keep the sprite while it is visible
//     live.Replace(*image->sprite, nextFrame);                 // the next frame of a video
//
// All of them share one page after those of the atlas, divided into cells. A picture's cells are freed when
// the last reference to its sprite is gone. DecodePicture (engine/render/PictureTools.h) reads picture files.
#pragma once
#include "engine/render/Png.h"
#include "engine/render/Sprite.h"
#include "engine/resources/Resources.h"

namespace Engine {
class Graphics;

class LivePictures {
public:
    static constexpr int LARGEST = 1022;  // pixels in each direction
    static constexpr int CELL = 128;  // pixels; a picture with its border of one pixel occupies whole cells

    LivePictures();
    // Returns null if the picture is empty or too large (use Scaled), or if the page is full. size: in canvas
    // pixels; default: the picture's size.
    Asset<Sprite> Add(const Bitmap& picture, Vector2 size = {});
    // Returns false if the new picture has another size in pixels.
    bool Replace(const Sprite& sprite, const Bitmap& picture);

    void CopyTo(Graphics& graphics);  // uploads new pictures

private:
    struct Allocation;  // the occupied cells and their pictures

    int _page;
    std::shared_ptr<Allocation> _allocation;  // shared with the sprites, which may outlive this object
};
}  // namespace Engine
