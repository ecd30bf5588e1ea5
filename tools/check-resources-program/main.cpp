// Tries everything that the game takes for granted about its resources, without starting it. Started in the
// top folder of the sources; --tidy takes names that exist by now off the list of those still to be made.
#include <cstdio>
#include "engine/base/Files.h"
#include "simulation/SimulatedPhone.h"
#include "tools/check-resources-program/TemplateRules.h"
#include "tools/check-resources-rules/Rules.h"

namespace {
constexpr const char* EXPECTED = "tools/check-resources-expected.txt";

void Tidy(const std::vector<std::string>& needless) {
    const std::string list = Engine::ReadFile(EXPECTED).ValueOr("");
    std::string rest;
    for (const std::string_view line : Engine::Split(list, '\n'))
        if (!line.empty() && std::find(needless.begin(), needless.end(), line) == needless.end())
            rest += std::string(line) + "\n";
    if (const auto written = Engine::ReplaceFile(EXPECTED, rest); !written)
        std::fprintf(stderr, "%s\n", written.Why().c_str());
}
}  // namespace

int main(int count, char** arguments) {
    Engine::SimulatedPhone device;
    Engine::Application application(device);

    Check::Report report;
    Check::CheckTables(report);
    Check::CheckTexts(report);
    Check::CheckTemplates(report);
    if (report.complaints.empty()) {
        Check::CheckMonsterParts(report);
        Check::CheckPlaces(report);
    }
    Check::CheckSounds(report);
    const auto needless = Check::CheckNames(report, ".");
    for (const std::string& complaint : report.complaints) std::printf("%s\n", complaint.c_str());
    if (count > 1 && std::string_view(arguments[1]) == "--tidy")
        Tidy(needless);
    else if (!needless.empty())
        std::printf("%zu names are expected no longer, such as %s: --tidy takes them off the list\n",
                    needless.size(), needless[0].c_str());
    return report.complaints.empty() ? 0 : 1;
}
