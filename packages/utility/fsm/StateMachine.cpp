/*
 * Hands over from one state to the next: AskFor stores a name and lowers the flag that
 * IsExecuteState reads, so that the running state can return, and TakeNext raises it again and
 * moves the name over, leaving no request behind.
 */
#include "packages/utility/fsm/StateMachine.h"
#include "engine/base/Errors.h"
#include "packages/logging/Log.h"

namespace VelmorGames::Fsm {
void StateMachine::RequireState(const std::string& name, bool isKnown) const {
    if (!isKnown) throw Engine::ArgumentError(name + "가 존재하지 않습니다.");
}

void StateMachine::AskFor(const std::string& state) {
    _nextStateName = state;
    _isExecuteState = false;
}

void StateMachine::TakeNext() {
    _isExecuteState = true;
    _currentStateName = std::exchange(_nextStateName, "");
}

void StateMachine::WriteLine(const char* what) const {
    Log::Verbose(_fsmName, "{0}{1}", what, _currentStateName);
}
}  // namespace VelmorGames::Fsm
