/*
 * Dresses the tiles for a stage and starts its animation. The skin follows from the stage number,
 * the animation name from the stage table, and both are passed on to each tile.
 */
#include "extras/game/TileController.h"
#include "engine/base/Format.h"
#include "engine/templates/ComponentType.h"
#include "game/tables/stage/StageTable.h"
#include "game/tables/TableExtension.h"
#include "packages/logging/Log.h"

namespace Brisel {
using Engine::Format;
ENGINE_COMPONENT(TileController)

namespace {
constexpr const char* LOG = "TileController";
constexpr int SKINS = 8;
}  // namespace

void TileController::SetSkin(int stage) {
    int breakTileIndex = 0;
    // Cycles through the skins 1 to 8: stage 7 gives 8, stage 8 gives 1 and stage 10 gives 3.
    _index = stage % SKINS + 1;
    Log::Verbose(LOG, "SetSkin stage: {0}, _index: {1}", stage, _index);
    for (const auto& tile : tileCells) {
        tile->SetSkin(Format("Ground{0:D2}", _index));
        // Passed by reference, so cracked tiles of one floor take successive images.
        tile->SetBreakTile(breakTileIndex);
    }
    PlayAni(stage);
}

void TileController::PlayAni(int stage) {
    const std::string& name = MasterData::Extension::TableExtension::GetStageTable(stage).BgTileAniName;
    Log::Verbose(LOG, "PlayAni stage: {0}, tileAniName: {1}", stage, name);
    PlayAni(name);
}

void TileController::PlayAni(const std::string& aniName) {
    for (const auto& tile : tileCells) tile->SetDirectTrigger(aniName);
}
}  // namespace Brisel
