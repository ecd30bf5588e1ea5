#include <numeric>
#include "game/tables/AllTables.h"
#include "game/tables/Constants.h"
#include "game/tables/TableExtension.h"
#include "tools/check-resources-rules/Rules.h"

namespace Check {
using namespace MasterData;
using namespace MasterData::Extension;

namespace {
using Special = EquipmentSpecialAbilityType;
constexpr std::size_t OFFERS = 4;                    // cards in the workshop
constexpr int MERGE_SLOTS = 5;                       // things that fit into the merge menu
constexpr int FIRST_CHOICES[] = {1101022, 1102010};  // what a new player chooses from

template <class Row>
void ExpectStats(Report& report, const Row& row) {
    report.Expect(row, row.AbilityTypes.size() == row.AbilityValues.size(),
                  "{} AbilityTypes, but {} AbilityValues", row.AbilityTypes.size(), row.AbilityValues.size());
}

// Nobody reads the totals of these, so a thing that raises one does nothing.
bool HasTotal(AbilityType ability) {
    switch (ability) {
        case AbilityType::LuckValue:
        case AbilityType::MonsterSpeedRate:
        case AbilityType::CostRate:
        case AbilityType::EnemiesRate:
        case AbilityType::PriceRate:
        case AbilityType::CoolDownTime:
        case AbilityType::WeaponAtkValue:
        case AbilityType::WeaponNearDamageRate:
        case AbilityType::WeaponFarDamageRate:
        case AbilityType::WeaponElementalDamageRate:
        case AbilityType::WeaponEngineeringRate:
        case AbilityType::WeaponRangeRate:
            return false;
        default:
            return true;
    }
}

void CheckHeroes(Report& report) {
    int index = 0, defaults = 0;
    for (const HeroTable& hero : HeroTable::Manager()) {
        report.Expect(hero, hero.Index == ++index, "heroes count from 1 in the order of the file");
        report.Expect(hero, hero.HeroIndex != 0, "HeroIndex 0 means that none is chosen");
        report.Expect(hero, hero.MaxWeaponCount >= 2 && hero.MaxWeaponCount <= 6,
                      "carries {} weapons, not 2 to 6", hero.MaxWeaponCount);
        ExpectStats(report, hero);
        const float life = TableExtension::GetAbilityValue(hero, AbilityType::MaxHpValue) +
                           TableExtension::GetDefaultAbility(AbilityType::MaxHpValue);
        report.Expect(hero, life >= 1, "has {} life", life);
        defaults += hero.DefaultEquip;
    }
    report.ExpectUnique(HeroTable::Manager(), "HeroIndex", [](const auto& hero) { return hero.HeroIndex; });
    report.Expect(defaults == 1, "HeroTable: {} heroes are the default", defaults);
}

bool IsWeapon(const HeroEquipmentTable& row) {
    return row.EquipmentType == EquipmentType::HeroWeapon || row.EquipmentType == EquipmentType::StageWeapon;
}
bool IsStageWeapon(const HeroEquipmentTable& row) { return row.EquipmentType == EquipmentType::StageWeapon; }

void CheckWeapon(Report& report, const HeroEquipmentTable& row) {
    static const std::vector<AbilityType> ORDER = {
        AbilityType::WeaponAtkValue,
        AbilityType::WeaponNearDamageRate,
        AbilityType::WeaponFarDamageRate,
        AbilityType::WeaponElementalDamageRate,
        AbilityType::WeaponEngineeringRate,
        AbilityType::WeaponRangeRate,
        AbilityType::CoolDownTime,
        AbilityType::RangeValue,
        AbilityType::CriRate,
        AbilityType::CriDamageRate,
        AbilityType::HpStealRate,
        AbilityType::HpStealAmountValue,
        AbilityType::KnockBackValue,
    };
    constexpr std::size_t ALWAYS = 6;
    auto place = ORDER.begin();
    for (const AbilityType type : row.AbilityTypes) {
        place = std::find(place, ORDER.end(), type);
        report.Expect(row, place != ORDER.end(), "{} is out of order", NameOf(type));
    }
    report.Expect(row,
                  row.AbilityTypes.size() >= ALWAYS &&
                      std::equal(ORDER.begin(), ORDER.begin() + ALWAYS, row.AbilityTypes.begin()),
                  "a weapon names its hit and all five shares");
    const auto own = [&](AbilityType type) { return TableExtension::GetAbilityValue(row, type); };
    report.Expect(row, own(AbilityType::CoolDownTime) > 0, "never rests");
    report.Expect(row, own(AbilityType::RangeValue) > 0, "reaches nowhere");
    report.Expect(row, own(AbilityType::CriDamageRate) >= 100, "a critical hit would be weaker than another");

    const bool near =
        row.WeaponDistanceType == WeaponDistanceType::Near &&
        (row.WeaponActionType == WeaponActionType::Prod || row.WeaponActionType == WeaponActionType::Wield);
    const bool far =
        row.WeaponDistanceType == WeaponDistanceType::Far && row.WeaponActionType == WeaponActionType::Shoot;
    report.Expect(row, near || far, "{} and {} do not go together", NameOf(row.WeaponDistanceType),
                  NameOf(row.WeaponActionType));
    report.Expect(row, row.EquipmentFeatures.size() == Constants::MAX_EQUIPMENT_FEATURE_TYPE_COUNT,
                  "a weapon has two families");
    if (far)
        report.Expect(row, TableExtension::GetHeroEquipmentTable(row.EquipmentLocalIndex, 1),
                      "its line needs a grade 1, which prepares the bullets");
}

void CheckAbilitiesOf(Report& report, const HeroEquipmentTable& row) {
    for (const int special : row.SpecialAbilityIndexList)
        report.Expect(row, TableExtension::GetSpecialAbilityTable(special), "no special ability {}", special);
    const auto& grades = row.GradeAbilityIndexList;
    if (IsStageWeapon(row))
        return report.Expect(row, grades.empty(), "stage weapons have no abilities by grade");
    report.Expect(row, grades.size() == Constants::MAX_EQUIPMENT_GRADE, "{} abilities by grade, not 5",
                  grades.size());
    for (const int special : grades)
        report.Expect(row, TableExtension::GetSpecialAbilityTable(special), "no special ability {}", special);
    const auto* first = grades.empty() ? nullptr : TableExtension::GetSpecialAbilityTable(grades[0]);
    if (IsWeapon(row))
        report.Expect(row, first && first->SpecialAbilityType == Special::None,
                      "a weapon gains nothing at grade 1");
}

void CheckThings(Report& report) {
    std::set<std::pair<int, int>> lines[2];
    for (const HeroEquipmentTable* thing : TableExtension::GetHeroEquipmentTableList()) {
        const HeroEquipmentTable& row = *thing;
        report.Expect(row, row.Grade >= 1 && row.Grade <= Constants::MAX_EQUIPMENT_GRADE, "grade {}",
                      row.Grade);
        ExpectStats(report, row);
        CheckAbilitiesOf(report, row);
        if (IsWeapon(row)) CheckWeapon(report, row);

        report.Expect(row, lines[IsStageWeapon(row)].insert({row.EquipmentLocalIndex, row.Grade}).second,
                      "line {} has grade {} already", row.EquipmentLocalIndex, row.Grade);
        if (!IsStageWeapon(row))
            report.Expect(row, !lines[true].contains({row.EquipmentLocalIndex, row.Grade}),
                          "must stand before the stage weapon of its line, or merging finds that one");
        const auto& same = TableExtension::GetHeroEquipmentTableList(row.EquipmentType, row.Grade + 1);
        const bool next = std::any_of(same.begin(), same.end(), [&](const HeroEquipmentTable* other) {
            return other->EquipmentLocalIndex == row.EquipmentLocalIndex;
        });
        report.Expect(row, next || !row.Mergable, "merges into a grade that does not exist");
        report.Expect(row, !TableExtension::GetStageRelicTableList().empty() && row.EquipmentIndex > 0,
                      "has no index");
    }

    std::set<int> indices;
    for (const auto* row : TableExtension::GetHeroEquipmentTableList())
        report.Expect(*row, indices.insert(row->EquipmentIndex).second, "EquipmentIndex {} is there already",
                      row->EquipmentIndex);
    for (const auto* row : TableExtension::GetStageRelicTableList())
        report.Expect(*row, indices.insert(row->EquipmentIndex).second, "EquipmentIndex {} is there already",
                      row->EquipmentIndex);
    for (const int choice : FIRST_CHOICES) {
        const auto* row = TableExtension::GetHeroEquipmentTable(choice);
        report.Expect(row && row->EquipmentType == EquipmentType::HeroWeapon,
                      "HeroEquipmentTable: a new player chooses {}, which is no hero weapon", choice);
    }
    report.Expect(
        !TableExtension::GetHeroEquipmentTableList(EquipmentType::HeroWeapon, 2).empty(),
        "HeroEquipmentTable: the box of the tutorial holds a hero weapon of grade 2; there is none");
}

void CheckRelics(Report& report) {
    for (const StageRelicTable& row : StageRelicTable::Manager()) {
        report.Expect(row, row.EquipmentType == EquipmentType::StageRelic, "is no relic");
        report.Expect(row, row.EquipmentFeatures.size() == 2, "{} families, not two",
                      row.EquipmentFeatures.size());
        ExpectStats(report, row);
        for (const AbilityType ability : row.AbilityTypes)
            report.Expect(row, HasTotal(ability), "{} does nothing", NameOf(ability));
    }
}

// A grade that can be offered must have enough to offer, or drawing never ends.
void CheckOffers(Report& report) {
    const auto& table = StageEquipmentAppearTable::Manager();
    int grade = 0, stage = 0;
    float others = 0;
    for (const StageEquipmentAppearTable& row : table) {
        report.Expect(row, row.Grade == ++grade, "row {} stands for grade {}", grade, grade);
        report.Expect(row, row.MinAppearStage >= stage, "grades come in order");
        stage = row.MinAppearStage;
        if (grade > 1) others += row.MaxRate;
        report.Expect(row, TableExtension::GetStageRelicTableListForGrade(grade).size() >= OFFERS,
                      "too few relics of this grade");
        const auto& weapons = TableExtension::GetStageEquipmentTableListForGrade(grade);
        for (const WeaponDistanceType distance : {WeaponDistanceType::Near, WeaponDistanceType::Far})
            report.Expect(row,
                          std::size_t(std::count_if(weapons.begin(), weapons.end(),
                                                    [=](const auto* weapon) {
                                                        return weapon->WeaponDistanceType == distance;
                                                    })) >= OFFERS,
                          "too few {} weapons of this grade", NameOf(distance));
    }
    report.Expect(others <= 100, "StageEquipmentAppearTable: the higher grades can come to {} %", others);
    if (table.size() == 0) return report.Expect(false, "StageEquipmentAppearTable is empty");
    const auto& first = table[0];
    report.Expect(first,
                  first.MinAppearStage <= 1 && first.DefaultRate == 100 && first.IncreaseRate == 0 &&
                      first.MaxRate == 100,
                  "grade 1 is what remains: from stage 1 on, 100 %, 0, 100 %");
}

void CheckMerging(Report& report) {
    report.ExpectUnique(HeroEquipmentMergeTable::Manager(), "Grade",
                        [](const auto& row) { return row.Grade; });
    for (int grade = 1; grade < Constants::MAX_EQUIPMENT_GRADE; ++grade) {
        const auto* row = TableExtension::GetHeroEquipmentMergeTableFromGrade(grade);
        report.Expect(row && row->NeedAmount >= 2 && row->NeedAmount <= MERGE_SLOTS,
                      "HeroEquipmentMergeTable: grade {} merges from 2 to {} things", grade, MERGE_SLOTS);
    }
}

// The stat that a special ability of this type must add to; None if it adds to none.
AbilityType StatOf(Special type) {
    switch (type) {
        case Special::AddMaxHp:
            return AbilityType::MaxHpValue;
        case Special::AddDefence:
        case Special::GradeDefenceValue:
            return AbilityType::DefenceValue;
        case Special::AddHarvesting:
            return AbilityType::HarvestingValue;
        case Special::AddSpeedRate:
        case Special::GradeSpeedRate:
            return AbilityType::SpeedRate;
        case Special::GradeNearDamageValue:
            return AbilityType::NearDamageValue;
        case Special::GradeFarDamageValue:
            return AbilityType::FarDamageValue;
        case Special::GradeElementalDamageValue:
            return AbilityType::ElementalDamageValue;
        case Special::GradeDamageRate:
            return AbilityType::DamageRate;
        case Special::GradeCriRate:
            return AbilityType::CriRate;
        case Special::GradeCriDamageRate:
            return AbilityType::CriDamageRate;
        case Special::GradeCoolDownTime:
            return AbilityType::AtkSpeedRate;
        case Special::GradeExplosionDamageRate:
            return AbilityType::ExplosionDamageRate;
        case Special::GradeExplosionRangeValue:
            return AbilityType::ExplosionRangeValue;
        case Special::GradeDodgeRate:
            return AbilityType::DodgeRate;
        default:
            return AbilityType::None;
    }
}

void CheckSpecialValue(Report& report, const SpecialAbilityTable& row) {
    const float value = row.SpecialAbilityValue;
    switch (row.SpecialAbilityType) {
        case Special::Penetrate:
        case Special::Bounce:
        case Special::Burn:
        case Special::Bleeding:
        case Special::Poisoning:
        case Special::CriRate100ForXAttackCount:
            return report.Expect(row, value >= 1 && value == std::floor(value), "{} is a count", value);
        case Special::ProjectileFar:
        case Special::ProjectileElement:
            report.Expect(row, value >= 1 && value <= Constants::WEAPON_SPECIAL_EFFECT_PROJECTILE_MAX_AMOUNT,
                          "{} bullets", value);
            return report.Expect(row,
                                 row.SpecialAbilityProjectile == "SpecialEffectProjectile1002" ||
                                     row.SpecialAbilityProjectile == "SpecialEffectProjectile1036",
                                 "there are no bullets called \"{}\"", row.SpecialAbilityProjectile);
        case Special::DodgeThenRecoverHp:
        case Special::DodgeThenAddDamageRate:
        case Special::CriThenAddAtkSpeedRate:
            return report.Expect(row, row.CoolDownTime > 0, "never ends");
        case Special::ReviveAndStartHpRate:
        case Special::ReviveAndStartHpMax:
            return report.Expect(row, value > 0 && value <= 100, "gets up with {} % life", value);
        case Special::PoisoningPool:
        case Special::AddBulletThree:
            return report.Expect(row, false, "this type does nothing");
        default:
            return;
    }
}

void CheckSpecials(Report& report) {
    report.ExpectUnique(SpecialAbilityTable::Manager(), "SpecialAbilityIndex",
                        [](const auto& row) { return row.SpecialAbilityIndex; });
    bool none = false;
    for (const SpecialAbilityTable& row : SpecialAbilityTable::Manager()) {
        report.Expect(row, row.SpecialAbilityIndex >= 1, "index {} means an empty place",
                      row.SpecialAbilityIndex);
        none |= row.SpecialAbilityType == Special::None;
        CheckSpecialValue(report, row);
        const AbilityType stat = StatOf(row.SpecialAbilityType);
        report.Expect(
            row, stat == AbilityType::None || (row.IsIncludeTotalAbility && row.AbilityType == stat),
            "{} works only as part of the total of {}", NameOf(row.SpecialAbilityType), NameOf(stat));
        report.Expect(row, !row.IsIncludeTotalAbility || HasTotal(row.AbilityType), "{} does nothing",
                      NameOf(row.AbilityType));
    }
    report.Expect(none, "SpecialAbilityTable: no row does nothing, as weapons need at grade 1");
}

void CheckFamilies(Report& report) {
    constexpr std::size_t COUNTS = Constants::MAX_ABILITY_COUNT_PER_WEAPON_FEATURE_SET;
    constexpr std::size_t STATS = Constants::MAX_SET_COUNT_PER_WEAPON_FEATURE;
    report.ExpectUnique(WeaponFeatureSetTable::Manager(), "family",
                        [](const auto& row) { return row.EquipmentFeatureType; });
    report.Expect(WeaponFeatureSetTable::Manager().size() == 15, "WeaponFeatureSetTable: {} families, not 15",
                  WeaponFeatureSetTable::Manager().size());
    for (const WeaponFeatureSetTable& row : WeaponFeatureSetTable::Manager()) {
        const auto& values = row.SetAbilityValues;
        if (row.SetAbilityTypes.size() != STATS || values.size() != STATS * COUNTS) {
            report.Expect(row, false, "{} stats and {} values, not 3 and 18", row.SetAbilityTypes.size(),
                          values.size());
            continue;
        }
        for (std::size_t stat = 0; stat < STATS; ++stat) {
            report.Expect(row, values[stat * COUNTS] == 0, "a single weapon is no set");
            report.Expect(row, HasTotal(row.SetAbilityTypes[stat]), "{} does nothing",
                          NameOf(row.SetAbilityTypes[stat]));
        }
    }
}

void CheckPositions(Report& report) {
    int most = 0;
    for (const HeroTable& hero : HeroTable::Manager()) most = std::max(most, hero.MaxWeaponCount);
    report.ExpectUnique(WeaponPositionTable::Manager(), "EquipmentCount",
                        [](const auto& row) { return row.EquipmentCount; });
    report.Expect(int(WeaponPositionTable::Manager().size()) >= most,
                  "WeaponPositionTable: no row for {} weapons", most);
    int count = 0;
    for (const WeaponPositionTable& row : WeaponPositionTable::Manager()) {
        report.Expect(row, row.EquipmentCount == ++count, "counts go up from 1");
        report.Expect(row, int(row.Angles.size()) == row.EquipmentCount, "{} angles for {} weapons",
                      row.Angles.size(), row.EquipmentCount);
    }
}
}  // namespace

void CheckEquipment(Report& report) {
    CheckHeroes(report);
    CheckThings(report);
    CheckRelics(report);
    CheckOffers(report);
    CheckMerging(report);
    CheckSpecials(report);
    CheckFamilies(report);
    CheckPositions(report);
}
}  // namespace Check
