#pragma once

#include <future>

namespace Zorvan::Backend {

/// Prints what the program writes to standard output on a thread of its own. A terminal that is stopped, or a pipe that
/// nobody reads, thus delays nothing else. Up to 64 kB wait to be printed; what comes then is lost.
///
/// Standard error does not pass through here. If the program aborts, the thread ends with it, and the reason would be
/// lost.
class Terminal {
public:
    /// Takes over standard output. Throws a std::system_error.
    Terminal();
    /// Gives standard output back, after a moment for what still waits.
    ~Terminal();
    Terminal(const Terminal&) = delete;

private:
    int terminal; ///< A duplicate of what standard output was.
    std::future<void> end;
};

} // namespace Zorvan::Backend
