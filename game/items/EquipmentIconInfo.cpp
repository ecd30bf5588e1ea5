/*
 * Draws one equipment icon from a type and an index. SetData stores both, resets the marks, then
 * looks up the table row for the sprite and the grade, which picks the background. The grade is
 * kept for the merge effect, which is played later by a separate call.
 */
#include "game/items/EquipmentIconInfo.h"
#include "engine/base/Format.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/items/EquipmentTypeBgIconInfo.h"
#include "game/items/Lookups.h"
#include "game/items/StageEquipmentMergeCompleteEffect.h"
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/tables/hero/HeroEquipmentTable.h"
#include "game/tables/hero/StageRelicTable.h"
#include "game/tables/TableExtension.h"
#include "packages/logging/Log.h"

namespace Brisel {
using Helper::Lookups;
using MasterData::EquipmentType;
namespace TableExtension = MasterData::Extension::TableExtension;
ENGINE_COMPONENT(EquipmentIconInfo)
ENGINE_COMPONENT(EquipmentTypeBgIconInfo)

void EquipmentIconInfo::SetData(const ViewModel::EquipmentViewModel* viewModel, EquipmentType type, int index,
                                bool isHeld) {
    // The fields come first, since ShowMarks, ShowItem and ShowAmount read them instead of taking
    // parameters.
    equipmentViewModel = viewModel;
    equipmentType = type;
    equipmentIndex = index;
    isHave = isHeld;
    // Must run before ShowItem: it hides the relic count, which ShowItem may then show again.
    ShowMarks();
    _grade = ShowItem();
    imageIcon->sprite = spriteIcon;
    imageGrade->sprite = Lookups::GetEquipmentIconGradeBgSprite(_grade);
    // Ends an effect that may still be showing from the icon's previous item.
    if (stageEquipmentMergeCompleteEffect) stageEquipmentMergeCompleteEffect->SetActive(false, _grade);
}

// Clears whatever the last item left behind, since the same icon is filled again and again in a
// list. A type other than these three shows no type mark.
void EquipmentIconInfo::ShowMarks() {
    heroWeaponObj->SetActive(equipmentType == EquipmentType::HeroWeapon);
    stageWeaponObj->SetActive(equipmentType == EquipmentType::StageWeapon);
    stageRelicObj->SetActive(equipmentType == EquipmentType::StageRelic);
    textStageWeaponReinforce->Owner().SetActive(false);
    textRelicCount->Owner().SetActive(false);
    SetCheck(false);
    SetEquipped(false);
}

// Sets spriteIcon on the way and returns the grade, or 0 if the table has no such row. Relics have
// a table of their own and are the only type with a count.
int EquipmentIconInfo::ShowItem() {
    if (equipmentType == EquipmentType::StageRelic) {
        const auto* row = TableExtension::GetStageRelicTable(equipmentIndex);
        if (!row) return 0;
        spriteIcon = Lookups::GetEquipmentSprite(equipmentType, row->IconName);
        ShowAmount();
        return row->Grade;
    }
    const auto* row = TableExtension::GetWeaponTable(equipmentType, equipmentIndex);
    if (!row) return 0;
    spriteIcon = Lookups::GetEquipmentSprite(equipmentType, row->IconName);
    return row->Grade;
}

// The count belongs to the player's own relics, so it needs both the view model and isHave. One
// piece shows no number; three show "x3".
void EquipmentIconInfo::ShowAmount() {
    const auto* held = equipmentViewModel && isHave
                           ? equipmentViewModel->GetStageEquipmentModelData(equipmentIndex)
                           : nullptr;
    if (!held || held->Amount <= 1) return;
    textRelicCount->Owner().SetActive(true);
    textRelicCount->SetText(Engine::Format("x{0}", held->Amount));
}

// Uses the grade from the last SetData, so the icon must be filled with the merged item first. The
// uid only goes to the log.
void EquipmentIconInfo::PlayMergeEffect(const std::string& uid) {
    Log::Verbose("EquipmentIconInfo",
                 "aaaa SetData isMergedEquipment: {0}, _equipmentIndex: {1}, uid : {2}, grade: {3}", true,
                 equipmentIndex, uid, _grade);
    stageEquipmentMergeCompleteEffect->SetActive(true, _grade);
}
}  // namespace Brisel
