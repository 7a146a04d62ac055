#include "service/core/AgentAdaptor.h"

#include "engine/core/Log.h"
#include "engine/tasks/Timer.h"
#include "service/agents/AgentHub.h"

namespace Quorlimend::Services::Core {

namespace {

/// Checks up to MaxAttempts times whether the hub is ready, and returns whether it is. This is a coroutine and not an
/// Observable::Retry, because each pause must end on the main thread, where the AgentHub lives.
Zorvan::Task<bool> WaitForHub(Zorvan::Ptr<DuveRed::Agent::AgentHub> hub, std::chrono::milliseconds pause) {
    const AgentAdaptor::EnsureAgentHubInitializedRetryException notReady;
    for (int attempt = 1; attempt <= AgentAdaptor::MaxAttempts; ++attempt) {
        if (attempt > 1) co_await Zorvan::Delay(pause);
        if (!hub) co_return false; // the scenes were cleared meanwhile
        const bool isReady = hub->IsInited();
        Zorvan::Log::Info("Called and retrying... ", isReady ? "True" : "False");
        if (isReady) co_return true;
        Zorvan::Log::Error("agentHub not ready... False");
        Zorvan::Log::Info("retrying... ", notReady.what());
    }
    Zorvan::Log::Exception(notReady);
    co_return false;
}

} // namespace

AgentAdaptor::AgentAdaptor() : AgentHub(&DuveRed::Agent::AgentHub::GetInstance()) {}

Zorvan::Observable<bool> AgentAdaptor::EnsureInitialized() const {
    return Zorvan::Observable<bool>::FromTask([hub = AgentHub, pause = retryPause] { return WaitForHub(hub, pause); });
}

void AgentAdaptor::Login() const { Zorvan::Log::Info("Login"); }

} // namespace Quorlimend::Services::Core
