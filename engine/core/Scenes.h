// Scenes: the trees of objects that live now. One is current; objects that survive scene changes hang under a
// node of their own. A scene is a template "Scenes/<name>" whose child objects are its roots.
#pragma once
#include "engine/core/Container.h"
#include "engine/core/SceneObject.h"
#include "engine/core/Task.h"

namespace Engine {
class Scene {
public:
    Scene(std::string name, std::unique_ptr<SceneObject> root, Container& project)
        : container(&project), root(*root), _name(std::move(name)), _root(std::move(root)) {}
    const std::string& Name() const { return _name; }
    Container container;
    SceneObject& root;  // its children are the scene's root objects

private:
    std::string _name;
    std::unique_ptr<SceneObject> _root;
};

// A scene that is being loaded. It waits at 90 % until it is activated.
class SceneLoad {
public:
    float Progress() const { return _progress; }
    // Makes it the current scene inside the call; the old one's objects end with the frame.
    Scene& Activate();
    // Or hangs its objects into the current scene, below an object of its name.
    SceneObject& Add();

private:
    friend class Scenes;
    std::string _name;
    std::unique_ptr<SceneObject> _copy;
    float _progress = 0;
};

class Scenes {
public:
    explicit Scenes(Container& project);
    ~Scenes();
    SceneLoad BeginLoad(const std::string& name);  // a scene that does not exist is an error
    Scene& Load(const std::string& name) { return BeginLoad(name).Activate(); }
    Scene& Current() { return *_current; }

    // The object's whole tree, from its root down, lives until the application ends.
    void KeepForever(SceneObject& object);
    SceneObject& Kept() { return _kept.root; }
    bool IsKept(const SceneObject& object) const;

    // Active objects only, in all living scenes.
    SceneObject* Find(std::string_view name);
    template <class T>
    T* FindFirst() {
        for (SceneObject* root : {&_current->root, &_kept.root})
            for (T* found : root->GetAllBelow<T>())
                if (found->IsOn()) return found;
        return nullptr;
    }

private:
    friend SceneLoad;
    friend class Application;
    Scene& Replace(SceneLoad& load);
    void End();  // the callbacks of everything that still lives

    Container& _project;
    std::unique_ptr<Scene> _current;
    std::vector<std::unique_ptr<Scene>> _leaving;
    Scene _kept;
};
}  // namespace Engine
