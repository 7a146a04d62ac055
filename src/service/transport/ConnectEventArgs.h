#pragma once

#include "engine/net/Socket.h"
#include "engine/tasks/Task.h"

namespace Quorlimend::RPC {

/// One attempt to open a network connection.
class ConnectEventArgs {
public:
    std::string host;
    std::uint16_t port = 0;
    Zorvan::Socket connectSocket;

    /// Returns the completion that OnCompleted completes. The game never calls this.
    const Zorvan::Completion<>& GetBuilder() const { return builder; }
    /// Returns the token that was passed to Initialize. The game never calls this.
    const Zorvan::CancellationToken& GetCancellationToken() const { return cancellationToken; }

    /// Prepares a new attempt, which can be cancelled through the token.
    void Initialize(Zorvan::CancellationToken token);
    /// Forgets the token that was passed to Initialize. The game never calls this.
    void Clear() { cancellationToken = {}; }
    /// Connects to the host. Blocks the calling thread until the connection is open, and throws if that fails.
    void Connect();
    /// Ends the attempt. A null error means success.
    void OnCompleted(std::exception_ptr error);

private:
    Zorvan::Completion<> builder;
    Zorvan::CancellationToken cancellationToken;
};

/// Converts the errors of a cancelled connection to TaskCancelled.
class CancellationHelper {
public:
    static bool ShouldWrapInOperationCanceledException(const std::exception_ptr& error,
                                                       const Zorvan::CancellationToken& token);
    /// Returns a TaskCancelled exception in which the exception `inner` is nested.
    static std::exception_ptr CreateOperationCanceledException(const std::exception_ptr& inner,
                                                               const Zorvan::CancellationToken& token);
};

} // namespace Quorlimend::RPC
