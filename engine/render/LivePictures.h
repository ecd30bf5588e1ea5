// Pictures that come while the game runs: one read from the player's device, a downloaded icon, the frames of a
// film. Whoever shows one notices no difference to a drawn sprite:
//
//     image->sprite = App().Get<LivePictures>().Add(picture);  // keep the sprite as long as it is seen
//     live.Replace(*image->sprite, nextFrame);                 // a film: the next one, in the same place
//
// All of them stand on one page behind those of the atlas, in blocks of cells. A picture's place is free again
// as soon as nobody holds its sprite. DecodePicture (engine/render/PictureTools.h) makes pictures of files.
#pragma once
#include "engine/render/Png.h"
#include "engine/render/Sprite.h"
#include "engine/resources/Resources.h"

namespace Engine {
class Graphics;

class LivePictures {
public:
    static constexpr int LARGEST = 1022;  // pixels in each direction
    static constexpr int CELL = 128;      // a picture takes whole ones, and needs an edge of one pixel

    LivePictures();
    // Null when there is no picture, when it is too large (Scaled makes it smaller) or when the page is full.
    // size: in canvas pixels, if it is not to be that of the picture.
    Asset<Sprite> Add(const Picture& picture, Vector2 size = {});
    // False unless the new picture has as many pixels in each direction as the one before.
    bool Replace(const Sprite& sprite, const Picture& picture);

    int Page() const { return _page; }
    // To the layer that this page has on the card: what is new, or everything when the layer is.
    void CopyTo(Graphics& card, int layer, bool isNewLayer);

private:
    struct Shelf;  // which cells are taken, and by what

    int _page;
    std::shared_ptr<Shelf> _shelf;  // outlives this object for those who still hold a sprite
};
}  // namespace Engine
