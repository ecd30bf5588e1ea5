#include "engine/ui/controls/Selection.h"
#include "engine/ui/input/Pointers.h"

namespace Engine {
void Selection::Set(Control* control) {
    if (_control == control) return;
    const auto before = std::exchange(_control, Ref<Control>(control));
    if (before) {
        before->OnDeselect();
        before->UpdateLook();
    }
    if (control && _control == control) control->OnSelect();
}

void Selection::OnDeviceEvent(const DeviceEvent& event) {
    Control* control = Get();
    if (!control) return;
    if (event.kind == DeviceEvent::TOUCH && event.phase == TouchPhase::Began) {
        const auto objects = App().Get<Pointers>().ObjectsAt(event.position);
        if (objects.empty() || objects.front()->GetAbove<Control>() != control) Set(nullptr);
    }
    if (!control->IsOn() || !control->IsInteractable()) return;
    if (event.kind == DeviceEvent::TEXT) control->OnText(event.text);
    if (event.kind == DeviceEvent::KEY)
        event.text == "Return" ? control->OnSubmit() : control->OnKey(event.text);
}
}  // namespace Engine
