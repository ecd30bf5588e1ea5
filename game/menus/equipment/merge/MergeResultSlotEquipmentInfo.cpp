/*
 * Shows what a merge would give, from the table rows of the old and the new grade. Damage decides
 * between two kinds of equipment: a row with a positive weapon attack value shows the change in
 * damage, while one without hides that line and, if its list reaches that far, shows the ability
 * of its new grade.
 */
#include "game/menus/equipment/merge/MergeResultSlotEquipmentInfo.h"
#include "engine/base/Format.h"
#include "engine/core/SceneObject.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Text.h"
#include "game/items/ItemTexts.h"
#include "game/items/Lookups.h"
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/tables/hero/HeroEquipmentTable.h"
#include "game/texts/LocalizeHelper.h"

namespace Brisel {
using Helper::LocalizeHelper;
using Helper::Lookups;
using MasterData::HeroEquipmentTable;
ENGINE_COMPONENT(MergeResultSlotEquipmentInfo)

static float DamageOf(const HeroEquipmentTable& row) {
    // AbilityTypes and AbilityValues are parallel lists. The first match counts, and 0 stands for
    // a row without damage.
    for (std::size_t i = 0; i < row.AbilityTypes.size(); ++i)
        if (row.AbilityTypes[i] == MasterData::AbilityType::WeaponAtkValue) return row.AbilityValues[i];
    return 0;
}

void MergeResultSlotEquipmentInfo::SetData(const HeroEquipmentTable& oldDataTable,
                                           const HeroEquipmentTable& newDataTable) {
    SetActive(true);
    textName->SetText(LocalizeHelper::FromEquipment(newDataTable.KeyEquipmentName));
    textAtkInfo->SetActive(DamageOf(newDataTable) > 0);
    textAtkInfo->SetText(
        Engine::Format("{0} {1} => <color=green>{2}</color>",
                       Lookups::GetAbilityNameFromType(MasterData::AbilityType::WeaponAtkValue),
                       DamageOf(oldDataTable), DamageOf(newDataTable)));
    textSpecialAbility->SetText(SpecialAbilityOrNone(SpecialAbilityOf(newDataTable)));
}

// Equipment without damage gains the ability of its new grade.
std::string MergeResultSlotEquipmentInfo::SpecialAbilityOf(const HeroEquipmentTable& row) const {
    // Grade 3 reads entry 2. Grade 0 would give -1, which the cast turns into a huge value, so the
    // range check below catches it.
    const auto opened = static_cast<std::size_t>(row.Grade - 1);
    if (DamageOf(row) > 0 || opened >= row.GradeAbilityIndexList.size())
        return Lookups::GetSpecialAbilityExplain(row, *_equipmentViewModel);
    return Lookups::GetGradeAbilityExplain(row.GradeAbilityIndexList[opened], *_equipmentViewModel);
}
}  // namespace Brisel
