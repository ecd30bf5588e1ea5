// A state machine whose states are tasks. It starts with "Idle" when it is enabled. A subclass registers its
// states in ProcessCachedStates and calls the base:
//
//     RegisterState("Attack", [this] { return Attack(); });
#pragma once
#include "extras/utility/fsm/StateMachine.h"

namespace VelmorGames::Fsm {
class AsyncFsm : public StateMachine<Engine::Task<>()> {
public:
    using StateMachine::ChangeState;

    void OnCreate() override { SetFsmName("AsyncFsm"); }
    void OnEnable() override;
    void OnDisable() override;

protected:
    virtual void ProcessCachedStates() {
        RegisterState("Idle", [this] { return Idle(); });
    }
    virtual Engine::Task<> Idle();

private:
    Engine::Task<> FsmMain();

    bool _isRunning = false;
    bool _isLooping = false;  // the loop still runs; it continues if the component is enabled again

    BOOST_DESCRIBE_CLASS(AsyncFsm, (StateMachine), (), (), ())
};
}  // namespace VelmorGames::Fsm
