/*
 * Writes the lines of one weapon family, one for each number of weapons carried. SetDataNew walks
 * the texts and asks BonusOf for the bonuses at each number, which reads them from a flat array in
 * the table row. The line that equals the current count gets highlight colours, and the others
 * share a muted one.
 */
#include "game/stage/workshop/item/FeatureSet.h"
#include "engine/base/Format.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Text.h"
#include "game/items/Lookups.h"
#include "game/tables/Constants.h"
#include "game/tables/hero/WeaponFeatureSetTable.h"
#include "game/texts/LocalizeHelper.h"
#include "packages/utility/KX_Util.h"

namespace Brisel {
using Engine::Format;
using Helper::Lookups;
ENGINE_COMPONENT(FeatureSet)

namespace {
// Indices into colorAbility, so their order must match the colours set in the scene.
enum { OTHER_SIZE, NO_BONUS, BONUS };
constexpr int STATS = MasterData::Constants::MAX_SET_COUNT_PER_WEAPON_FEATURE,
              SIZES = MasterData::Constants::MAX_ABILITY_COUNT_PER_WEAPON_FEATURE_SET;
}  // namespace

void FeatureSet::OnStart() {
    textTitle->SetText("+" + Helper::LocalizeHelper::FromGame("KEY_FEATURE_SET_EFFECT"));
}

void FeatureSet::SetFeatureType(MasterData::EquipmentFeatureType family) {
    textFeature->SetText(Lookups::GetEquipmentFeatureNameFromType(family));
}

// The number of lines follows from the texts in the scene, not from the table. With setCount 3 the
// third line is highlighted; a count beyond the last line highlights none.
void FeatureSet::SetDataNew(const MasterData::WeaponFeatureSetTable& row, int setCount) {
    SetActive(true);
    SetFeatureType(row.EquipmentFeatureType);
    int size = 0;
    for (const auto& text : textAbilityInfos) {
        const bool isNow = ++size == setCount;
        const std::string label = std::to_string(size);
        text->SetText((isNow ? KX_Util::CombineTextWithColor(Engine::Color(), label) : label) + " " +
                      BonusOf(row, size, isNow));
        // Covers the number at the start of the line. On the current line, the number and the
        // bonuses are coloured piece by piece instead.
        if (!isNow) text->color = colorAbility.at(OTHER_SIZE);
    }
}

std::string FeatureSet::BonusOf(const MasterData::WeaponFeatureSetTable& row, int size, bool isNow) const {
    std::string bonus;
    for (int stat = 0; stat < STATS && stat < std::ssize(row.SetAbilityTypes); ++stat) {
        const auto type = row.SetAbilityTypes[static_cast<std::size_t>(stat)];
        // Values lie stat after stat, with SIZES entries for each. For the second stat (1) and two
        // weapons this gives SIZES + 1, the second entry of its block.
        const auto index = static_cast<std::size_t>(SIZES * stat + size - 1);
        if (type == MasterData::AbilityType::None || size > SIZES || index >= row.SetAbilityValues.size())
            continue;
        const float value = row.SetAbilityValues[index];
        // Only the plus needs adding, as a negative number brings its own minus.
        const std::string part =
            Format("{0}{1} {2}", value > 0 ? "+" : "", value, Lookups::GetAbilityNameFromType(type));
        const Engine::Color color = colorAbility.at(!isNow ? OTHER_SIZE : value > 0 ? BONUS : NO_BONUS);
        bonus += (bonus.empty() ? "" : ", ") + KX_Util::CombineTextWithColor(color, part);
    }
    return bonus;
}

std::string FeatureSet::SetAbilityInfo2(int i, int setCount, MasterData::AbilityType type, float value) {
    const auto color = i + 1 != setCount ? OTHER_SIZE : value < 0 ? NO_BONUS : BONUS;
    textAbilityInfos.at(static_cast<std::size_t>(i))->color = colorAbility.at(color);
    return Format("({0}{1} {2}", value > 0 ? "+" : "", Lookups::GetAbilityValueToString(type, value),
                  Lookups::GetAbilityNameFromType(type));
}
}  // namespace Brisel
