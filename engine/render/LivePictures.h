// Pictures that come while the game runs, such as downloaded icons and the frames of a film. They stand on a
// page of their own behind those of the sprites, and whoever shows them does not notice the difference:
//
//     image->sprite = App().Get<LivePictures>().Add(picture);
#pragma once
#include <map>
#include "engine/render/Png.h"
#include "engine/render/Sprite.h"
#include "engine/resources/Resources.h"

namespace Engine {
class Graphics;

class LivePictures {
public:
    static constexpr int LARGEST = 256;  // pixels in each direction

    LivePictures();
    // Its place is free again once nobody holds the sprite. Null when the picture is none or too large, or
    // when all places are taken.
    Asset<Sprite> Add(const Picture& picture);
    // The next frame in the same place, of the same size.
    void Replace(const Sprite& sprite, const Picture& picture);

    int Page() const { return _page; }
    void CopyTo(Graphics& graphics);  // what has come since the last time

private:
    static constexpr int CELL = LARGEST + 2;  // a gap keeps neighbours from shining through
    struct Places;

    int _page;
    std::shared_ptr<Places> _places;  // outlives this object for those who still hold a sprite
    std::map<int, Picture> _waiting;  // by place
};
}  // namespace Engine
