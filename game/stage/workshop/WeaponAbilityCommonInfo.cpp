/*
 * Fills one line of a weapon's card by switching its four texts on and off. SetAbility shows a
 * name and a value with an optional explanation, while SetSpecialExplain shows only the special
 * text, so each undoes what the other left behind.
 */
#include "game/stage/workshop/WeaponAbilityCommonInfo.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Text.h"
#include "game/items/Lookups.h"
#include "game/items/ValueColor.h"

namespace Brisel {
using Helper::Lookups;
ENGINE_COMPONENT(WeaponAbilityCommonInfo)

namespace {
// A text that the line omits is skipped, and a hidden one keeps its old content.
void Show(const Engine::Ref<Engine::Text>& text, bool isShown, const std::string& content = "") {
    if (!text) return;
    text->Owner().SetActive(isShown);
    if (isShown) text->SetText(content);
}
}  // namespace

void WeaponAbilityCommonInfo::SetAbility(MasterData::AbilityType abilityType, float value,
                                         const std::string& atkInfo) {
    // Stored first, because SetAbilityValue formats the number by this type, also when it is
    // called alone later.
    type = abilityType;
    Show(textAbilityName, true, Lookups::GetAbilityNameFromType(type));
    Show(textAbilityValue, true);
    // The brackets are added even to an empty string, so atkInfo itself decides whether the text
    // is shown.
    Show(textAtkExplain, !atkInfo.empty(), "( " + atkInfo + " )");
    Show(textSpecialExplain, false);
    SetAbilityValue(value);
}

void WeaponAbilityCommonInfo::SetAbilityValue(float value) {
    if (textAbilityValue) textAbilityValue->SetText(Lookups::GetAbilityValueToString(type, value));
    SetTextColor(value);
}

void WeaponAbilityCommonInfo::SetTextColor(float value) {
    if (textAbilityName) textAbilityName->color = Engine::Color();
    if (textAbilityValue) textAbilityValue->color = ValueColor(colors, value);
}

void WeaponAbilityCommonInfo::SetSpecialExplain(const std::string& explain) {
    Show(textAbilityName, false);
    Show(textAbilityValue, false);
    Show(textAtkExplain, false);
    Show(textSpecialExplain, true, explain);
}
}  // namespace Brisel
