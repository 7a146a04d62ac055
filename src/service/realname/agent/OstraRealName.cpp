/*
 * Drives the EasyRealNameAgent from the engine's callbacks. Init prepares the shared utilities and
 * the rules, while StartAgent runs at the start and again when focus returns to an agent that
 * isn't set up. From then on OnFrame updates the agent by real time, and static signals let other
 * code act around these steps.
 */
#include "service/realname/agent/OstraRealName.h"

#include "engine/core/Describe.h"
#include "engine/scene/Time.h"
#include "service/common/CommonAgent.h"
#include "service/common/ServiceReset.h"
#include "service/realname/agent/EasyRealNameAgent.h"
#include "service/realname/rules/RealNameConfigManager.h"

namespace OstraRealName {

using Quorlimend::RealName::EasyRealNameAgent;
using Quorlimend::RealName::RealNameConfig;
using Quorlimend::RealName::RealNameConfigManager;

ZORVAN_FIELDS(OstraRealName, RefleshRealNameLogicInterval);

void OstraRealName::Init() {
    // Set before the signals are raised, so a handler that calls Init again returns at once.
    if (std::exchange(isInit, true)) return;
    BeforeCommonAgentInit();
    OstraCommon::Util::CommonAgent::Init("");
    RealNameConfig::SetConfig(RealNameConfigManager::GetRealNameConfig(), true);
    AfterCommonAgentInit();
}

void OstraRealName::StartAgent() {
    constexpr double leastSecondsBetween = 0.5;
    const Zorvan::DateTime now = Zorvan::DateTime::Now();
    // The start and a focus event can come close together; a second call within half a second is
    // dropped.
    if (now <= initDateTime.AddSeconds(leastSecondsBetween)) return;
    initDateTime = now;
    BeforeRealNameAgentInit();
    EasyRealNameAgent::Start().Forget();
    AfterRealNameAgentInit();
}

void OstraRealName::OnFocus(bool hasFocus) {
    if (hasFocus && !EasyRealNameAgent::IsInit()) StartAgent();
}

void OstraRealName::OnFrame() {
    const double now = Zorvan::Time::GetRealNow();
    if (now - time <= RefleshRealNameLogicInterval) return;
    // Counts from now, so a long stall leads to one update, not several.
    time = now;
    EasyRealNameAgent::Update(static_cast<std::int32_t>(RefleshRealNameLogicInterval));
    OnUpdate();
}

void OstraRealName::OnPause(bool isPaused) { EasyRealNameAgent::OnApplicationPause(isPaused); }

void OstraRealName::OnDestroy() { EasyRealNameAgent::Destroy(); }

ZORVAN_AT_START(Zorvan::ServiceReset::Add([] {
    Quorlimend::Utils::ClearAll(OstraRealName::BeforeCommonAgentInit, OstraRealName::AfterCommonAgentInit,
                                OstraRealName::BeforeRealNameAgentInit, OstraRealName::AfterRealNameAgentInit,
                                OstraRealName::OnUpdate, OstraRealName::OnFixUpdate);
}));

} // namespace OstraRealName
