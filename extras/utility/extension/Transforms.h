// Setters for single coordinates, and look-ups among children. Each setter returns its
// transform, so calls can be chained.
// Brisel uses Engine::Transform instead.
#pragma once
#include "engine/core/SceneObject.h"

namespace VelmorGames::Utility::UtilityExtension {
Engine::Transform& SetPositionX(Engine::Transform& trans, float value);
Engine::Transform& SetPositionY(Engine::Transform& trans, float value);
Engine::Transform& SetPositionZ(Engine::Transform& trans, float value);
Engine::Transform& SetPositionXy(Engine::Transform& trans, Engine::Vector2 pos);
Engine::Transform& SetLocalPositionX(Engine::Transform& trans, float value);
Engine::Transform& SetLocalPositionY(Engine::Transform& trans, float value);
Engine::Transform& SetLocalPositionZ(Engine::Transform& trans, float value);
Engine::Transform& SetLocalPositionXy(Engine::Transform& trans, Engine::Vector2 pos);
Engine::Transform& SetAnchoredPositionX(Engine::Transform& rect, float value);
Engine::Transform& SetAnchoredPositionY(Engine::Transform& rect, float value);
Engine::Transform& SetSizeDeltaX(Engine::Transform& rect, float value);
Engine::Transform& SetSizeDeltaY(Engine::Transform& rect, float value);
Engine::Transform& SetParentLocalReset(Engine::Transform& trans, Engine::Transform& parent);

// Returns the index among the direct children, or -1.
int GetChildIndex(const Engine::Transform& trans, const Engine::Transform& child);
// Returns the first descendant with that name, searching depth-first.
Engine::Transform* FindRecurrent(const Engine::Transform& trans, std::string_view childName);

// Creates a copy below another parent, with the same world position and size.
Engine::Transform& InstantiateRectTransform(const Engine::Transform& source, Engine::Transform& parent);
template <class T>
T* InstantiateRectTransform(const Engine::Transform& source, Engine::Transform& parent) {
    return InstantiateRectTransform(source, parent).Owner().Get<T>();
}
}  // namespace VelmorGames::Utility::UtilityExtension
