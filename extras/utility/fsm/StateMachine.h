// Base class of the state machines with a loop. One of the named states runs until another is requested. A
// state works while IsExecuteState() is true and then returns; see Idle for an example.
// Brisel uses plain tasks instead.
#pragma once
#include <map>
#include "engine/base/Errors.h"
#include "engine/core/SceneObject.h"
#include "packages/logging/Log.h"

namespace VelmorGames::Fsm {
template <class Function>
class StateMachine : public Engine::Component {
public:
    using State = std::function<Function>;
    const std::string& GetCurrentState() const { return _currentStateName; }

protected:
    void RegisterState(const std::string& name, State state) {
        _cachedStateSet.try_emplace(name, std::move(state));
    }
    const State& RequireState(const std::string& name) const {  // throws if the state is unknown
        const auto state = _cachedStateSet.find(name);
        if (state == _cachedStateSet.end()) throw Engine::ArgumentError(name + "가 존재하지 않습니다.");
        return state->second;
    }
    void ChangeState(const std::string& newState) {
        RequireState(newState);
        _nextStateName = newState;
        EndState();
    }
    const State& EnterNextState() {
        _isExecuteState = true;
        _currentStateName = std::exchange(_nextStateName, "");
        return RequireState(_currentStateName);
    }
    void WriteLine(const char* what) const { Log::Verbose(_fsmName, "{0}{1}", what, _currentStateName); }
    bool IsExecuteState() const { return _isExecuteState; }
    void EndState() { _isExecuteState = false; }
    void SetFsmName(std::string name) { _fsmName = std::move(name); }

    std::string _fsmName, _currentStateName, _nextStateName;

private:
    std::map<std::string, State> _cachedStateSet;
    bool _isExecuteState = false;

    BOOST_DESCRIBE_CLASS(StateMachine, (Engine::Component), (), (), ())
};
}  // namespace VelmorGames::Fsm
