// Changes of one coordinate, and look-ups among children. Each setter returns its transform, so calls can be
// chained.
// For games to come: Brisel calls Engine::Transform.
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

// Among direct children; or -1.
int GetChildIndex(const Engine::Transform& trans, const Engine::Transform& child);
// The first of that name below, never the transform itself; what lies below an earlier child comes first.
Engine::Transform* FindRecurrent(const Engine::Transform& trans, std::string_view childName);

// A copy below another parent that looks just like its source: same place in the world, same size.
Engine::Transform& InstantiateRectTransform(const Engine::Transform& source, Engine::Transform& parent);
template <class T>
T* InstantiateRectTransform(const Engine::Transform& source, Engine::Transform& parent) {
    return InstantiateRectTransform(source, parent).Owner().Get<T>();
}
}  // namespace VelmorGames::Utility::UtilityExtension
