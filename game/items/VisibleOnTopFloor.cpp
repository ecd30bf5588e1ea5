/*
 * Shows one list of parts and hides the other when the chosen floor reaches the last stage's
 * number. The floor is read only in OnEnable, so the parts do not follow changes in between.
 */
#include "game/items/VisibleOnTopFloor.h"
#include "engine/templates/ComponentType.h"
#include "game/player/PlayerViewModel.h"
#include "game/tables/stage/StageTable.h"
#include "game/tables/TableExtension.h"

namespace Brisel {
ENGINE_COMPONENT(VisibleOnTopFloor)

void VisibleOnTopFloor::OnEnable() {
    const auto& stage = _playerViewModel->stageData;
    const int floor = isPermanent ? stage.ReachedMaxStage : stage.SelectStage;
    const bool isTop = floor >= MasterData::Extension::TableExtension::GetStageLastTable().StageNumber;
    for (const auto& part : visible) part->SetActive(isTop);
    for (const auto& part : hidden) part->SetActive(!isTop);
}
}  // namespace Brisel
