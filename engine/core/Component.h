// What a scene object can do is the sum of its components. A component overrides the callbacks it wants, as
// public members, and is listed only for those. It is made by its template, so it has a constructor without
// arguments that touches nothing but itself, describes its authored fields (BOOST_DESCRIBE_CLASS) and is
// entered once in its source file:
//
//     ENGINE_COMPONENT(BaseMiniHpBar)
#pragma once
#include <boost/describe.hpp>
#include <functional>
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

    // The component's own switch; it is on only while its object is active as well.
    void SetEnabled(bool enabled);
    bool IsEnabled() const { return _enabled; }
    bool IsOn() const { return _on; }

    virtual void OnCreate() {}   // once, when first active: the whole copy is built, wired and injected
    virtual void OnEnable() {}   // each time it is switched on
    virtual void OnStart() {}    // once, before its first step or frame, whichever comes first
    virtual void OnStep() {}     // every physics step, before the simulation
    virtual void OnFrame() {}    // every frame, after the steps
    virtual void OnDisable() {}  // each time it is switched off
    virtual void OnDestroy() {}  // at the end of the frame in which it was destroyed, if it was ever created
    virtual void OnPark() {}     // its object goes back to a pool: undo what must not reach the next life
    virtual void OnSpawned() {}  // a pool has handed out its object, which is placed and active by now
    // Its object is about to go back to the pool, still active and in its place.
    virtual void OnDespawned() {}

    virtual void OnContactEnter(const Contact&) {}  // another collider has begun to touch one of this object
    virtual void OnContactStay(const Contact&) {}   // every step while they touch, also at rest
    virtual void OnContactExit(const Contact&) {}   // they have parted, or one was switched off

    // Places or sizes rectangles by rules, and tells whether it has changed anything: every frame, inner
    // ones first, and again while anything still moves.
    virtual bool OnArrange() { return false; }

    // A touch begins on this object or on one below that ignores it.
    virtual void OnPointerDown(PointerEvent&) {}
    virtual void OnPointerUp(PointerEvent&) {}     // the touch that began here ends, wherever it is
    virtual void OnPointerClick(PointerEvent&) {}  // it ended here too, without having become a drag
    virtual void OnPointerEnter(PointerEvent&) {}
    virtual void OnPointerExit(PointerEvent&) {}
    virtual void OnGrasp(PointerEvent&) {}  // a touch begins that it would drag, if it becomes one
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
    void AddCall(double seconds, void (Component::*method)());
    void RemoveCalls(void (Component::*method)());

    SceneObject* _owner = nullptr;
    const ComponentType* _type = nullptr;
    std::vector<InjectBase*> _injected;
    unsigned _number = 0;  // counts up with every component made
    bool _enabled = true, _on = false, _created = false, _started = false;
    bool _hasCalls = false, _hasRoutines = false;

    BOOST_DESCRIBE_CLASS(Component, (), (), (), ())
};
}  // namespace Engine
