// Turns what the rule tables say into what screens show: pictures by path,
// translated names, formatted stats and the explanations of special abilities.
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
    using Picture = Engine::Asset<Engine::Sprite>;  // none if there is no such picture

    // ---- pictures
    static Picture GetIntroSprite(int page);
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
    static Picture GetEquipmentDefaultIconSprite(int index);  // of an empty place
    static Picture GetFlagImage(const std::string& flag);

    // ---- names
    static std::string GetAbilityNameFromType(MasterData::AbilityType abilityType);
    static std::string GetEquipmentFeatureNameFromType(MasterData::EquipmentFeatureType featureType);
    static Engine::Color GetGradeColor(int grade);
    static std::string GetGradeText(int grade, bool isBrackets, bool addTierText);
    static std::string GetEquipmentGradeAndName(int grade, const std::string& name);

    // ---- stats
    static std::string GetAbilityValueToString(MasterData::AbilityType type, float val);
    // Which of the hero's stats a weapon scales with, as inline pictures; none if with none.
    static std::optional<std::string> GetWeaponAtkInfoForTmpSprite(
        const MasterData::HeroEquipmentTable& table);
    static std::string GetSpecialAbilityExplain(const MasterData::SpecialAbilityTable& row,
                                                const ViewModel::EquipmentViewModel& equipment);
    static std::string GetSpecialAbilityExplain(const MasterData::HeroEquipmentTable& row,
                                                const ViewModel::EquipmentViewModel& equipment);
    static std::string GetGradeAbilityExplain(int specialAbilityIndex,
                                              const ViewModel::EquipmentViewModel& equipment);

    // ---- small conversions
    static bool IsHeroEquipment(MasterData::EquipmentType equipmentType);
    static MasterData::CurrencyType GetCurrencyTypeFromItemType(MasterData::ItemType itemType);
    static std::vector<std::string> GetSplitArray(const std::string& info);  // at every "|"
};
}  // namespace Brisel::Helper
