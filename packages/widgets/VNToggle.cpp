/*
 * Keeps an on/off state, shows it through the opacity of two canvas groups and settles it with a
 * VNToggleGroup. Accepted clicks, submits and clip events go through Set, which first lets the
 * group correct the state, then starts the effect, then tells subscribers. Enabling registers the
 * toggle with its group and disabling takes it out again.
 */
#include "packages/widgets/VNToggle.h"
#include "engine/templates/ComponentType.h"
#include "packages/widgets/VNToggleGroup.h"

namespace VelmorGames::Widgets {
ENGINE_COMPONENT(VNToggle)

void VNToggle::SetGroup(VNToggleGroup* group) {
    SetToggleGroup(group, true);
    PlayEffect(true);
}

void VNToggle::SetToggleGroup(VNToggleGroup* newGroup, bool setMemberValue) {
    if (_registeredGroup) _registeredGroup->UnregisterToggle(*this);
    _registeredGroup = nullptr;
    if (setMemberValue) m_Group = newGroup;
    if (!newGroup || !IsOn()) return;
    _registeredGroup = newGroup;
    newGroup->RegisterToggle(*this);
    if (m_IsOn) newGroup->NotifyToggleOn(*this, true);
}

void VNToggle::Set(bool value, bool sendCallback) {
    if (value == m_IsOn) return;
    m_IsOn = value;
    // Turning off the last lit toggle of a strict group comes here with m_IsOn false and is
    // reverted. Toggles turned off by NotifyToggleOn pass by, because the new one is already on.
    if (m_Group && m_Group->IsOn() && IsOn() &&
        (m_IsOn || (!m_Group->AnyTogglesOn() && !m_Group->AllowSwitchOff()))) {
        m_IsOn = true;  // one of the group has to stay on
        m_Group->NotifyToggleOn(*this, sendCallback);
    }
    PlayEffect(toggleTransition == ToggleTransition::None);
    if (sendCallback) onValueChanged.Emit(m_IsOn);
}

void VNToggle::PlayEffect(bool instant) {
    if (!onGroup) return;
    const float shown = m_IsOn ? 1 : 0;
    if (offGroup) offGroup->opacity = 1 - shown;
    // A fade still running would keep writing its own opacity over the new one.
    _crossFade.Kill();
    constexpr float SECONDS = 0.1f;  // of game time
    if (instant || !Owner().IsActive())
        onGroup->opacity = shown;
    else
        _crossFade = Tween(onGroup).Opacity(shown, SECONDS).Ease(Engine::Ease::Linear);
}

void VNToggle::InternalToggle() {
    if (IsOn() && IsInteractable() && (!onPredicateToggle || onPredicateToggle())) SetIsOn(!m_IsOn);
}

void VNToggle::AfterAnimation(bool written) {
    constexpr float INVISIBLE = 1e-5f;
    // Set returns early on an equal value, and the clip has already written m_IsOn. With opacity 0
    // and written true, the state goes back to false, so SetIsOn runs the whole change.
    if (onGroup) m_IsOn = std::abs(onGroup->opacity) > INVISIBLE;  // the state before the clip
    SetIsOn(written);
}

void VNToggle::OnEnable() {
    Control::OnEnable();
    SetToggleGroup(m_Group.Get(), false);
    PlayEffect(true);
}

void VNToggle::OnStart() { PlayEffect(true); }

void VNToggle::OnDisable() {
    SetToggleGroup(nullptr, false);
    Control::OnDisable();
}

void VNToggle::OnDestroy() {
    if (m_Group) m_Group->EnsureValidState();
}

void VNToggle::OnPointerClick(Engine::PointerEvent&) { InternalToggle(); }
void VNToggle::OnSubmit() { InternalToggle(); }
}  // namespace VelmorGames::Widgets
