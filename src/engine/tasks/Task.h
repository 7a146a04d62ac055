#pragma once

#include <chrono>
#include <condition_variable>
#include <coroutine>
#include <exception>
#include <functional>
#include <memory>
#include <mutex>
#include <optional>
#include <stdexcept>
#include <string>
#include <type_traits>
#include <utility>
#include <vector>

namespace Zorvan {

/// Background work that ends in one of three ways: done, failed or cancelled. Functions that take long return a Task.
/// Such a function can wait for other tasks with co_await, which does not block the thread:
///
///     Task<int> CountFriends(HttpClient& client) {
///         const std::string text = co_await client.GetText("friends");
///         co_return Count(text);
///     }
///
/// A call runs the function until it has to wait for the first time. A co_await on the main thread also returns on the
/// main thread. A co_await on another thread returns on the thread that ends the awaited task. Take parameters by
/// value, because references must stay valid until the task has ended. Copies of a Task refer to the same work. Nobody
/// has to wait for a task: if it fails and nobody reads the error, the error is logged.
template<class T = void> class Task;

/// Whether a task is still running, or how it has ended.
enum class TaskStatus { Running, Done, Failed, Cancelled };

/// Thrown to code that waits for a cancelled task. If this exception leaves a function that returns a Task, that task
/// is cancelled, too.
class TaskCancelled : public std::runtime_error {
public:
    explicit TaskCancelled(const std::string& message = "The operation was cancelled.") : std::runtime_error(message) {}
};

/// Returns the message of a caught exception of any type.
std::string GetErrorText(const std::exception_ptr& error);
/// Logs a caught exception of any type.
void LogError(const std::exception_ptr& error);

namespace Detail {

/// The state of a task, which all copies of the Task share.
class TaskState {
public:
    ~TaskState();

    TaskStatus GetStatus() const;
    bool IsFinished() const { return GetStatus() != TaskStatus::Running; }
    /// Returns the error if the task has failed or was cancelled, and null otherwise. A failed task logs its error only
    /// if nobody reads it.
    std::exception_ptr GetError() const;
    void ThrowError() const;
    void Wait() {
        while (!WaitFor(std::chrono::hours(1))) {
        }
    }
    bool WaitFor(std::chrono::milliseconds time);
    void AddContinuation(std::function<void()> continuation);

    /// Ends the task with an error. Returns false if the task had already ended.
    bool Fail(std::exception_ptr error);
    bool Cancel() { return Fail(std::make_exception_ptr(TaskCancelled())); }

protected:
    /// Ends the task. Calls `store` while the lock is held, to store the result or the error. If the task had already
    /// ended, only returns false.
    bool Finish(TaskStatus end, const std::function<void()>& store);

private:
    mutable std::mutex lock;
    std::condition_variable finished;
    TaskStatus status = TaskStatus::Running;
    std::exception_ptr error;
    mutable bool isErrorSeen = false;
    std::vector<std::function<void()>> continuations;
};

template<class T> class TaskValue : public TaskState {
public:
    bool SetResult(T result) {
        return Finish(TaskStatus::Done, [&] { value.emplace(std::move(result)); });
    }
    /// Returns a copy of the result. If the type cannot be copied, moves the result, which can then be read only once.
    T GetResult() {
        Wait();
        ThrowError();
        if constexpr (std::is_copy_constructible_v<T>)
            return *value;
        else
            return std::move(*value);
    }

private:
    std::optional<T> value;
};

template<> class TaskValue<void> : public TaskState {
public:
    bool SetResult() { return Finish(TaskStatus::Done, {}); }
    void GetResult() {
        Wait();
        ThrowError();
    }
};

/// Implements co_await for a task.
template<class T> class TaskAwaiter;
template<class T> class TaskPromise;

} // namespace Detail

/// Refers to background work. The caller can wait for the result, read the status, or be called when the work ends. The
/// work continues if the Task is destroyed.
template<class T> class [[nodiscard("co_await it, or call Forget")]] Task {
public:
    using Result = T;
    using promise_type = Detail::TaskPromise<T>;

    TaskStatus GetStatus() const { return state->GetStatus(); }
    bool IsFinished() const { return state->IsFinished(); }
    bool IsDone() const { return GetStatus() == TaskStatus::Done; }
    bool IsFailed() const { return GetStatus() == TaskStatus::Failed; }
    bool IsCancelled() const { return GetStatus() == TaskStatus::Cancelled; }

    /// Blocks until the task has ended, and returns its result. Throws the error if the task failed or was cancelled.
    /// While the main thread waits, it runs the actions that are posted to it, because the task may depend on them.
    T GetResult() const { return state->GetResult(); }
    /// Blocks until the task has ended. Does not throw if the task failed.
    void Wait() const { state->Wait(); }
    /// Blocks until the task has ended, but at most for the given time. Returns false if the task is still running.
    bool WaitFor(std::chrono::milliseconds time) const { return state->WaitFor(time); }
    /// Returns the error if the task has failed or was cancelled, and null otherwise.
    std::exception_ptr GetError() const { return state->GetError(); }

    /// Calls the function when the task has ended, on the thread that ended it. If the task has already ended, calls
    /// the function at once.
    void OnFinished(std::function<void(const Task&)> function) const {
        state->AddContinuation([weak = std::weak_ptr(state), function = std::move(function)] {
            if (auto state = weak.lock()) function(Task(std::move(state)));
        });
    }
    /// Does nothing. Call this to show that nobody waits for the task, since an unused Task is a compiler warning.
    void Forget() const {}

    /// After co_await task.OnAnyThread(), the function continues on any thread, even if it was on the main thread
    /// before.
    auto OnAnyThread() const { return Detail::TaskAwaiter<T>(state, false); }
    auto operator co_await() const { return Detail::TaskAwaiter<T>(state, true); }

    /// Returns a task that has already ended with the given result.
    template<class... Value> static Task FromResult(Value... value) {
        auto state = std::make_shared<Detail::TaskValue<T>>();
        state->SetResult(std::move(value)...);
        return Task(std::move(state));
    }
    /// Returns a task that has already failed with the given error.
    static Task FromError(std::exception_ptr error) {
        auto state = std::make_shared<Detail::TaskValue<T>>();
        state->Fail(std::move(error));
        return Task(std::move(state));
    }
    template<class Error> static Task FromError(const Error& error) {
        return FromError(std::make_exception_ptr(error));
    }

private:
    template<class> friend class Completion;
    template<class> friend class Detail::TaskPromise;
    explicit Task(std::shared_ptr<Detail::TaskValue<T>> state) : state(std::move(state)) {}

    std::shared_ptr<Detail::TaskValue<T>> state;
};

/// Creates a task and ends it with a result or an error. Use this for work whose result comes through a callback or an
/// event. Copies refer to the same task. If the last copy is destroyed before the task has ended, the task is
/// cancelled.
template<class T = void> class Completion {
public:
    Completion() : giver(std::make_shared<Giver>()) {}

    Task<T> GetTask() const { return Task<T>(giver->state); }
    bool IsFinished() const { return giver->state->IsFinished(); }

    /// Ends the task with a result. Returns false if the task had already ended.
    template<class... Value> bool SetResult(Value&&... value) const {
        return giver->state->SetResult(std::forward<Value>(value)...);
    }
    bool SetError(std::exception_ptr error) const { return giver->state->Fail(std::move(error)); }
    template<class Error> bool SetError(const Error& error) const { return SetError(std::make_exception_ptr(error)); }
    bool SetCancelled() const { return giver->state->Cancel(); }

private:
    struct Giver {
        std::shared_ptr<Detail::TaskValue<T>> state = std::make_shared<Detail::TaskValue<T>>();
        ~Giver() { state->Cancel(); }
    };
    std::shared_ptr<Giver> giver;
};

/// A task that runs its function on the thread that calls Start. Further calls of Start do nothing.
template<class T> class DeferredTask {
public:
    explicit DeferredTask(std::function<T()> function) : function(std::move(function)) {}

    Task<T> GetTask() const { return completion.GetTask(); }
    void Start() {
        auto work = std::exchange(function, nullptr);
        if (!work) return;
        try {
            if constexpr (std::is_void_v<T>) {
                work();
                completion.SetResult();
            } else {
                completion.SetResult(work());
            }
        } catch (...) {
            completion.SetError(std::current_exception());
        }
    }

private:
    std::function<T()> function;
    Completion<T> completion;
};

/// Returns a task whose result is the index of the argument that ends first, even if that one fails. The other tasks go
/// on.
template<class... Results> Task<std::size_t> Race(const Task<Results>&... tasks) {
    Completion<std::size_t> first;
    std::size_t place = 0;
    (tasks.OnFinished([first, mine = place++](const auto&) { first.SetResult(mine); }), ...);
    return first.GetTask();
}

} // namespace Zorvan

#include "engine/tasks/Coroutine.h"
