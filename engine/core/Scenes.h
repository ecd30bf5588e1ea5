// The loaded object trees: the current scene, and the objects that survive scene changes, below a root of
// their own. A scene is a template "Scenes/<name>" whose child objects are the scene's root objects.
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

class Scenes {
public:
    explicit Scenes(Container& project);
    ~Scenes();
    // Replaces the current scene, whose objects are deleted at the end of the frame. Throws if the scene does
    // not exist.
    Scene& Load(const std::string& name);
    // Adds the scene's objects to the current scene instead, below an object with the scene's name.
    SceneObject& Add(const std::string& name);
    Scene& Current() { return *_current; }

    // Lets the object survive scene changes, together with its whole tree from the root object down.
    void KeepAcrossScenes(SceneObject& object);
    SceneObject& Persistent() { return _persistent.root; }

    // Finds active objects only, in the current scene and among the persistent objects.
    SceneObject* Find(std::string_view name);
    template <class T>
    T* FindFirst() {
        for (SceneObject* root : {&_current->root, &_persistent.root})
            for (T* found : root->GetAllBelow<T>())
                if (found->IsOn()) return found;
        return nullptr;
    }

private:
    friend class Application;
    void End();  // calls OnDestroy on all remaining objects

    Container& _project;
    std::unique_ptr<Scene> _current;
    std::vector<std::unique_ptr<Scene>> _leaving;
    Scene _persistent;
};
}  // namespace Engine
