#pragma once

#include "engine/core/DateTime.h"
#include "service/common/Multicast.h"
#include "service/common/SceneSingleton.h"

namespace OstraRealName {

/// Connects the EasyRealNameAgent with the running game: starts the agent in the first frame, updates it every few
/// seconds, even while the game is paused, and tells it when the game stands still or ends.
class OstraRealName : public OstraCommon::Util::Singleton<OstraRealName> {
    ZORVAN_CLASS(OstraRealName, OstraCommon::Util::Singleton<OstraRealName>)
public:
    using Signal = Quorlimend::Utils::Multicast<>;

    static inline Signal BeforeCommonAgentInit, AfterCommonAgentInit;
    static inline Signal BeforeRealNameAgentInit, AfterRealNameAgentInit;
    /// Raised after each update of the EasyRealNameAgent.
    static inline Signal OnUpdate;
    /// Raised in each physics step.
    static inline Signal OnFixUpdate;

    /// The time between two updates of the EasyRealNameAgent, in seconds of real time.
    float RefleshRealNameLogicInterval = 5;

    /// Sets up the shared utilities, and applies the rules for minors that come with the game. Only the first call does
    /// this.
    void Init();

    void OnStart() override { StartAgent(); }
    void OnFocus(bool hasFocus) override;
    void OnFrame() override;
    void OnPhysicsStep() override { OnFixUpdate(); }
    void OnPause(bool isPaused) override;
    void OnDestroy() override;

private:
    bool isInit = false;
    /// The time at which StartAgent was last called.
    Zorvan::DateTime initDateTime;
    /// When the EasyRealNameAgent was last updated, in seconds of real time since program start.
    double time = 0;

    void StartAgent();
};

} // namespace OstraRealName
