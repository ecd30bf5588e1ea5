// Cost of spawning and despawning a pooled battle object among 80 monsters and 300 drops, and how it depends
// on the number of objects. At 2.6 GHz: 0.5 µs for both among 300 siblings, 1.5 µs among 3,000.
#include <benchmark/benchmark.h>
#include <fstream>
#include "engine/device/ScriptedDevice.h"
#include "engine/templates/ComponentType.h"
#include "packages/utility/PrefabSystem.h"
using namespace Engine;
using VelmorGames::Utility::PrefabSystem;

namespace {
// Does as much as a real bullet when it is spawned and despawned.
class Bullet : public Component {
public:
    void OnSpawned() override { flown = 0; }
    void OnDespawned() override { ++shots; }
    void OnStep() override { flown += 0.1f; }
    float flown = 0;
    int shots = 0;
    BOOST_DESCRIBE_CLASS(Bullet, (Component), (), (), ())
};
ENGINE_COMPONENT(Bullet)

struct Field {
    std::filesystem::path folder = std::filesystem::temp_directory_path() / "brisel-bench-spawn";
    ScriptedDevice device;
    std::unique_ptr<Application> app;
    PrefabSystem* prefabs = nullptr;
    SceneObject* parent = nullptr;

    explicit Field(long drops) {
        std::filesystem::create_directories(folder / "Character");
        for (const char* name : {"Monster", "Drop", "Bullet"})
            std::ofstream(folder / "Character" / (std::string(name) + ".xml"))
                << "<Object><Bullet/><Object name='Picture'><Object name='Sprite'/></Object></Object>";
        device.resourceFolder = folder;
        app = std::make_unique<Application>(device);
        prefabs = &app->scenes.Current().root.AddChild("Pools").Add<PrefabSystem>();
        parent = &app->scenes.Current().root.AddChild("Field");
        prefabs->Load("Character",
                      {{"Monster", "Character"}, {"Drop", "Character"}, {"Bullet", "Character"}});
        for (int i = 0; i < 80; ++i) prefabs->Spawn("Character", "Monster", parent);
        for (long i = 0; i < drops; ++i) prefabs->Spawn("Character", "Drop", parent);
        app->RunFrame();
    }
};

void SpawnAndDespawn(benchmark::State& state) {
    Field field(state.range(0));
    std::vector<SceneObject*> flying(20);
    for (auto _ : state) {
        for (auto& bullet : flying)
            bullet = &field.prefabs->Spawn("Character", "Bullet", field.parent, Vector3(1, 2));
        for (SceneObject* bullet : flying) field.prefabs->Despawn(bullet);
    }
    state.SetItemsProcessed(state.iterations() * 20);
}

// The worst case: removes the oldest object each time, so that the search passes all its siblings.
void DespawnTheOldest(benchmark::State& state) {
    Field field(state.range(0));
    for (auto _ : state) {
        SceneObject* oldest = field.parent->Children()[80].get();
        field.prefabs->Despawn(oldest);
        field.prefabs->Spawn("Character", "Drop", field.parent);
    }
    state.SetItemsProcessed(state.iterations());
}
BENCHMARK(SpawnAndDespawn)->Arg(300)->Arg(3000);
BENCHMARK(DespawnTheOldest)->Arg(300)->Arg(3000);
}  // namespace
BENCHMARK_MAIN();
