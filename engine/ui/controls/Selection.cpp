/*
 * Keeps at most one control selected and hands typed text and keys to it. Set swaps the control
 * and tells both sides. OnDeviceEvent drops the selection on a touch elsewhere, and passes
 * keyboard events on only if a hit test at the control's centre finds that control.
 */
#include "engine/ui/controls/Selection.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/input/Pointers.h"

namespace Engine {
namespace {
const Control* ControlAt(Vector2 position) {
    const auto objects = App().Get<Pointers>().ObjectsAt(position);
    return objects.empty() ? nullptr : objects.front()->GetAbove<Control>();
}

Vector2 CentreOf(const Control& control) {
    const Transform& transform = control.GetTransform();
    return Canvas::OutermostAbove(control.Owner())
        ->GetView()
        .ToPixels(transform.ToWorld(transform.LocalRect().Center()));
}
}  // namespace

void Selection::Set(Control* control) {
    if (_control == control) return;
    // The new selection is stored before the old control is told, so that code called from
    // OnDeselect already sees it.
    const auto before = std::exchange(_control, Ref<Control>(control));
    if (before) {
        before->OnDeselect();
        before->UpdateLook();
    }
    // OnDeselect may have selected something else meanwhile; then this control is no longer the
    // selected one and must not be told that it is.
    if (control && _control == control) control->OnSelect();
}

void Selection::OnDeviceEvent(const DeviceEvent& event) {
    Control* control = Get();
    if (!control) return;
    if (event.kind == DeviceEvent::TOUCH && event.phase == TouchPhase::Began &&
        ControlAt(event.position) != control)
        return Set(nullptr);
    if (event.kind != DeviceEvent::TEXT && event.kind != DeviceEvent::KEY) return;
    // Ignore keys while another object covers the selected control.
    if (!control->IsOn() || !control->IsInteractable() || ControlAt(CentreOf(*control)) != control) return;
    if (event.kind == DeviceEvent::TEXT) return control->OnText(event.text);
    event.text == "Return" ? control->OnSubmit() : control->OnKey(event.text);
}
}  // namespace Engine
