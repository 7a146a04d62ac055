#pragma once

#include <chrono>
#include <functional>
#include <memory>

namespace Zorvan {

namespace Detail {
class CancellationState;
}

/// Keeps a function registered with a CancellationToken. The destructor removes the function. If the function is
/// running on another thread, the destructor waits until it has returned.
class CancellationRegistration {
public:
    CancellationRegistration() = default;
    CancellationRegistration(CancellationRegistration&& other) noexcept;
    CancellationRegistration& operator=(CancellationRegistration&& other) noexcept;
    ~CancellationRegistration();

private:
    friend class CancellationToken;
    std::shared_ptr<Detail::CancellationState> state;
    int number = 0;
};

/// Tells background work to stop because its result is no longer needed. A token without a CancellationSource is never
/// cancelled. Any thread may use it.
class CancellationToken {
public:
    CancellationToken() = default;

    bool IsCancelled() const;
    /// Throws TaskCancelled if the token is cancelled.
    void ThrowIfCancelled() const;
    /// Calls the function when the token is cancelled, on the thread that cancels it. If it is already cancelled, calls
    /// the function at once.
    [[nodiscard]] CancellationRegistration OnCancelled(std::function<void()> function) const;

private:
    friend class CancellationSource;
    std::shared_ptr<Detail::CancellationState> state;
};

/// Cancels all work that was given one of its tokens. Copies of a source cancel the same tokens.
class CancellationSource {
public:
    CancellationSource();

    void Cancel() const;
    /// Cancels after the given time, unless the source and all its tokens are destroyed before.
    void CancelAfter(std::chrono::milliseconds time) const;
    CancellationToken GetToken() const;
    bool IsCancelled() const { return GetToken().IsCancelled(); }

private:
    std::shared_ptr<Detail::CancellationState> state;
};

} // namespace Zorvan
