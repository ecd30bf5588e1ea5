// Simulates the balance of the rule tables without the battle. Prints a line for each floor, for each weapon,
// for each intended build and for each camp. Run it in the top folder of the sources.
// --check [GROUPS]: prints only broken promises (docs/balance.md), and fails if there are any. Each group has
// other random players.
#include <fmt/format.h>
#include <cstdio>
#include "engine/core/Application.h"
#include "engine/device/ScriptedDevice.h"
#include "game/tables/TableExtension.h"
#include "game/tables/TsvTableData.h"
#include "tools/balance-report/Climb.h"

namespace Balance {
using namespace MasterData::Extension;

namespace {
// Also the distance between the seeds of two groups, and the number of visits on each floor.
constexpr int PLAYERS = 60;
using Visits = std::vector<FloorVisit>;  // of one floor, by all players

// Takes a member pointer so that one function averages every column. It needs at least one visit,
// otherwise it divides zero by zero.
template <class T>
double Mean(const Visits& visits, T FloorVisit::*number) {
    double sum = 0;
    for (const FloorVisit& visit : visits) sum += double(visit.*number);
    return sum / double(visits.size());
}

// Each player climbs all floors in ascending order with one Climb, which carries purchases and
// money upwards, so the floors cannot be simulated separately. Group 0 has the seeds 1 to 60,
// group 1 has 61 to 120; equal seeds make the runs repeatable.
std::vector<Visits> SimulateClimbs(int group = 0) {
    // The index is the floor number. Entry 0 stays empty, and so every loop over the floors starts
    // at 1.
    std::vector<Visits> floors{std::size_t(TableExtension::GetStageTableCount())};
    for (int player = 1; player <= PLAYERS; ++player) {
        Climb climb{std::uint64_t(group * PLAYERS + player)};
        for (std::size_t floor = 1; floor < floors.size(); ++floor)
            floors[floor].push_back(climb.PlayFloor(TableExtension::GetStageTable(int(floor))));
    }
    return floors;
}

void PrintFloors(const std::vector<Visits>& floors) {
    std::puts(
        "floor tries  life%  secs kills alive | gears  gold coins | bought weapons grade growth  dps  life | "
        "hours");
    for (std::size_t floor = 1; floor < floors.size(); ++floor) {
        const Visits& all = floors[floor];
        std::printf(
            "%5zu %5.1f %6.0f %5.0f %5.0f %5.0f | %5.0f %5.0f %5.1f | %6.1f %7.1f %5.1f %6.1f %4.0f %5.0f | "
            "%5.1f\n",
            floor, Mean(all, &FloorVisit::tries), Mean(all, &FloorVisit::lifeLeft),
            Mean(all, &FloorVisit::seconds), Mean(all, &FloorVisit::kills), Mean(all, &FloorVisit::mostAlive),
            Mean(all, &FloorVisit::gpoint), Mean(all, &FloorVisit::gold), Mean(all, &FloorVisit::coins),
            Mean(all, &FloorVisit::bought), Mean(all, &FloorVisit::weapons), Mean(all, &FloorVisit::grade),
            Mean(all, &FloorVisit::growth), Mean(all, &FloorVisit::damage), Mean(all, &FloorVisit::life),
            Mean(all, &FloorVisit::hours));
    }
}

// The strengths of a weapon at one stage of the game.
struct Merits {
    const HeroEquipmentTable* weapon;
    float one, crowd, reach;
};

enum Phase { EARLY, MIDDLE, LATE };
// Measures each weapon alone on an otherwise empty build, so only its own strength counts. The
// phase is the index into both arrays.
std::vector<Merits> CompareWeapons(Phase phase) {
    constexpr int GRADES[] = {1, 3, 5}, GROWTH[] = {1, 12, 28};
    std::vector<Merits> all;
    for (const auto* weapon : TableExtension::GetStageEquipmentTableListForGrade(GRADES[phase])) {
        Build build;
        build.equipped = {weapon};
        // Integer division: the level for critical hits is 0, 6 and 14 in the three phases.
        build.growth = {{AbilityType::AtkValue, GROWTH[phase]}, {AbilityType::CriRate, GROWTH[phase] / 2}};
        const Strike strike = StrikeOf(build, *weapon);
        all.push_back({weapon, strike.OnOne(), strike.OnCrowd(),
                       TableExtension::GetAbilityValue(*weapon, AbilityType::RangeValue)});
    }
    return all;
}

// Counts the strictly better ones, so equal weapons share the better rank: 9, 9 and 5 rank as 1, 1
// and 3.
int RankOf(const std::vector<Merits>& all, const Merits& one, float Merits::*merit) {
    return 1 + int(std::count_if(all.begin(), all.end(),
                                 [&](const Merits& other) { return other.*merit > one.*merit; }));
}

void PrintWeapons() {
    std::puts("\nweapon            one monster: grade 1, 3, 5      a crowd: grade 1, 3, 5    reach");
    const auto early = CompareWeapons(EARLY), middle = CompareWeapons(MIDDLE), late = CompareWeapons(LATE);
    // Joins the three lists by position, which requires the same weapons in the same order at each
    // grade.
    for (std::size_t i = 0; i < early.size(); ++i)
        std::printf("%-18s %8.0f %6.0f %6.0f       %10.0f %6.0f %6.0f  %7.0f\n",
                    early[i].weapon->IconName.c_str(), double(early[i].one), double(middle[i].one),
                    double(late[i].one), double(early[i].crowd), double(middle[i].crowd),
                    double(late[i].crowd), double(early[i].reach));
}

// Builds that must all lead past floor 20, with their equipment.
struct IntendedBuild {
    const char* name;
    int gear;
    std::vector<int> weapons, relics;  // by line
};
// A line that occurs twice stands for two copies of the weapon.
const IntendedBuild INTENDED_BUILDS[] = {
    {"Sharp tricks", 3001, {1022, 2009, 2011, 1022, 2009}, {4, 5, 13, 18}},
    {"Harmless parade", 5002, {1007, 1009, 2002, 1007, 2002}, {2, 6, 9, 17}},
    {"Bad weather", 4002, {2005, 2018, 1007, 2005, 2018}, {6, 11, 17, 25}},
    {"Big noise", 4001, {1005, 2013, 1014, 1005, 2013}, {4, 5, 15, 23}},
    {"Repair shop", 5001, {1012, 2011, 2002, 1012, 2011}, {8, 10, 11, 15}},
};

// The growth level at which half of the players win the floor with this build, at grade 3.
int GrowthFor(const IntendedBuild& intended, int floor) {
    // Tries the levels from 1 upwards and returns the first with 5 victories in 10 fights. A
    // result of 40 means that no level up to 39 was enough; level 40 itself is not tried.
    constexpr int GRADE = 3, RELICS_OF_EACH = 3, TRIES = 10, MOST = 40;
    Build build;
    // Equipment is placed by its type here, so all six slots must exist first; those without an
    // item stay empty.
    build.equipped.resize(6);
    build.equipped[0] = TableExtension::GetHeroEquipmentTable(1022, GRADE);
    const auto* gear = TableExtension::GetHeroEquipmentTable(intended.gear, GRADE);
    build.equipped[std::size_t(gear->EquipmentType)] = gear;
    for (const int line : intended.weapons)
        build.weapons.push_back(TableExtension::GetStageEquipmentTable(line, GRADE));
    for (const auto* relic : TableExtension::GetStageRelicTableList())
        if (std::count(intended.relics.begin(), intended.relics.end(), relic->EquipmentLocalIndex))
            build.relics.insert(build.relics.end(), RELICS_OF_EACH, relic);
    for (int growth = 1; growth < MOST; ++growth) {
        for (const auto* stat : TableExtension::GetPlayerGrowthTableList())
            build.growth[stat->AbilityType] = growth;
        int wins = 0;
        for (int player = 1; player <= TRIES; ++player) {
            // The same ten seeds serve each growth level and each build, which keeps the results
            // comparable.
            Engine::Random random{std::uint64_t(player)};
            wins += Fight(build, TableExtension::GetStageTable(floor), random).won;
        }
        if (wins * 2 >= TRIES) return growth;
    }
    return MOST;
}

void PrintBuilds() {
    std::puts("\nbuild of grade 3     growth that wins floor 10, 15, 20, 25");
    for (const IntendedBuild& intended : INTENDED_BUILDS)
        std::printf("%-24s %17d %3d %3d %3d\n", intended.name, GrowthFor(intended, 10),
                    GrowthFor(intended, 15), GrowthFor(intended, 20), GrowthFor(intended, 25));
}

// The typical equipment and growth on a floor, as measured by tools/climb. `better` is 1 for weapons and gear
// one grade higher, -1 for one grade lower; relics are more or fewer accordingly.
Build TypicalBuild(int floor, int better) {
    // On floor 10 the usual weapon grade is 2, with five pieces of gear, growth level 6 and 17
    // relics. A weak hero there has grade 1 and 17 * 1 / 2 = 8 relics, a strong one grade 3 and 17
    // * 3 / 2 = 25. Growth does not depend on `better`.
    constexpr std::array GEAR{1022, 5001, 7001, 4001, 6001, 3001};  // in the order of discovery
    constexpr std::array WEAPONS{2004, 2009, 1012, 2018, 1014};     // melee and ranged; one heals
    const int usual = floor < 5 ? 1 : floor < 11 ? 2 : floor < 21 ? 3 : 4;
    const int grade = std::max(1, usual + better);
    Build build;
    // The list grows by two pieces every five floors and is complete from floor 13 on. Grades
    // never fall below 1, even for a weak hero on the first floors.
    for (int i = 0; i < std::min(6, 1 + floor * 2 / 5); ++i)
        build.equipped.push_back(TableExtension::GetHeroEquipmentTable(GEAR.at(std::size_t(i)),
                                                                       std::max(1, 1 + floor / 14 + better)));
    for (const int line : WEAPONS)
        build.weapons.push_back(TableExtension::GetStageEquipmentTable(line, grade));
    std::vector<const StageRelicTable*> known;
    for (const auto* relic : TableExtension::GetStageRelicTableList())
        if (relic->Grade <= grade) known.push_back(relic);
    const int relics = std::max(0, 3 * floor - 13) * (2 + better) / 2;
    // Deals the known relics in turn, so that copies are spread evenly. There must be at least one
    // known relic as soon as the number is above zero, which happens from floor 5 on.
    for (int i = 0; i < relics; ++i) build.relics.push_back(known[std::size_t(i) % known.size()]);
    for (const auto* stat : TableExtension::GetPlayerGrowthTableList())
        build.growth[stat->AbilityType] = (3 + floor) / 2;
    return build;
}

// Gold and defeats per minute in the camp of a floor.
struct Income {
    double gold = 0, defeats = 0;
};
// Averages 20 runs. Weak and strong heroes get the same seeds, so their difference comes mainly
// from the equipment.
Income IncomeOn(int floor, int better) {
    constexpr int CAMP_PLAYERS = 20;
    const Build build = TypicalBuild(floor, better);
    Income income;
    for (int player = 1; player <= CAMP_PLAYERS; ++player) {
        Engine::Random random{std::uint64_t(player)};
        const IdleResult result = SimulateIdlePlay(build, TableExtension::GetStageTable(floor), random);
        // Collected drops are counted in defeated monsters, so they are multiplied by the gold
        // that one of them yields in idle play.
        income.gold += double(result.collected) * DropsPerKill(true).gold / CAMP_PLAYERS;
        income.defeats += double(result.defeats) / CAMP_PLAYERS;
    }
    return income;
}

void PrintCamps(int floors) {
    std::puts("\ncamp of floor   gold, defeats/minute: weak          strong");
    for (int floor = 1; floor <= floors; ++floor) {
        const Income weak = IncomeOn(floor, -1), strong = IncomeOn(floor, 1);
        std::printf("%13d %27.0f %6.1f %8.0f %6.1f\n", floor, weak.gold, weak.defeats, strong.gold,
                    strong.defeats);
    }
}

// Collects the verdict without stopping at the first broken promise, so that one run reports all
// of them.
class Promises {
public:
    void Expect(bool kept, const std::string& promise) {
        if (!kept) std::printf("%s\n", promise.c_str());
        _allKept &= kept;
    }
    bool AllKept() const { return _allKept; }

private:
    bool _allKept = true;
};

bool KeepsPromises(const std::vector<Visits>& floors) {
    constexpr double WALL = 1.1;  // average attempts from which a floor counts as difficult
    constexpr std::size_t EASY = 3;
    Promises promises;
    // Finds the first floor with an average of 1.1 attempts or more, which is 66 attempts by 60
    // players. If there is none, the result is one past the last floor.
    std::size_t wall = 1;
    while (wall < floors.size() && Mean(floors[wall], &FloorVisit::tries) < WALL) ++wall;
    promises.Expect(wall >= 8,
                    fmt::format("floor {} is too hard: the first hard one should be 8, 9 or 10", wall));
    promises.Expect(wall <= 10, "floors 8 to 10 are too easy: the first hard one should be among them");
    for (std::size_t floor = 1; floor < floors.size(); ++floor) {
        const Visits& all = floors[floor];
        // Only the first three floors are held to this limit; the others pass by the first
        // condition.
        promises.Expect(floor > EASY || Mean(all, &FloorVisit::tries) < 1.1,
                        fmt::format("floor {} takes too many attempts for a beginner", floor));
        const auto poor =
            std::count_if(all.begin(), all.end(), [](const FloorVisit& visit) { return visit.bought == 0; });
        // Up to 6 of the 60 players may leave a floor without any purchase or growth.
        promises.Expect(
            poor * 10 <= PLAYERS,
            fmt::format("{} of {} players cannot buy anything after floor {}", poor, PLAYERS, floor));
        promises.Expect(Mean(all, &FloorVisit::tries) < 8,
                        fmt::format("floor {} takes 8 attempts or more", floor));
    }
    // A weapon breaks the promise only if it is among the first four in all three merits; a fifth
    // place in one of them is enough to pass.
    for (const auto& all : {CompareWeapons(EARLY), CompareWeapons(MIDDLE), CompareWeapons(LATE)})
        for (const Merits& weapon : all)
            promises.Expect(RankOf(all, weapon, &Merits::one) > 4 ||
                                RankOf(all, weapon, &Merits::crowd) > 4 ||
                                RankOf(all, weapon, &Merits::reach) > 4,
                            fmt::format("{} of grade {} is best at everything", weapon.weapon->IconName,
                                        weapon.weapon->Grade));
    // A build that never wins gets 40 from GrowthFor and so fails here as well.
    for (const IntendedBuild& intended : INTENDED_BUILDS)
        promises.Expect(GrowthFor(intended, 20) <= 22,
                        fmt::format("{} does not lead past floor 20", intended.name));
    // Leaves 3 percent for chance: 97 gold against 100 still passes.
    constexpr double CHANCE = 0.97;
    constexpr double GATHERED = 0.8;  // simulated fights collect this fraction of what real ones do
    // Starts at zero so that the first floor has nothing to fall short of.
    double below = 0;
    for (int floor = 1; floor < int(floors.size()); ++floor) {
        const Income weak = IncomeOn(floor, -1), strong = IncomeOn(floor, 1);
        promises.Expect(
            strong.gold >= weak.gold * CHANCE,
            fmt::format("in the camp of floor {}, weak heroes earn more than strong ones", floor));
        promises.Expect(strong.gold >= below * CHANCE,
                        fmt::format("the camp of floor {} pays less than the one below", floor));
        promises.Expect(strong.defeats < 0.2,
                        fmt::format("strong heroes are defeated too often in the camp of floor {}", floor));
        const Visits& all = floors[std::size_t(floor)];
        // Compares gold per minute, from the average income and the average length of the victory.
        // A floor that pays 50 gold in 120 seconds gives 25 a minute, enough for a camp that pays
        // up to 31.
        promises.Expect(
            Mean(all, &FloorVisit::gold) * 60 / Mean(all, &FloorVisit::seconds) >= strong.gold * GATHERED,
            fmt::format("floor {} pays less than its camp in the same time", floor));
        // Each camp is compared with the one directly below, not with the best so far.
        below = strong.gold;
    }
    return promises.AllKept();
}
}  // namespace
}  // namespace Balance

// Ends with 0 if all promises are kept, 1 if one is broken and 2 after an exception, such as a
// number of groups that cannot be read. The tables must be loaded before anything is simulated,
// because everything below looks up its rows there.
int main(int count, char** arguments) try {
    Engine::ScriptedDevice device;
    device.resourceFolder = "resources";
    Engine::Application application(device);
    MasterData::TsvTableData::Initialize("MasterData");
    MasterData::TsvTableData::Load();

    if (count > 1 && std::string_view(arguments[1]) == "--check") {
        bool areKept = true;
        // Counts down to group 0, the players of the plain run. Later groups are simulated even
        // after a broken promise, so that the output is complete.
        for (int group = count > 2 ? std::stoi(arguments[2]) : 1; group > 0; --group)
            areKept &= Balance::KeepsPromises(Balance::SimulateClimbs(group - 1));
        return areKept ? 0 : 1;
    }
    const auto floors = Balance::SimulateClimbs();
    Balance::PrintFloors(floors);
    Balance::PrintWeapons();
    Balance::PrintBuilds();
    Balance::PrintCamps(int(floors.size()) - 1);
    std::puts("");
    // Checks the climbs already simulated for the tables, so the verdict belongs to the printed
    // numbers.
    return Balance::KeepsPromises(floors) ? 0 : 1;
} catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 2;
}
