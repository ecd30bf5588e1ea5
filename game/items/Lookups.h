// Converts values of the rule tables for the screens: sprites by path, translated names, formatted stats and
// explanations of special abilities.
#pragma once
#include <optional>
#include <string>
#include <vector>
#include "engine/base/Math.h"
#include "engine/core/Forward.h"
#include "engine/resources/Resources.h"
#include "game/player/Forward.h"
#include "game/tables/Enums.h"
#include "game/tables/Forward.h"

namespace Brisel::Helper {
struct Lookups {
    using Picture = Engine::Asset<Engine::Sprite>;  // null if the picture does not exist

    // ---- pictures
    static Picture GetHeroSprite(int iconName);
    static Picture GetEquipmentSprite(MasterData::EquipmentType equipmentType, const std::string& spriteName);
    static Picture GetEquipmentSprite(MasterData::EquipmentType equipmentType, int equipmentIndex);
    static Picture GetEquipmentIconGradeBgSprite(int grade);
    static Picture GetCustomBoardGradeBgSprite(int grade);
    static Picture GetCurrencySprite(MasterData::CurrencyType type);
    static Picture GetPlayerGrowthSprite(const std::string& name);
    static Picture GetShopSprite(const std::string& name);
    static Picture GetShopGachaBoxBackSprite(const std::string& name) {
        return GetShopSprite(name + "_Back");
    }
    static Picture GetShopGachaBoxFrontSprite(const std::string& name) {
        return GetShopSprite(name + "_Front");
    }
    static Picture GetShopGachaBoxKeySprite(const std::string& name) { return GetShopSprite(name + "_Key"); }
    static Picture GetBottomMenuIconSprite(int index);
    static Picture GetBottomMenuBgSprite(int index);          // -1: the selected one
    static Picture GetEquipmentDefaultIconSprite(int index);  // for an empty slot

    // ---- names
    static std::string GetAbilityNameFromType(MasterData::AbilityType abilityType);
    static std::string GetEquipmentFeatureNameFromType(MasterData::EquipmentFeatureType featureType);
    static Engine::Color GetGradeColor(int grade);
    static std::string GetGradeText(int grade, bool isBrackets = false, bool addTierText = false);
    static std::string GetEquipmentGradeAndName(int grade, const std::string& name);

    // ---- stats
    static std::string GetAbilityValueToString(MasterData::AbilityType type, float val);
    // Returns the hero's stats that increase the weapon's damage, as inline icons; nullopt if there are none.
    static std::optional<std::string> GetWeaponAtkInfoForTmpSprite(
        const MasterData::HeroEquipmentTable& table);
    static std::string GetSpecialAbilityExplain(const MasterData::SpecialAbilityTable& row,
                                                const ViewModel::EquipmentViewModel& equipment);
    static std::string GetSpecialAbilityExplain(const MasterData::HeroEquipmentTable& row,
                                                const ViewModel::EquipmentViewModel& equipment);
    static std::string GetGradeAbilityExplain(int specialAbilityIndex,
                                              const ViewModel::EquipmentViewModel& equipment);

    static MasterData::CurrencyType GetCurrencyTypeFromItemType(MasterData::ItemType itemType);

    // ---- unused in Brisel
    static Picture GetIntroSprite(int page);
    static Picture GetFlagImage(const std::string& flag);
    static bool IsHeroEquipment(MasterData::EquipmentType equipmentType);
    static std::vector<std::string> GetSplitArray(const std::string& info);  // at every "|"
};
}  // namespace Brisel::Helper
