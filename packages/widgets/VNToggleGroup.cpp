/*
 * Holds the registered toggles and turns the others off when one turns on. A toggle reports
 * through NotifyToggleOn, which calls Set(false) on the rest; those calls come back to ask whether
 * any toggle is on, so the new one must be on beforehand. The list does not own its toggles, and
 * its order gives the indices sent to subscribers.
 */
#include "packages/widgets/VNToggleGroup.h"
#include "engine/base/Errors.h"
#include "engine/base/Format.h"
#include "engine/templates/ComponentType.h"
#include "packages/widgets/VNToggle.h"

namespace VelmorGames::Widgets {
ENGINE_COMPONENT(VNToggleGroup)

void VNToggleGroup::RegisterToggle(VNToggle& toggle) {
    // A toggle already listed keeps its place, so registering twice neither duplicates it nor
    // shifts the indices.
    if (std::find(m_Toggles.begin(), m_Toggles.end(), &toggle) == m_Toggles.end())
        m_Toggles.push_back(&toggle);
}

void VNToggleGroup::UnregisterToggle(VNToggle& toggle) { std::erase(m_Toggles, &toggle); }

void VNToggleGroup::ValidateToggleIsInGroup(const VNToggle* toggle) const {
    if (toggle && std::find(m_Toggles.begin(), m_Toggles.end(), toggle) != m_Toggles.end()) return;
    throw Engine::ArgumentError(Engine::Format("Toggle {0} is not part of ToggleGroup {1}",
                                               toggle ? toggle->Owner().Name() : "", Owner().Name()));
}

// Toggles before it turn off before the event, those after it afterwards.
void VNToggleGroup::NotifyToggleOn(VNToggle& toggle, bool sendCallback) {
    // Throws for an unregistered toggle, which is why SetToggleGroup registers before it notifies.
    ValidateToggleIsInGroup(&toggle);
    for (std::size_t i = 0; i < m_Toggles.size(); ++i) {  // subscribers may disable toggles
        if (m_Toggles[i] != &toggle)
            m_Toggles[i]->Set(false, sendCallback);
        else if (sendCallback)
            onActiveToggleChanged.Emit(static_cast<int>(i));
    }
}

void VNToggleGroup::EnsureValidState() {
    if (!m_AllowSwitchOff && !AnyTogglesOn() && !m_Toggles.empty()) {
        VNToggle& first = *m_Toggles.front();
        first.SetIsOn(true);
        NotifyToggleOn(first, true);
    }
    // Iterates over a copy, since callbacks may change m_Toggles. The earliest registered one
    // stays on: with 0, 2 and 3 on, 2 and 3 go off.
    const auto active = ActiveToggles();
    for (std::size_t i = 1; i < active.size(); ++i) active[i]->SetIsOn(false);
}

std::vector<VNToggle*> VNToggleGroup::ActiveToggles() const {
    std::vector<VNToggle*> active;
    for (VNToggle* toggle : m_Toggles)
        if (toggle->IsToggledOn()) active.push_back(toggle);
    return active;
}

VNToggle* VNToggleGroup::GetFirstActiveToggle() const {
    const auto found = std::find_if(m_Toggles.begin(), m_Toggles.end(),
                                    [](const VNToggle* toggle) { return toggle->IsToggledOn(); });
    return found == m_Toggles.end() ? nullptr : *found;
}

int VNToggleGroup::GetActiveToggleIndex() const {
    const VNToggle* active = m_AllowSwitchOff ? nullptr : GetFirstActiveToggle();
    if (!active) return InvalidIndex;
    return static_cast<int>(std::find(m_Toggles.begin(), m_Toggles.end(), active) - m_Toggles.begin());
}

VNToggle* VNToggleGroup::GetToggleByIndex(int index) const {
    return index >= 0 && index < std::ssize(m_Toggles) ? m_Toggles[static_cast<std::size_t>(index)] : nullptr;
}

void VNToggleGroup::SetAllTogglesOff(bool sendCallback) {
    // In a strict group, Set would turn the last toggle on again, so switching off is allowed
    // while the loop runs. Restoring the setting turns nothing on by itself; EnsureValidState does
    // that when it next runs.
    const bool allowed = std::exchange(m_AllowSwitchOff, true);
    for (std::size_t i = 0; i < m_Toggles.size(); ++i) m_Toggles[i]->Set(false, sendCallback);
    m_AllowSwitchOff = allowed;
    onActiveToggleChanged.Emit(InvalidIndex);
}
}  // namespace VelmorGames::Widgets
