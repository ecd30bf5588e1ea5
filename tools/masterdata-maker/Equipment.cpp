// These rows require certain names in the weapons' templates: "HeroWeapon<id>" with the skin "Default" and
// the clips "<id>/Idle" and "<id>/Attack"; for far weapons also "ProjectileGun<id>" with the clip
// "<id>/Bullet". The id is the four-digit line of the item; a hero weapon and a stage weapon of the same line
// share it.
#include "tools/masterdata-maker/Equipment.h"
#include "game/tables/Constants.h"
#include "tools/masterdata-maker/Sheet.h"
#include "tools/masterdata-maker/Specials.h"
#include "tools/masterdata-maker/WeaponLine.h"

namespace Maker {
using namespace MasterData;

namespace {
constexpr int GRADES = Constants::MAX_EQUIPMENT_GRADE;

struct GearLine {
    int Id = 0;
    EquipmentType Slot = EquipmentType::None;
    std::string IconName;
    std::string Always;  // special ability of a weapon
    std::string Grade1, Grade2, Grade3, Grade4, Grade5;
};
BOOST_DESCRIBE_STRUCT(GearLine, (), (Id, Slot, IconName, Always, Grade1, Grade2, Grade3, Grade4, Grade5))

// Saves contain these numbers, so they must not change: kind, grade and line, as in 1101022.
int EquipmentIndexOf(int kind, int grade, int line) { return kind * 1'000'000 + grade * 100'000 + line; }
enum Kind { HERO = 1, STAGE_WEAPON = 2, RELIC = 3 };

HeroEquipmentTable MakeItem(EquipmentType type, int line, int grade, const std::string& icon) {
    HeroEquipmentTable row;
    row.Enable = true;
    row.EquipmentType = type;
    row.EquipmentLocalIndex = line;
    row.EquipmentIndex =
        EquipmentIndexOf(type == EquipmentType::StageWeapon ? STAGE_WEAPON : HERO, grade, line);
    row.Grade = grade;
    row.Mergable = grade < GRADES;
    row.IconName = icon;
    row.KeyEquipmentName = fmt::format("KEY_EQUIPMENT_{:04}", line);
    row.HitEffectPrefabName = "none";
    row.AbilityValues = {0};  // for the None that an empty list becomes
    return row;
}

// The order of the stats matters: screens skip the first six by position. Other stats are added only if they
// are not zero, so that the card shows no empty lines.
void AddWeapon(HeroEquipmentTable& row, const WeaponLine& weapon, const Curves& curves) {
    row.PrefabName = fmt::format("HeroWeapon{}", weapon.Id);
    row.SkinName = "Default";
    row.AniNameIdle = fmt::format("{}/Idle", weapon.Id);
    row.AniNameAttack = fmt::format("{}/Attack", weapon.Id);
    row.WeaponDistanceType = weapon.IsNear() ? WeaponDistanceType::Near : WeaponDistanceType::Far;
    row.WeaponActionType = weapon.Action;
    const bool isHeavy =
        std::ranges::find(weapon.Families, EquipmentFeatureType::HeavyWeapon) != weapon.Families.end();
    row.HitEffectPrefabName = isHeavy ? "Hit_Heavy" : weapon.IsNear() ? "Hit_Near" : "Hit_Far";
    row.EquipmentFeatures = weapon.Families;
    const std::pair<AbilityType, float> stats[] = {
        {AbilityType::WeaponAtkValue, Round(weapon.Hit * curves.GradeFactor(row.Grade))},
        {AbilityType::WeaponNearDamageRate, weapon.Near},
        {AbilityType::WeaponFarDamageRate, weapon.Far},
        {AbilityType::WeaponElementalDamageRate, weapon.Elemental},
        {AbilityType::WeaponEngineeringRate, 0},
        {AbilityType::WeaponRangeRate, weapon.RangeShare},
        {AbilityType::CoolDownTime, weapon.Rest},
        {AbilityType::RangeValue, weapon.Reach},
        {AbilityType::CriRate, weapon.Crit},
        {AbilityType::CriDamageRate, 150},
        {AbilityType::HpStealRate, weapon.Steal},
        {AbilityType::HpStealAmountValue, weapon.Steal > 0 ? 2.0f : 0.0f},
        {AbilityType::KnockBackValue, weapon.Push},
    };
    constexpr std::size_t ALWAYS = 6;
    row.AbilityValues.clear();
    for (const auto& [type, value] : stats) {
        if (value == 0 && row.AbilityValues.size() >= ALWAYS) continue;
        row.AbilityTypes.push_back(type);
        row.AbilityValues.push_back(value);
    }
}

std::vector<StageRelicTable> MakeRelics(const Curves& curves) {
    auto relics = ReadSheet<StageRelicTable>("relics");
    int line = 0;
    for (StageRelicTable& relic : relics) {
        relic.Enable = true;
        relic.EquipmentType = EquipmentType::StageRelic;
        relic.EquipmentLocalIndex = ++line;
        relic.EquipmentIndex = EquipmentIndexOf(RELIC, relic.Grade, line);
        relic.Cost = curves.RelicPrices.at(std::size_t(relic.Grade) - 1);
        relic.OpenStage = 1;
        relic.KeyEquipmentName = fmt::format("KEY_EQUIPMENT_{:04}", line);
        relic.EquipmentFeatures = {EquipmentFeatureType::Relic, EquipmentFeatureType::None};
    }
    return relics;
}
}  // namespace

Equipment MakeEquipment(const Curves& curves) {
    Equipment made;
    Specials specials;
    const auto weapons = ReadSheet<WeaponLine>("weapons");
    const auto weaponOf = [&](int id) -> const WeaponLine& {
        for (const WeaponLine& weapon : weapons)
            if (weapon.Id == id) return weapon;
        throw std::invalid_argument(fmt::format("weapons.tsv has no {}", id));
    };

    // Hero equipment comes first, since a lookup by line and grade returns the first match.
    for (const GearLine& gear : ReadSheet<GearLine>("gear"))
        for (int grade = 1; grade <= GRADES; ++grade) {
            auto& row = made.equipment.emplace_back(MakeItem(gear.Slot, gear.Id, grade, gear.IconName));
            if (gear.Slot == EquipmentType::HeroWeapon) {
                AddWeapon(row, weaponOf(gear.Id), curves);
                row.SpecialAbilityIndexList = {
                    specials.IndexOf(gear.Always, grade, curves.GradeFactor(grade))};
            } else {
                row.EquipmentFeatures = {EquipmentFeatureType::None, EquipmentFeatureType::None};
            }
            for (const auto& cell : {gear.Grade1, gear.Grade2, gear.Grade3, gear.Grade4, gear.Grade5})
                row.GradeAbilityIndexList.push_back(specials.IndexOf(cell));
        }
    for (const WeaponLine& weapon : weapons)
        for (int grade = 1; grade <= GRADES; ++grade) {
            auto& row = made.equipment.emplace_back(
                MakeItem(EquipmentType::StageWeapon, weapon.Id, grade, weapon.IconName));
            AddWeapon(row, weapon, curves);
            row.Cost = curves.WeaponPrices.at(std::size_t(grade) - 1);
            row.Sell = int(float(row.Cost) * curves.SellRate / 100);
            row.SpecialAbilityIndexList = {
                specials.IndexOf(weapon.SpecialAbility, grade, curves.GradeFactor(grade))};
        }
    made.specials = specials.Rows();
    made.relics = MakeRelics(curves);
    return made;
}

namespace {
// The bonus of a family for two and for six weapons; values between are interpolated.
struct FamilyLine {
    EquipmentFeatureType Family = EquipmentFeatureType::None;
    std::vector<AbilityType> AbilityTypes;
    std::vector<float> WithTwo, WithSix;
};
BOOST_DESCRIBE_STRUCT(FamilyLine, (), (Family, AbilityTypes, WithTwo, WithSix))
}  // namespace

std::vector<WeaponFeatureSetTable> MakeFamilies() {
    constexpr std::size_t STATS = 3, COUNTS = 6;
    std::vector<WeaponFeatureSetTable> rows;
    for (const FamilyLine& family : ReadSheet<FamilyLine>("families")) {
        WeaponFeatureSetTable& row = rows.emplace_back();
        row.EquipmentFeatureType = family.Family;
        row.SetAbilityTypes = family.AbilityTypes;
        row.SetAbilityTypes.resize(STATS, AbilityType::None);
        row.SetAbilityValues.resize(STATS * COUNTS);
        for (std::size_t stat = 0; stat < family.AbilityTypes.size(); ++stat)
            for (std::size_t count = 2; count <= COUNTS; ++count)
                row.SetAbilityValues.at(stat * COUNTS + count - 1) = Round(std::lerp(
                    family.WithTwo.at(stat), family.WithSix.at(stat), float(count - 2) / (COUNTS - 2)));
    }
    return rows;
}

// Spaces the weapons evenly around the hero, starting above its right hand.
std::vector<WeaponPositionTable> MakeWeaponPositions(int mostWeapons) {
    std::vector<WeaponPositionTable> rows;
    for (int count = 1; count <= mostWeapons; ++count) {
        WeaponPositionTable& row = rows.emplace_back();
        row.EquipmentCount = count;
        row.Distance = 1.5f;  // outside the hero's body, but less than the shortest reach
        for (int i = 0; i < count; ++i) row.Angles.push_back(Round(std::fmod(30 + 360.0 * i / count, 360)));
    }
    return rows;
}
}  // namespace Maker
