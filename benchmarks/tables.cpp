// Cost of the rule tables. All 21 are loaded before the first screen, and a hit in battle looks up dozens of
// values.
//
// On 8 cores of 2.6 GHz, release build:
//   LoadAll               1.1 ms      must stay below 20 ms
//   lookup by key         7 to 12 ns  must stay below 50 ns
#include <benchmark/benchmark.h>
#include "engine/core/Application.h"
#include "engine/device/ScriptedDevice.h"
#include "game/tables/AllTables.h"
#include "game/tables/TableExtension.h"
#include "game/tables/TsvTableData.h"

using namespace MasterData;
using namespace MasterData::Extension;

namespace {
struct Game {
    Engine::ScriptedDevice device;
    Engine::Application app{(device.resourceFolder = "resources", device)};
    void Load() {
        TsvTableData::Initialize("MasterData");
        TsvTableData::Load();
    }
};

void LoadAll(benchmark::State& state) {
    for (auto _ : state) {
        state.PauseTiming();
        auto game = std::make_unique<Game>();
        state.ResumeTiming();
        game->Load();
        state.PauseTiming();
        game.reset();
        state.ResumeTiming();
    }
}
BENCHMARK(LoadAll)->Unit(benchmark::kMillisecond);

template <class LookupFunction>
void Lookup(benchmark::State& state, LookupFunction lookup) {
    Game game;
    game.Load();
    for (auto _ : state) benchmark::DoNotOptimize(lookup());
}
BENCHMARK_CAPTURE(Lookup, Equipment, [] { return TableExtension::GetHeroEquipmentTable(2301022); });
BENCHMARK_CAPTURE(Lookup, EquipmentByLineAndGrade,
                  [] { return TableExtension::GetStageEquipmentTable(1022, 3); });
BENCHMARK_CAPTURE(Lookup, SpecialAbility, [] { return TableExtension::GetSpecialAbilityTable(20); });
BENCHMARK_CAPTURE(Lookup, Relic, [] { return TableExtension::GetStageRelicTable(3100001); });
BENCHMARK_CAPTURE(Lookup, Stage, [] { return &TableExtension::GetStageTable(17); });
BENCHMARK_CAPTURE(Lookup, Monster, [] { return TableExtension::GetMonsterTable(9); });
BENCHMARK_CAPTURE(Lookup, DefaultAbility,
                  [] { return TableExtension::GetDefaultAbility(AbilityType::SpeedRate); });
BENCHMARK_CAPTURE(Lookup, FamiliesByAbility,
                  [] { return &TableExtension::GetWeaponFeatureSetTableList(AbilityType::CriRate); });
BENCHMARK_CAPTURE(Lookup, SumOfGradeAbilities, [] {
    return TableExtension::GetAbilityValueFromGradeEffect(1503001, AbilityType::CriRate, 5);
});
}  // namespace

BENCHMARK_MAIN();
