#pragma once

#include <atomic>
#include <chrono>
#include <exception>
#include <functional>
#include <map>
#include <memory>
#include <mutex>
#include <stdexcept>
#include <type_traits>
#include <utility>
#include <vector>

#include "engine/tasks/MainThread.h"
#include "engine/tasks/Schedule.h"
#include "engine/tasks/Task.h"

// An observable is work that produces any number of values, and then completes or fails. Nothing happens until somebody
// subscribes: the work is done once for each subscription, and may deliver its values on any thread.
//
//     Observable<Session>::FromTask([client] { return client->Login(); })
//         .Timeout(10s)
//         .Retry<NetworkError>(3, 1s)
//         .ObserveOnMainThread()
//         .Subscribe([](const Session& session) { ... }, [](std::exception_ptr error) { ... });

namespace Zorvan {

/// The error with which Observable::Timeout fails if a value does not come in time.
class TimeoutError : public std::runtime_error {
public:
    TimeoutError() : std::runtime_error("The operation has timed out.") {}
};

/// The error with which Observable::First fails if the observable completes without a value.
class NoValueError : public std::runtime_error {
public:
    NoValueError() : std::runtime_error("The sequence contains no value.") {}
};

/// A subscription to an observable. Call Unsubscribe to end the subscription early. The destructor does not end it.
class Subscription {
public:
    Subscription() = default;
    void Unsubscribe() const {
        if (const auto open = target.lock()) open->Close();
    }

private:
    template<class> friend class Observer;
    struct Closable {
        virtual ~Closable() = default;
        virtual void Close() = 0;
    };
    explicit Subscription(std::weak_ptr<Closable> target) : target(std::move(target)) {}

    std::weak_ptr<Closable> target;
};

/// Receives the values of one subscription, and then its end or its error. Ignores everything that comes after the end,
/// after the error, or after a call of Unsubscribe. If the OnNext function throws, the subscription ends with this
/// error. Copies refer to the same subscription.
template<class T> class Observer {
public:
    using OnNext = std::function<void(const T&)>;
    using OnError = std::function<void(std::exception_ptr)>;
    using OnCompleted = std::function<void()>;

    Observer(OnNext next, OnError error, OnCompleted completed)
        : core(std::make_shared<Core>(std::move(next), std::move(error), std::move(completed))) {}

    void Next(const T& value) const {
        if (core->isClosed) return;
        try {
            core->next(value);
        } catch (...) {
            Error(std::current_exception());
        }
    }
    void Error(std::exception_ptr error) const {
        core->End([&] { core->error(std::move(error)); });
    }
    void Complete() const {
        core->End([&] { core->completed(); });
    }

    bool IsClosed() const { return core->isClosed; }
    /// Calls the function when the subscription has ended for any reason. Use this to remove listeners.
    void OnClosed(std::function<void()> function) const { core->AddCleaner(std::move(function)); }
    Subscription GetSubscription() const { return Subscription(core); }

private:
    struct Core final : Subscription::Closable {
        const OnNext next;
        const OnError error;
        const OnCompleted completed;
        std::atomic<bool> isClosed = false;

        Core(OnNext next, OnError error, OnCompleted completed)
            : next(std::move(next)), error(std::move(error)), completed(std::move(completed)) {}

        void Close() override {
            End([] {});
        }
        template<class Function> void End(Function report) {
            if (isClosed.exchange(true)) return;
            try {
                report();
            } catch (...) {
                LogError(std::current_exception());
            }
            std::vector<std::function<void()>> open;
            {
                std::lock_guard guard(lock);
                isClean = true;
                open.swap(cleaners);
            }
            for (const auto& cleaner : open) cleaner();
        }
        void AddCleaner(std::function<void()> cleaner) {
            {
                std::lock_guard guard(lock);
                if (!isClean) return cleaners.push_back(std::move(cleaner));
            }
            cleaner();
        }

    private:
        std::mutex lock;
        bool isClean = false;
        std::vector<std::function<void()>> cleaners;
    };
    std::shared_ptr<Core> core;
};

/// Work that produces any number of values, such as a request with retries. It is done again for each subscriber.
/// Functions such as Select and Retry return a new observable and leave this one unchanged.
template<class T> class Observable {
public:
    using Value = T;
    using OnNext = typename Observer<T>::OnNext;
    using OnError = typename Observer<T>::OnError;
    using OnCompleted = typename Observer<T>::OnCompleted;

    /// Creates an observable that calls `work` for each subscription. `work` passes the values to the observer that it
    /// gets. If `work` throws, the subscription fails with this error.
    static Observable Create(std::function<void(const Observer<T>&)> work) { return Observable(std::move(work)); }
    static Observable Return(T value) {
        return Create([value = std::move(value)](const Observer<T>& out) {
            out.Next(value);
            out.Complete();
        });
    }
    static Observable Throw(std::exception_ptr error) {
        return Create([error](const Observer<T>& out) { out.Error(error); });
    }
    template<class Error> static Observable Throw(const Error& error) { return Throw(std::make_exception_ptr(error)); }
    /// Creates an observable that starts a task for each subscription and delivers its result.
    static Observable FromTask(std::function<Task<T>()> start) {
        return Create([start = std::move(start)](const Observer<T>& out) {
            start().OnFinished([out](const Task<T>& task) {
                if (const auto error = task.GetError()) return out.Error(error);
                out.Next(task.GetResult());
                out.Complete();
            });
        });
    }

    /// Starts the work. Calls `next` with each value, and at the end either `completed` or `error`. By default, errors
    /// are logged.
    Subscription Subscribe(
        OnNext next = [](const T&) {}, OnError error = &LogUnhandledError, OnCompleted completed = [] {}) const {
        return SubscribeWith(Observer<T>(std::move(next), std::move(error), std::move(completed)));
    }
    Subscription SubscribeWith(const Observer<T>& observer) const {
        try {
            (*work)(observer);
        } catch (...) {
            observer.Error(std::current_exception());
        }
        return observer.GetSubscription();
    }

    /// Returns an observable that delivers the result of the function for each value.
    template<class Function> auto Select(Function function) const
        -> Observable<std::decay_t<std::invoke_result_t<Function&, const T&>>> {
        using R = std::decay_t<std::invoke_result_t<Function&, const T&>>;
        return Observable<R>::Create([source = *this, function](const Observer<R>& out) {
            source.PassOn(out, [out, function](const T& value) { out.Next(function(value)); });
        });
    }

    /// Calls `function` with each value to get another observable. Returns a single observable that delivers the values
    /// of all these observables, and completes when all have completed.
    template<class Function> auto SelectMany(Function function) const
        -> std::decay_t<std::invoke_result_t<Function&, const T&>> {
        using R = typename std::decay_t<std::invoke_result_t<Function&, const T&>>::Value;
        return Observable<R>::Create([source = *this, function](const Observer<R>& out) {
            // The observables that `function` returns may deliver values on several threads. The lock makes sure that
            // `out` gets one value at a time.
            struct Merging {
                std::recursive_mutex lock;
                int open = 1;
            };
            const auto merging = std::make_shared<Merging>();
            const auto next = [merging, out](const R& value) {
                std::lock_guard guard(merging->lock);
                out.Next(value);
            };
            const auto failed = [merging, out](std::exception_ptr error) {
                std::lock_guard guard(merging->lock);
                out.Error(std::move(error));
            };
            const auto completed = [merging, out] {
                std::lock_guard guard(merging->lock);
                if (--merging->open == 0) out.Complete();
            };
            const auto begin = [=](const T& value) {
                const Observable<R> inner = function(value);
                {
                    std::lock_guard guard(merging->lock);
                    ++merging->open;
                }
                inner.Connect(out, Observer<R>(next, failed, completed));
            };
            source.Connect(out, Observer<T>(begin, failed, completed));
        });
    }

    /// Returns an observable that calls the function with each value before it delivers the value.
    Observable Do(OnNext function) const {
        return Create([source = *this, function = std::move(function)](const Observer<T>& out) {
            source.PassOn(out, [out, function](const T& value) {
                function(value);
                out.Next(value);
            });
        });
    }

    /// After an error of the type Error, continues with the observable that the function returns. If the function
    /// throws an error, the subscription fails with that error. With a plain "throw;", the function throws the original
    /// error again.
    template<class Error = std::exception, class Function> Observable Catch(Function function) const {
        return Create([source = *this, function = std::move(function)](const Observer<T>& out) {
            const auto failed = [out, function](std::exception_ptr error) {
                const auto choose = [&]() -> Observable {
                    try {
                        std::rethrow_exception(error);
                    } catch (const Error& known) {
                        return function(known);
                    }
                };
                try {
                    choose().PassOn(out);
                } catch (...) {
                    out.Error(std::current_exception());
                }
            };
            source.Connect(out,
                           Observer<T>([out](const T& value) { out.Next(value); }, failed, [out] { out.Complete(); }));
        });
    }

    /// Returns an observable that does the work again, after a pause, if it fails with an error of the type Error.
    /// `attempts` is the maximum number of attempts, including the first. If the last attempt fails, the subscription
    /// fails with its error.
    template<class Error = std::exception> Observable Retry(int attempts, std::chrono::milliseconds pause) const {
        return Catch<Error>([source = *this, attempts, pause](const Error&) {
            if (attempts <= 1) throw;
            return source.StartAfter(pause).template Retry<Error>(attempts - 1, pause);
        });
    }

    /// Returns an observable that fails with a TimeoutError if the next value, or the end, does not come within the
    /// given time.
    Observable Timeout(std::chrono::milliseconds time) const {
        return Create([source = *this, time](const Observer<T>& out) {
            const auto watch = std::make_shared<Watch>(out, time);
            watch->Begin();
            source.Connect(out, Observer<T>(
                                    [watch](const T& value) {
                                        if (!watch->End()) return;
                                        watch->out.Next(value);
                                        watch->Begin();
                                    },
                                    [watch](std::exception_ptr error) {
                                        if (watch->End()) watch->out.Error(std::move(error));
                                    },
                                    [watch] {
                                        if (watch->End()) watch->out.Complete();
                                    }));
        });
    }

    /// Returns an observable that delivers the values and the end on the main thread, in the same order.
    Observable ObserveOnMainThread() const {
        return Create([source = *this](const Observer<T>& out) {
            source.Connect(
                out,
                Observer<T>([out](const T& value) { MainThread::Post([out, value] { out.Next(value); }); },
                            [out](std::exception_ptr error) { MainThread::Post([out, error] { out.Error(error); }); },
                            [out] { MainThread::Post([out] { out.Complete(); }); }));
        });
    }

    /// Starts the work, and returns a task for its first value. Ends the subscription after this value.
    Task<T> First() const {
        const Completion<T> first;
        const Observer<T> observer([first](const T& value) { first.SetResult(value); },
                                   [first](std::exception_ptr error) { first.SetError(std::move(error)); },
                                   [first] { first.SetError(NoValueError()); });
        const Task<T> task = first.GetTask();
        task.OnFinished([subscription = observer.GetSubscription()](const Task<T>&) { subscription.Unsubscribe(); });
        SubscribeWith(observer);
        return task;
    }

private:
    template<class> friend class Observable;

    explicit Observable(std::function<void(const Observer<T>&)> work)
        : work(std::make_shared<const std::function<void(const Observer<T>&)>>(std::move(work))) {}

    static void LogUnhandledError(std::exception_ptr error) { LogError(error); }

    /// Subscribes `in` to this observable. When the subscription of `out` ends, that of `in` ends, too.
    template<class R> void Connect(const Observer<R>& out, const Observer<T>& in) const {
        out.OnClosed([subscription = in.GetSubscription()] { subscription.Unsubscribe(); });
        SubscribeWith(in);
    }
    /// Calls `next` with each value. Passes the end or the error on to `out`.
    template<class R> void PassOn(const Observer<R>& out, OnNext next) const {
        Connect(out, Observer<T>(
                         std::move(next), [out](std::exception_ptr error) { out.Error(std::move(error)); },
                         [out] { out.Complete(); }));
    }
    void PassOn(const Observer<T>& out) const {
        PassOn(out, [out](const T& value) { out.Next(value); });
    }
    Observable StartAfter(std::chrono::milliseconds pause) const {
        return Create([source = *this, pause](const Observer<T>& out) {
            RunLater(pause, [source, out] {
                if (!out.IsClosed()) source.PassOn(out);
            });
        });
    }

    /// Measures the time for Timeout. Begin starts a wait for the next value. If End is not called within `time`, the
    /// subscription fails with a TimeoutError.
    struct Watch : std::enable_shared_from_this<Watch> {
        const Observer<T> out;
        const std::chrono::milliseconds time;
        /// Odd during a wait, and even otherwise. Each wait has a new number, so that the timer of an earlier wait has
        /// no effect.
        std::atomic<unsigned> number = 0;

        Watch(Observer<T> out, std::chrono::milliseconds time) : out(std::move(out)), time(time) {}
        void Begin() {
            RunLater(time, [self = this->shared_from_this(), mine = ++number]() mutable {
                if (self->number.compare_exchange_strong(mine, 0))
                    self->out.Error(std::make_exception_ptr(TimeoutError()));
            });
        }
        bool End() {
            unsigned open = number;
            return open % 2 == 1 && number.compare_exchange_strong(open, open + 1);
        }
    };

    std::shared_ptr<const std::function<void(const Observer<T>&)>> work;
};

/// An observable whose values come from calls of Next. Each value is delivered to all current subscribers, but not to
/// later ones. Those who subscribe after the end get only the end. Copies refer to the same subject.
template<class T> class Subject : public Observable<T> {
public:
    Subject() : Subject(std::make_shared<Core>()) {}

    void Next(const T& value) const {
        for (const auto& observer : core->GetObservers()) observer.Next(value);
    }
    void Error(std::exception_ptr error) const {
        for (const auto& [number, observer] : core->End(error)) observer.Error(error);
    }
    void Complete() const {
        for (const auto& [number, observer] : core->End(nullptr)) observer.Complete();
    }

private:
    struct Core {
        std::mutex lock;
        std::map<int, Observer<T>> observers;
        int lastNumber = 0;
        bool isOver = false;
        std::exception_ptr error;

        std::vector<Observer<T>> GetObservers() {
            std::lock_guard guard(lock);
            std::vector<Observer<T>> all;
            for (const auto& [number, observer] : observers) all.push_back(observer);
            return all;
        }
        /// Ends the subject. Returns the observers that the caller must tell about the end, or none if the subject had
        /// already ended.
        std::map<int, Observer<T>> End(std::exception_ptr with) {
            std::lock_guard guard(lock);
            if (isOver) return {};
            isOver = true;
            error = std::move(with);
            return std::exchange(observers, {});
        }
        /// Adds an observer and returns its number for Remove. If the subject has already ended, returns 0 and adds
        /// nothing.
        int Add(const Observer<T>& observer) {
            std::lock_guard guard(lock);
            if (isOver) return 0;
            observers.emplace(++lastNumber, observer);
            return lastNumber;
        }
        void Remove(int number) {
            std::lock_guard guard(lock);
            observers.erase(number);
        }
    };

    explicit Subject(std::shared_ptr<Core> core)
        : Observable<T>(Observable<T>::Create([core](const Observer<T>& out) {
              const int number = core->Add(out);
              if (number == 0) return core->error ? out.Error(core->error) : out.Complete();
              out.OnClosed([weak = std::weak_ptr(core), number] {
                  if (const auto kept = weak.lock()) kept->Remove(number);
              });
          })),
          core(std::move(core)) {}

    std::shared_ptr<Core> core;
};

} // namespace Zorvan
