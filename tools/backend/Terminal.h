#pragma once

#include <future>

namespace Zorvan::Backend {

/// Prints what the program writes to one of its standard streams, on a thread of its own. A terminal that is stopped,
/// or a pipe that nobody reads, thus delays nothing else. Up to 64 kB wait to be printed; what comes then is lost.
class Terminal {
public:
    /// Takes over STDOUT_FILENO or STDERR_FILENO. Throws a std::system_error.
    explicit Terminal(int stream);
    /// Gives the stream back, after a moment for what still waits.
    ~Terminal();
    Terminal(const Terminal&) = delete;

private:
    int stream;
    int terminal; ///< A duplicate of what the stream was.
    std::future<void> end;
};

} // namespace Zorvan::Backend
