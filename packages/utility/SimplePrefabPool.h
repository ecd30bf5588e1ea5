// A pool of copies of one template that stands alone.
// For games to come: Brisel spawns with PrefabSystem.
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
    // Last among its parent's children, at the origin.
    Engine::SceneObject& Spawn(Engine::SceneObject& parent);
    void Despawn(Engine::SceneObject& inst);
    void ForceDespawnAll();

private:
    std::unique_ptr<Engine::SceneObject> _prefabObject;
    Engine::Ref<Engine::SceneObject> _defaultTransform;
    std::vector<Engine::Ref<Engine::SceneObject>> _instances, _stack;
};
}  // namespace VelmorGames::Utility
