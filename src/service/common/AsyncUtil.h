#pragma once

#include <exception>
#include <functional>

#include "engine/tasks/Task.h"

namespace Quorlimend::Utils {

/// Two ways of going on after a task: without waiting for it, and back on the main thread.
class AsyncUtil {
public:
    /// Runs an action on a certain thread, later.
    using SynchronizationContext = std::function<void(std::function<void()>)>;
    using OnException = std::function<void(std::exception_ptr)>;

    /// Says how to come back to the main thread. The program does it once at its start.
    static void SetMainContent(SynchronizationContext context) { AsyncUtil::context = std::move(context); }

    /// Returns at once. If the task fails or is cancelled, the callback gets the error; without a callback, or if that
    /// throws too, the error is logged. The callback runs on the thread that finishes the task. With
    /// continueOnCapturedContext it runs on the main thread if this call comes from there.
    template<class T>
    static void SafeFireAndForget(Zorvan::Task<T> task, bool continueOnCapturedContext, OnException onException) {
        Watch(std::move(task), continueOnCapturedContext, std::move(onException)).Forget();
    }

    /// Returns a task that ends like the given one, but on the main thread; it ends at once if that one is over
    /// already. With a callback, an error goes there and the result is empty.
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
