// Something to press. A template names the methods that it calls, code adds callbacks.
#pragma once
#include "engine/ui/controls/Control.h"
#include "engine/ui/controls/ControlEvent.h"

namespace Engine {
class Button : public Control {
public:
    ControlEvent<> onClick;

    void OnPointerClick(PointerEvent& event) override;
    void OnSubmit() override;

private:
    BOOST_DESCRIBE_CLASS(Button, (Control), (onClick), (), ())
};
}  // namespace Engine
