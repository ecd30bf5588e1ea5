/*
 * Sets two lists of objects from the toggle's present state at creation, then again when its value
 * changes.
 */
#include "extras/widgets/toggles/ToggleActiveObjects.h"
#include "engine/templates/ComponentType.h"

namespace VelmorGames::Widgets {
ENGINE_COMPONENT(ToggleActiveObjects)

void ToggleActiveObjects::OnCreate() {
    auto& toggle = Owner().Need<Engine::Toggle>();
    ManuallyActive(toggle.IsToggledOn());
    toggle.onValueChanged.Subscribe(*this, [this](bool isOn) { OnValueChanged(isOn); });
}

void ToggleActiveObjects::ManuallyActive(bool isOn) {
    // An object in both lists ends as the second loop sets it.
    for (const auto& object : activeObjAtIsOn) object->SetActive(isOn);
    for (const auto& object : activeObjAtIsOff) object->SetActive(!isOn);
}
}  // namespace VelmorGames::Widgets
