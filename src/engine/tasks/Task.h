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

/// Work that goes on in the background and ends in one of three ways: done, failed or cancelled. An operation that
/// takes its time returns a Task, and a function that returns a Task may wait for others without blocking its thread:
///
///     Task<int> CountFriends(HttpClient& client) {
///         const std::string text = co_await client.GetText("friends");
///         co_return Count(text);
///     }
///
/// Such a function runs at once up to its first wait that is not over yet. A wait that began on the main thread ends
/// there; every other wait ends on whichever thread finishes the awaited task. Its parameters are best taken by value:
/// what they refer to must live until the task is over. Copies of a Task stand for the same work. Nobody has to wait
/// for a task: an error that nobody looked at is logged.
template<class T = void> class Task;

/// Whether a task still runs, or in which of the three ways it has ended.
enum class TaskStatus { Running, Done, Failed, Cancelled };

/// What waiting for a cancelled task throws. A function that returns a task and lets this out ends as cancelled.
class TaskCancelled : public std::runtime_error {
public:
    explicit TaskCancelled(const std::string& message = "The operation was cancelled.") : std::runtime_error(message) {}
};

/// The message of a caught error of any kind, and the line in the log for one that ends here.
std::string GetErrorText(const std::exception_ptr& error);
void LogError(const std::exception_ptr& error);

namespace Detail {

/// What all copies of a task share.
class TaskState {
public:
    ~TaskState();

    TaskStatus GetStatus() const;
    bool IsFinished() const { return GetStatus() != TaskStatus::Running; }
    /// Returns null unless the task failed or was cancelled. Whoever asks takes care of the error.
    std::exception_ptr GetError() const;
    void ThrowError() const;
    void Wait() {
        while (!WaitFor(std::chrono::hours(1))) {
        }
    }
    bool WaitFor(std::chrono::milliseconds time);
    void AddContinuation(std::function<void()> continuation);

    /// Only the first end counts; the others give false.
    bool Fail(std::exception_ptr error);
    bool Cancel() { return Fail(std::make_exception_ptr(TaskCancelled())); }

protected:
    /// Ends the task, after a step under the lock that stores its result.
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
    /// A copy; what cannot be copied is handed out once.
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

/// Waits for a task inside a function that returns a task.
template<class T> class TaskAwaiter;
template<class T> class TaskPromise;

} // namespace Detail

/// The handle of work in the background, by which its caller waits for the result, asks how it stands or hears of its
/// end. The work goes on when the handle is dropped.
template<class T> class [[nodiscard("co_await it, or call Forget")]] Task {
public:
    using Result = T;
    using promise_type = Detail::TaskPromise<T>;

    TaskStatus GetStatus() const { return state->GetStatus(); }
    bool IsFinished() const { return state->IsFinished(); }
    bool IsDone() const { return GetStatus() == TaskStatus::Done; }
    bool IsFailed() const { return GetStatus() == TaskStatus::Failed; }
    bool IsCancelled() const { return GetStatus() == TaskStatus::Cancelled; }

    /// The result of the task, once it is over; throws its error when it failed or was cancelled. This blocks the
    /// thread. The main thread goes on with what is posted to it meanwhile, so that it never waits for itself.
    T GetResult() const { return state->GetResult(); }
    /// Blocks until the task is over, however it ends.
    void Wait() const { state->Wait(); }
    /// Blocks for so long at most. Returns false if the task still runs then.
    bool WaitFor(std::chrono::milliseconds time) const { return state->WaitFor(time); }
    /// Returns null unless the task failed or was cancelled.
    std::exception_ptr GetError() const { return state->GetError(); }

    /// Calls the function with this task once it is over: on the thread that finishes it, or at once when it is over.
    void OnFinished(std::function<void(const Task&)> function) const {
        state->AddContinuation([weak = std::weak_ptr(state), function = std::move(function)] {
            if (auto state = weak.lock()) function(Task(std::move(state)));
        });
    }
    /// Lets the work go on without anybody waiting for it.
    void Forget() const {}

    /// co_await task.OnAnyThread() does not return to the main thread.
    auto OnAnyThread() const { return Detail::TaskAwaiter<T>(state, false); }
    auto operator co_await() const { return Detail::TaskAwaiter<T>(state, true); }

    /// Tasks that are over from the start.
    template<class... Value> static Task FromResult(Value... value) {
        auto state = std::make_shared<Detail::TaskValue<T>>();
        state->SetResult(std::move(value)...);
        return Task(std::move(state));
    }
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

/// Ends a task by hand, for work whose outcome comes by a callback or an event. Copies end the same task, and only the
/// first end counts. When the last copy goes without having ended the task, the task is cancelled.
template<class T = void> class Completion {
public:
    Completion() : giver(std::make_shared<Giver>()) {}

    Task<T> GetTask() const { return Task<T>(giver->state); }
    bool IsFinished() const { return giver->state->IsFinished(); }

    /// False when the task was over already.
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

/// A task that is made now and started later: it runs its function when Start is called, on that thread. Starting it
/// again does nothing.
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

/// Returns the place in the list of the task that is over first, however it ended. The others go on.
template<class... Results> Task<std::size_t> Race(const Task<Results>&... tasks) {
    Completion<std::size_t> first;
    std::size_t place = 0;
    (tasks.OnFinished([first, mine = place++](const auto&) { first.SetResult(mine); }), ...);
    return first.GetTask();
}

} // namespace Zorvan

#include "engine/tasks/Coroutine.h"
