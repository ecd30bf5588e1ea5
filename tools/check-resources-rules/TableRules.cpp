/*
 * Loads the tables before the rules, which read them through shared managers; if loading fails,
 * the error becomes a reported problem and the rules are skipped.
 */
#include "game/tables/TsvTableData.h"
#include "tools/check-resources-rules/Rules.h"

namespace Check {
void CheckTables(Report& report) {
    MasterData::TsvTableData::Initialize("MasterData");
    try {
        MasterData::TsvTableData::Load();
    } catch (const std::exception& error) {
        return report.Expect(false, "{}", error.what());
    }
    CheckEquipment(report);
    CheckAbilities(report);
    CheckGrowth(report);
    CheckStages(report);
    CheckShop(report);
    CheckTutorial(report);
}
}  // namespace Check
