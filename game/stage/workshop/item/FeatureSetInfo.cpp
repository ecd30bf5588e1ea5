/*
 * Matches the families of a weapon with the panels in the scene by position. Init stores the item
 * and hides every panel, then SetData fills those whose family counts at least two weapons. The
 * whole component stays visible only if one was filled.
 */
#include "game/stage/workshop/item/FeatureSetInfo.h"
#include "engine/templates/ComponentType.h"
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/stage/workshop/item/FeatureSet.h"
#include "game/tables/TableExtension.h"

namespace Brisel {
ENGINE_COMPONENT(FeatureSetInfo)

void FeatureSetInfo::Init(const ViewModel::EquipmentData& item) {
    equipmentData = item;
    SetActive(true);
    // SetData only turns panels on, so a panel of the previous item would stay visible without
    // this.
    for (const auto& set : featureSets) set->SetActive(false);
    SetData();
}

// Hides the panel if there is no bonus.
void FeatureSetInfo::SetData() {
    const auto families = _equipmentViewModel->GetEquipmentFeatureTypes(equipmentData.equipmentType,
                                                                        equipmentData.equipmentIndex);
    bool hasBonus = false;
    for (std::size_t i = 0; i < families.size() && i < featureSets.size(); ++i) {
        // A skipped family leaves its own panel hidden; later families do not move up.
        if (families[i] == MasterData::EquipmentFeatureType::None) continue;
        const int size = _equipmentViewModel->GetEquipmentFeatureTypeTotalCountForFeatureSet(families[i]);
        if (size < 2) continue;
        featureSets[i]->SetDataNew(
            MasterData::Extension::TableExtension::GetWeaponFeatureSetTable(families[i]), size);
        hasBonus = true;
    }
    SetActive(hasBonus);
}
}  // namespace Brisel
