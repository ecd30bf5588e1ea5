/*
 * Turns table values into sprites and texts for the screens. Pictures are loaded by paths built
 * from a number or a name; a lookup by equipment index finds the table row first and then uses its
 * icon name. Texts are localized patterns whose keys contain the number of an enum value, with the
 * formatted numbers inserted afterwards. Explanations of special abilities are built in layers: a
 * weapon's text joins the texts of its abilities, and each of these is chosen by the ability's
 * type. The functions keep no state between calls, apart from one constant map.
 */
#include "game/items/Lookups.h"
#include <map>
#include "engine/base/Format.h"
#include "engine/base/Numbers.h"
#include "engine/core/Application.h"
#include "engine/render/Sprite.h"
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/player/equipment/SpecialAbilities.h"
#include "game/run/RunState.h"
#include "game/tables/CellParser.h"
#include "game/tables/hero/HeroEquipmentTable.h"
#include "game/tables/hero/SpecialAbilityTable.h"
#include "game/tables/hero/StageRelicTable.h"
#include "game/tables/TableExtension.h"
#include "game/texts/LocalizeHelper.h"
#include "packages/utility/KX_Util.h"

namespace Brisel::Helper {
using Engine::Format;
using MasterData::AbilityType;
using MasterData::CurrencyType;
using MasterData::EquipmentType;
using MasterData::SpecialAbilityTable;
using SpecialAbility = MasterData::EquipmentSpecialAbilityType;
using Picture = Lookups::Picture;
using namespace MasterData::Extension::TableExtension;

namespace {
// Only packed resources can be loaded, so a name from a table cannot lead to any other file.
Picture Load(const std::string& path) { return Engine::App().resources.Load<Engine::Sprite>(path); }

// The key contains the numeric value of the type, so renumbering the enum would attach the wrong
// texts. The ending selects a variant of the same text.
std::string ExplainTerm(int type, const char* ending = "") {
    return LocalizeHelper::FromEquipmentExplain(
        Format("WEAPON_SPECIAL_ABILITY_EXPLAIN_{0}{1}", type, ending));
}

// Inserts the numbers with the decimal separator of the player's language.
template <class... Number>
std::string Explain(const std::string& pattern, Number... numbers) {
    // Each number becomes text before it enters the pattern, so a plain {0} in a translation is
    // enough. At most six decimals are kept and trailing zeros are dropped: 2.50 becomes 2.5.
    return Format(pattern, Format("{0:0.######}", numbers)...);
}

// Replaces spaces by no-break spaces.
std::string WithoutLineBreak(const std::string& text) {
    std::string result;
    // Going byte by byte is fine for UTF-8, because the byte of a space never occurs inside a
    // longer character. The text gets longer, as a no-break space takes two bytes.
    for (const char letter : text) letter == ' ' ? result += "\u00A0" : result += letter;
    return result;
}
}  // namespace

// ---- pictures

Picture Lookups::GetIntroSprite(int page) { return Load(Format("Ui/Intro/intro_{0:D3}", page)); }
Picture Lookups::GetHeroSprite(int iconName) { return Load(Format("Ui/Hero/{0}", iconName)); }

Picture Lookups::GetEquipmentSprite(EquipmentType type, const std::string& spriteName) {
    return Load((type == EquipmentType::StageRelic ? "Ui/Equipment/Stage/" : "Ui/Equipment/Hero/") +
                spriteName);
}

Picture Lookups::GetEquipmentSprite(EquipmentType type, int equipmentIndex) {
    if (type == EquipmentType::StageRelic) {
        // Relics have a row type of their own, so they are handled before the weapons. An index
        // without a row gives a null picture, and nothing is loaded.
        const auto* relic = GetStageRelicTable(equipmentIndex);
        return relic ? GetEquipmentSprite(type, relic->IconName) : nullptr;
    }
    // Stage weapons and hero equipment share a row type but lie in separate tables. Any type other
    // than StageWeapon is looked up among the hero equipment here.
    const auto* row = type == EquipmentType::StageWeapon ? GetStageEquipmentTable(equipmentIndex)
                                                         : GetHeroEquipmentTable(equipmentIndex);
    return row ? GetEquipmentSprite(type, row->IconName) : nullptr;
}

Picture Lookups::GetEquipmentIconGradeBgSprite(int grade) {
    // D2 pads the grade to two digits: grade 3 loads ItemBackColor03.
    return Load(Format("Ui/EquipmentBg/ItemBackColor{0:D2}", grade));
}
Picture Lookups::GetCustomBoardGradeBgSprite(int grade) {
    return Load(Format("Ui/EquipmentBg/CustumBoard{0:D2}", grade));
}
Picture Lookups::GetCurrencySprite(CurrencyType type) {
    return Load(Format("Ui/Currency/currency_{0}", static_cast<int>(type)));
}
Picture Lookups::GetPlayerGrowthSprite(const std::string& name) { return Load("Ui/PlayerGrowth/" + name); }
Picture Lookups::GetShopSprite(const std::string& name) { return Load("Ui/Shop/" + name); }
Picture Lookups::GetBottomMenuIconSprite(int index) {
    // The index counts from 0 but the pictures count from 1: index 0 loads BottomIcon01.
    return Load(Format("Ui/BottomMenu/BottomIcon{0:D2}", index + 1));
}
Picture Lookups::GetBottomMenuBgSprite(int index) {
    return Load(index == -1 ? "Ui/BottomMenu/BottomBarSelect" : "Ui/BottomMenu/BottomBar");
}
Picture Lookups::GetEquipmentDefaultIconSprite(int index) {
    // Shifted by one as well: index 4 loads BlankItem05.
    return Load(Format("Ui/Equipment/Default/BlankItem{0:D2}", index + 1));
}
Picture Lookups::GetFlagImage(const std::string& flag) {
    // The flag "uk" uses the picture "gb". A name without a picture gets the default flag below
    // instead of null.
    const Picture picture = Load("Ui/Flag/" + (flag == "uk" ? "gb" : flag));
    return picture ? picture : Load("Ui/Flag/_velmor");
}

// ---- names

std::string Lookups::GetAbilityNameFromType(AbilityType abilityType) {
    return LocalizeHelper::FromAttribute(Format("KEY_ABILITY_{0}", static_cast<int>(abilityType)));
}

std::string Lookups::GetEquipmentFeatureNameFromType(MasterData::EquipmentFeatureType featureType) {
    return LocalizeHelper::FromAttribute(Format("KEY_FEATURE_{0}", static_cast<int>(featureType)));
}

Engine::Color Lookups::GetGradeColor(int grade) {
    const auto& colors = RunState::Get().gradeColors;
    // A negative grade turns into a huge unsigned number, so the single comparison below rejects
    // grades that are too low as well as too high. Both get the default colour.
    const auto index = static_cast<std::size_t>(grade);
    return index < colors.size() ? colors[index] : Engine::Color();
}

std::string Lookups::GetGradeText(int grade, bool isBrackets, bool addTierText) {
    std::string text = LocalizeHelper::FromGame(Format("EQUIPMENT_GRADE_{0}", grade));
    // The order matters: the tier text wraps the bare grade, the brackets enclose both, and the
    // colour comes last so that it covers the brackets too.
    if (addTierText) text = Format(LocalizeHelper::FromGame("EQUIPMENT_GRADE_X_TIER"), text);
    if (isBrackets) text = "[" + text + "]";
    return KX_Util::CombineTextWithColor(GetGradeColor(grade), text);
}

std::string Lookups::GetEquipmentGradeAndName(int grade, const std::string& name) {
    // Grade and name each lose their ordinary spaces, so a line can wrap at a space only where the
    // pattern itself has one.
    return Format(LocalizeHelper::FromGame("EQUIPMENT_GRADE_X_NAME_X"), WithoutLineBreak(GetGradeText(grade)),
                  WithoutLineBreak(name));
}

// ---- stats

std::string Lookups::GetAbilityValueToString(AbilityType type, float val) {
    // The kind of the ability decides the format. Int has no decimals and groups thousands, so
    // 1234 is shown as 1,234 where the comma is the separator. Percent gives the number without a
    // percent sign, and Time puts it into a translated pattern for seconds. Other kinds give an
    // empty text.
    switch (SpecialAbilities::GetAbilityRefType(type)) {
        case MasterData::AbilityRefType::Int:
            return Format("{0:N0}", val);
        case MasterData::AbilityRefType::Percent:
            return Format("{0:0.##}", val);
        case MasterData::AbilityRefType::Time:
            return Format(LocalizeHelper::FromCommon("X_S"), Format("{0:0.##}", val));
        default:
            return "";
    }
}

std::optional<std::string> Lookups::GetWeaponAtkInfoForTmpSprite(
    const MasterData::HeroEquipmentTable& table) {
    // Only these four abilities count as growth of the attack. The strings are names of inline
    // sprites, not texts to translate.
    static const std::map<AbilityType, const char*> STATS{
        {AbilityType::WeaponNearDamageRate, "NearDamageValue"},
        {AbilityType::WeaponFarDamageRate, "FarDamageValue"},
        {AbilityType::WeaponElementalDamageRate, "ElementalDamageValue"},
        {AbilityType::WeaponRangeRate, "RangeValue"}};
    std::string text;
    for (std::size_t i = 0; i < table.AbilityTypes.size(); ++i) {
        const auto stat = STATS.find(table.AbilityTypes[i]);
        // AbilityTypes and AbilityValues are parallel lists, so one index serves both. Zero values
        // are skipped: a near rate of 50 and a far rate of 0 give only the near icon with 50%.
        if (stat == STATS.end() || table.AbilityValues[i] == 0) continue;
        if (!text.empty()) text += " ";
        text += Format("<sprite name=\"{0}\"> {1:0.######}%", stat->second, table.AbilityValues[i]);
    }
    // Returning nullopt instead of an empty text lets ShowAbilities leave out the brackets around
    // it.
    return text.empty() ? std::nullopt : std::optional(text);
}

std::string Lookups::GetSpecialAbilityExplain(const SpecialAbilityTable& row,
                                              const ViewModel::EquipmentViewModel& equipment) {
    const int type = static_cast<int>(row.SpecialAbilityType);
    // Types outside the range of the enum end here, before a text key is built from them. A type
    // added after SpeedRatePerAddDamageRate stays without explanation until this bound is moved.
    if (type < 0 || type > static_cast<int>(SpecialAbility::SpeedRatePerAddDamageRate)) return "";
    const float value = row.SpecialAbilityValue;
    const std::string pattern = ExplainTerm(type);
    switch (row.SpecialAbilityType) {
        case SpecialAbility::Penetrate:
            // A value of 999 is still printed as a number; 1000 selects the other text, which gets
            // no number.
            return value > 999 ? ExplainTerm(type, "_1") : Explain(pattern, value);  // _1: all monsters
        case SpecialAbility::Explosion:
        case SpecialAbility::PoisoningPool:
        case SpecialAbility::AddBulletThree:
        case SpecialAbility::ReviveAndStartHpMax:
        case SpecialAbility::SpeedRatePerAddDamageRate:
            // Returned as written, with no numbers inserted.
            return pattern;
        case SpecialAbility::Burn:
        case SpecialAbility::Poisoning:
        case SpecialAbility::Bleeding:
            // The arguments fill {0}, {1} and {2} in this order, so translations depend on it. The
            // damage is cut to a whole number, not rounded: 12.9 becomes 12.
            return Explain(pattern, Engine::Truncate(equipment.GetStatusDamage(row)),
                           row.SpecialAbilityDamageRate, value);
        case SpecialAbility::InstantDeath:
        case SpecialAbility::AddDropItem:
            // The number shown is the condition rate, not the ability's value.
            return Explain(pattern, row.SpecialAbilityConditionRate);
        case SpecialAbility::ProjectileFar:
        case SpecialAbility::ProjectileElement:
            return Explain(pattern, value, row.SpecialAbilityDamageRate);
        case SpecialAbility::DodgeThenAddDamageRate:
        case SpecialAbility::CriThenAddAtkSpeedRate:
            return Explain(pattern, value, row.CoolDownTime);
        default:
            return Explain(pattern, value);
    }
}

std::string Lookups::GetSpecialAbilityExplain(const MasterData::HeroEquipmentTable& row,
                                              const ViewModel::EquipmentViewModel& equipment) {
    std::string text;
    for (std::size_t i = 0; i < row.SpecialAbilityIndexList.size(); ++i) {
        const auto* ability = GetSpecialAbilityTable(row.SpecialAbilityIndexList[i]);
        // An index without a row is skipped, and so is None, because the function for a single
        // ability has no case of its own for it.
        if (!ability || ability->SpecialAbilityType == SpecialAbility::None) continue;
        if (i != 0) text += "\n";
        text += GetSpecialAbilityExplain(*ability, equipment);
    }
    return text;
}

std::string Lookups::GetGradeAbilityExplain(int specialAbilityIndex,
                                            const ViewModel::EquipmentViewModel& equipment) {
    const auto* ability = GetSpecialAbilityTable(specialAbilityIndex);
    // An unknown index gives an empty text, which SpecialAbilityOrNone can replace.
    return ability ? GetSpecialAbilityExplain(*ability, equipment) : "";
}

// ---- small conversions

bool Lookups::IsHeroEquipment(EquipmentType type) {
    // Relies on the order of the enum: any type placed between HeroWeapon and HeroBoots counts as
    // hero equipment.
    return type >= EquipmentType::HeroWeapon && type <= EquipmentType::HeroBoots;
}

CurrencyType Lookups::GetCurrencyTypeFromItemType(MasterData::ItemType itemType) {
    // Only Coin and Gold have a currency here; other items give None.
    if (itemType == MasterData::ItemType::Coin) return CurrencyType::Coin;
    return itemType == MasterData::ItemType::Gold ? CurrencyType::Gold : CurrencyType::None;
}

std::vector<std::string> Lookups::GetSplitArray(const std::string& info) {
    return MasterData::CellParser::ParsingStringList(info);
}
}  // namespace Brisel::Helper
