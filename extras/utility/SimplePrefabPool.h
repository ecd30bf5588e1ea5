// An independent pool of copies of one template.
// Brisel uses PrefabSystem instead.
#pragma once
#include <memory>
#include <vector>
#include "engine/core/SceneObject.h"

namespace VelmorGames::Utility {
class SimplePrefabPool {
public:
    SimplePrefabPool(Engine::SceneObject& defaultParent, const Engine::SceneObject& prefab, int capacity);
    bool IsSmartName = false;  // names each copy after the number of copies then in use: "Item 3"

    void SpawnNew(Engine::SceneObject& parent);
    // Puts the copy at the parent's origin, as its last child.
    Engine::SceneObject& Spawn(Engine::SceneObject& parent);
    void Despawn(Engine::SceneObject& inst);
    void ForceDespawnAll();

private:
    std::unique_ptr<Engine::SceneObject> _prefabObject;
    Engine::Ref<Engine::SceneObject> _defaultTransform;
    std::vector<Engine::Ref<Engine::SceneObject>> _instances, _stack;
};
}  // namespace VelmorGames::Utility
