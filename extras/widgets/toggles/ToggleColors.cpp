/*
 * Three components paint graphics when a toggle changes, through subscriptions made in OnCreate.
 * They differ in where the toggle and the graphic come from; the two for a single toggle also
 * paint its present state at once.
 */
#include "extras/widgets/toggles/ToggleColors.h"
#include "engine/templates/ComponentType.h"

namespace VelmorGames::Widgets {
ENGINE_COMPONENT(ChangeColorByToggleValue)
ENGINE_COMPONENT(ToggleConvertLabelColor)
ENGINE_COMPONENT(ToggleGroupConvertLabelColor)

Engine::Graphic* ChangeColorByToggleValue::Graphic() {
    // Looked up once and kept; a graphic assigned beforehand takes precedence.
    if (!_graphic) _graphic = Owner().Get<Engine::Graphic>();
    return _graphic.Get();
}

void ChangeColorByToggleValue::OnCreate() {
    Paint(targetToggle->IsToggledOn());
    targetToggle->onValueChanged.Subscribe(*this, [this](bool isOn) { Paint(isOn); });
}

void ChangeColorByToggleValue::Paint(bool isOn) { Graphic()->SetColor(isOn ? isOnColor : isOffColor); }

void ToggleConvertLabelColor::OnCreate() {
    auto& toggle = Owner().Need<Engine::Toggle>();
    const auto paint = [this](bool isOn) { targetGraphic->SetColor(isOn ? isOnColor : isOffColor); };
    paint(toggle.IsToggledOn());
    toggle.onValueChanged.Subscribe(*this, paint);
}

void ToggleGroupConvertLabelColor::OnCreate() {
    for (const auto& each : toggle)
        each->onValueChanged.Subscribe(*this, [this, each](bool isOn) {
            // A toggle without a target graphic is skipped.
            if (each->targetGraphic) each->targetGraphic->SetColor(isOn ? onColor : offColor);
        });
}
}  // namespace VelmorGames::Widgets
