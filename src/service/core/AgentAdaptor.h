#pragma once

#include <chrono>
#include <stdexcept>

#include "engine/core/Object.h"
#include "engine/tasks/Observable.h"

namespace DuveRed::Agent {
class AgentHub;
}

namespace Quorlimend::Services::Core {

/// The service core's way to the hub of the native agents. Main thread only.
class AgentAdaptor {
public:
    class EnsureAgentHubInitializedRetryException : public std::runtime_error {
    public:
        EnsureAgentHubInitializedRetryException() : std::runtime_error("EnsureAgentHubInitializedRetryException") {}
    };

    static constexpr int MaxAttempts = 30;

    Zorvan::Ptr<DuveRed::Agent::AgentHub> AgentHub;
    /// The pause between two looks at the hub.
    std::chrono::milliseconds retryPause{500};

    /// Creates the hub if there is none yet.
    AgentAdaptor();

    /// Gives true as soon as the hub is ready, and false when it still is not at the last attempt. It never fails.
    Zorvan::Observable<bool> EnsureInitialized() const;
    void Login() const;
};

} // namespace Quorlimend::Services::Core
