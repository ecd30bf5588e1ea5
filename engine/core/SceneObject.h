// An object in a scene: a name, a tag, a transform, ordered children, and components. Its parent owns it; use
// a Ref to refer to it across frames. Destroyed objects can be used until the end of the frame.
#pragma once
#include <boost/container/small_vector.hpp>
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>
#include "engine/core/Component.h"
#include "engine/core/Transform.h"

namespace Engine {
// Something that runs for an object, such as a tween, and ends when the object is parked or destroyed.
class Activity
    : public boost::intrusive::list_base_hook<boost::intrusive::link_mode<boost::intrusive::auto_unlink>> {
public:
    virtual ~Activity() = default;
    virtual void OnOwnerGone() = 0;  // may delete the activity
};

using CopyMap = std::unordered_map<const Referable*, Referable*>;  // part of the original -> part of the copy

class SceneObject final : public Referable {
public:
    explicit SceneObject(std::string name = "");
    ~SceneObject() override;
    Transform transform;

    const std::string& Name() const { return _name; }
    void SetName(std::string_view name) { _name = name; }
    const std::string& Tag() const { return _tag; }
    void SetTag(std::string_view tag) { _tag = tag; }

    // An object is active if its own flag and those of all ancestors are set. Callbacks run inside the call.
    void SetActive(bool active);
    bool IsActive() const { return _active; }
    bool IsActiveSelf() const { return _activeSelf; }

    SceneObject* Parent() const { return _parent; }
    const std::vector<std::unique_ptr<SceneObject>>& Children() const { return _children; }
    static constexpr int LAST = -1;
    // The object becomes the last child unless an index is given. Setting the present parent again without an
    // index changes nothing.
    void SetParent(SceneObject& parent, bool keepWorldPlace = true, int index = LAST);
    void SetSiblingIndex(int index);
    int SiblingIndex() const;
    SceneObject& AddChild(std::string name);
    // A copy enters the scene here: its Inject fields are filled, and it is created if it becomes active.
    SceneObject& AddChild(std::unique_ptr<SceneObject> child);

    template <class T>
    T* Get() const;  // first component of that type here
    // Like Get, but throws if there is none.
    template <class T>
    T& Need() const;
    template <class T>
    T* GetAbove() const;  // here, then upwards
    static constexpr bool ACTIVE_ONLY = false, EVEN_INACTIVE = true;
    template <class T>
    T* GetBelow(bool evenInactive = ACTIVE_ONLY) const;  // here, then below, in document order
    template <class T>
    std::vector<T*> GetAllBelow(bool evenInactive = ACTIVE_ONLY) const;
    template <class T>
    T& Add();
    template <class T>
    T& GetOrAdd();
    Component& Add(const ComponentType& type);
    const std::vector<std::unique_ptr<Component>>& Components() const { return _components; }

    SceneObject* FindChild(std::string_view name) const;  // among the children only
    // "Name" looks here and below in document order; "A/B" looks for A, then for the child B of it.
    SceneObject* Find(std::string_view path);

    void Destroy();
    bool IsDestroyed() const { return _destroyed; }
    // Prepares the object for its next use from a pool: deactivates it, ends its coroutines, timed calls and
    // tweens, and calls OnReturnToPool. A coroutine that is started on a parked object ends at its first
    // wait.
    void Park();
    void Unpark();  // it stays inactive: place it, then SetActive(true)
    bool IsParked() const { return _parked; }

    void Attach(Activity& activity) { _activities.push_back(activity); }
    // A copy of the whole tree, in no scene yet. References within the tree refer to the copy's own parts.
    std::unique_ptr<SceneObject> Copy() const;

private:
    friend class Application;
    friend class Scenes;
    friend class ObjectHold;
    friend Component;
    // Visits the object and its descendants in document order until `visit` returns true.
    template <class F>
    static bool Walk(const SceneObject& object, bool evenInactive, const F& visit);
    std::unique_ptr<SceneObject> CopyTree(CopyMap& copies) const;
    void CopyFieldsTo(SceneObject& copy, const CopyMap& copies) const;
    void EnterScene();
    void SwitchTree(bool active);
    using ComponentList = boost::container::small_vector<Component*, 64>;  // no allocation for most trees
    void CollectTree(bool active, ComponentList& components);
    void StopActivities();               // of the whole tree: activities, timed calls, coroutines
    void SetTasksParked(bool isParked);  // of the whole tree
    void TearDown();                     // deactivates the tree and calls OnDestroy
    std::unique_ptr<SceneObject> TakeFromParent();

    std::string _name, _tag;
    SceneObject* _parent = nullptr;
    std::vector<std::unique_ptr<Component>> _components;
    std::vector<std::unique_ptr<SceneObject>> _children;
    boost::intrusive::list<Activity, boost::intrusive::constant_time_size<false>> _activities;
    bool _activeSelf = true, _active = false, _destroyed = false, _parked = false;
    bool _inScene = false;  // false for templates and for copies that are not placed yet
    int _holds = 0;
};

// Delays the deletion of a destroyed object, for code that still has to notify it.
class ObjectHold {
public:
    explicit ObjectHold(SceneObject& object) : _object(&object) { ++object._holds; }
    ObjectHold(ObjectHold&& other) noexcept : _object(std::exchange(other._object, nullptr)) {}
    ObjectHold& operator=(ObjectHold&&) = delete;
    ~ObjectHold() {
        if (_object) --_object->_holds;
    }

private:
    Ref<SceneObject> _object;
};

const ComponentType& TypeOf(const std::type_info& type);

template <class T>
T* SceneObject::Get() const {
    for (const auto& component : _components)
        if (T* found = component->As<T>()) return found;
    return nullptr;
}

template <class T>
T& SceneObject::Need() const {
    if (T* found = Get<T>()) return *found;
    throw std::logic_error("no " + boost::core::type_name<T>() + " on '" + _name + "'");
}

template <class T>
T* SceneObject::GetAbove() const {
    for (const SceneObject* object = this; object; object = object->_parent)
        if (T* found = object->Get<T>()) return found;
    return nullptr;
}

template <class F>
bool SceneObject::Walk(const SceneObject& object, bool evenInactive, const F& visit) {
    if (visit(object)) return true;
    for (const auto& child : object._children)
        if ((evenInactive || child->_activeSelf) && Walk(*child, evenInactive, visit)) return true;
    return false;
}

template <class T>
T* SceneObject::GetBelow(bool evenInactive) const {
    T* found = nullptr;
    Walk(*this, evenInactive,
         [&](const SceneObject& object) { return (found = object.Get<T>()) != nullptr; });
    return found;
}

template <class T>
std::vector<T*> SceneObject::GetAllBelow(bool evenInactive) const {
    std::vector<T*> all;
    Walk(*this, evenInactive, [&](const SceneObject& object) {
        for (const auto& component : object._components)
            if (T* found = component->As<T>()) all.push_back(found);
        return false;
    });
    return all;
}

template <class T>
T& SceneObject::Add() {
    return static_cast<T&>(Add(TypeOf(typeid(T))));
}
template <class T>
T& SceneObject::GetOrAdd() {
    T* found = Get<T>();
    return found ? *found : Add<T>();
}
}  // namespace Engine
