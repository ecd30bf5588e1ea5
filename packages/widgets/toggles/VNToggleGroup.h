// Toggles of which one is on. Members are those that are active, in the order in which they were last
// enabled.
#pragma once
#include "engine/ui/controls/ControlEvent.h"

namespace VelmorGames::Widgets {
class VNToggle;

class VNToggleGroup : public Engine::Component {
public:
    static constexpr int InvalidIndex = -1;
    // The place of the member that turned on, or InvalidIndex.
    Engine::ControlEvent<int> onActiveToggleChanged;

    bool AllowSwitchOff() const { return m_AllowSwitchOff; }  // whether all may be off
    void SetAllowSwitchOff(bool allow) { m_AllowSwitchOff = allow; }
    const std::vector<VNToggle*>& AllToggle() const { return m_Toggles; }

    void RegisterToggle(VNToggle& toggle);
    void UnregisterToggle(VNToggle& toggle);
    void ValidateToggleIsInGroup(const VNToggle* toggle) const;
    void NotifyToggleOn(VNToggle& toggle, bool sendCallback);
    void EnsureValidState();  // turns the first one on, or all but the first one off
    bool AnyTogglesOn() const { return GetFirstActiveToggle(); }
    std::vector<VNToggle*> ActiveToggles() const;
    VNToggle* GetFirstActiveToggle() const;
    int GetActiveToggleIndex() const;  // InvalidIndex as long as all may be off
    VNToggle* GetToggleByIndex(int index) const;
    void SetAllTogglesOff(bool sendCallback);

    void OnEnable() override { EnsureValidState(); }
    void OnStart() override { EnsureValidState(); }

private:
    bool m_AllowSwitchOff = false;
    std::vector<VNToggle*> m_Toggles;  // they leave when they are switched off

    BOOST_DESCRIBE_CLASS(VNToggleGroup, (Engine::Component), (onActiveToggleChanged), (), (m_AllowSwitchOff))
};
}  // namespace VelmorGames::Widgets
