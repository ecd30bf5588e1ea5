// Helpers for scene objects. They throw if an object is missing or destroyed, except for the null tests.
#pragma once
#include "engine/core/Application.h"

namespace VelmorGames::Utility::UtilityExtension {
inline void SetActiveSafe(Engine::SceneObject& go, bool value) { go.SetActive(value); }

template <class T>
T& GetOrAddComponent(Engine::SceneObject& go) {
    return go.GetOrAdd<T>();
}
template <class T>
T& GetOrAddComponent(Engine::Component& mono) {
    return mono.Owner().GetOrAdd<T>();
}
template <class T>
T& AddOrGetComponent(Engine::SceneObject& target) {
    return target.GetOrAdd<T>();
}

// Returns the first component whose object has that name, in document order, or null.
template <class T>
T* GetComponentInChildren(Engine::SceneObject& target, std::string_view name, bool includeInActive) {
    for (T* found : target.GetAllBelow<T>(includeInActive))
        if (found->Owner().Name() == name) return found->Owner().template Get<T>();
    return nullptr;
}

// IsNull: never set. IsFakeNull: set, but destroyed since. IsAssigned: set and alive.
template <class T>
bool IsNull(const Engine::Ref<T>& obj) {
    return !obj.WasSet();
}
template <class T>
bool IsFakeNull(const Engine::Ref<T>& obj) {
    return obj.WasSet() && !obj;
}
template <class T>
bool IsAssigned(const Engine::Ref<T>& obj) {
    return static_cast<bool>(obj);
}

// Drawing layers, from back to front. Within a layer, order and position decide.
BOOST_DEFINE_ENUM_CLASS(DrawLayer, Default, Ground, Shadow, Drop, Character, Weapon, Bullet, EnemyBullet,
                        Number)

void ChangeLayers(Engine::SceneObject& go, const std::string& layerName);  // throws if the name is unknown
void ChangeLayersRecursively(Engine::Transform& trans, int layer);         // all renderers on it and below

// A routine is called in each frame until it returns false or is stopped, or its object is deactivated.
using RoutineHandle = std::shared_ptr<bool>;  // true while it runs; null: none
RoutineHandle StartRoutineSafe(Engine::Component& component, RoutineHandle& slot,
                               std::function<bool()> progress);
void StopRoutineSafe(const RoutineHandle& handle, Engine::Component& component);
}  // namespace VelmorGames::Utility::UtilityExtension
