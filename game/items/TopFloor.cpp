/*
 * Compares a floor with the number of the last stage and shows or hides two lists of parts
 * accordingly. This happens only in OnEnable, so a later change of floor has no effect until then.
 */
#include "game/items/TopFloor.h"
#include "engine/templates/ComponentType.h"
#include "game/player/PlayerViewModel.h"
#include "game/tables/stage/StageTable.h"
#include "game/tables/TableExtension.h"

namespace Brisel {
ENGINE_COMPONENT(TopFloor)

void TopFloor::OnEnable() {
    const auto& stage = _playerViewModel->stageData;
    const int floor = lasts ? stage.ReachedMaxStage : stage.SelectStage;
    const bool isTop = floor >= MasterData::Extension::TableExtension::GetStageLastTable().StageNumber;
    for (const auto& part : shows) part->SetActive(isTop);
    for (const auto& part : hides) part->SetActive(!isTop);
}
}  // namespace Brisel
