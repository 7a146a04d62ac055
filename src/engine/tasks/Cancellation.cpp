/*
 * Carries a cancellation from a source to its tokens and to the functions registered with them.
 * They share one CancellationState, whose lock guards the flag and the numbered functions. Cancel
 * sets the flag for good and then calls the functions one by one without the lock, so that they
 * can use the same state. A registration removes its function by number when it is destroyed.
 */
#include "engine/tasks/Cancellation.h"

#include <condition_variable>
#include <map>
#include <mutex>
#include <thread>

#include "engine/tasks/Schedule.h"
#include "engine/tasks/Task.h"

namespace Zorvan {

namespace Detail {

class CancellationState {
public:
    bool IsCancelled() const {
        std::lock_guard guard(lock);
        return isCancelled;
    }

    void Cancel() {
        std::unique_lock guard(lock);
        // A second call returns at once, even if the first is still calling functions.
        if (isCancelled) return;
        isCancelled = true;
        runner = std::this_thread::get_id();
        while (!functions.empty()) {
            // Takes the lowest number first, so functions run in the order they were added. If 1
            // is running and Remove(2) is called, 2 never runs.
            const auto next = functions.extract(functions.begin());
            running = next.key();
            guard.unlock();
            try {
                next.mapped()();
            } catch (...) {
                LogError(std::current_exception());
            }
            guard.lock();
            running = 0;
            isIdle.notify_all();
        }
    }

    /// Adds a function and returns its number for Remove. If the token is already cancelled, returns 0 and adds
    /// nothing.
    int Add(std::function<void()>& function) {
        std::lock_guard guard(lock);
        if (isCancelled) return 0;
        functions.emplace(++lastNumber, std::move(function));
        return lastNumber;
    }

    void Remove(int number) {
        std::unique_lock guard(lock);
        functions.erase(number);
        // Waits only for this function, and not on the cancelling thread, where a function that
        // removes itself would wait for its own end.
        if (runner != std::this_thread::get_id()) isIdle.wait(guard, [&] { return running != number; });
    }

private:
    mutable std::mutex lock;
    std::condition_variable isIdle;
    std::map<int, std::function<void()>> functions;
    int lastNumber = 0;
    bool isCancelled = false;
    int running = 0;
    std::thread::id runner;
};

} // namespace Detail

CancellationRegistration::CancellationRegistration(CancellationRegistration&& other) noexcept
    : state(std::move(other.state)), number(other.number) {}

CancellationRegistration& CancellationRegistration::operator=(CancellationRegistration&& other) noexcept {
    // The old registration of this object passes to `other` and lasts until that is destroyed.
    std::swap(state, other.state);
    std::swap(number, other.number);
    return *this;
}

CancellationRegistration::~CancellationRegistration() {
    if (state) state->Remove(number);
}

bool CancellationToken::IsCancelled() const { return state && state->IsCancelled(); }

void CancellationToken::ThrowIfCancelled() const {
    if (IsCancelled()) throw TaskCancelled();
}

CancellationRegistration CancellationToken::OnCancelled(std::function<void()> function) const {
    CancellationRegistration registration;
    if (!state) return registration;
    // Add moves the function away only if it returns a number, so after 0 it can still be called
    // here.
    registration.number = state->Add(function);
    if (registration.number == 0)
        function();
    else
        registration.state = state;
    return registration;
}

CancellationSource::CancellationSource() : state(std::make_shared<Detail::CancellationState>()) {}

void CancellationSource::Cancel() const { state->Cancel(); }

void CancellationSource::CancelAfter(std::chrono::milliseconds time) const {
    // The weak pointer keeps the timer from extending the life of the state.
    RunLater(time, [weak = std::weak_ptr(state)] {
        if (const auto kept = weak.lock()) kept->Cancel();
    });
}

CancellationToken CancellationSource::GetToken() const {
    CancellationToken token;
    token.state = state;
    return token;
}

} // namespace Zorvan
