// Making objects and hanging them elsewhere, from code.
// For games to come: Brisel spawns with PrefabSystem.
#pragma once
#include "engine/core/SceneObject.h"

namespace VelmorGames::Utility {
class ComponentHelper {
public:
    using SceneObject = Engine::SceneObject;
    // It keeps its numbers, so it moves with its new parent. Without one it becomes a root of the scene.
    static SceneObject& AddChild(SceneObject* parent, SceneObject& go);
    static SceneObject& CreateChild(SceneObject* parent, const SceneObject& original);
    static SceneObject& CreateChildFromResources(SceneObject* parent, const std::string& assetPath);
};

class Shortcuts {
public:
    // A copy at its parent's origin, turned and named like the original unless it gets a name.
    static Engine::SceneObject& Instantiate(const Engine::SceneObject& origial, Engine::SceneObject& parent,
                                            const std::string& name = "");
    static Engine::SceneObject& NewSceneObject(Engine::SceneObject& parent, const std::string& name);
};
}  // namespace VelmorGames::Utility
