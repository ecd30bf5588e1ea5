// Checks everything that the game expects of its resources, without starting it. Run it in the top folder of
// the sources.
#include <cstdio>
#include "simulation/SimulatedPhone.h"
#include "tools/check-resources-program/TemplateRules.h"
#include "tools/check-resources-rules/Rules.h"

int main() {
    Engine::SimulatedPhone device;
    Engine::Application application(device);

    Check::Report report;
    Check::CheckTables(report);
    Check::CheckTexts(report);
    Check::CheckTemplates(report);
    if (report.problems.empty()) {
        Check::CheckMonsterParts(report);
        Check::CheckPlaces(report);
    }
    Check::CheckSounds(report);
    Check::CheckNames(report);
    for (const std::string& problem : report.problems) std::printf("%s\n", problem.c_str());
    return report.problems.empty() ? 0 : 1;
}
