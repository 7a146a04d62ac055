#pragma once

#include <exception>
#include <functional>

#include "engine/tasks/Task.h"

namespace Quorlimend::Utils {

/// Starts tasks without waiting for them, or continues on the main thread when a task ends. The game never uses this
/// class.
class AsyncUtil {
public:
    /// A function that takes an action and runs it later on a certain thread, such as the main thread.
    using SynchronizationContext = std::function<void(std::function<void()>)>;
    using OnException = std::function<void(std::exception_ptr)>;

    /// Sets the function that runs actions on the main thread.
    static void SetMainContent(SynchronizationContext context) { AsyncUtil::context = std::move(context); }

    /// Lets the task run without waiting for it. If the task fails, calls onException with the error, or logs the error
    /// if onException is null.
    ///
    /// If continueOnCapturedContext is true and the caller is on the main thread, onException runs on the main thread.
    /// Otherwise, onException runs on the thread on which the task ends.
    template<class T>
    static void SafeFireAndForget(Zorvan::Task<T> task, bool continueOnCapturedContext, OnException onException) {
        Watch(std::move(task), continueOnCapturedContext, std::move(onException)).Forget();
    }

    /// Returns a task that ends on the main thread with the result of the given task. If the given task fails, the
    /// returned task calls onException and ends with a default value. If onException is null, the returned task fails
    /// with the same error as the given task.
    template<class T> static Zorvan::Task<T> RunAndReturnMainThread(Zorvan::Task<T> task, OnException onException) {
        const Zorvan::Completion<T> end;
        const auto finish = [end, onException](const Zorvan::Task<T>& finished) {
            try {
                const auto error = finished.GetError();
                if (!error) {
                    end.SetResult(finished.GetResult());
                } else if (!onException) {
                    end.SetError(error);
                } else {
                    onException(error);
                    end.SetResult(T());
                }
            } catch (...) {
                end.SetError(std::current_exception());
            }
        };
        if (task.IsFinished() || !context)
            task.OnFinished(finish);
        else
            task.OnFinished([finish, context = context](const Zorvan::Task<T>& finished) {
                context([finish, finished] { finish(finished); });
            });
        return end.GetTask();
    }

private:
    static inline SynchronizationContext context;

    static void Report(const OnException& onException);
    template<class T>
    static Zorvan::Task<> Watch(Zorvan::Task<T> task, bool continueOnCapturedContext, OnException onException) {
        try {
            if (continueOnCapturedContext)
                co_await task;
            else
                co_await task.OnAnyThread();
        } catch (...) {
            Report(onException);
        }
    }
};

} // namespace Quorlimend::Utils
