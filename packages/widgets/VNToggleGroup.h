// A group of toggles, of which at most one is on. Its members are the active toggles, in the order
// in which they were enabled.
#pragma once
#include "engine/ui/controls/ControlEvent.h"

namespace VelmorGames::Widgets {
class VNToggle;

class VNToggleGroup : public Engine::Component {
public:
    static constexpr int InvalidIndex = -1;
    // The index of the toggle that turned on, or InvalidIndex.
    Engine::ControlEvent<int> onActiveToggleChanged;

    bool AllowSwitchOff() const { return m_AllowSwitchOff; }  // true: all toggles may be off

    void RegisterToggle(VNToggle& toggle);
    void UnregisterToggle(VNToggle& toggle);
    void ValidateToggleIsInGroup(const VNToggle* toggle) const;
    void NotifyToggleOn(VNToggle& toggle, bool sendCallback);
    void EnsureValidState();  // turns the first one on if all are off but must not be; turns surplus ones off
    bool AnyTogglesOn() const { return GetFirstActiveToggle(); }
    std::vector<VNToggle*> ActiveToggles() const;
    VNToggle* GetFirstActiveToggle() const;

    void OnEnable() override { EnsureValidState(); }
    void OnStart() override { EnsureValidState(); }

    // ---- unused in Brisel
    void SetAllowSwitchOff(bool allow) { m_AllowSwitchOff = allow; }
    const std::vector<VNToggle*>& AllToggle() const { return m_Toggles; }
    int GetActiveToggleIndex() const;  // InvalidIndex if all may be off
    VNToggle* GetToggleByIndex(int index) const;
    void SetAllTogglesOff(bool sendCallback);

private:
    bool m_AllowSwitchOff = false;
    std::vector<VNToggle*> m_Toggles;  // disabled toggles unregister

    BOOST_DESCRIBE_CLASS(VNToggleGroup, (Engine::Component), (onActiveToggleChanged), (), (m_AllowSwitchOff))
};
}  // namespace VelmorGames::Widgets
