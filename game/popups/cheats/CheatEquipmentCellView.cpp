/*
 * Fills one list row with an item's two sprites and four texts, and keeps a copy of the data for a
 * later click.
 */
#include "game/popups/cheats/CheatEquipmentCellView.h"
#include "engine/base/Format.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/Text.h"
#include "game/items/Lookups.h"
#include "game/texts/LocalizeHelper.h"

namespace Brisel {
using Engine::ToText;
using Helper::Lookups;
using MasterData::EquipmentType;
ENGINE_COMPONENT(CheatEquipmentCellView)

void CheatEquipmentCellView::SetData(const CheatEquipmentCellData& data) {
    _data = data;
    imageIcon->sprite = Lookups::GetEquipmentSprite(data.equipmentType, data.iconName);
    // The background depends on the grade alone, so items of one grade share it.
    imageGrade->sprite = Lookups::GetEquipmentIconGradeBgSprite(data.grade);
    // Types other than StageRelic and StageWeapon share the last label, so a new EquipmentType
    // would get it as well.
    textEquipmentType->SetText(data.equipmentType == EquipmentType::StageRelic    ? "유물"
                               : data.equipmentType == EquipmentType::StageWeapon ? "Stage"
                                                                                  : "영웅");
    textEquipmentIndex->SetText(ToText(data.equipmentIndex));
    textName->SetText(Helper::LocalizeHelper::FromEquipment(data.nameKey));
    textGrade->SetText(ToText(data.grade));
}
}  // namespace Brisel
