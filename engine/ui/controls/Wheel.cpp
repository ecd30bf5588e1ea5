/*
 * Turns a wheel notch into a step of 160 units for the ScrollView above the foremost object under
 * the pointer; ScrollTo stops it at the ends and ends any inertia.
 */
#include "engine/ui/controls/Wheel.h"
#include "engine/ui/controls/ScrollView.h"
#include "engine/ui/input/Pointers.h"

namespace Engine {
void Wheel::OnDeviceEvent(const DeviceEvent& event) {
    constexpr float NOTCH = 160;  // units
    const bool isDown = event.text == "WheelDown";
    if (event.kind != DeviceEvent::KEY || (!isDown && event.text != "WheelUp")) return;
    const auto objects = App().Get<Pointers>().ObjectsAt(event.position);
    auto* view = objects.empty() ? nullptr : objects.front()->GetAbove<ScrollView>();
    if (view) view->ScrollTo(view->Offset() + (isDown ? NOTCH : -NOTCH));
}
}  // namespace Engine
