// What the machines with a loop have in common: named states, of which one runs until another is asked for. A
// state does its work while IsExecuteState() holds, and then returns; Idle is the model of one.
// For games to come, like all of this folder: in Brisel such courses are plain tasks.
#pragma once
#include <map>
#include "engine/core/SceneObject.h"

namespace VelmorGames::Fsm {
class StateMachine : public Engine::Component {
public:
    const std::string& GetCurrentState() const { return _currentStateName; }

protected:
    // An unknown one is an error that names it.
    void RequireState(const std::string& name, bool isKnown) const;
    void AskFor(const std::string& state);
    void TakeNext();                         // the one asked for begins
    void WriteLine(const char* what) const;  // "Enter : " or "Exit : ", and the state
    bool IsExecuteState() const { return _isExecuteState; }
    void EndState() { _isExecuteState = false; }
    void SetFsmName(std::string name) { _fsmName = std::move(name); }

    std::string _fsmName, _currentStateName, _nextStateName;

private:
    bool _isExecuteState = false;

    BOOST_DESCRIBE_CLASS(StateMachine, (Engine::Component), (), (), ())
};
}  // namespace VelmorGames::Fsm
