// Runs tasks as states from the moment it is enabled, "Idle" first. A subclass registers its states in
// ProcessCachedStates, calling the base:
//
//     RegisterState("Attack", [this] { return Attack(); });
#pragma once
#include "packages/utility/fsm/StateMachine.h"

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
    bool _isLooping = false;  // the loop has not ended yet; enabled again, the machine goes on with it

    BOOST_DESCRIBE_CLASS(AsyncFsm, (StateMachine), (), (), ())
};
}  // namespace VelmorGames::Fsm
