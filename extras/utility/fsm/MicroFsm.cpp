/*
 * Replaces the running routine at once: the old one is stopped before the new name is looked up.
 */
#include "extras/utility/fsm/MicroFsm.h"
#include "engine/base/Errors.h"
#include "packages/logging/Log.h"

namespace VelmorGames::Fsm {
namespace Extension = Utility::UtilityExtension;

void MicroFsm::ChangeState(const std::string& stateName) {
    Log::Verbose("MicroFsm", "change {0}", stateName);
    CurrentStateName = stateName;
    Stop();
    const auto state = _stateDic.find(stateName);
    if (state == _stateDic.end()) throw Engine::KeyNotFoundError("no state '" + stateName + "'");
    // The factory is called at each change, so a state that is entered again has its routine made
    // anew.
    Extension::StartRoutineSafe(*_hostComponent, _currentStateRoutine, state->second());
}

void MicroFsm::Stop() {
    if (_hostComponent) Extension::StopRoutineSafe(_currentStateRoutine, *_hostComponent);
}
}  // namespace VelmorGames::Fsm
