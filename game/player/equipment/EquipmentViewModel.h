// All equipment, and every number with which the hero fights. A stat's total is the sum of what the hero, his
// things, the weapons and relics of this climb, weapon families and growth bring; it is asked ten times for
// each hit, so it is kept until one of them changes.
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
    bool IsEnableAddWeaponCount() const;

    // ---- totals
    float GetTotalAbility(AbilityType abilityType) const;
    int GetMaxHp() const;  // of the hero; relics that cost life leave him the least that the table allows
    float GetDefaultAbilityValue(AbilityType abilityType) const;
    // A base value with the stat's total applied: percent raise it (of AtkSpeedRate lower), points are added.
    float GetCalculateTotalAbilityValue(AbilityType abilityType, float defaultValue,
                                        float addAbilityValue = 0) const;
    // The row of a special ability that some worn thing has unlocked by its grade; null if none has.
    const MasterData::SpecialAbilityTable* CheckEquippedGradeSpecialData(
        MasterData::EquipmentSpecialAbilityType abilityType) const;

    // ---- weapon families
    std::vector<const Row*> CarriedWeapons() const;  // his own first
    float GetWeaponFeatureSetValue(AbilityType abilityType) const;
    int GetEquipmentFeatureTypeTotalCountForFeatureSet(MasterData::EquipmentFeatureType featureType) const;
    std::vector<MasterData::EquipmentFeatureType> GetEquipmentFeatureTypes(
        MasterData::EquipmentType equipmentType, int equipmentIndex) const;
    static bool IsHaveWeaponFeatureType(const Row& table, MasterData::EquipmentFeatureType featureType);

    // ---- one weapon
    float GetTotalWeaponAbility(const Row& row, AbilityType abilityType) const;
    float GetTotalWeaponAbility(const WeaponData& weaponData, AbilityType abilityType) const;
    float GetWeaponDefaultAbilityValue(const Row& row, AbilityType abilityType) const;
    float GetTotalWeaponAtkValue(const Row& row) const;
    float GetTotalWeaponDamageValue(const Row& row) const;
    // What a burn, a poisoning or a bleeding takes each second.
    float GetStatusDamage(const MasterData::SpecialAbilityTable& ability) const;

    // ---- one hit
    std::pair<float, bool> GetFinalWeaponDamageValue(const WeaponData& weaponData,
                                                     bool isMonsterFullHp) const;
    float GetWeaponCriRate(const WeaponData& weaponData) const;
    float CheckSpecialAbilityForAddCriRate() const;
    float GetEquipmentSpecialAbilityForDodgeThenAddDamageRate() const;  // 0 unless he has just dodged
    float GetHpSteal(const WeaponData& weaponData) const;
    int GetTotalDamage(float damage, bool isMaxHp) const;  // what the hero takes after his defence
    bool CheckDodge() const;
    float GetHpRegenerationTime() const;  // seconds between two ticks

private:
    static constexpr std::size_t STATS = MasterData::COUNT_OF<AbilityType>;
    float AddUpAbility(AbilityType abilityType) const;
    float Damage(const Row& row, float extraRate) const;
    unsigned Version() const;

    Engine::Inject<PlayerViewModel> _playerViewModel;
    mutable std::array<std::optional<float>, STATS> _totals;
    mutable unsigned _totalsVersion = 0;
};
}  // namespace Brisel::ViewModel
