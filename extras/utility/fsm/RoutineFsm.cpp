#include "extras/utility/fsm/RoutineFsm.h"
#include "engine/core/Application.h"
#include "engine/templates/ComponentType.h"

namespace VelmorGames::Fsm {
ENGINE_COMPONENT(RoutineFsm)

void RoutineFsm::OnCreate() {
    SetFsmName("RoutineFsm");
    ProcessCachedStates();
}

void RoutineFsm::StartFsm(const std::string& initState) {
    ChangeState(initState);
    if (std::exchange(_isRunning, true)) return;  // the running loop enters the state
    _isInState = false;
    StartRoutine([this] { return FsmMain(); });
}

bool RoutineFsm::FsmMain() {
    if (!_isInState) {
        if (_nextStateName.empty()) return true;  // until a state is requested
        EnterNextState();
        _isInState = true;
        if (IsLog) WriteLine("Enter : ");
    }
    _isInState = false;  // a state that throws has ended; the loop waits for the next one
    Engine::App().Guard([this] { _isInState = RequireState(_currentStateName)(); });
    if (!_isInState && IsLog) WriteLine("Exit : ");
    return true;
}
}  // namespace VelmorGames::Fsm
