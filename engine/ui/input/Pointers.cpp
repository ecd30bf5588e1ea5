/*
 * Turns device touches into pointer events on scene objects. Each finger has a Press in _presses
 * from Begin through Move to End, and handlers share its one PointerEvent. Begin and Move test
 * what is under the finger and update the hover list. FindHandler then climbs to the nearest
 * object that handles a callback, and Send calls its components. Begin chooses who gets the
 * release, click and drag; BeginDrag may withdraw the first two.
 */
#include "engine/ui/input/Pointers.h"
#include "engine/ui/Canvases.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/input/Touches.h"

namespace Engine {
// Creates the Touches module first, so that it handles events first: it filters additional fingers.
Pointers::Pointers() : Module((App().Get<Touches>(), INPUT)) {}

std::vector<SceneObject*> Pointers::ObjectsAt(Vector2 position) {
    // Brings the layout up to date first, so that the test does not use old rectangles.
    App().Get<Canvases>().UpdateLayout();
    std::vector<SceneObject*> objects;
    _drawOrder.Collect();
    const auto& items = _drawOrder.Canvases();
    // Walks the draw order backwards, because what is drawn last is foremost.
    for (auto item = items.rbegin(); item != items.rend(); ++item) {
        const auto* graphic = item->drawable->As<Graphic>();
        if (!graphic || !graphic->takesTouches || !_drawOrder.StateOf(*item).clip.Contains(position))
            continue;
        SceneObject& object = graphic->Owner();
        const auto point = ScreenToLocal(object, position);
        if (point && graphic->IsHit(*point) && CanvasGroup::AllowsTouches(object)) objects.push_back(&object);
    }
    return objects;
}

bool Pointers::IsOverObject(int finger) const {
    const auto press = _presses.find(finger);
    return press != _presses.end() && press->second->event.hit;
}

void Pointers::OnDeviceEvent(const DeviceEvent& event) {
    if (event.kind == DeviceEvent::PAUSE || event.kind == DeviceEvent::FOCUS_LOST) {
        // The device does not report the end of these touches.
        for (const auto& [finger, press] : std::exchange(_presses, {})) End(*press, TouchPhase::Canceled);
        return;
    }
    if (event.kind != DeviceEvent::TOUCH) return;
    if (event.phase == TouchPhase::Began) return Begin(event);
    const auto found = _presses.find(event.finger);
    if (found == _presses.end()) return;
    // The last event of a touch also moves it, so that End compares the click with what is under
    // the finger at release.
    Move(*found->second, event.position);
    if (event.phase != TouchPhase::Ended && event.phase != TouchPhase::Canceled) return;
    // The press leaves the map before handlers run, so IsOverObject no longer finds this finger;
    // the local pointer keeps it alive until End returns.
    const auto press = std::move(found->second);
    _presses.erase(found);
    End(*press, event.phase);
}

void Pointers::RepeatUnhandledPresses() {
    for (const auto& [finger, press] : _presses) {
        if (press->event.pressed.WasSet() || press->event.isDragging) continue;
        // Begin puts a new Press under the existing key, which leaves the loop's iterator valid.
        Begin({.kind = DeviceEvent::TOUCH, .finger = finger, .position = press->event.position});
    }
}

void Pointers::Begin(const DeviceEvent& touch) {
    // A finger that Touches does not count as down gets no Press, so its later events are ignored
    // too.
    if (!App().Get<Touches>().IsDown(touch.finger)) return;
    auto& press = *(_presses[touch.finger] = std::make_unique<Press>());
    PointerEvent& event = press.event;
    event.finger = touch.finger;
    event.position = event.pressPosition = touch.position;
    const auto objects = ObjectsAt(touch.position);
    SceneObject* hit = objects.empty() ? nullptr : objects.front();
    event.hit = hit;
    Hover(press, hit);
    // An object that handles only clicks also counts as pressed, so that the finger may leave it and return.
    press.clickable = FindHandler(hit, ComponentType::CLICK);
    SceneObject* pressed = FindHandler(hit, ComponentType::POINTER);
    event.pressed = pressed ? pressed : press.clickable.Get();
    event.dragged = FindHandler(hit, ComponentType::DRAG);
    // Only the click is withdrawn; the press itself is still delivered.
    if (IsStaleDoubleTap(press)) press.clickable = nullptr;
    Send(event.dragged.Get(), ComponentType::DRAG, &Component::OnPotentialDrag, event);
    // A ScrollView asks for this in OnPotentialDrag while its content moves. The drag then starts
    // with the touch, and OnPointerDown is not sent.
    if (event.dragsAtOnce) return BeginDrag(press);
    Send(pressed, ComponentType::POINTER, &Component::OnPointerDown, event);
}

// Returns true for the second tap of a double tap if another screen has appeared there since the first.
bool Pointers::IsStaleDoubleTap(const Press& press) {
    constexpr double SECONDS = 0.6;
    // With a threshold of 20, a second tap must come within 0.6 seconds and less than 40 pixels
    // from the last click.
    if (!press.clickable || App().time.real - _lastClick.time >= SECONDS ||
        Distance(press.event.position, _lastClick.position) >= 2 * dragThreshold)
        return false;
    const auto there = ObjectsAt(_lastClick.position);
    const SceneObject* now = there.empty() ? nullptr : FindHandler(there.front(), ComponentType::CLICK);
    // The canvas stands for the screen: the tap is stale if the click handler now at the first
    // tap's place belongs to another canvas.
    return now && now->GetAbove<Canvas>() != _lastClick.canvas.Get();
}

void Pointers::Move(Press& press, Vector2 position) {
    PointerEvent& event = press.event;
    event.delta = position - event.position;
    event.position = position;
    const auto objects = ObjectsAt(position);
    event.hit = objects.empty() ? nullptr : objects.front();
    Hover(press, event.hit.Get());
    // Objects can move under a resting finger, so hit and hover are updated even without movement;
    // a drag needs movement.
    if (event.delta == Vector2()) return;
    // The distance counts from the press, not from the last event, so four slow steps of 5 pixels
    // in one direction reach a threshold of 20.
    const bool isFar = event.dragsAtOnce || Distance(position, event.pressPosition) >= dragThreshold;
    if (!event.isDragging && isFar) BeginDrag(press);
    if (event.isDragging) Send(event.dragged.Get(), ComponentType::DRAG, &Component::OnDrag, event);
}

// If another object is dragged from now on, the pressed object receives OnPointerUp and no click.
void Pointers::BeginDrag(Press& press) {
    PointerEvent& event = press.event;
    // Without an object to drag, the touch stays a press, and can still click however far the
    // finger has moved.
    if (!event.dragged) return;
    event.isDragging = true;
    Send(event.dragged.Get(), ComponentType::DRAG, &Component::OnBeginDrag, event);
    if (event.dragged == event.pressed) return;
    Send(event.pressed.Get(), ComponentType::POINTER, &Component::OnPointerUp, event);
    event.pressed = nullptr;
    press.clickable = nullptr;
}

void Pointers::End(Press& press, TouchPhase phase) {
    PointerEvent& event = press.event;
    Send(event.pressed.Get(), ComponentType::POINTER, &Component::OnPointerUp, event);
    // A canceled touch gets its release but no click. The same holds if the nearest click handler
    // under the finger is now another object.
    if (phase == TouchPhase::Ended && press.clickable &&
        FindHandler(event.hit.Get(), ComponentType::CLICK) == press.clickable.Get()) {
        // Recorded before the click is sent, because its handler may close this canvas.
        _lastClick = {press.clickable->GetAbove<Canvas>(), event.position, App().time.real};
        Send(press.clickable.Get(), ComponentType::CLICK, &Component::OnPointerClick, event);
    }
    if (event.isDragging) Send(event.dragged.Get(), ComponentType::DRAG, &Component::OnEndDrag, event);
    event.hit = nullptr;
    Hover(press, nullptr);
}

// An object stays hovered while the finger is over any of its descendants.
void Pointers::Hover(Press& press, SceneObject* hit) {
    std::vector<Ref<SceneObject>> now;
    for (SceneObject* object = FindHandler(hit, ComponentType::HOVER); object;
         object = FindHandler(object->Parent(), ComponentType::HOVER))
        now.emplace_back(object);
    const auto before = std::exchange(press.hovered, now);
    const auto isIn = [](const auto& list, const auto& object) {
        return std::find(list.begin(), list.end(), object) != list.end();
    };
    // Exits are sent before enters, and objects in both lists get neither: between two buttons of
    // one hovered panel, the panel hears nothing.
    for (const auto& object : before)
        if (!isIn(now, object))
            Send(object.Get(), ComponentType::HOVER, &Component::OnPointerExit, press.event);
    for (const auto& object : now)
        if (!isIn(before, object))
            Send(object.Get(), ComponentType::HOVER, &Component::OnPointerEnter, press.event);
}

// The callbacks are bit flags. Components that are off do not count, so the search goes on to the
// ancestors if an object has no active handler.
SceneObject* Pointers::FindHandler(SceneObject* object, int callbacks) {
    for (; object; object = object->Parent())
        for (const auto& component : object->Components())
            if (component->IsOn() && component->Type().callbacks & callbacks) return object;
    return nullptr;
}

void Pointers::Send(SceneObject* object, ComponentType::Callback kind, Callback callback,
                    PointerEvent& event) {
    if (!object) return;
    // Handlers may add and remove components, and the object may be parked by one of them.
    std::vector<Ref<Component>> handlers;
    for (const auto& component : object->Components())
        if (component->Type().Overrides(kind)) handlers.emplace_back(component.get());
    // Checks each handler just before its call, since an earlier one may have removed or disabled
    // it.
    for (const auto& handler : handlers)
        if (handler && handler->IsOn()) App().Guard([&] { ((*handler).*callback)(event); });
}
}  // namespace Engine
