#pragma once

#include <chrono>
#include <functional>
#include <memory>

namespace Zorvan {

namespace Detail {
class CancellationState;
}

/// Keeps a function registered with a CancellationToken for as long as it lives. When it is gone the function is not
/// running any more, unless it is that function itself which ends it.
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

/// Tells work that runs in the background whether its result is still wanted. One that was made without a source never
/// cancels. Any thread.
class CancellationToken {
public:
    CancellationToken() = default;

    bool IsCancelled() const;
    /// Throws TaskCancelled once it is cancelled.
    void ThrowIfCancelled() const;
    /// Calls the function on cancellation, on the thread that cancels; at once when it is cancelled already.
    [[nodiscard]] CancellationRegistration OnCancelled(std::function<void()> function) const;

private:
    friend class CancellationSource;
    std::shared_ptr<Detail::CancellationState> state;
};

/// Cancels all work that was given its token. Copies are the same source.
class CancellationSource {
public:
    CancellationSource();

    void Cancel() const;
    /// Cancels later, in real time, unless the source and all its tokens are gone by then.
    void CancelAfter(std::chrono::milliseconds time) const;
    CancellationToken GetToken() const;
    bool IsCancelled() const { return GetToken().IsCancelled(); }

private:
    std::shared_ptr<Detail::CancellationState> state;
};

} // namespace Zorvan
