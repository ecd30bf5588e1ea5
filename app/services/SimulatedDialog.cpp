/*
 * Passes touches and pauses on to the input classes while the game is covered, and sends the
 * Escape key to OnBackKey. Answer closes the dialog and reports the result.
 */
#include "app/services/SimulatedDialog.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/input/Pointers.h"
#include "engine/ui/input/Touches.h"

namespace Brisel {
using Engine::DeviceEvent;
ENGINE_COMPONENT(SimulatedDialog)

void SimulatedDialog::OnCreate() {
    Engine::App().onCoverEvent.Subscribe(*this, [this](const DeviceEvent& event) { OnDeviceEvent(event); });
}

void SimulatedDialog::OnStart() {
    if (effector) effector->ShowAsync({}).Forget();
}

void SimulatedDialog::OnDeviceEvent(const DeviceEvent& event) {
    if (event.kind == DeviceEvent::KEY && event.text == "Escape") return OnBackKey();
    const bool isTouch = event.kind == DeviceEvent::TOUCH;
    if (!isTouch && event.kind != DeviceEvent::PAUSE) return;  // a pause cancels the touches
    Engine::App().Get<Engine::Touches>().OnDeviceEvent(event);
    Engine::App().Get<Engine::Pointers>().OnDeviceEvent(event);
}

void SimulatedDialog::Answer(bool isYes) {
    Owner().Destroy();
    // Emptying answered before the call ensures that a second answer, such as a double click,
    // reports nothing. The callback also survives in the local variable.
    if (const auto answer = std::exchange(answered, nullptr)) answer(isYes);
}
}  // namespace Brisel
