// A left and a right toggle whose labels are coloured by their state.
// Brisel uses VNToggle instead.
#pragma once
#include "engine/core/Reactive.h"
#include "engine/ui/controls/Toggle.h"
#include "engine/ui/Text.h"

namespace VelmorGames::Widgets {
// Offers a separate event for each side, fed by the two Change methods, which the toggles' own
// changes trigger and which callers may also invoke. Those methods update a label and its event
// but leave the toggle as it is, whereas SetState moves both toggles so that one side is chosen.
class ToggleTwoButtonType : public Engine::Component {
public:
    enum class ToggleSide { left, right };
    BOOST_DESCRIBE_NESTED_ENUM(ToggleSide, left, right)

    void SetState(ToggleSide toggleSide);
    void ChangeLeftToggleValue(bool isOn);
    void ChangeRightToggleValue(bool isOn);
    // The value is the state of the left side; false does not mean that the right one is on.
    Engine::Event<bool>& LeftToggleStateObservable() { return _leftState; }
    Engine::Event<bool>& RightToggleStateObservable() { return _rightState; }

    void OnCreate() override;

private:
    Engine::Ref<Engine::Toggle> _leftToggle, _rightToggle;
    Engine::Ref<Engine::Text> _leftToggleLabel, _rightToggleLabel;
    Engine::Color _selectTextColor, _deselectTextColor;
    Engine::Event<bool> _leftState, _rightState;

    BOOST_DESCRIBE_CLASS(ToggleTwoButtonType, (Engine::Component), (SetState), (),
                         (_leftToggle, _rightToggle, _leftToggleLabel, _rightToggleLabel, _selectTextColor,
                          _deselectTextColor))
};
}  // namespace VelmorGames::Widgets
