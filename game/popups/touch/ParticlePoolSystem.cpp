/*
 * Passes loading, spawning and despawning on to one SpawnPool named TouchParticles, which OnCreate
 * sets up. A template has to be loaded before an effect of its type can be spawned.
 */
#include "game/popups/touch/ParticlePoolSystem.h"
#include "engine/base/Format.h"
#include "game/services/TimeHelper.h"
#include "packages/logging/Log.h"

namespace Brisel {
using namespace Engine;
ENGINE_COMPONENT(ParticlePoolSystem)

static constexpr const char* LOG = "ParticlePoolSystem";

void ParticlePoolSystem::OnCreate() {
    ComponentSingleton::OnCreate();
    if (!IsHeld()) return;  // a duplicate, which is destroyed
    App().project.Bind(*this);
    _spawnPool = &GetAndCreateSpawnPool("TouchParticles");
}

SpawnPool& ParticlePoolSystem::GetAndCreateSpawnPool(const std::string& category) {
    // An empty entry means a first use or a pool that no longer exists; both are filled below.
    Ref<SpawnPool>& pool = _pools[category];
    if (!pool) {
        SceneObject* home = App().scenes.Find(category);
        pool = &(home ? *home : Owner().AddChild(category)).GetOrAdd<SpawnPool>();
    }
    return *pool;
}

// The list is taken by value because the coroutine still reads it after the caller has moved on.
Task<> ParticlePoolSystem::LoadAsync(std::vector<Asset<Template>> templates, CancellationToken token) {
    Log::Verbose(LOG, "Start Load Pool");
    const DateTime start = Helper::TimeHelper::Now();
    for (const auto& prefab : templates)
        if (_spawnPool->Add(prefab)) co_await NextFrame(token);
    Log::Verbose(LOG, "End Load Pool : {0}", Helper::TimeHelper::Now() - start);
}

// The enum name must equal the name of a loaded template's root, otherwise SpawnPool throws
// KeyNotFoundError.
SceneObject& ParticlePoolSystem::Spawn(ParticleType type, SceneObject& parent) {
    return _spawnPool->Spawn(ToText(type), parent);
}
}  // namespace Brisel
