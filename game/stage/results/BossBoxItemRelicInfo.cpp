/*
 * Fills the board from the relic's table row: background, abilities, icon, name with grade, and
 * features.
 */
#include "game/stage/results/BossBoxItemRelicInfo.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/items/AbilityInfo.h"
#include "game/items/EquipmentIconInfo.h"
#include "game/items/ItemTexts.h"
#include "game/items/Lookups.h"
#include "game/tables/TableExtension.h"
#include "game/texts/LocalizeHelper.h"

namespace Brisel {
using Helper::Lookups;
ENGINE_COMPONENT(BossBoxItemRelicInfo)

void BossBoxItemRelicInfo::SetData(MasterData::EquipmentType type, int equipmentIndex) {
    // The index must have a row in the relic table, as the result is dereferenced at once.
    const auto& row = *MasterData::Extension::TableExtension::GetStageRelicTable(equipmentIndex);
    SetActive(true);
    // The popup reuses this board for one relic after another, so the entries of the previous one
    // are hidden before ShowAbilities fills them.
    for (const auto& info : abilityInfos) info->SetActive(false);
    imageBoardBg->sprite = Lookups::GetCustomBoardGradeBgSprite(row.Grade);
    ShowAbilities(row, abilityInfos);
    equipmentIconInfo->SetData(nullptr, type, equipmentIndex, false);
    textName->SetText(Lookups::GetEquipmentGradeAndName(
        row.Grade, Helper::LocalizeHelper::FromEquipment(row.KeyEquipmentName)));
    textFeatureInfo->SetText(FeatureNames(row));
}
}  // namespace Brisel
