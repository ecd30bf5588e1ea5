// One hit in the fight with all totals that it needs: six weapons, ten relics, six equipped items. 2026-12:
// 0.16 us on a busy machine.
#include <benchmark/benchmark.h>
#include "engine/core/Application.h"
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/player/PlayerViewModel.h"
#include "game/tables/hero/HeroEquipmentTable.h"
#include "game/tables/hero/HeroTable.h"
#include "game/tables/hero/StageRelicTable.h"
#include "game/tables/TableExtension.h"
#include "game/tables/TsvTableData.h"
#include "simulation/SimulatedPhone.h"
using namespace Brisel;
using MasterData::EquipmentType;
using namespace MasterData::Extension::TableExtension;

// Only the loop at the end is timed. The tables must be loaded before the view models are set up,
// since the default hero and all equipment are looked up in them.
static void Hit(benchmark::State& state) {
    Engine::SimulatedPhone device;
    Engine::Application app(device);
    MasterData::TsvTableData::Initialize("MasterData");
    MasterData::TsvTableData::Load();
    app.project.BindSingle<ViewModel::PlayerViewModel>();
    app.project.BindSingle<ViewModel::EquipmentViewModel>();
    app.project.Resolve<ViewModel::PlayerViewModel>().Initialize();
    auto& equipment = app.project.Resolve<ViewModel::EquipmentViewModel>();
    equipment.Initialize();
    equipment.SetEquipHero(GetDefaultHeroTable().HeroIndex);
    // Takes the first row of each of the types 0 to 5, so each of these lists must have at least
    // one row.
    for (int type = 0; type < 6; ++type)
        equipment.AddHeroEquipmentModelData(
            GetHeroEquipmentTableList(static_cast<EquipmentType>(type), 5).front()->EquipmentIndex, true);
    // Five stage weapons, which make six together with the hero's own weapon. The grade needs at
    // least five rows.
    for (int i = 0; i < 5; ++i)
        equipment.AddStageEquipmentModelData(
            EquipmentType::StageWeapon,
            GetStageEquipmentTableListForGrade(3)[static_cast<std::size_t>(i)]->EquipmentIndex);
    for (int i = 0; i < 10; ++i)
        equipment.AddStageEquipmentModelData(
            EquipmentType::StageRelic, GetStageRelicTableList()[static_cast<std::size_t>(i)]->EquipmentIndex);
    // Built once outside the loop, so that its table lookup is not part of a hit.
    const WeaponData weapon(GetHeroEquipmentTable(equipment.HeroEquipmentList().front().EquipmentIndex));
    for (auto _ : state) {
        // DoNotOptimize keeps the compiler from dropping a calculation whose result nobody reads.
        benchmark::DoNotOptimize(equipment.GetFinalWeaponDamageValue(weapon, true));
        benchmark::DoNotOptimize(equipment.GetHpSteal(weapon));
    }
}
BENCHMARK(Hit);
BENCHMARK_MAIN();
