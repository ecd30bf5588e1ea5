// A state machine whose states are tasks. It runs from StartFsm to StopFsm. Each state gets a token that is
// cancelled when the machine stops.
#pragma once
#include <optional>
#include "extras/utility/fsm/StateMachine.h"

namespace VelmorGames::Fsm {
class FrameAsyncFsm : public StateMachine<Engine::Task<>(Engine::CancellationToken)> {
public:
    void StartFsm(const std::string& initState);
    void StopFsm();
    void ChangeState(const std::string& newState);  // does nothing if the state is already running

    void OnCreate() override { SetFsmName("AsyncFsm"); }
    void OnDestroy() override { StopFsm(); }

protected:
    virtual Engine::Task<> Idle(Engine::CancellationToken ct);  // not registered by default

private:
    void WriteObjectLine(const std::string& text) const;
    void Cancel();
    Engine::Task<> FsmMain(Engine::CancellationToken ct);

    bool LogPrint = false;
    std::optional<Engine::CancellationSource> _cts;
    bool _isInState = false;

    BOOST_DESCRIBE_CLASS(FrameAsyncFsm, (StateMachine), (), (), (LogPrint))
};
}  // namespace VelmorGames::Fsm
