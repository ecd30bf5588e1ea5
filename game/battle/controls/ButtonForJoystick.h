// A button on top of the joystick: touches on it also control the joystick.
#pragma once
#include "packages/widgets/VNButton.h"

namespace Brisel {
class VelmorVariableJoystick;

class ButtonForJoystick : public VelmorGames::Widgets::VNButton {
public:
    void SetJoystick(VelmorVariableJoystick& joystick) { _joystick = &joystick; }

    void OnPointerDown(Engine::PointerEvent& event) override;
    void OnPointerUp(Engine::PointerEvent& event) override;
    void OnDrag(Engine::PointerEvent& event) override;

private:
    Engine::Ref<VelmorVariableJoystick> _joystick;

    BOOST_DESCRIBE_CLASS(ButtonForJoystick, (VNButton), (), (), ())
};
}  // namespace Brisel
