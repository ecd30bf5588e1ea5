/*
 * Drives states that are coroutines, one after another. StartFsm launches FsmMain, which in each
 * turn takes the name asked for, awaits the task of that state and then waits for a frame.
 * ChangeState only leaves a request, so the running state has to return before the next one
 * begins.
 */
#include "packages/utility/fsm/FrameAsyncFsm.h"
#include "engine/templates/ComponentType.h"
#include "packages/logging/Log.h"

namespace VelmorGames::Fsm {
using namespace Engine;
ENGINE_COMPONENT(FrameAsyncFsm)

void FrameAsyncFsm::WriteOwnLine(const std::string& text) const {
    Log::Verbose("FrameAsyncFsm", Owner().Name() + text);
}

void FrameAsyncFsm::Cancel() {
    if (_cts) _cts->Cancel();
    _cts.reset();
}

void FrameAsyncFsm::StartFsm(const std::string& initState) {
    WriteOwnLine(" StartFsm " + initState);
    RequireState(initState, _cachedStateSet.contains(initState));
    // The old loop is cancelled before a new one starts, since both would work on the same state
    // names.
    Cancel();
    _currentStateName.clear();
    AskFor(initState);
    FsmMain(_cts.emplace().Token()).Forget();
}

void FrameAsyncFsm::StopFsm() {
    WriteOwnLine(" StopFsm");
    EndState();
    Cancel();
}

void FrameAsyncFsm::ChangeState(const std::string& newState) {
    RequireState(newState, _cachedStateSet.contains(newState));
    // Asking for the state that is running does not restart it.
    if (newState != _currentStateName) AskFor(newState);
}

Task<> FrameAsyncFsm::Idle(CancellationToken ct) {
    while (IsExecuteState()) co_await NextFrame(ct);
}

Task<> FrameAsyncFsm::FsmMain(CancellationToken ct) {
    WriteOwnLine(" FsmMain");
    while (!ct.IsCancelled()) {
        TakeNext();
        // If the last state returned without a change being asked for, the name is empty, and that
        // is an error here like any unknown name.
        RequireState(_currentStateName, _cachedStateSet.contains(_currentStateName));
        if (LogPrint) WriteLine("Enter : ");
        co_await _cachedStateSet[_currentStateName](ct);
        if (LogPrint) WriteLine("Exit : ");
        co_await NextFrame(ct);
    }
}
}  // namespace VelmorGames::Fsm
