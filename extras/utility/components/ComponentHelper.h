// Creates objects and changes their parents.
// Brisel uses PrefabSystem instead.
#pragma once
#include "engine/core/SceneObject.h"

namespace VelmorGames::Utility {
class ComponentHelper {
public:
    using SceneObject = Engine::SceneObject;
    // Keeps the local position, so the object moves with its new parent. Without one, it
    // becomes a root of the scene.
    static SceneObject& AddChild(SceneObject* parent, SceneObject& go);
    static SceneObject& CreateChild(SceneObject* parent, const SceneObject& original);
    static SceneObject& CreateChildFromResources(SceneObject* parent, const std::string& assetPath);
};

class Shortcuts {
public:
    // Creates a copy at the parent's origin, with the rotation of the original and, by default, its name.
    static Engine::SceneObject& Instantiate(const Engine::SceneObject& origial, Engine::SceneObject& parent,
                                            const std::string& name = "");
    static Engine::SceneObject& NewSceneObject(Engine::SceneObject& parent, const std::string& name);
};
}  // namespace VelmorGames::Utility
