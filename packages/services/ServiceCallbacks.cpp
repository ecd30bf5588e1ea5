/*
 * Empties the queue of calls once a frame: the list is swapped out under the lock and run without
 * it, so a callback may queue further calls.
 */
#include "packages/services/ServiceCallbacks.h"

namespace VelmorGames {
ServiceCallbacks::~ServiceCallbacks() {
    const std::lock_guard lock(_inbox->lock);
    // Services may still hold the inbox; Add now ignores their calls.
    _inbox->isClosed = true;
    _inbox->calls.clear();
}

void ServiceCallbacks::Inbox::Add(std::function<void(ServiceCallbacks&)> call) {
    const std::lock_guard guard(lock);
    if (isClosed) return;
    calls.push_back(std::move(call));
    isEmpty = false;
}

void ServiceCallbacks::OnAnimate() {
    if (_inbox->isEmpty) return;
    std::vector<std::function<void(ServiceCallbacks&)>> calls;
    {
        const std::lock_guard lock(_inbox->lock);
        calls.swap(_inbox->calls);
        _inbox->isEmpty = true;
    }
    for (const auto& call : calls) {
        try {
            call(*this);
        } catch (...) {
            Engine::App().Report(std::current_exception());
        }
    }
}
}  // namespace VelmorGames
