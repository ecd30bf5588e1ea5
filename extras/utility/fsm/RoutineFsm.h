// A state machine whose states are routines: functions that are called in each frame until they return false.
// It runs from StartFsm until its object is deactivated.
#pragma once
#include "extras/utility/fsm/StateMachine.h"

namespace VelmorGames::Fsm {
class RoutineFsm : public StateMachine<bool()> {
public:
    bool IsLog = true;
    void StartFsm(const std::string& initState);

    void OnCreate() override;
    void OnDisable() override { _isRunning = false; }

protected:
    virtual void ProcessCachedStates() {}  // registers the states

private:
    bool FsmMain();

    bool _isRunning = false, _isInState = false;

    BOOST_DESCRIBE_CLASS(RoutineFsm, (StateMachine), (IsLog), (), ())
};
}  // namespace VelmorGames::Fsm
