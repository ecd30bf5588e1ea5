// Small companions of an engine toggle that paint something in the colour of its state.
// For games to come: Brisel uses VNToggle.
#pragma once
#include "engine/ui/controls/Toggle.h"

namespace VelmorGames::Widgets {
class ChangeColorByToggleValue : public Engine::Component {
public:
    Engine::Graphic* Graphic();  // the one on the same object unless another is set

    void OnCreate() override;

private:
    void Paint(bool isOn);
    Engine::Ref<Engine::Toggle> targetToggle;
    Engine::Ref<Engine::Graphic> _graphic;
    Engine::Color isOnColor, isOffColor;

    BOOST_DESCRIBE_CLASS(ChangeColorByToggleValue, (Engine::Component), (), (),
                         (targetToggle, _graphic, isOnColor, isOffColor))
};

class ToggleConvertLabelColor : public Engine::Component {
public:
    void OnCreate() override;

private:
    Engine::Ref<Engine::Graphic> targetGraphic;
    Engine::Color isOnColor, isOffColor;

    BOOST_DESCRIBE_CLASS(ToggleConvertLabelColor, (Engine::Component), (), (),
                         (targetGraphic, isOnColor, isOffColor))
};

// Paints each toggle's own graphic, from its first change on.
class ToggleGroupConvertLabelColor : public Engine::Component {
public:
    void OnCreate() override;

private:
    std::vector<Engine::Ref<Engine::Toggle>> toggle;
    Engine::Color onColor, offColor;

    BOOST_DESCRIBE_CLASS(ToggleGroupConvertLabelColor, (Engine::Component), (), (),
                         (toggle, onColor, offColor))
};
}  // namespace VelmorGames::Widgets
