/*
 * Brings a task to its one end and passes that end on to whoever waits. Results, errors and
 * cancellation all go through Finish, which sets the status under the lock, wakes blocked threads
 * and then calls the continuations. A co_await is such a continuation, and ResumeAfter picks the
 * thread on which it goes on.
 */
#include "engine/tasks/Task.h"

#include "engine/core/Log.h"
#include "engine/tasks/MainThread.h"

namespace Zorvan {

std::string GetErrorText(const std::exception_ptr& error) {
    try {
        std::rethrow_exception(error);
    } catch (const std::exception& known) {
        return known.what();
    } catch (...) {
        return "an error of an unknown kind";
    }
}

void LogError(const std::exception_ptr& error) { Log::Write(LogLevel::Exception, GetErrorText(error)); }

namespace Detail {

TaskState::~TaskState() {
    // Cancelled tasks are not logged, only failed ones whose error was never fetched through
    // GetError.
    if (status == TaskStatus::Failed && !isErrorSeen)
        Log::Write(LogLevel::Exception, "A task failed that nobody waits for: " + GetErrorText(error));
}

TaskStatus TaskState::GetStatus() const {
    std::lock_guard guard(lock);
    return status;
}

std::exception_ptr TaskState::GetError() const {
    std::lock_guard guard(lock);
    isErrorSeen = true;
    return error;
}

void TaskState::ThrowError() const {
    if (const auto found = GetError()) std::rethrow_exception(found);
}

bool TaskState::WaitFor(std::chrono::milliseconds time) {
    if (IsFinished()) return true;
    if (MainThread::IsCurrent()) {
        AddContinuation([] { MainThread::Post([] {}); }); // wakes RunUntil at the end of the task
        return MainThread::RunUntil([this] { return IsFinished(); }, time);
    }
    std::unique_lock guard(lock);
    // The condition is checked under the lock, so an end that came after the check above is not
    // missed.
    return finished.wait_for(guard, time, [this] { return status != TaskStatus::Running; });
}

void TaskState::AddContinuation(std::function<void()> continuation) {
    {
        // Status and list share one lock: either Finish takes the continuation along, or the end
        // is already visible here and it runs at once.
        std::lock_guard guard(lock);
        if (status == TaskStatus::Running) {
            continuations.push_back(std::move(continuation));
            return;
        }
    }
    continuation();
}

bool TaskState::Fail(std::exception_ptr reason) {
    TaskStatus end = TaskStatus::Failed;
    try {
        // Rethrowing reveals the type of the error, so the reason must not be null.
        std::rethrow_exception(reason);
    } catch (const TaskCancelled&) {
        end = TaskStatus::Cancelled;
    } catch (...) {
    }
    return Finish(end, [&] { error = std::move(reason); });
}

bool TaskState::Finish(TaskStatus end, const std::function<void()>& store) {
    std::vector<std::function<void()>> waiting;
    {
        std::lock_guard guard(lock);
        if (status != TaskStatus::Running) return false;
        if (store) store();
        status = end;
        // Continuations run after the lock is released, because they may call GetStatus, which
        // takes the same lock.
        waiting.swap(continuations);
        finished.notify_all();
    }
    for (const auto& continuation : waiting) {
        try {
            continuation();
        } catch (...) {
            LogError(std::current_exception());
        }
    }
    return true;
}

void ResumeAfter(TaskState& state, std::coroutine_handle<> function, bool returnsToMainThread) {
    const auto suspended = std::make_shared<Suspended>(function);
    // Must be read here, on the waiting thread, because the continuation may run on another one.
    const bool needsMainThread = returnsToMainThread && MainThread::IsCurrent();
    state.AddContinuation([suspended, needsMainThread] {
        if (!needsMainThread || MainThread::IsCurrent())
            suspended->Resume();
        else
            MainThread::Post([suspended] { suspended->Resume(); });
    });
}

} // namespace Detail

} // namespace Zorvan
