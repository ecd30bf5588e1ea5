/*
 * Holds the current scene and a persistent one whose objects survive a change of scene. Load
 * copies a scene template, queues the old root for destruction, and makes the new scene current
 * before its objects enter. Add instead places a copy without replacing the current scene.
 */
#include "engine/core/Scenes.h"
#include "engine/core/Application.h"
#include "engine/templates/Template.h"

namespace Engine {
Scenes::Scenes(Container& project)
    : _project(project),
      _current(std::make_unique<Scene>("", std::make_unique<SceneObject>(), project)),
      _persistent("Persistent", std::make_unique<SceneObject>("Persistent"), project) {
    _current->root.EnterScene();
    _persistent.root.EnterScene();
}

Scenes::~Scenes() = default;

static std::unique_ptr<SceneObject> CopyOf(const std::string& name) {
    const auto found = App().resources.Load<Template>("Scenes/" + name);
    if (!found) throw std::runtime_error("no scene '" + name + "'");
    return found->Copy();
}

Scene& Scenes::Load(const std::string& name) {
    // Copied before anything changes, so an unknown name throws while the old scene is still
    // current.
    auto copy = CopyOf(name);
    _current->root.Destroy();
    _leaving.push_back(std::move(_current));
    _current = std::make_unique<Scene>(name, std::move(copy), _project);
    // Must precede EnterScene, which binds and resolves services through the application's
    // injector.
    App().SetInjector(_current->container);
    _current->root.EnterScene();
    return *_current;
}

SceneObject& Scenes::Add(const std::string& name) {
    auto copy = CopyOf(name);
    copy->SetName(name);
    return App().Place(std::move(copy));
}

void Scenes::KeepAcrossScenes(SceneObject& object) {
    // Climbs to the ancestor directly below the scene's root: for Root/Level/Door, passing Door
    // moves Level with everything in it.
    SceneObject* root = &object;
    while (root->Parent() && root->Parent()->Parent()) root = root->Parent();
    if (root->Parent() != &_persistent.root) root->SetParent(_persistent.root);
}

SceneObject* Scenes::Find(std::string_view name) {
    SceneObject* found = nullptr;
    const auto visit = [&](const SceneObject& object) {
        // The walk checks the flags of children but not of the root it starts from, so IsActive is
        // tested too.
        if (object.IsActive() && object.Name() == name) found = const_cast<SceneObject*>(&object);
        return found != nullptr;
    };
    for (SceneObject* root : {&_current->root, &_persistent.root})
        if (SceneObject::Walk(*root, SceneObject::ACTIVE_ONLY, visit)) return found;
    return nullptr;
}

void Scenes::End() {
    _current->root.TearDown();
    _persistent.root.TearDown();
}
}  // namespace Engine
