#pragma once

#include "engine/net/Socket.h"
#include "engine/tasks/Task.h"

namespace Quorlimend::RPC {

/// One attempt to open a connection.
class ConnectEventArgs {
public:
    std::string host;
    std::uint16_t port = 0;
    Zorvan::Socket connectSocket;

    /// Begins a new attempt.
    void Initialize(Zorvan::CancellationToken token);
    /// Connects to the host while the calling thread waits.
    void Connect();
    /// Ends the attempt; without an error it has succeeded.
    void OnCompleted(std::exception_ptr error);

private:
    Zorvan::Completion<> builder;
    Zorvan::CancellationToken cancellationToken;
};

/// Turns what ends a cancelled connection into a cancellation.
class CancellationHelper {
public:
    static bool ShouldWrapInOperationCanceledException(const std::exception_ptr& error,
                                                       const Zorvan::CancellationToken& token);
    /// A TaskCancelled with the usual text, in which the other error is nested.
    static std::exception_ptr CreateOperationCanceledException(const std::exception_ptr& inner,
                                                               const Zorvan::CancellationToken& token);
};

} // namespace Quorlimend::RPC
