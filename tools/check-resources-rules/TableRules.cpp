#include "game/tables/AllTables.h"
#include "game/tables/TsvTableData.h"
#include "tools/check-resources-rules/Rules.h"

namespace Check {
using namespace MasterData;

namespace {
// Finds skipped lines and shifted headers, which the game would not notice.
template <class Row>
void CheckFile(Report& report) {
    using Manager = BaseManager<Row>;
    const auto text = Engine::App().resources.ReadFile("MasterData/" + Manager::TableName() + ".tsv");
    if (!text) return report.Expect(false, "MasterData/{}.tsv is missing", Manager::TableName());
    const auto lines = Engine::Split(*text, '\n');
    report.Expect(lines.size() == Row::Manager().size() + 1,
                  "MasterData/{}.tsv has {} lines, but only {} rows were read after the header",
                  Manager::TableName(), lines.size(), Row::Manager().size());
    std::string header;
    boost::mp11::mp_for_each<typename Manager::Columns>(
        [&](auto column) { header += (header.empty() ? "" : "\t") + std::string(column.name); });
    report.Expect(lines[0] == header, "MasterData/{}.tsv: the header must be \"{}\"", Manager::TableName(),
                  header);
}
}  // namespace

void CheckTables(Report& report) {
    TsvTableData::Initialize("MasterData");
    try {
        TsvTableData::Load();
    } catch (const std::exception& error) {
        return report.Expect(false, "{}", error.what());
    }
    boost::mp11::mp_for_each<boost::mp11::mp_transform<std::type_identity, AllTables>>(
        [&](auto table) { CheckFile<typename decltype(table)::type>(report); });
    CheckEquipment(report);
    CheckAbilities(report);
    CheckGrowth(report);
    CheckStages(report);
    CheckShop(report);
    CheckTutorial(report);
}
}  // namespace Check
