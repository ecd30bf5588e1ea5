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
    if (found == _prefabs.end()) throw KeyNotFoundError("no " + name + " in the pool " + Owner().Name());
    Prefab& prefab = found->second;
    std::erase_if(prefab.out, [](const Copy& copy) { return !copy.object; });  // destroyed with their parents
    std::erase_if(prefab.parked, [](const auto& object) { return !object; });
    if (prefab.out.size() >= MOST_OUT) Park(prefab, 0);
    if (prefab.parked.empty()) prefab.parked.emplace_back(&App().Place(prefab.prefab->Copy(), &Owner()));
    SceneObject& instance = *prefab.parked.back();
    prefab.parked.pop_back();
    prefab.out.push_back({&instance, ++_spawned});
    instance.SetParent(parent);
    VelmorGames::Utility::PrefabSystem::ResetTransform(instance.transform, prefab.prefab->Root().transform);
    instance.SetActive(true);
    return instance;
}

void SpawnPool::Despawn(SceneObject& instance, float seconds) {
    for (const auto& [name, prefab] : _prefabs)
        for (const Copy& copy : prefab.out)
            if (copy.object.Get() == &instance)
                return seconds > 0 ? DespawnLater(copy.number, seconds).Forget() : Park(copy.number);
}

Task<> SpawnPool::DespawnLater(long number, float seconds) {
    co_await Delay(static_cast<double>(seconds), Clock::Real);
    Park(number);
}

void SpawnPool::Park(long number) {
    for (auto& [name, prefab] : _prefabs)
        for (std::size_t i = 0; i < prefab.out.size(); ++i)
            if (prefab.out[i].number == number) return Park(prefab, i);
}

void SpawnPool::Park(Prefab& prefab, std::size_t place) {
    const Ref<SceneObject> object = prefab.out[place].object;
    prefab.out.erase(prefab.out.begin() + static_cast<std::ptrdiff_t>(place));
    if (!object) return;
    object->SetActive(false);
    object->SetParent(Owner());
    prefab.parked.push_back(object);
}

void SpawnPool::DespawnAll() {
    for (auto& [name, prefab] : _prefabs)
        while (!prefab.out.empty()) Park(prefab, 0);
}
}  // namespace Brisel
