/*
 * Runs state tasks in turn, with a new cancellation source for each start. StartFsm cancels the
 * earlier run and launches FsmMain; ChangeState only notes the next state and asks the current one
 * to end, and the loop makes the switch. StopFsm lowers the execute flag and cancels the token, so
 * a state can watch either.
 */
#include "extras/utility/fsm/FrameAsyncFsm.h"
#include "engine/templates/ComponentType.h"

namespace VelmorGames::Fsm {
using namespace Engine;
ENGINE_COMPONENT(FrameAsyncFsm)

void FrameAsyncFsm::WriteObjectLine(const std::string& text) const {
    Log::Verbose("FrameAsyncFsm", "{0}{1}", Owner().Name(), text);
}

void FrameAsyncFsm::Cancel() {
    if (_cts) _cts->Cancel();
    _cts.reset();
}

void FrameAsyncFsm::StartFsm(const std::string& initState) {
    WriteObjectLine(" StartFsm " + initState);
    // Checked before Cancel, so an unknown name throws while the current run is still intact.
    RequireState(initState);
    Cancel();
    // ChangeState ignores the current state's name, so without this a restart in the same state
    // would request nothing.
    _currentStateName.clear();
    ChangeState(initState);
    FsmMain(_cts.emplace().Token()).Forget();
}

void FrameAsyncFsm::StopFsm() {
    WriteObjectLine(" StopFsm");
    EndState();
    Cancel();
}

void FrameAsyncFsm::ChangeState(const std::string& newState) {
    RequireState(newState);
    if (newState != _currentStateName) StateMachine::ChangeState(newState);
}

Task<> FrameAsyncFsm::Idle(CancellationToken ct) {
    while (IsExecuteState()) co_await NextFrame(ct);
}

// After a restart, first waits for the previous state: it may ignore its token and end late.
Task<> FrameAsyncFsm::FsmMain(CancellationToken ct) {
    // Lowers the flag even when the state throws or is cancelled; otherwise the wait of a later
    // run would not end.
    struct InState {
        explicit InState(bool& isIn) : flag(isIn) { flag = true; }
        ~InState() { flag = false; }
        bool& flag;
    };
    WriteObjectLine(" FsmMain");
    co_await WaitWhile([this] { return _isInState; }, ct);
    while (!ct.IsCancelled()) {
        // A state has to request its successor before it returns: an empty request is looked up
        // like a name and throws if none is registered under it.
        const State& state = EnterNextState();
        if (LogPrint) WriteLine("Enter : ");
        {
            const InState inState(_isInState);
            co_await state(ct);
        }
        if (LogPrint) WriteLine("Exit : ");
        co_await NextFrame(ct);
    }
}
}  // namespace VelmorGames::Fsm
