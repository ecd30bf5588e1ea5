// Short ways to do what game code does with scene objects all day. A missing or destroyed object is an error
// that says so, except in the null tests.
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

// The first one, in document order, whose object bears that name; null if there is none.
template <class T>
T* GetComponentInChildren(Engine::SceneObject& target, std::string_view name, bool includeInActive) {
    for (T* found : target.GetAllBelow<T>(includeInActive))
        if (found->Owner().Name() == name) return found->Owner().template Get<T>();
    return nullptr;
}

// Never set; set, and destroyed since; set, and alive.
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

// Where things are drawn, from the back to the front. Within a layer their order and place decide.
BOOST_DEFINE_ENUM_CLASS(DrawLayer, Default, Ground, Shadow, Drop, Character, Weapon, Bullet, EnemyBullet,
                        Number)

void ChangeLayers(Engine::SceneObject& go, const std::string& layerName);  // an unknown name is an error
void ChangeLayersRecursively(Engine::Transform& trans, int layer);         // of all renderers there and below

// A routine is called every frame until it returns false, is stopped, or its component's object is switched
// off.
using RoutineHandle = std::shared_ptr<bool>;  // whether it still runs; empty: none
RoutineHandle StartRoutineSafe(Engine::Component& component, RoutineHandle& slot,
                               std::function<bool()> progress);
void StopRoutineSafe(const RoutineHandle& handle, Engine::Component& component);
}  // namespace VelmorGames::Utility::UtilityExtension
