// A row of toggles with labels. Callers subscribe to one toggle or to all.
// Brisel uses VNToggleGroup instead.
#pragma once
#include "engine/core/Reactive.h"
#include "engine/ui/controls/Toggle.h"
#include "engine/ui/Text.h"

namespace VelmorGames::Widgets {
class ToggleArray : public Engine::Component {
public:
    using State = Engine::Event<bool>;
    void ChangeToggleValue(int index, bool isOn);
    void SetState(int index);                 // turns this one on and all others off
    State* ToggleStateObservable(int index);  // null if there is none
    // Replaces all previous subscribers.
    void SetSubscribeEvent(std::function<void(bool)> action);
    void SetSubscribeEventAsIndex(std::function<void(bool, int)> action);
    void SetContentText(const std::vector<std::string>& contents);

    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override { _states.clear(); }

private:
    void Paint(std::size_t index, bool isOn);
    std::vector<Engine::Ref<Engine::Toggle>> _toggleArr;
    std::vector<Engine::Ref<Engine::Text>> _toggleTextArr;
    Engine::Color _selectTextColor, _deselectTextColor;
    std::vector<std::unique_ptr<State>> _states;  // one for each toggle, while enabled

    BOOST_DESCRIBE_CLASS(ToggleArray, (Engine::Component), (SetState), (),
                         (_toggleArr, _toggleTextArr, _selectTextColor, _deselectTextColor))
};
}  // namespace VelmorGames::Widgets
