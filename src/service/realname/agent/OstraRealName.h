#pragma once

#include "engine/core/DateTime.h"
#include "service/common/Multicast.h"
#include "service/common/SceneSingleton.h"

namespace OstraRealName {

/// Ties the identity agent to the running game. It starts the agent in its first frame, ticks it by real time, so also
/// while the game is paused, and tells it when the game goes out of sight or ends.
class OstraRealName : public OstraCommon::Util::Singleton<OstraRealName> {
    ZORVAN_CLASS(OstraRealName, OstraCommon::Util::Singleton<OstraRealName>)
public:
    using Signal = Quorlimend::Utils::Multicast<>;

    static inline Signal BeforeCommonAgentInit, AfterCommonAgentInit;
    static inline Signal BeforeRealNameAgentInit, AfterRealNameAgentInit;
    /// This is raised after each tick.
    static inline Signal OnUpdate;
    /// This is raised at each physics step.
    static inline Signal OnFixUpdate;

    /// Seconds of real time between two ticks.
    float RefleshRealNameLogicInterval = 5;

    /// Sets up the shared utilities and puts the shipped rules in force, once.
    void Init();

    void OnStart() override { StartAgent(); }
    void OnFocus(bool hasFocus) override;
    void OnFrame() override;
    void OnPhysicsStep() override { OnFixUpdate(); }
    void OnPause(bool isPaused) override;
    void OnDestroy() override;

private:
    bool isInit = false;
    /// When the agent was last asked to start.
    Zorvan::DateTime initDateTime;
    /// The real time of the last tick, in seconds since the program began.
    double time = 0;

    void StartAgent();
};

} // namespace OstraRealName
