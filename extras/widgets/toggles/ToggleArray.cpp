/*
 * Passes the changes of several engine toggles on through an event for each index and recolours
 * the label there. OnCreate subscribes to the toggles; the events exist from OnEnable to
 * OnDisable, so callers must subscribe again after a disable.
 */
#include "extras/widgets/toggles/ToggleArray.h"
#include "engine/templates/ComponentType.h"

namespace VelmorGames::Widgets {
ENGINE_COMPONENT(ToggleArray)

void ToggleArray::OnCreate() {
    for (std::size_t i = 0; i < _toggleArr.size(); ++i) {
        const int index = static_cast<int>(i);
        _toggleArr[i]->onValueChanged.Subscribe(*this,
                                                [this, index](bool isOn) { ChangeToggleValue(index, isOn); });
        ChangeToggleValue(index, _toggleArr[i]->IsToggledOn());
    }
}

void ToggleArray::OnEnable() {
    while (_states.size() < _toggleArr.size()) _states.push_back(std::make_unique<State>());
}

void ToggleArray::Paint(std::size_t index, bool isOn) {
    _toggleTextArr.at(index)->color = isOn ? _selectTextColor : _deselectTextColor;
}

void ToggleArray::ChangeToggleValue(int index, bool isOn) {
    Paint(static_cast<std::size_t>(index), isOn);
    // Without an event for this index, as before OnEnable, the label is still painted.
    if (State* state = ToggleStateObservable(index)) state->Emit(isOn);
}

void ToggleArray::SetState(int index) {
    // An index that matches no toggle, such as -1, turns the whole row off.
    for (std::size_t i = 0; i < _toggleArr.size(); ++i) {
        const bool isOn = static_cast<int>(i) == index;
        Paint(i, isOn);
        _toggleArr[i]->SetOn(isOn);
    }
}

ToggleArray::State* ToggleArray::ToggleStateObservable(int index) {
    return index >= 0 && index < std::ssize(_states) ? _states[static_cast<std::size_t>(index)].get()
                                                     : nullptr;
}

void ToggleArray::SetSubscribeEvent(std::function<void(bool)> action) {
    SetSubscribeEventAsIndex([action = std::move(action)](bool isOn, int) { action(isOn); });
}

void ToggleArray::SetSubscribeEventAsIndex(std::function<void(bool, int)> action) {
    for (int i = 0; i < std::ssize(_states); ++i) {
        auto& state = _states[static_cast<std::size_t>(i)];
        // A new event drops the old subscribers. While _states is empty the loop subscribes
        // nothing, so call this when enabled.
        state = std::make_unique<State>();
        state->Subscribe(*this, [action, i](bool isOn) { action(isOn, i); });
    }
}

void ToggleArray::SetContentText(const std::vector<std::string>& contents) {
    // There must be an entry for each label, or at() throws; further entries are ignored.
    for (std::size_t i = 0; i < _toggleTextArr.size(); ++i) _toggleTextArr[i]->SetText(contents.at(i));
}
}  // namespace VelmorGames::Widgets
