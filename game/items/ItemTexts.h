// Texts about weapons and relics for all screens: the names of their families, and the stats that they
// change.
#pragma once
#include <string>
#include <vector>
#include "game/items/AbilityInfo.h"
#include "game/items/Lookups.h"
#include "game/tables/Forward.h"
#include "game/tables/hero/StageRelicTable.h"
#include "game/texts/LocalizeHelper.h"

namespace Brisel {
template <class Row>
std::string FeatureNames(const Row& item) {
    std::string names;
    for (std::size_t i = 0; i < item.EquipmentFeatures.size(); ++i) {
        if (i > 0 && item.EquipmentFeatures[i] == MasterData::EquipmentFeatureType::None) continue;
        names += (i > 0 ? Helper::LocalizeHelper::FromCommon("Comma") : "") +
                 Helper::Lookups::GetEquipmentFeatureNameFromType(item.EquipmentFeatures[i]);
    }
    return names;
}

// Fills one row for each stat that the relic changes. Remaining rows stay unchanged.
inline void ShowAbilities(const MasterData::StageRelicTable& relic,
                          const std::vector<Engine::Ref<AbilityInfo>>& rows) {
    std::size_t next = 0;
    for (std::size_t i = 0; i < relic.AbilityTypes.size() && next < rows.size(); ++i) {
        if (relic.AbilityValues[i] == 0) continue;
        rows[next]->SetAbilityName(relic.AbilityTypes[i]);
        rows[next++]->SetAbilityValue(relic.AbilityValues[i]);
    }
}

// Shows the weapon's stats, including the hero's bonuses. Hides the remaining rows.
void ShowAbilities(const MasterData::HeroEquipmentTable& weapon,
                   const ViewModel::EquipmentViewModel& equipment,
                   const std::vector<Engine::Ref<AbilityInfo>>& rows);

// Returns the explanation, or "no special ability" if it is empty.
std::string SpecialAbilityOrNone(const std::string& explained);
}  // namespace Brisel
