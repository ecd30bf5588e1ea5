/*
 * Reuses copies of one template. SpawnNew records each copy in _instances and also puts it on
 * _stack, which holds the free ones. Spawn takes the top of _stack and resets it, and Despawn
 * pushes it back.
 */
#include "extras/utility/SimplePrefabPool.h"

namespace VelmorGames::Utility {
using namespace Engine;

SimplePrefabPool::SimplePrefabPool(SceneObject& defaultParent, const SceneObject& prefab, int capacity)
    : _prefabObject(prefab.Copy()), _defaultTransform(&defaultParent) {
    _prefabObject->SetActive(false);
    while (capacity-- > 0) SpawnNew(defaultParent);
}

void SimplePrefabPool::SpawnNew(SceneObject& parent) {
    _instances.push_back(&parent.AddChild(_prefabObject->Copy()));
    _stack.push_back(_instances.back());
}

SceneObject& SimplePrefabPool::Spawn(SceneObject& parent) {
    // Free copies may have been destroyed in the meantime; without this, back() could be an empty
    // reference.
    std::erase_if(_stack, [](const auto& copy) { return !copy; });
    if (_stack.empty()) SpawnNew(parent);
    SceneObject& copy = *_stack.back();
    _stack.pop_back();
    if (IsSmartName) copy.SetName("Item " + std::to_string(_instances.size() - _stack.size()));
    copy.Unpark();
    copy.SetActive(true);
    copy.SetParent(parent);
    copy.transform.SetLocalPosition({});
    copy.transform.SetLocalRotation({});
    copy.transform.SetLocalScale(Vector3(1, 1, 1));
    copy.SetSiblingIndex(SceneObject::LAST);
    return copy;
}

void SimplePrefabPool::Despawn(SceneObject& inst) {
    inst.Park();
    inst.SetParent(*_defaultTransform);
    _stack.push_back(&inst);
}

void SimplePrefabPool::ForceDespawnAll() {
    // The loop pushes every living copy, including those already free, so an uncleared stack would
    // hold some twice and Spawn could hand one out to two users.
    _stack.clear();
    for (const auto& copy : _instances)
        if (copy) Despawn(*copy);
}
}  // namespace VelmorGames::Utility
