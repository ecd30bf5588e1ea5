// Dispatches touches to the objects under them. A touch hits the foremost graphic that receives touches. Each
// kind of event then goes to the nearest ancestor that handles it, and there to every component. The object
// that received the press also receives the release, wherever the finger is then.
//
// A click follows if press and release were over the same object, unless the touch has become a drag of
// another object, such as the list around a button. The second tap of a double tap does not click if another
// screen has opened or closed under the finger since the first.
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
    float dragThreshold = 20;  // pixels; distance after which a press becomes a drag

    // All objects under a point of the screen, foremost first.
    std::vector<SceneObject*> ObjectsAt(Vector2 position);
    // Repeats the presses of fingers that neither press nor drag an object. Call when a new object appears
    // under the fingers.
    void RepeatUnhandledPresses();
    bool IsOverObject(int finger = 0) const;  // true if an object under the finger receives touches

    void OnDeviceEvent(const DeviceEvent& event) override;

private:
    using Callback = void (Component::*)(PointerEvent&);
    struct Press {
        PointerEvent event;
        Ref<SceneObject> clickable;             // will receive the click
        std::vector<Ref<SceneObject>> hovered;  // have received OnPointerEnter, innermost first
    };
    void Begin(const DeviceEvent& touch);
    void Move(Press& press, Vector2 position);
    void End(Press& press, TouchPhase phase);  // Ended or Canceled
    bool IsStaleDoubleTap(const Press& press);
    void BeginDrag(Press& press);
    void Hover(Press& press, SceneObject* hit);
    static SceneObject* FindHandler(SceneObject* object, int callbacks);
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
