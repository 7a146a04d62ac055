#pragma once

#include <chrono>
#include <stdexcept>

#include "engine/core/Object.h"
#include "engine/tasks/Observable.h"

namespace DuveRed::Agent {
class AgentHub;
}

namespace Quorlimend::Services::Core {

/// Gives the service core access to the AgentHub, which owns the phone's native login and advert agents. Main thread
/// only.
class AgentAdaptor {
public:
    /// Logged while the AgentHub is not ready. Never thrown.
    class EnsureAgentHubInitializedRetryException : public std::runtime_error {
    public:
        EnsureAgentHubInitializedRetryException() : std::runtime_error("EnsureAgentHubInitializedRetryException") {}
    };

    static constexpr int MaxAttempts = 30;

    Zorvan::Ptr<DuveRed::Agent::AgentHub> AgentHub;
    /// The time between two checks whether the AgentHub is ready.
    std::chrono::milliseconds retryPause{500};

    /// Creates the AgentHub if none exists yet.
    AgentAdaptor();

    /// Emits true as soon as the AgentHub is ready. Emits false if it is still not ready after MaxAttempts checks.
    Zorvan::Observable<bool> EnsureInitialized() const;
    /// Only writes a log line. The game never calls this.
    void Login() const;
};

} // namespace Quorlimend::Services::Core
