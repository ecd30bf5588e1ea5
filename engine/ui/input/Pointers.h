// Brings touches to the objects under them. A touch hits the front-most graphic that takes touches; from
// there each kind of event climbs to the nearest object that handles it and reaches every component there.
// Whoever took the press gets the release, wherever that happens. A click follows if both were over the same
// object, and if the touch has not meanwhile become a drag of something else, such as the list around a
// button. Nor does the second tap of a double tap click what has come in the place of the first: another screen
// may have opened or closed there.
#pragma once
#include "engine/core/Application.h"
#include "engine/core/Forward.h"
#include "engine/render/DrawOrder.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/input/PointerEvent.h"

namespace Engine {
class Pointers : public Module {
public:
    Pointers();
    float dragThreshold = 20;  // pixels that a finger may move before its press becomes a drag

    // All objects under a point of the screen, front-most first.
    std::vector<SceneObject*> ObjectsAt(Vector2 position);
    // Fingers that nobody has taken press again: something has come up under them.
    void PressUntaken();
    bool IsOverObject(int finger = 0) const;  // whether that finger is over anything that takes touches

    void OnDeviceEvent(const DeviceEvent& event) override;

private:
    using Callback = void (Component::*)(PointerEvent&);
    struct Press {
        PointerEvent event;
        Ref<SceneObject> clickable;             // would get the click
        std::vector<Ref<SceneObject>> hovered;  // have been entered, innermost first
    };
    void Begin(const DeviceEvent& touch);
    void Move(Press& press, Vector2 position);
    void End(Press& press, bool isCancelled);
    bool IsMeantForAnother(const Press& press);
    void BeginDrag(Press& press);
    void Hover(Press& press, SceneObject* hit);
    static SceneObject* Handler(SceneObject* object, int callbacks);
    static void Send(SceneObject* object, ComponentType::Callback kind, Callback callback,
                     PointerEvent& event);

    std::map<int, std::unique_ptr<Press>> _presses;  // by finger
    struct {
        Ref<Canvas> canvas;
        Vector2 position;
        double time = -1;  // real
    } _lastClick;
    DrawOrder _drawOrder;
};
}  // namespace Engine
