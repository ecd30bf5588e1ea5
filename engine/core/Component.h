// Base class of components, which give scene objects their behaviour. A component overrides the callbacks
// that it needs, as public members. Templates create components, so each needs a default constructor that
// uses nothing outside the component, describes its template fields (BOOST_DESCRIBE_CLASS), and is registered
// once in its source file:
//
//     ENGINE_COMPONENT(BaseMiniHpBar)
#pragma once
#include <boost/describe.hpp>
#include <functional>
#include <typeinfo>
#include "engine/core/Reference.h"
#include "engine/core/Task.h"

namespace Engine {
class SceneObject;
class InjectBase;
class Transform;
struct ComponentType;
struct Contact;
struct PointerEvent;

class Component : public Referable, public TaskOwner {
public:
    SceneObject& Owner() const { return *_owner; }
    Transform& GetTransform() const;
    void SetActive(bool active) const;  // the whole object
    const ComponentType& Type() const { return *_type; }
    // Returns null if the component has another type. Much faster than dynamic_cast, which compares names.
    template <class T>
    T* As() {
        if constexpr (std::is_base_of_v<Component, T>)
            return DerivesFrom(typeid(T)) ? static_cast<T*>(this) : nullptr;
        else
            return dynamic_cast<T*>(this);  // an interface
    }

    // The component's own switch; it is on only while its object is active as well.
    void SetEnabled(bool enabled);
    bool IsEnabled() const { return _enabled; }
    bool IsOn() const { return _on; }

    virtual void OnCreate() {}   // once, when first active; the object tree and all injected services exist
    virtual void OnEnable() {}   // each time it is switched on
    virtual void OnStart() {}    // once, before its first step or frame, whichever comes first
    virtual void OnStep() {}     // every physics step, before the simulation
    virtual void OnFrame() {}    // every frame, after the steps
    virtual void OnDisable() {}  // each time it is switched off
    virtual void OnDestroy() {}  // at the end of the frame in which it was destroyed, if it was ever created
    virtual void OnReturnToPool() {}  // its object returns to a pool: reset what must not affect its next use
    virtual void OnSpawned() {}       // a pool has handed out its object, which is placed and active by now
    // Its object is about to return to the pool, and is still active and in its place.
    virtual void OnDespawned() {}

    virtual void OnContactEnter(const Contact&) {}  // another collider has begun to touch one of this object
    virtual void OnContactStay(const Contact&) {}   // every step while they touch, also at rest
    virtual void OnContactExit(const Contact&) {}   // they have parted, or one was switched off

    // Layout: places or sizes rectangles, and returns true if that changed anything. Called in every frame,
    // children first, and again as long as anything changes.
    virtual bool OnArrange() { return false; }

    // A touch begins on this object or on one below that ignores it.
    virtual void OnPointerDown(PointerEvent&) {}
    virtual void OnPointerUp(PointerEvent&) {}     // the touch that began here ends, here or elsewhere
    virtual void OnPointerClick(PointerEvent&) {}  // the touch began and ended here, and was no drag
    virtual void OnPointerEnter(PointerEvent&) {}
    virtual void OnPointerExit(PointerEvent&) {}
    virtual void OnPotentialDrag(PointerEvent&) {}  // a touch begins that may become a drag of this object
    virtual void OnBeginDrag(PointerEvent&) {}
    virtual void OnDrag(PointerEvent&) {}
    virtual void OnEndDrag(PointerEvent&) {}

    // The application goes to the background or returns.
    virtual void OnPause(bool paused) { (void)paused; }
    virtual void OnFocus(bool focused) { (void)focused; }
    virtual void OnQuit() {}

protected:
    // Calls the method after that many seconds of game time, unless the object is parked or destroyed before.
    template <class T>
    void CallAfter(double seconds, void (T::*method)()) {
        AddCall(seconds, static_cast<void (Component::*)()>(method));
    }
    template <class T>
    void CancelCalls(void (T::*method)()) {
        RemoveCalls(static_cast<void (Component::*)()>(method));
    }
    // Called every frame until it returns false or the object is switched off.
    void StartRoutine(std::function<bool()> everyFrame);

private:
    friend SceneObject;
    friend class Application;
    friend class CallbackList;
    bool DerivesFrom(const std::type_info& type) const;
    void AddCall(double seconds, void (Component::*method)());
    void RemoveCalls(void (Component::*method)());

    SceneObject* _owner = nullptr;
    const ComponentType* _type = nullptr;
    std::vector<InjectBase*> _injected;
    unsigned _number = 0;  // in the order of creation
    bool _enabled = true, _on = false, _created = false, _started = false;
    bool _hasCalls = false, _hasRoutines = false;

    BOOST_DESCRIBE_CLASS(Component, (), (), (), ())
};
}  // namespace Engine
