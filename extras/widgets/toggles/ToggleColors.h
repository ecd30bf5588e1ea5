// Components that colour a graphic by the state of an engine toggle.
// Brisel uses VNToggle instead.
#pragma once
#include "engine/ui/controls/Toggle.h"

namespace VelmorGames::Widgets {
class ChangeColorByToggleValue : public Engine::Component {
public:
    Engine::Graphic* Graphic();  // default: on the same object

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

// Colours the target graphic of each toggle, starting with its first change.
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
