/*
 * Checks floors, monsters, their special abilities and groups, drops and boss boxes. CheckStages
 * walks through the tables and passes single rows to the functions above it, while rules about a
 * whole table, such as unbroken numbers, unique indices or sums of weights, stand beside the
 * loops. References from one table to another are tested with the lookups of TableExtension, so
 * the tables must be loaded before. A broken rule is added to the report and the checks go on, so
 * one run can show many problems.
 */
#include <numeric>
#include "engine/templates/Fields.h"
#include "game/tables/AllTables.h"
#include "game/tables/TableExtension.h"
#include "tools/check-resources-rules/Rules.h"

namespace Check {
using namespace MasterData;
using namespace MasterData::Extension;

namespace {
constexpr int LAST_OFFER = 10;     // the last stage that unlocks an offer
constexpr float TELEGRAPH = 0.5f;  // seconds; telegraphed attacks must not hit earlier

// The cells contain colours without "#", which is added for the parser. The length is tested
// first, so that other lengths do not reach it. The parsed colour itself is not used.
bool IsColor(const std::string& digits) {
    Engine::Color color;
    return digits.size() == 6 && Engine::ParseColor("#" + digits, color);
}

void CheckStage(Report& report, const StageTable& row) {
    // Exactly 10 s is already too short.
    report.Expect(row, row.PlayTime > 10, "PlayTime {} must be above 10 s", row.PlayTime);
    // A floor without bosses may contain any BossBoxIndex, because the lookup is skipped when
    // BossAmount is 0.
    report.Expect(row, row.BossAmount == 0 || TableExtension::GetBossBoxTable(row.BossBoxIndex),
                  "BossBoxTable has no BoxIndex {}", row.BossBoxIndex);
    // Two single colours and two lists of colours are joined, so that one loop tests them all.
    std::vector<std::string> colors = {row.IdleModeOutlineBgColor, row.BgColor};
    for (const auto& pair : {row.MonsterEyeColor, row.MonsterBodyColor})
        colors.insert(colors.end(), pair.begin(), pair.end());
    for (const std::string& color : colors)
        report.Expect(row, IsColor(color), "colour \"{}\" is not six hexadecimal digits", color);
}

// Tests whether the columns of a monster fit each other. Many rules have the form "not this kind,
// or the value is right", so a column is free when the monster's kind does not use it.
void CheckMonster(Report& report, const MonsterTable& row) {
    const auto* ability = TableExtension::GetMonsterSpecialAbilityTable(row.MonsterSpecialAbilityIndex);
    // If the ability is missing, the type falls back to None. The missing row is reported, and the
    // other rules can still run without reading it.
    const auto type = ability ? ability->MonsterSpecialAbilityType : MonsterSpecialAbilityType::None;
    report.Expect(row, ability, "MonsterSpecialAbilityTable has no MonsterSpecialAbilityIndex {}",
                  row.MonsterSpecialAbilityIndex);
    report.Expect(row, row.Hp >= 1, "Hp {} must be at least 1, or the monster cannot be defeated", row.Hp);
    report.Expect(row, row.MonsterType == MonsterType::Boss || row.MoveSpeed > 0,
                  "MoveSpeed {} must be above 0; only bosses may stand still", row.MoveSpeed);
    report.Expect(row, row.MonsterStatusEffectScale.x > 0 && row.MonsterStatusEffectScale.y > 0,
                  "MonsterStatusEffectScale {}|{} must be above 0, or the status icons are invisible",
                  row.MonsterStatusEffectScale.x, row.MonsterStatusEffectScale.y);

    const bool shoots = row.WeaponActionType == WeaponActionType::Shoot;
    // A list of permitted actions: an action added to the enum later is reported until it gets a
    // case here.
    switch (row.WeaponActionType) {
        case WeaponActionType::None:
        case WeaponActionType::Shoot:
        case WeaponActionType::Rush:
        case WeaponActionType::SliceDelay:
            break;
        default:
            report.Expect(row, false, "WeaponActionType {} is not available to monsters",
                          NameOf(row.WeaponActionType));
    }
    // Equal limits are allowed and mean a constant pause between attacks.
    report.Expect(row, row.MinWeaponCoolDown <= row.MaxWeaponCoolDown,
                  "MinWeaponCoolDown {} is above MaxWeaponCoolDown {}", row.MinWeaponCoolDown,
                  row.MaxWeaponCoolDown);
    // Monsters without a weapon action may keep 0 here.
    report.Expect(row, row.WeaponActionType == WeaponActionType::None || row.MinWeaponCoolDown > 0,
                  "MinWeaponCoolDown {} must be above 0 for a monster that attacks", row.MinWeaponCoolDown);
    report.Expect(row, !shoots || row.FireAmount >= 1,
                  "FireAmount {} must be at least 1, or the monster attacks without bullets", row.FireAmount);
    // Bullets come from two sources, the Shoot action and the DieAndProjectile ability. A monster
    // that rushes and has this ability therefore needs a WeaponSpeed above 0 too.
    report.Expect(row,
                  (!shoots && type != MonsterSpecialAbilityType::DieAndProjectile) || row.WeaponSpeed > 0,
                  "WeaponSpeed {} must be above 0, or the bullets do not move", row.WeaponSpeed);
    // The limit itself is not enough: 0.5 is reported, 0.6 passes.
    report.Expect(
        row, row.WeaponActionType != WeaponActionType::SliceDelay || row.SliceDelayAttackTerm > TELEGRAPH,
        "SliceDelayAttackTerm {} must be above {} s, or the player has no time to see the warning",
        row.SliceDelayAttackTerm, TELEGRAPH);
    report.Expect(row, row.WeaponActionType != WeaponActionType::Rush || row.RushMoveSpeedRate > 0,
                  "RushMoveSpeedRate {} must be above 0, or the monster does not move when it rushes",
                  row.RushMoveSpeedRate);
    // Both sides must be equal: a boss with None gives true and false and is reported, and so does
    // another monster with a boss attack.
    report.Expect(
        row,
        (row.MonsterType == MonsterType::Boss) == (row.MonsterBossAttackType != MonsterBossAttackType::None),
        "MonsterType {} does not fit MonsterBossAttackType {}: bosses need one, other monsters None",
        NameOf(row.MonsterType), NameOf(row.MonsterBossAttackType));
}

// The meaning of RandomMinMaxValue and the Value columns depends on the type of the ability. One
// rule holds for all types, and the switch adds those of a single type.
void CheckMonsterAbility(Report& report, const MonsterSpecialAbilityTable& row) {
    using Type = MonsterSpecialAbilityType;
    const auto [least, most] = row.RandomMinMaxValue;
    // Equal limits pass, and so does 0|0. Types that need more say so below.
    report.Expect(row, 0 <= least && least <= most,
                  "RandomMinMaxValue {}|{} must be an ascending range from 0", least, most);
    switch (row.MonsterSpecialAbilityType) {
        case Type::DropItemAfterDie:
            // 2|4 passes, 1.5|3 is reported.
            return report.Expect(
                row, least == std::floor(least) && most == std::floor(most),
                "RandomMinMaxValue {}|{} must be whole numbers, because it counts the dropped coins", least,
                most);
        case Type::MagicHeal:
            // Testing the lower limit is enough, because the rule above already demands that the
            // upper one is not below it.
            report.Expect(row, least > 0,
                          "RandomMinMaxValue {}|{} must be above 0, because it is the pause between two "
                          "healings in seconds",
                          least, most);
            // Healing needs a positive Value1 as well, so it continues with the rule of the next
            // types. A break here would lose that check.
            [[fallthrough]];
        case Type::MagicPower:
        case Type::IncreaseSpeed:
        case Type::DieAndProjectile:
            return report.Expect(row, row.Value1 > 0, "Value1 {} must be above 0, or {} has no effect",
                                 row.Value1, NameOf(row.MonsterSpecialAbilityType));
        case Type::MonsterCreatorA:
            report.Expect(row, row.Value1 > 0, "Value1 {} must be above 0, or no monsters are created",
                          row.Value1);
            // Value3 contains the MonsterIndex of the monster to create, converted to int for the
            // lookup.
            return report.Expect(row, TableExtension::GetMonsterTable(int(row.Value3)),
                                 "Value3: MonsterTable has no MonsterIndex {} to create", row.Value3);
        case Type::Incorporate:
            return report.Expect(row, false, "MonsterSpecialAbilityType {} has no effect in the game",
                                 NameOf(row.MonsterSpecialAbilityType));
        // The other types have no rule beyond the common range.
        default:
            return;
    }
}

void CheckGroup(Report& report, const MonsterGroupTable& row) {
    // 1 and 1 pass as a fixed amount; 0 and 3 are reported, because the range could yield an empty
    // group.
    report.Expect(row, 1 <= row.MinAmount && row.MinAmount <= row.MaxAmount,
                  "MinAmount {} and MaxAmount {} must be an ascending range from 1", row.MinAmount,
                  row.MaxAmount);
    report.Expect(row, 0 < row.MinRepeatTime && row.MinRepeatTime <= row.MaxRepeatTime,
                  "MinRepeatTime {} and MaxRepeatTime {} must be an ascending range above 0 s",
                  row.MinRepeatTime, row.MaxRepeatTime);
    report.Expect(row, row.CreateDistance >= 0, "CreateDistance {} must not be negative", row.CreateDistance);
}

void CheckDrops(Report& report) {
    // Counts the kinds of drops from the last enum member, assuming that the values run from 0
    // without gaps. A kind added after BossBox must replace it here.
    constexpr int TYPES = int(DropItemType::BossBox) + 1;
    report.ExpectUnique(DropItemTable::Manager(), "DropItemType",
                        [](const auto& row) { return row.DropItemType; });
    // As the kinds must also be different, this number of rows means one row for each kind.
    report.Expect(int(DropItemTable::Manager().size()) == TYPES,
                  "DropItemTable: {} rows, but there are {} kinds of drops", DropItemTable::Manager().size(),
                  TYPES);
    int idle = 0, stage = 0, coins = 0;
    for (const DropItemTable& row : DropItemTable::Manager()) {
        const bool box = row.DropItemType == DropItemType::BossBox;
        // For other kinds, the first half is true and the weights are free. The box must stay out
        // of both random draws.
        report.Expect(row,
                      !box || (row.RateIdleMode == 0 && row.RateStageMode == 0 &&
                               row.GetCurrencyType == CurrencyType::None),
                      "BossBox needs RateIdleMode 0, RateStageMode 0 and GetCurrencyType None, because only "
                      "bosses drop it");
        // A negative weight could also cancel others in the sums below: 5 and -5 would add up to
        // 0.
        report.Expect(row, row.RateIdleMode >= 0 && row.RateStageMode >= 0,
                      "RateIdleMode {} and RateStageMode {} are weights and must not be negative",
                      row.RateIdleMode, row.RateStageMode);
        report.Expect(row, row.PrefabName == "DropItem",
                      "PrefabName is \"{}\", but only the template DropItem is preloaded", row.PrefabName);
        idle += row.RateIdleMode;
        stage += row.RateStageMode;
        // The comparison adds 1 for a row that gives coins and 0 for others.
        coins += row.GetCurrencyType == CurrencyType::Coin;
    }
    // Both modes have their own weights, so a sum above 0 in one does not make up for the other.
    report.Expect(
        idle > 0 && stage > 0,
        "DropItemTable: all weights in RateIdleMode or RateStageMode are 0, so monsters would drop nothing");
    report.Expect(coins > 0,
                  "DropItemTable: no row has GetCurrencyType Coin, but DropItemAfterDie drops coins");
}

void CheckBossBoxes(Report& report) {
    // StageTable refers to a box by its BoxIndex, which would be ambiguous if two rows shared it.
    report.ExpectUnique(BossBoxTable::Manager(), "BoxIndex", [](const auto& row) { return row.BoxIndex; });
    for (const BossBoxTable& row : BossBoxTable::Manager()) {
        report.Expect(row, row.CoinAmount >= 1,
                      "CoinAmount {} must be at least 1, because the result screen recognises the first "
                      "clear by its coins",
                      row.CoinAmount);
        // Depends on the order of the enum: every member from BoxKeyNormal on counts as a key. A
        // currency that is not a key must be added before it.
        report.Expect(row, row.FirstBoxKey >= CurrencyType::BoxKeyNormal, "FirstBoxKey {} is not a box key",
                      NameOf(row.FirstBoxKey));
        // The sum is calculated only if there are three weights. Unlike those in GachaRate, they
        // need not add up to 100: 8, 2 and 0 pass, three zeros do not.
        report.Expect(row,
                      row.BoxKeyRate.size() == 3 &&
                          std::accumulate(row.BoxKeyRate.begin(), row.BoxKeyRate.end(), 0) > 0,
                      "BoxKeyRate needs the weights of three keys, with a sum above 0");
    }
}
}  // namespace

void CheckStages(Report& report) {
    // Starts at -1, so the first row must have StageNumber 0. After the loop, it is the number of
    // the last floor if there are no gaps.
    int number = -1;
    for (const StageTable& row : StageTable::Manager()) {
        report.Expect(row, row.StageNumber == ++number,
                      "StageNumber {} should be {}: the rows must be in order, without gaps", row.StageNumber,
                      number);
        CheckStage(report, row);
    }
    // With LAST_OFFER at 10, the table needs at least the 11 rows from 0 to 10.
    report.Expect(number >= LAST_OFFER, "StageTable ends before stage {}, which unlocks the last offer",
                  LAST_OFFER);

    // Groups of rules with a lookup by index, such as the monster to create, need indices that
    // identify one row.
    report.ExpectUnique(MonsterTable::Manager(), "MonsterIndex",
                        [](const auto& row) { return row.MonsterIndex; });
    for (const MonsterTable* row : TableExtension::GetMonsterTableList()) CheckMonster(report, *row);
    report.Expect(!TableExtension::GetMonsterBossList().empty(), "MonsterTable: no row has MonsterType Boss");
    report.ExpectUnique(MonsterSpecialAbilityTable::Manager(), "MonsterSpecialAbilityIndex",
                        [](const auto& row) { return row.MonsterSpecialAbilityIndex; });
    for (const auto& row : MonsterSpecialAbilityTable::Manager()) CheckMonsterAbility(report, row);
    for (const auto& row : MonsterGroupTable::Manager()) CheckGroup(report, row);
    CheckDrops(report);
    CheckBossBoxes(report);
}
}  // namespace Check
