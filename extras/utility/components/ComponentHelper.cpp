/*
 * Creates objects or moves them under a parent, mostly by handing the work to the application or
 * the parent object. Each method returns the object concerned, so calls can be chained.
 */
#include "extras/utility/components/ComponentHelper.h"
#include "engine/core/Application.h"
#include "engine/templates/Template.h"

namespace VelmorGames::Utility {
using namespace Engine;

SceneObject& ComponentHelper::AddChild(SceneObject* parent, SceneObject& go) {
    go.SetParent(parent ? *parent : App().scenes.Current().root, false);
    return go;
}

SceneObject& ComponentHelper::CreateChild(SceneObject* parent, const SceneObject& original) {
    return App().Place(original.Copy(), parent);
}

SceneObject& ComponentHelper::CreateChildFromResources(SceneObject* parent, const std::string& assetPath) {
    return App().Spawn(assetPath, parent);
}

SceneObject& Shortcuts::Instantiate(const SceneObject& origial, SceneObject& parent,
                                    const std::string& name) {
    SceneObject& clone = parent.AddChild(origial.Copy());
    if (!name.empty()) clone.SetName(name);
    clone.transform.SetLocalPosition({});
    // Sets the rotation in the world, not relative to the parent, so it must follow AddChild: a
    // turned parent then does not turn the clone away from the original's direction.
    clone.transform.SetRotation(origial.transform.Rotation());
    clone.transform.SetLocalScale(Vector3(1, 1, 1));
    return clone;
}

SceneObject& Shortcuts::NewSceneObject(SceneObject& parent, const std::string& name) {
    return parent.AddChild(name);
}
}  // namespace VelmorGames::Utility
