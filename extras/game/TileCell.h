// A tile of an animated ground. It has the skin of the floor and may have a cracked edge.
#pragma once
#include "game/battle/AnimatedObject.h"

namespace Brisel {
class TileCell : public AnimatedObject {
public:
    // Adds a cracked edge with a chance of 20 %. breakTileIndex selects the next crack image.
    void SetBreakTile(int& breakTileIndex);
    void InitPlayAni() {}

private:
    BOOST_DESCRIBE_CLASS(TileCell, (AnimatedObject), (), (), ())
};
}  // namespace Brisel
