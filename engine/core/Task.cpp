/*
 * Runs coroutines from frame to frame and ends them with their owners. A coroutine that must wait
 * is linked into a queue by Wait::Suspend(), and TaskLoop::RunWaits(), a finished task or a
 * cancelled token brings it back through Wait::Resume(). Resumed code can destroy tasks, waits and
 * sources, so the loops look at the front of a list anew each time.
 */
#include "engine/core/Task.h"

namespace Engine {
void TaskOwner::EndTasks() {
    while (!_tasks.empty()) {
        Detail::PromiseBase& task = _tasks.back();
        if (!task.running) {
            task.End();
            continue;
        }
        task.endsAtNextWait = true;
        task.unlink();  // its owner may be destroyed before its next wait
    }
}

// Copies the state first, because destroying the frame also destroys this promise. Waiters are
// left to RunWaits(), so that none of them runs in the middle of an owner's destruction.
void Detail::PromiseBase::End() {
    const auto ended = state;
    frame.destroy();
    if (ended->status != TaskState::PENDING) return;
    ended->status = TaskState::CANCELLED;
    if (!ended->waiters.empty()) CurrentTaskLoop()._orphans.push_back(ended);
}

TaskState::~TaskState() {
    if (status == FAILED && !wasAwaited && CurrentTaskLoop().onFailure) CurrentTaskLoop().onFailure(error);
}

static bool IsCancellation(const std::exception_ptr& failure) {
    try {
        std::rethrow_exception(failure);
    } catch (const OperationCancelled&) {
        return true;
    } catch (...) {
        return false;
    }
}

void TaskState::Finish(std::exception_ptr failure) {
    // A resumed waiter may drop the last other reference to this state.
    const auto keep = shared_from_this();
    error = failure;
    status = !failure ? DONE : IsCancellation(failure) ? CANCELLED : FAILED;
    ReleaseWaiters();
}

void TaskState::ReleaseWaiters() {
    while (!waiters.empty()) waiters.front().Resume();
}

TaskLoop::~TaskLoop() {
    EndTasks();
    _orphans.clear();
}

void TaskLoop::RunWaits() {
    for (const auto& dead : std::exchange(_orphans, {})) dead->ReleaseWaiters();
    WaitList old, later;
    old.swap(_waits);
    while (!old.empty()) {
        Wait& wait = old.front();
        if (wait._begun < _frame && wait.CheckDue()) {
            wait.Resume();
            continue;
        }
        wait.QueueHook::unlink();
        later.push_back(wait);
    }
    // Older waits go before those begun during this call, which keeps the order of beginning.
    _waits.splice(_waits.begin(), later);
}

void CancellationSource::Cancel() {
    const auto state = _token._state;
    state->cancelled = true;
    while (!state->waits.empty()) {
        Wait& wait = state->waits.front();
        wait._cancelled = true;
        wait.Resume();
    }
}

bool Wait::await_ready() {
    // Forces a suspension, because Suspend() is where the task is ended.
    if (_task->endsAtNextWait) return false;
    _cancelled = _token.IsCancelled();
    return _cancelled || IsOver();
}

bool Wait::CheckDue() {
    try {
        return IsDue();
    } catch (...) {
        _failure = std::current_exception();
        return true;
    }
}

WaitList& Wait::Queue() { return CurrentTaskLoop()._waits; }

void Wait::Suspend(Wait& wait) {
    wait._task->running = false;
    // Destroys the frame that contains this wait, so nothing may touch the wait afterwards.
    if (wait._task->endsAtNextWait) return wait._task->End();
    wait._begun = CurrentTaskLoop()._frame;
    wait.Queue().push_back(wait);
    if (wait._token._state) wait._token._state->waits.push_back(wait);
}

void Wait::Resume() {
    QueueHook::unlink();
    if (TokenHook::is_linked()) TokenHook::unlink();
    _task->running = true;
    _task->frame.resume();
}

constexpr double ROUNDING = 1e-9;  // seconds; sums of frame lengths are inexact

Detail::DelayWait::DelayWait(double seconds, Clock clock, CancellationToken token)
    : Wait(std::move(token)),
      _clock(clock),
      _untilStep(GameSteps() + GameStepsIn(seconds)),
      _untilTime(RealSeconds() + seconds - ROUNDING) {}

bool Detail::DelayWait::IsDue() {
    return _clock == Clock::Game ? GameSteps() >= _untilStep : RealSeconds() >= _untilTime;
}

// Tasks start when they are created, so awaiting them one by one takes only as long as the
// slowest. Going on after a failure marks the later tasks as awaited too, which keeps their
// failures from onFailure.
Task<> WhenAll(std::vector<Task<>> tasks) {
    std::exception_ptr failure;
    for (const auto& task : tasks) {
        try {
            co_await task;
        } catch (...) {
            if (!failure) failure = std::current_exception();
        }
    }
    if (failure) std::rethrow_exception(failure);
}
}  // namespace Engine
