// All equipment, and the hero's stats. The total of a stat is the sum of the hero's own value, permanent
// equipment, weapons and relics of this climb, weapon families and growth. It is read ten times for each hit,
// so it is cached until one of them changes.
#pragma once
#include <array>
#include <optional>
#include <utility>
#include "engine/core/Container.h"
#include "game/player/equipment/HeroInventory.h"
#include "game/player/equipment/StageInventory.h"
#include "game/player/equipment/WeaponData.h"
#include "game/tables/Forward.h"

namespace Brisel::ViewModel {
class PlayerViewModel;

class EquipmentViewModel : public HeroInventory, public StageInventory {
public:
    using AbilityType = MasterData::AbilityType;
    using Row = MasterData::HeroEquipmentTable;

    void Initialize();
    bool IsEnableAddWeaponCount() const;  // the hero can carry one more weapon

    // ---- totals
    float GetTotalAbility(AbilityType abilityType) const;
    int GetMaxHp() const;  // of the hero; at least the minimum in the table
    float GetDefaultAbilityValue(AbilityType abilityType) const;
    // Applies the total of a stat to a base value. Points are added. A percentage raises the value, or lowers
    // it for AtkSpeedRate.
    float GetCalculateTotalAbilityValue(AbilityType abilityType, float defaultValue,
                                        float addAbilityValue = 0) const;
    // Returns the special ability if the grade of an equipped item has unlocked it, otherwise null.
    const MasterData::SpecialAbilityTable* CheckEquippedGradeSpecialData(
        MasterData::EquipmentSpecialAbilityType abilityType) const;

    // ---- weapon families
    std::vector<const Row*> CarriedWeapons() const;  // the hero's own first
    float GetWeaponFeatureSetValue(AbilityType abilityType) const;
    int GetEquipmentFeatureTypeTotalCountForFeatureSet(MasterData::EquipmentFeatureType featureType) const;
    std::vector<MasterData::EquipmentFeatureType> GetEquipmentFeatureTypes(
        MasterData::EquipmentType equipmentType, int equipmentIndex) const;
    static bool IsHaveWeaponFeatureType(const Row& table, MasterData::EquipmentFeatureType featureType);

    // ---- one weapon
    float GetTotalWeaponAbility(const Row& row, AbilityType abilityType) const;
    float GetTotalWeaponAbility(const WeaponData& weaponData, AbilityType abilityType) const;
    float GetTotalWeaponAtkValue(const Row& row) const;     // with its share of the hero's damage stats
    float GetTotalWeaponDamageValue(const Row& row) const;  // of a hit that is not critical
    // Damage per second of a burn, poison or bleeding.
    float GetStatusDamage(const MasterData::SpecialAbilityTable& ability) const;

    // ---- one hit
    // Returns the damage, and whether the hit is critical.
    std::pair<float, bool> GetFinalWeaponDamageValue(const WeaponData& weaponData,
                                                     bool isMonsterFullHp) const;
    float GetWeaponCriRate(const WeaponData& weaponData) const;
    float CheckSpecialAbilityForAddCriRate() const;                     // bonus on monsters at full health
    float GetEquipmentSpecialAbilityForDodgeThenAddDamageRate() const;  // 0 unless the hero has just dodged
    float GetHpSteal(const WeaponData& weaponData) const;
    int GetTotalDamage(float damage, bool isMaxHp) const;  // damage to the hero after defence
    bool CheckDodge() const;
    float GetHpRegenerationTime() const;  // seconds between two ticks

    // ---- unused in Brisel
    float GetWeaponDefaultAbilityValue(const Row& row, AbilityType abilityType) const;

private:
    static constexpr std::size_t STATS = MasterData::COUNT_OF<AbilityType>;
    float ComputeTotal(AbilityType abilityType) const;
    float Damage(const Row& row, float extraRate = 0) const;
    unsigned Version() const;

    Engine::Inject<PlayerViewModel> _playerViewModel;
    mutable std::array<std::optional<float>, STATS> _totals;
    mutable unsigned _totalsVersion = 0;
};
}  // namespace Brisel::ViewModel
