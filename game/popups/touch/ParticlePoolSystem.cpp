#include "game/popups/touch/ParticlePoolSystem.h"
#include "engine/base/Errors.h"
#include "engine/base/Format.h"
#include "game/services/TimeHelper.h"
#include "packages/logging/Log.h"
#include "packages/utility/PrefabSystem.h"

namespace Brisel {
using namespace Engine;
ENGINE_COMPONENT(ParticlePoolSystem)

namespace {
constexpr const char* LOG = "ParticlePoolSystem";
}

Task<> ParticlePoolSystem::LoadAsync(std::vector<Asset<Template>> templates, CancellationToken token) {
    Log::Verbose(LOG, "Start Load Pool");
    const DateTime start = Helper::TimeHelper::Now();
    for (const auto& prefab : templates) {
        if (!_spawnPool.try_emplace(prefab->Root().Name(), Pool{prefab, {}, {}}).second) continue;
        co_await NextFrame(token);
    }
    Log::Verbose(LOG, Format("End Load Pool : {0}", Helper::TimeHelper::Now() - start));
}

SceneObject& ParticlePoolSystem::Spawn(ParticleType type, SceneObject& parent) {
    const auto found = _spawnPool.find(ToText(type));
    if (found == _spawnPool.end()) throw KeyNotFoundError("no particles " + ToText(type) + " in the pool");
    Pool& pool = found->second;
    std::erase_if(pool.alive, [](const auto& each) { return !each; });  // gone with their parents
    std::erase_if(pool.parked, [](const auto& each) { return !each; });
    if (pool.alive.size() >= MOST_ALIVE) Park(pool, 0);
    if (pool.parked.empty()) pool.parked.emplace_back(&App().Place(pool.prefab->Copy(), &Owner()));
    SceneObject& instance = *pool.parked.back();
    pool.parked.pop_back();
    pool.alive.emplace_back(&instance);
    _numbers[&instance] = ++_spawned;
    instance.SetParent(parent);
    VelmorGames::Utility::PrefabSystem::ResetTransform(instance.transform, pool.prefab->Root().transform);
    instance.SetActive(true);
    return instance;
}

void ParticlePoolSystem::Park(Pool& pool, std::size_t place) {
    const auto instance = pool.alive[place];
    pool.alive.erase(pool.alive.begin() + static_cast<std::ptrdiff_t>(place));
    if (!instance) return;
    instance->SetActive(false);
    instance->SetParent(Owner());
    _numbers.erase(instance.Get());
    pool.parked.push_back(instance);
}

void ParticlePoolSystem::Despawn(Ref<SceneObject> instance, float seconds) {
    if (!instance) return;
    if (seconds > 0) return DespawnLater({instance, NumberOf(*instance)}, seconds).Forget();
    for (auto& [name, pool] : _spawnPool)
        if (const auto found = std::find(pool.alive.begin(), pool.alive.end(), instance);
            found != pool.alive.end())
            return Park(pool, static_cast<std::size_t>(found - pool.alive.begin()));
}

Task<> ParticlePoolSystem::DespawnLater(Life life, float seconds) {
    co_await Delay(static_cast<double>(seconds), Clock::Real);
    if (life.instance && NumberOf(*life.instance) == life.number) Despawn(life.instance);
}

void ParticlePoolSystem::DespawnAll() {
    for (auto& [name, pool] : _spawnPool)
        while (!pool.alive.empty()) Park(pool, 0);
}

long ParticlePoolSystem::NumberOf(const SceneObject& instance) const {
    const auto found = _numbers.find(&instance);
    return found == _numbers.end() ? 0 : found->second;
}
}  // namespace Brisel
