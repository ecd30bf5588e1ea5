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

bool IsColor(const std::string& digits) {
    Engine::Color color;
    return digits.size() == 6 && Engine::ParseColor("#" + digits, color);
}

void CheckStage(Report& report, const StageTable& row) {
    report.Expect(row, row.PlayTime > 10, "lasts {} s", row.PlayTime);
    const bool boss = row.StageClearCondition == StageClearCondition::BossKill;
    report.Expect(row, boss == (row.BossAmount > 0), "{} with {} bosses", NameOf(row.StageClearCondition),
                  row.BossAmount);
    report.Expect(row, !boss || TableExtension::GetBossBoxTable(row.BossBoxIndex), "no boss box {}",
                  row.BossBoxIndex);
    for (const int group : {row.MonsterGroupIndex, row.IdleModeMonsterGroupIndex})
        report.Expect(row, !TableExtension::GetMonsterGroupTableList(group).empty(), "nobody is in group {}",
                      group);

    std::vector<std::string> colors = {row.IdleModeOutlineBgColor, row.BgColor};
    for (const auto& pair : {row.MonsterEyeColor, row.MonsterBodyColor}) {
        report.Expect(row, pair.size() == 2, "{} colours, not one for monsters and one for bosses",
                      pair.size());
        colors.insert(colors.end(), pair.begin(), pair.end());
    }
    for (const std::string& color : colors) report.Expect(row, IsColor(color), "\"{}\" is no colour", color);
}

void CheckMonster(Report& report, const MonsterTable& row) {
    const auto* ability = TableExtension::GetMonsterSpecialAbilityTable(row.MonsterSpecialAbilityIndex);
    const auto type = ability ? ability->MonsterSpecialAbilityType : MonsterSpecialAbilityType::None;
    report.Expect(row, ability, "no special ability {}", row.MonsterSpecialAbilityIndex);
    report.Expect(row, row.Hp >= 1, "with {} life it cannot be beaten", row.Hp);
    report.Expect(row, row.MonsterType == MonsterType::Boss || row.MoveSpeed > 0, "does not move");
    report.Expect(row, row.MonsterStatusEffectScale.x > 0 && row.MonsterStatusEffectScale.y > 0,
                  "its status signs have no size");

    const bool shoots = row.WeaponActionType == WeaponActionType::Shoot;
    switch (row.WeaponActionType) {
        case WeaponActionType::None:
        case WeaponActionType::Shoot:
        case WeaponActionType::Rush:
        case WeaponActionType::SliceDelay:
            break;
        default:
            report.Expect(row, false, "monsters do not {}", NameOf(row.WeaponActionType));
    }
    report.Expect(row, row.MinWeaponCoolDown <= row.MaxWeaponCoolDown, "has a cool-down of {} to {} s",
                  row.MinWeaponCoolDown, row.MaxWeaponCoolDown);
    report.Expect(row, row.WeaponActionType == WeaponActionType::None || row.MinWeaponCoolDown > 0,
                  "needs a cool-down above 0");
    report.Expect(row, !shoots || row.FireAmount >= 1, "would stand still after its first shot at nothing");
    report.Expect(row,
                  (!shoots && type != MonsterSpecialAbilityType::DieAndProjectile) || row.WeaponSpeed > 0,
                  "its bullets do not fly");
    report.Expect(
        row, row.WeaponActionType != WeaponActionType::SliceDelay || row.SliceDelayAttackTerm > TELEGRAPH,
        "strikes before the warning has been seen");
    report.Expect(row, row.WeaponActionType != WeaponActionType::Rush || row.RushMoveSpeedRate > 0,
                  "does not move when it rushes");
    report.Expect(
        row,
        (row.MonsterType == MonsterType::Boss) == (row.MonsterBossAttackType != MonsterBossAttackType::None),
        "{} with attack set {}", NameOf(row.MonsterType), NameOf(row.MonsterBossAttackType));
}

void CheckMonsterAbility(Report& report, const MonsterSpecialAbilityTable& row) {
    using Type = MonsterSpecialAbilityType;
    const auto [least, most] = row.RandomMinMaxValue;
    report.Expect(row, 0 <= least && least <= most, "{} to {}", least, most);
    switch (row.MonsterSpecialAbilityType) {
        case Type::DropItemAfterDie:
            return report.Expect(row, least == std::floor(least) && most == std::floor(most),
                                 "drops {} to {} coins", least, most);
        case Type::MagicHeal:
            report.Expect(row, least > 0, "needs a pause between two healings");
            [[fallthrough]];
        case Type::MagicPower:
        case Type::IncreaseSpeed:
        case Type::DieAndProjectile:
            return report.Expect(row, row.Value1 > 0, "Value1 is {}", row.Value1);
        case Type::MonsterCreatorA:
            report.Expect(row, row.Value1 > 0, "Value1 is {}", row.Value1);
            return report.Expect(row, TableExtension::GetMonsterTable(int(row.Value3)), "calls monster {}",
                                 row.Value3);
        case Type::Incorporate:
            return report.Expect(row, false, "this type does nothing");
        default:
            return;
    }
}

void CheckGroup(Report& report, const MonsterGroupTable& row) {
    report.Expect(row, TableExtension::GetMonsterTable(row.MonsterIndex), "no monster {}", row.MonsterIndex);
    report.Expect(row, row.CreateRate > 0, "never appears");
    report.Expect(row, 1 <= row.MinAmount && row.MinAmount <= row.MaxAmount, "{} to {} appear", row.MinAmount,
                  row.MaxAmount);
    report.Expect(row,
                  row.MaxRepeatTime == 0 || (0 < row.MinRepeatTime && row.MinRepeatTime <= row.MaxRepeatTime),
                  "comes every {} to {} s", row.MinRepeatTime, row.MaxRepeatTime);
    report.Expect(row, row.CreateDistance >= 0, "only bosses appear in the centre");
}

void CheckDrops(Report& report) {
    constexpr int TYPES = int(DropItemType::BossBox) + 1;
    report.ExpectUnique(DropItemTable::Manager(), "DropItemType",
                        [](const auto& row) { return row.DropItemType; });
    report.Expect(int(DropItemTable::Manager().size()) == TYPES, "DropItemTable: {} things, not {}",
                  DropItemTable::Manager().size(), TYPES);
    int idle = 0, stage = 0, coins = 0;
    for (const DropItemTable& row : DropItemTable::Manager()) {
        const bool box = row.DropItemType == DropItemType::BossBox;
        report.Expect(row,
                      !box || (row.RateIdleMode == 0 && row.RateStageMode == 0 &&
                               row.GetCurrencyType == CurrencyType::None),
                      "only bosses leave a box, and it holds no currency itself");
        report.Expect(row, row.RateIdleMode >= 0 && row.RateStageMode >= 0, "a weight is below 0");
        report.Expect(row, row.PrefabName == "DropItem", "only the template DropItem is preloaded");
        idle += row.RateIdleMode;
        stage += row.RateStageMode;
        coins += row.GetCurrencyType == CurrencyType::Coin;
    }
    report.Expect(idle > 0 && stage > 0, "DropItemTable: nothing drops");
    report.Expect(coins > 0, "DropItemTable: some monsters drop coins, and there are none");
}

void CheckBossBoxes(Report& report) {
    report.ExpectUnique(BossBoxTable::Manager(), "BoxIndex", [](const auto& row) { return row.BoxIndex; });
    for (const BossBoxTable& row : BossBoxTable::Manager()) {
        report.Expect(row, row.CoinAmount >= 1,
                      "needs coins, which distinguish the first victory from later ones");
        report.Expect(row, row.FirstBoxKey >= CurrencyType::BoxKeyNormal, "{} is no key",
                      NameOf(row.FirstBoxKey));
        report.Expect(row,
                      row.BoxKeyRate.size() == 3 &&
                          std::accumulate(row.BoxKeyRate.begin(), row.BoxKeyRate.end(), 0) > 0,
                      "needs the weights of three keys");
    }
}
}  // namespace

void CheckStages(Report& report) {
    int number = -1;
    for (const StageTable& row : StageTable::Manager()) {
        report.Expect(row, row.StageNumber == ++number, "stage {} where {} should be", row.StageNumber,
                      number);
        CheckStage(report, row);
    }
    report.Expect(number >= LAST_OFFER, "StageTable: some offers open at stage {} only", LAST_OFFER);

    report.ExpectUnique(MonsterTable::Manager(), "MonsterIndex",
                        [](const auto& row) { return row.MonsterIndex; });
    for (const MonsterTable* row : TableExtension::GetMonsterTableList()) CheckMonster(report, *row);
    report.Expect(!TableExtension::GetMonsterBossList().empty(), "MonsterTable: there is no boss");
    report.ExpectUnique(MonsterSpecialAbilityTable::Manager(), "MonsterSpecialAbilityIndex",
                        [](const auto& row) { return row.MonsterSpecialAbilityIndex; });
    for (const auto& row : MonsterSpecialAbilityTable::Manager()) CheckMonsterAbility(report, row);
    for (const auto& row : MonsterGroupTable::Manager()) CheckGroup(report, row);
    CheckDrops(report);
    CheckBossBoxes(report);
}
}  // namespace Check
