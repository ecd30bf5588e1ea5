// Runs tasks as states from the moment it is enabled, "Idle" first. A subclass registers its states in
// ProcessCachedStates, calling the base:
//
//     RegisterState("Attack", [this] { return Attack(); });
#pragma once
#include "packages/utility/fsm/StateMachine.h"

namespace VelmorGames::Fsm {
class AsyncFsm : public StateMachine {
public:
    using State = std::function<Engine::Task<>()>;
    void ChangeState(const std::string& newState);

    void OnCreate() override { SetFsmName("AsyncFsm"); }
    void OnEnable() override;
    void OnDisable() override;

protected:
    virtual void ProcessCachedStates() {
        RegisterState("Idle", [this] { return Idle(); });
    }
    virtual Engine::Task<> Idle();
    void RegisterState(const std::string& name, State state) {
        _cachedStateSet.try_emplace(name, std::move(state));
    }

private:
    Engine::Task<> FsmMain();

    std::map<std::string, State> _cachedStateSet;
    bool _isRunning = false;
    bool _isLooping = false;  // the loop has not ended yet; enabled again, the machine goes on with it

    BOOST_DESCRIBE_CLASS(AsyncFsm, (StateMachine), (), (), ())
};
}  // namespace VelmorGames::Fsm
