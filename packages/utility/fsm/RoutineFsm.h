// Runs routines as states from StartFsm on, as long as its object is active. A state is called every frame
// until it returns false.
#pragma once
#include "packages/utility/fsm/StateMachine.h"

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
