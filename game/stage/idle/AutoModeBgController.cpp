/*
 * Tints the strips and wheels with the colour that the stage table holds for the selected floor.
 * Init must run before SetMode, because it collects the wheels' renderers; without them only the
 * strips would change colour.
 */
#include "game/stage/idle/AutoModeBgController.h"
#include "engine/render/Renderer.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"
#include "game/player/PlayerViewModel.h"
#include "game/tables/stage/StageTable.h"
#include "game/tables/TableExtension.h"
#include "game/texts/ColorHelper.h"

namespace Brisel {
using namespace Engine;
ENGINE_COMPONENT(AutoModeBgController)

void AutoModeBgController::Init() {
    // Emptied first, so that a second Init does not list each renderer twice.
    _renderers.clear();
    for (const auto& gear : skeletonGearTransforms) _renderers.emplace_back(&gear->Need<Renderer>());
}

void AutoModeBgController::SetMode(MasterData::GameMode gameMode) {
    const bool isIdle = gameMode == MasterData::GameMode::Auto;
    Owner().SetActive(isIdle);
    // Outside Auto the frame is hidden and needs no colour. Each entry into Auto looks it up
    // again, as the selected floor may have changed.
    if (!isIdle) return;
    const int stage = _playerViewModel->stageData.SelectStage;
    SetColor(Helper::ColorHelper::GetTint(
        MasterData::Extension::TableExtension::GetStageTable(stage).IdleModeOutlineBgColor));
}

void AutoModeBgController::SetColor(Color color) {
    for (const auto& gear : _renderers) {
        gear->ChangeEffects().fillColor = color;
        gear->ChangeEffects().fillPhase = 1;
    }
    for (const auto& image : imageIdleModeBgs) image->color = color;
}

void AutoModeBgController::SetShowSkeletonBg(bool isShow) {
    for (const auto& gear : _renderers) gear->SetEnabled(isShow);
}
}  // namespace Brisel
