#pragma once

// Lets functions that return a Task use co_await and co_return. Included by Task.h.

#include "engine/tasks/Task.h"

namespace Zorvan::Detail {

/// Owns a suspended coroutine until Resume is called. If Resume was never called, the destructor destroys the coroutine
/// with its local variables, and the coroutine's task is cancelled.
class Suspended {
public:
    explicit Suspended(std::coroutine_handle<> function) : function(function) {}
    Suspended(const Suspended&) = delete;
    ~Suspended() {
        if (function) function.destroy();
    }
    void Resume() { std::exchange(function, nullptr).resume(); }

private:
    std::coroutine_handle<> function;
};

/// Resumes a coroutine when the task has ended, on the thread that ended it. If the coroutine was suspended on the main
/// thread and `returnsToMainThread` is true, resumes it on the main thread instead.
void ResumeAfter(TaskState& state, std::coroutine_handle<> function, bool returnsToMainThread);

template<class T> class TaskAwaiter {
public:
    TaskAwaiter(std::shared_ptr<TaskValue<T>> state, bool returnsToMainThread)
        : state(std::move(state)), returnsToMainThread(returnsToMainThread) {}

    bool await_ready() const { return state->IsFinished(); }
    void await_suspend(std::coroutine_handle<> function) {
        // Keeps the state alive, because another thread may resume the coroutine, and delete this awaiter, before
        // ResumeAfter returns.
        const auto kept = state;
        ResumeAfter(*kept, function, returnsToMainThread);
    }
    T await_resume() { return state->GetResult(); }

private:
    std::shared_ptr<TaskValue<T>> state;
    bool returnsToMainThread;
};

template<class T> class TaskPromiseBase {
public:
    std::suspend_never initial_suspend() const noexcept { return {}; }
    /// First destroys the local variables of the coroutine, which closes its files and releases its locks. Then ends
    /// the task.
    auto final_suspend() const noexcept {
        struct End {
            bool await_ready() const noexcept { return false; }
            void await_suspend(std::coroutine_handle<TaskPromise<T>> function) const noexcept {
                TaskPromise<T> promise = std::move(function.promise());
                function.destroy();
                promise.EndTask();
            }
            void await_resume() const noexcept {}
        };
        return End();
    }
    void unhandled_exception() { error = std::current_exception(); }
    Task<T> get_return_object() const { return completion.GetTask(); }

protected:
    Completion<T> completion;
    std::exception_ptr error;
};

template<class T> class TaskPromise : public TaskPromiseBase<T> {
public:
    template<class Value = T> void return_value(Value&& value) { result.emplace(std::forward<Value>(value)); }
    void EndTask() {
        if (this->error)
            this->completion.SetError(std::move(this->error));
        else
            this->completion.SetResult(std::move(*result));
    }

private:
    std::optional<T> result;
};

template<> class TaskPromise<void> : public TaskPromiseBase<void> {
public:
    void return_void() const {}
    void EndTask() {
        if (error)
            completion.SetError(std::move(error));
        else
            completion.SetResult();
    }
};

} // namespace Zorvan::Detail
