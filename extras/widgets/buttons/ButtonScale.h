// Scales the control on its object while it is pressed.
// Brisel uses VNButton instead.
#pragma once
#include "engine/ui/controls/Control.h"

namespace VelmorGames::Widgets {
class ButtonScale : public Engine::Component {
public:
    void OnCreate() override;
    void OnPointerDown(Engine::PointerEvent& event) override;
    void OnPointerUp(Engine::PointerEvent& event) override;

private:
    Engine::Vector3 _scale{1.2f, 1.2f, 1};
    float _duration = 0.1f;  // seconds of real time
    Engine::Vector3 _originalScale{1, 1, 1};
    Engine::Ref<Engine::Control> _targetSelectable;

    BOOST_DESCRIBE_CLASS(ButtonScale, (Engine::Component), (), (), (_scale, _duration))
};
}  // namespace VelmorGames::Widgets
