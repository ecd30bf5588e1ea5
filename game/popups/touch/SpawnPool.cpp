/*
 * Reuses a limited number of copies per template instead of creating one for each effect. A copy's
 * number tells its state: 0 means unused, anything else is the serial number of its latest spawn.
 */
#include "game/popups/touch/SpawnPool.h"
#include <algorithm>
#include "engine/base/Errors.h"
#include "engine/core/Application.h"
#include "engine/templates/ComponentType.h"
#include "packages/utility/PrefabSystem.h"

namespace Brisel {
using namespace Engine;
ENGINE_COMPONENT(SpawnPool)

bool SpawnPool::Add(const Asset<Template>& prefab) {
    // The first template of a name stays; a later one is not stored, and the result is false.
    return _prefabs.try_emplace(prefab->Root().Name(), Prefab{prefab, {}}).second;
}

SceneObject& SpawnPool::Spawn(const std::string& name, SceneObject& parent) {
    const auto found = _prefabs.find(name);
    if (found == _prefabs.end())
        throw KeyNotFoundError("pool " + Owner().Name() + " has no template " + name);
    Prefab& prefab = found->second;
    // With the numbers 4, 0, 3 the second copy is taken; with 4, 5, 3 the third, whose effect is
    // cut short.
    Copy& copy = *std::ranges::min_element(prefab.copies, {}, &Copy::number);  // unused, or the oldest
    if (!copy.object) copy.object = &App().Place(prefab.prefab->Copy(), &Owner());
    // Sets the number to 0, so the new number has to be given afterwards.
    Release(copy);
    copy.number = ++_spawned;
    SceneObject& instance = *copy.object;
    instance.SetParent(parent);
    VelmorGames::Utility::PrefabSystem::ResetTransform(instance.transform, prefab.prefab->Root().transform);
    instance.SetActive(true);
    return instance;
}

void SpawnPool::Despawn(SceneObject& instance, float seconds) {
    // An object that is not from this pool is ignored.
    for (auto& [name, prefab] : _prefabs)
        for (Copy& copy : prefab.copies)
            if (copy.object.Get() == &instance)
                return seconds > 0 ? DespawnLater(copy, seconds).Forget() : Release(copy);
}

Task<> SpawnPool::DespawnLater(Copy& copy, float seconds) {
    // Identifies the spawn: if the copy spawned as 7 has been reused as 9 during the delay, the
    // timer of 7 must not end the new effect.
    const long number = copy.number;
    co_await Delay(static_cast<double>(seconds), Clock::Real);
    if (copy.number == number) Release(copy);
}

void SpawnPool::Release(Copy& copy) {
    copy.number = 0;
    // Copies get their object on first use, so there may be none yet.
    if (!copy.object) return;
    copy.object->SetActive(false);
    copy.object->SetParent(Owner());
}

void SpawnPool::DespawnAll() {
    for (auto& [name, prefab] : _prefabs)
        for (Copy& copy : prefab.copies) Release(copy);
}
}  // namespace Brisel
