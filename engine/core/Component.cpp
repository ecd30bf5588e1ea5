/*
 * Connects components to the application, which keeps their switched-on state, timed calls and
 * routines.
 */
#include "engine/core/Component.h"
#include "engine/core/Application.h"
#include "engine/templates/ComponentType.h"

namespace Engine {
Transform& Component::GetTransform() const { return _owner->transform; }
void Component::SetActive(bool active) const { _owner->SetActive(active); }

bool Component::DerivesFrom(const std::type_info& type) const { return _type->derivesFrom(type); }

void Component::SetEnabled(bool enabled) {
    if (_enabled == enabled) return;
    _enabled = enabled;
    // Without an active owner only the wish is stored; SwitchOn reads it later.
    if (!_owner || !_owner->IsActive()) return;
    if (enabled)
        App().SwitchOn(*this);
    else
        App().SwitchOff(*this);
}

void Component::AddCall(double seconds, void (Component::*method)()) {
    Application& app = App();
    _hasCalls = true;
    // Due in steps, not seconds: 0.5 s requested at step 100 is due at step 130 with 60 steps per
    // second.
    app._timedCalls.push_back({this, method, app.time.steps + GameStepsIn(seconds), app.time.frame});
}

void Component::RemoveCalls(void (Component::*method)()) {
    // Only marked, since RunTimedCalls may be looping over the list by index.
    for (auto& call : App()._timedCalls)
        if (call.target == this && call.method == method) call.target = nullptr;
}

void Component::StartRoutine(std::function<bool()> everyFrame) {
    // Tells SwitchOff that a search for routines is needed.
    _hasRoutines = true;
    App()._routines.push_back(std::make_unique<Application::Routine>(this, std::move(everyFrame)));
}
}  // namespace Engine
