#include "game/popups/touch/SpawnPool.h"
#include "engine/base/Errors.h"
#include "engine/core/Application.h"
#include "engine/templates/ComponentType.h"
#include "packages/utility/PrefabSystem.h"

namespace Brisel {
using namespace Engine;
ENGINE_COMPONENT(SpawnPool)

bool SpawnPool::Add(const Asset<Template>& prefab) {
    return _prefabs.try_emplace(prefab->Root().Name(), Prefab{prefab, {}, {}}).second;
}

SceneObject& SpawnPool::Spawn(const std::string& name, SceneObject& parent) {
    const auto found = _prefabs.find(name);
    if (found == _prefabs.end())
        throw KeyNotFoundError("pool " + Owner().Name() + " has no template " + name);
    Prefab& prefab = found->second;
    // Some copies may have been destroyed with their parents.
    std::erase_if(prefab.active, [](const Copy& copy) { return !copy.object; });
    std::erase_if(prefab.unused, [](const auto& object) { return !object; });
    if (prefab.active.size() >= MAX_ACTIVE) Release(prefab, 0);
    if (prefab.unused.empty()) prefab.unused.emplace_back(&App().Place(prefab.prefab->Copy(), &Owner()));
    SceneObject& instance = *prefab.unused.back();
    prefab.unused.pop_back();
    prefab.active.push_back({&instance, ++_spawned});
    instance.SetParent(parent);
    VelmorGames::Utility::PrefabSystem::ResetTransform(instance.transform, prefab.prefab->Root().transform);
    instance.SetActive(true);
    return instance;
}

void SpawnPool::Despawn(SceneObject& instance, float seconds) {
    for (const auto& [name, prefab] : _prefabs)
        for (const Copy& copy : prefab.active)
            if (copy.object.Get() == &instance)
                return seconds > 0 ? DespawnLater(copy.number, seconds).Forget() : Release(copy.number);
}

Task<> SpawnPool::DespawnLater(long number, float seconds) {
    co_await Delay(static_cast<double>(seconds), Clock::Real);
    Release(number);
}

void SpawnPool::Release(long number) {
    for (auto& [name, prefab] : _prefabs)
        for (std::size_t i = 0; i < prefab.active.size(); ++i)
            if (prefab.active[i].number == number) return Release(prefab, i);
}

void SpawnPool::Release(Prefab& prefab, std::size_t place) {
    const Ref<SceneObject> object = prefab.active[place].object;
    prefab.active.erase(prefab.active.begin() + static_cast<std::ptrdiff_t>(place));
    if (!object) return;
    object->SetActive(false);
    object->SetParent(Owner());
    prefab.unused.push_back(object);
}

void SpawnPool::DespawnAll() {
    for (auto& [name, prefab] : _prefabs)
        while (!prefab.active.empty()) Release(prefab, 0);
}
}  // namespace Brisel
