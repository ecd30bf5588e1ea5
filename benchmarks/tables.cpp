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

template <class Question>
void Ask(benchmark::State& state, Question question) {
    Game game;
    game.Load();
    for (auto _ : state) benchmark::DoNotOptimize(question());
}
BENCHMARK_CAPTURE(Ask, Equipment, [] { return TableExtension::GetHeroEquipmentTable(2301022); });
BENCHMARK_CAPTURE(Ask, EquipmentByLineAndGrade,
                  [] { return TableExtension::GetStageEquipmentTable(1022, 3); });
BENCHMARK_CAPTURE(Ask, SpecialAbility, [] { return TableExtension::GetSpecialAbilityTable(20); });
BENCHMARK_CAPTURE(Ask, Relic, [] { return TableExtension::GetStageRelicTable(3100001); });
BENCHMARK_CAPTURE(Ask, Stage, [] { return &TableExtension::GetStageTable(17); });
BENCHMARK_CAPTURE(Ask, Monster, [] { return TableExtension::GetMonsterTable(9); });
BENCHMARK_CAPTURE(Ask, DefaultAbility,
                  [] { return TableExtension::GetDefaultAbility(AbilityType::SpeedRate); });
BENCHMARK_CAPTURE(Ask, FamiliesByAbility,
                  [] { return &TableExtension::GetWeaponFeatureSetTableList(AbilityType::CriRate); });
BENCHMARK_CAPTURE(Ask, SumOfGradeAbilities, [] {
    return TableExtension::GetAbilityValueFromGradeEffect(1503001, AbilityType::CriRate, 5);
});
}  // namespace

BENCHMARK_MAIN();
