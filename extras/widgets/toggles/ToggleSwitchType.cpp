/*
 * Keeps the pictures, the labels, the toggle's target graphic and the subscribers of _state in
 * step with one value, which comes from the toggle or from SetState.
 */
#include "extras/widgets/toggles/ToggleSwitchType.h"
#include "engine/templates/ComponentType.h"

namespace VelmorGames::Widgets {
ENGINE_COMPONENT(ToggleSwitchType)

void ToggleSwitchType::OnCreate() {
    ChangeToggleValue(_toggle->IsToggledOn());
    _toggle->onValueChanged.Subscribe(*this, [this](bool value) { ChangeToggleValue(value); });
}

void ToggleSwitchType::ChangeToggleValue(bool value) {
    const auto show = [](const auto& part, bool isShown) {
        // Parts that are not assigned are skipped, so a switch may lack labels.
        if (part) part->SetEnabled(isShown);
    };
    show(_offImage, !value);
    show(_offLabel, !value);
    show(_onImage, value);
    show(_onLabel, value);
    _toggle->targetGraphic = value ? _onImage : _offImage;
    _state.Emit(value);
}

void ToggleSwitchType::SetState(bool value) {
    ChangeToggleValue(value);
    _toggle->SetOn(value);
}
}  // namespace VelmorGames::Widgets
