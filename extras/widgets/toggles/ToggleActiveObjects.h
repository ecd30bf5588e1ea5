// Activates some objects while the toggle on its object is on, and others while it is off.
// Brisel uses VNToggle instead.
#pragma once
#include "engine/ui/controls/Toggle.h"

namespace VelmorGames::Widgets {
class ToggleActiveObjects : public Engine::Component {
public:
    void ManuallyActive(bool isOn);
    void OnValueChanged(bool isOn) { ManuallyActive(isOn); }

    void OnCreate() override;

private:
    std::vector<Engine::Ref<Engine::SceneObject>> activeObjAtIsOff, activeObjAtIsOn;

    BOOST_DESCRIBE_CLASS(ToggleActiveObjects, (Engine::Component), (ManuallyActive), (),
                         (activeObjAtIsOff, activeObjAtIsOn))
};
}  // namespace VelmorGames::Widgets
