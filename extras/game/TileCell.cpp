/*
 * Rolls for a crack and, if it comes up, puts the next crack image on the tile's edge object.
 */
#include "extras/game/TileCell.h"
#include "engine/animation/SceneValues.h"
#include "engine/base/Format.h"
#include "engine/templates/ComponentType.h"
#include "packages/utility/Util.h"

namespace Brisel {
using namespace Engine;
ENGINE_COMPONENT(TileCell)

void TileCell::SetBreakTile(int& breakTileIndex) {
    constexpr int CHANCE = 20, CRACKS = 13;
    if (VelmorGames::Utility::Util::RandomRange(0, 100) >= CHANCE) return;
    SceneObject* edge = skeletonTransform->FindChild("TileEdgy000");
    if (!edge) return;
    SetSpriteOf(
        *edge, App().resources.Load<Sprite>(Format("Ui/Ground/TileEdgy{0:D3}", breakTileIndex % CRACKS + 1)));
    // Advanced only when a crack was placed. With 13 images, index 0 gives number 1, 12 gives 13,
    // and 13 starts again at 1.
    ++breakTileIndex;
}
}  // namespace Brisel
