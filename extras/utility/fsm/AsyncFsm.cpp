/*
 * Awaits one state task after another while the component is enabled; disabling only lowers flags,
 * so the loop ends once the running state returns.
 */
#include "extras/utility/fsm/AsyncFsm.h"
#include "engine/templates/ComponentType.h"

namespace VelmorGames::Fsm {
using namespace Engine;
ENGINE_COMPONENT(AsyncFsm)

void AsyncFsm::OnEnable() {
    ProcessCachedStates();
    ChangeState("Idle");
    _isRunning = true;
    if (!_isLooping) FsmMain().Forget();
}

void AsyncFsm::OnDisable() {
    EndState();
    _isRunning = false;
}

Task<> AsyncFsm::Idle() {
    while (IsExecuteState()) co_await NextFrame();
}

Task<> AsyncFsm::FsmMain() {
    // Clears the flag even when a state throws, so that OnEnable can start a new loop.
    struct Looping {
        bool& flag;
        ~Looping() { flag = false; }
    } looping{_isLooping};
    _isLooping = true;
    while (_isRunning) {
        const State& state = EnterNextState();
        WriteLine("Enter : ");
        co_await state();
        WriteLine("Exit : ");
    }
}
}  // namespace VelmorGames::Fsm
