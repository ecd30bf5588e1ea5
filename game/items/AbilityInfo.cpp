/*
 * Fills a stat row in two steps: SetAbilityName fixes the type, the colour rule and the limit, and
 * SetAbilityValue then writes the number with them. SetShowAbilitySprite must come before both,
 * since the limit is looked up together with the name. SetAbilityExplain takes a separate path
 * that needs neither step.
 */
#include "game/items/AbilityInfo.h"
#include "engine/base/Format.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Text.h"
#include "game/items/Lookups.h"
#include "game/items/ValueColor.h"
#include "game/tables/TableExtension.h"
#include "packages/utility/KX_Util.h"

namespace Brisel {
using Helper::Lookups;
using MasterData::AbilityType;
ENGINE_COMPONENT(AbilityInfo)

void AbilityInfo::SetActive(bool active) {
    Owner().SetActive(active);
    ShowNameAndValue(active);
    // Name and value replace an explanation left from an earlier use of the row.
    if (active) textExplain->Owner().SetActive(false);
}

void AbilityInfo::ShowNameAndValue(bool isShown) {
    textAbilityName->Owner().SetActive(isShown);
    textAbilityValue->Owner().SetActive(isShown);
    if (lineObj) lineObj->SetActive(isShown);
}

void AbilityInfo::SetAbilityName(AbilityType abilityType, bool changeNameColor) {
    SetActive(true);
    type = abilityType;
    changableNameColor = changeNameColor;
    textAbilityName->SetText(Lookups::GetAbilityNameFromType(type));
    if (textAbilityTmpSprite) {
        textAbilityTmpSprite->Owner().SetActive(showAbilitySprite);
        textAbilityTmpSprite->SetText(Engine::Format("<sprite name=\"{0}\">", type));
    }
    maxAbilityValue = showAbilitySprite ? MasterData::Extension::TableExtension::GetLimitMaxAbility(type) : 0;
    if (maxAbilityValue > 0)
        strMaxAbilityValue = KX_Util::CombineTextWithColor(
            colors.at(0), "/" + Lookups::GetAbilityValueToString(type, maxAbilityValue));
}

void AbilityInfo::SetAbilityValue(float value) {
    // A value written as "12" with a limit written as "50" reads "12/50". The test is on
    // maxAbilityValue because the string keeps the limit of an earlier stat.
    textAbilityValue->SetText(Lookups::GetAbilityValueToString(type, value) +
                              (maxAbilityValue > 0 ? strMaxAbilityValue : ""));
    SetTextColor(value);
}

void AbilityInfo::SetTextColor(float value) {
    const Engine::Color color = ValueColor(colors, value);
    textAbilityValue->color = color;
    // A name that doesn't follow the value goes back to the default colour, so a reused row keeps
    // no old tint.
    textAbilityName->color = changableNameColor ? color : Engine::Color();
}

void AbilityInfo::SetAbilityExplain(const std::string& text, bool showNameAndValue) {
    Owner().SetActive(true);
    // Without this, a later SetAbilityValue would add the limit of the previous stat.
    maxAbilityValue = 0;
    ShowNameAndValue(showNameAndValue);
    textExplain->Owner().SetActive(true);
    textExplain->SetText(text);
}
}  // namespace Brisel
