// One plate of a ground that is put together from figures: it wears the skin of its floor, may have a cracked
// edge, and moves with the stage.
#pragma once
#include "game/battle/AnimatedObject.h"

namespace Brisel {
class TileCell : public AnimatedObject {
public:
    // One in five gets a crack, each another one.
    void SetBreakTile(int& breakTileIndex);
    void InitPlayAni() {}

private:
    BOOST_DESCRIBE_CLASS(TileCell, (AnimatedObject), (), (), ())
};
}  // namespace Brisel
