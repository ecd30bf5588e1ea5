// Tasks: coroutines that the frame loop resumes. A member coroutine of a component belongs to the component
// and ends with it. Result, failure and waiters of a task are in a shared TaskState, so that a coroutine
// frame can be destroyed at any moment. A Wait is a list node inside the waiting coroutine's frame and
// unlinks itself.
//
//     Task<> Popup::Close() {
//         co_await Delay(0.2, Clock::Real);
//         co_await Hide();
//     }
#pragma once
#include <boost/intrusive/list.hpp>
#include <coroutine>
#include <exception>
#include <functional>
#include <memory>
#include <optional>
#include <type_traits>
#include <utility>
#include <variant>
#include <vector>

namespace Engine {
// Thrown by co_await if the wait is cancelled, or if the awaited task ended with its owner.
struct OperationCancelled : std::exception {
    const char* what() const noexcept override { return "operation cancelled"; }
};

enum class Clock { Game, Real };

namespace Detail {
namespace bi = boost::intrusive;
template <class Tag>
using Hook = bi::list_base_hook<bi::tag<Tag>, bi::link_mode<bi::auto_unlink>>;
template <class T, class Tag>
using HookList = bi::list<T, bi::base_hook<Hook<Tag>>, bi::constant_time_size<false>>;
struct ByOwner;
struct ByQueue;
struct ByToken;
struct PromiseBase;
}  // namespace Detail

class Wait;
using WaitList = Detail::HookList<Wait, Detail::ByQueue>;

// Owner of coroutines: a component, or the task loop for all coroutines that are not members of one.
class TaskOwner {
public:
    TaskOwner() = default;
    TaskOwner(const TaskOwner&) = delete;
    TaskOwner& operator=(const TaskOwner&) = delete;
    ~TaskOwner() { EndTasks(); }
    // Destroys the suspended tasks, newest first. A task that is running now ends at its next wait.
    void EndTasks();
    // While the owner is parked, a new task ends at its first wait.
    void SetParked(bool isParked) { _isParked = isParked; }

private:
    friend Detail::PromiseBase;
    bool _isParked = false;
    Detail::HookList<Detail::PromiseBase, Detail::ByOwner> _tasks;
};

struct TaskState : std::enable_shared_from_this<TaskState> {
    enum { PENDING, DONE, FAILED, CANCELLED } status = PENDING;
    std::exception_ptr error;
    bool wasAwaited = false;  // its failure has been passed on
    WaitList waiters;
    ~TaskState();
    // Resumes the waiters inside this call, in the order in which they began to wait.
    void Finish(std::exception_ptr failure);
    void ReleaseWaiters();
};
template <class T>
struct TaskResult : TaskState {
    std::optional<T> value;
};

// Resumes the waits that are due, in the order in which they began, but at the earliest in the next frame.
class TaskLoop : public TaskOwner {
public:
    std::function<void(std::exception_ptr)> onFailure;  // for tasks that failed without being awaited

    ~TaskLoop();
    void BeginFrame() { ++_frame; }
    void RunWaits();  // once a frame
    // For work that must outlive the object that began it: the closure lives as long as its coroutine.
    template <class F>
    void Run(F work);

private:
    friend Wait;
    friend Detail::PromiseBase;
    long _frame = 0;
    WaitList _waits;
    // Tasks that ended with their owner while awaited. RunWaits() resumes their waiters.
    std::vector<std::shared_ptr<TaskState>> _orphans;
};
TaskLoop& CurrentTaskLoop();
double GameSeconds();
double RealSeconds();
long GameStepsIn(double seconds);  // how many physics steps a wait of that length lasts
long GameSteps();

// Passed to waits to make them cancellable. Copies refer to the same CancellationSource.
class CancellationToken {
public:
    bool IsCancelled() const { return _state && _state->cancelled; }
    void ThrowIfCancelled() const {
        if (IsCancelled()) throw OperationCancelled();
    }

private:
    friend class CancellationSource;
    friend Wait;
    struct State {
        bool cancelled = false;
        Detail::HookList<Wait, Detail::ByToken> waits;
    };
    std::shared_ptr<State> _state;
};

class CancellationSource {
public:
    CancellationSource() { _token._state = std::make_shared<CancellationToken::State>(); }
    ~CancellationSource() = default;
    void Cancel();  // throws OperationCancelled in every wait with the token, inside this call
    CancellationToken Token() const { return _token; }

private:
    CancellationToken _token;
};

class Wait : public Detail::Hook<Detail::ByQueue>, public Detail::Hook<Detail::ByToken> {
    using QueueHook = Detail::Hook<Detail::ByQueue>;
    using TokenHook = Detail::Hook<Detail::ByToken>;

public:
    Wait() = default;
    explicit Wait(CancellationToken token) : _token(std::move(token)) {}
    virtual ~Wait() = default;

    bool await_ready();
    // Not inlined: what it suspends may be destroyed inside the call.
    [[gnu::noinline]] void await_suspend(std::coroutine_handle<>) { Suspend(*this); }
    void await_resume() const {
        if (_failure) std::rethrow_exception(_failure);
        if (_cancelled) throw OperationCancelled();
    }

protected:
    virtual bool IsOver() { return false; }  // checked before waiting; true: continue without waiting
    virtual bool IsDue() { return true; }    // checked once a frame
    virtual WaitList& Queue();               // the list in which it waits

private:
    friend TaskLoop;
    friend TaskState;
    friend CancellationSource;
    friend Detail::PromiseBase;
    static void Suspend(Wait& wait);
    bool CheckDue();
    void Resume();

    Detail::PromiseBase* _task = nullptr;
    CancellationToken _token;
    long _begun = 0;
    bool _cancelled = false;
    std::exception_ptr _failure;  // thrown by the condition itself
};

template <class T>
class Task;

namespace Detail {
template <class T>
using Value = std::conditional_t<std::is_void_v<T>, std::monostate, T>;

template <class T>
class TaskWait : public Wait {
public:
    explicit TaskWait(std::shared_ptr<TaskResult<Value<T>>> result, CancellationToken token = {})
        : Wait(std::move(token)), _result(std::move(result)) {}
    T await_resume() const {
        Wait::await_resume();
        _result->wasAwaited = true;
        if (_result->status == TaskState::CANCELLED) throw OperationCancelled();
        if (_result->error) std::rethrow_exception(_result->error);
        if constexpr (!std::is_void_v<T>) return *_result->value;
    }

private:
    bool IsOver() override { return _result->status != TaskState::PENDING; }
    WaitList& Queue() override { return _result->waiters; }
    std::shared_ptr<TaskResult<Value<T>>> _result;
};

struct PromiseBase : Hook<ByOwner> {
    std::coroutine_handle<> frame;
    std::shared_ptr<TaskState> state;
    std::exception_ptr failure;
    bool running = true;
    bool endsAtNextWait = false;  // its owner is destroyed or parked

    explicit PromiseBase(TaskOwner& owner) : endsAtNextWait(owner._isParked) {
        owner._tasks.push_back(*this);
    }
    void End();

    struct Final {
        bool await_ready() noexcept { return false; }
        template <class P>
        [[gnu::noinline]] void await_suspend(std::coroutine_handle<P> coroutine) noexcept {
            const auto ended = coroutine.promise().state;
            const auto reason = coroutine.promise().failure;
            coroutine.destroy();
            ended->Finish(reason);
        }
        void await_resume() noexcept {}
    };
    std::suspend_never initial_suspend() noexcept { return {}; }
    Final final_suspend() noexcept { return {}; }
    void unhandled_exception() { failure = std::current_exception(); }
    template <class W>
    requires std::is_base_of_v<Wait, std::remove_cvref_t<W>> W& await_transform(W&& wait) {
        wait._task = this;
        return wait;
    }
    template <class U>
    TaskWait<U> await_transform(const Task<U>& task);
};

template <class First>
TaskOwner& OwnerOf(First& first) {
    if constexpr (std::is_base_of_v<TaskOwner, std::remove_cv_t<First>>)
        return const_cast<std::remove_cv_t<First>&>(first);
    else
        return CurrentTaskLoop();
}

template <class P, class T>
struct Returns {
    void return_value(T value) { static_cast<P*>(this)->Result().value = std::move(value); }
};
template <class P>
struct Returns<P, void> {
    void return_void() {}
};
}  // namespace Detail

template <class T = void>
class [[nodiscard]] Task {
public:
    struct promise_type : Detail::PromiseBase, Detail::Returns<promise_type, T> {
        promise_type() : PromiseBase(CurrentTaskLoop()) {}
        // For a member coroutine the first parameter is its object.
        template <class First, class... Rest>
        explicit promise_type(First&& first, Rest&&...)
            : PromiseBase(Detail::OwnerOf<std::remove_reference_t<First>>(first)) {}
        TaskResult<Detail::Value<T>>& Result() { return static_cast<TaskResult<Detail::Value<T>>&>(*state); }
        Task get_return_object() {
            auto result = std::make_shared<TaskResult<Detail::Value<T>>>();
            state = result;
            frame = std::coroutine_handle<promise_type>::from_promise(*this);
            return Task(std::move(result));
        }
    };

    explicit Task(std::shared_ptr<TaskResult<Detail::Value<T>>> result) : _result(std::move(result)) {}
    // Lets the task run without being awaited. A failure goes to TaskLoop::onFailure.
    void Forget() const {}
    bool IsDone() const { return _result->status != TaskState::PENDING; }
    // Returns a cancellable wait for this task. Cancelling the token ends only the wait; the task continues.
    Detail::TaskWait<T> WithCancellation(CancellationToken token) const {
        return Detail::TaskWait<T>(_result, std::move(token));
    }

private:
    friend Detail::PromiseBase;
    std::shared_ptr<TaskResult<Detail::Value<T>>> _result;
};

template <class U>
Detail::TaskWait<U> Detail::PromiseBase::await_transform(const Task<U>& task) {
    TaskWait<U> wait(task._result);
    wait._task = this;
    return wait;
}

// A task that is completed by a call. Only the first result counts, and any number of callers can await it.
// It is cancelled if the source is destroyed without a result.
template <class T = void>
class CompletionSource {
public:
    CompletionSource() = default;
    CompletionSource(CompletionSource&&) = default;
    CompletionSource& operator=(CompletionSource&& other) {
        if (_result) Cancel();
        _result = std::move(other._result);
        return *this;
    }
    ~CompletionSource() {
        if (_result) Cancel();
    }
    bool SetResult(Detail::Value<T> value = {}) {
        if (IsDone()) return false;
        _result->value = std::move(value);
        _result->Finish(nullptr);
        return true;
    }
    bool SetFailure(std::exception_ptr failure) {
        if (IsDone()) return false;
        _result->Finish(failure);
        return true;
    }
    bool Cancel() { return SetFailure(std::make_exception_ptr(OperationCancelled())); }
    bool IsDone() const { return _result->status != TaskState::PENDING; }
    Task<T> GetTask() const { return Task<T>(_result); }

private:
    std::shared_ptr<TaskResult<Detail::Value<T>>> _result = std::make_shared<TaskResult<Detail::Value<T>>>();
};

namespace Detail {
class DelayWait : public Wait {
public:
    DelayWait(double seconds, Clock clock, CancellationToken token);

private:
    bool IsDue() override;
    Clock _clock;
    long _untilStep;
    double _untilTime;
};
template <class F>
class UntilWait : public Wait {
public:
    UntilWait(F holds, CancellationToken token) : Wait(std::move(token)), _holds(std::move(holds)) {}

private:
    bool IsOver() override { return _holds(); }
    bool IsDue() override { return _holds(); }
    F _holds;
};
}  // namespace Detail

// Even a delay of 0 s lasts until the next frame.
inline Detail::DelayWait Delay(double seconds, Clock clock = Clock::Game, CancellationToken token = {}) {
    return {seconds, clock, std::move(token)};
}
inline Detail::DelayWait Delay(double seconds, CancellationToken token) {
    return {seconds, Clock::Game, std::move(token)};
}
inline Wait NextFrame(CancellationToken token = {}) { return Wait(std::move(token)); }
// Does not wait at all if the condition already holds.
template <class F>
Detail::UntilWait<F> WaitUntil(F holds, CancellationToken token = {}) {
    return {std::move(holds), std::move(token)};
}
template <class F>
auto WaitWhile(F holds, CancellationToken token = {}) {
    return WaitUntil([holds = std::move(holds)]() mutable { return !holds(); }, std::move(token));
}
// Completes when all tasks have ended. If any have failed, rethrows the failure of the first one in the list.
Task<> WhenAll(std::vector<Task<>> tasks);

template <class F>
void TaskLoop::Run(F work) {
    [](F kept) -> Task<> { co_await kept(); }(std::move(work)).Forget();
}
}  // namespace Engine
