#include "service/agents/AdAgent.h"

#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "service/agents/AgentHub.h"
#include "service/agents/QuorlimendMainThreadDispatcher.h"

namespace DuveRed::Agent {

ZORVAN_DESCRIBE(BaseAdAgent) { ZORVAN_METHODS(recvAdShow, recvAdClose, recvAdFail, recvAdClick, recvAdComplete); }
ZORVAN_REGISTER(EmptyAdAgent);

const AdAgentConfig* BaseAdAgent::GetAdAgentConfig() const {
    return dynamic_cast<const AdAgentConfig*>(agentConfig.get());
}

const std::vector<AdConfig>& BaseAdAgent::GetConfiguredAds() const {
    static const std::vector<AdConfig> none;
    const AdAgentConfig* config = GetAdAgentConfig();
    return config ? config->ads : none;
}

AdConfig BaseAdAgent::GetAdByName(const std::string& adName) const {
    const std::string wanted = RemoveSpacesAndToLower(adName);
    for (const AdConfig& ad : GetConfiguredAds())
        if (RemoveSpacesAndToLower(ad.adName) == wanted) return ad;
    Zorvan::Log::Error("Can't  find ad by Name : ", adName);
    return {};
}

const AdConfig* BaseAdAgent::GetAdById(const std::string& adId) const {
    for (const AdConfig& ad : GetConfiguredAds())
        if (ad.adId == adId) return &ad;
    return nullptr;
}

std::string BaseAdAgent::RemoveSpacesAndToLower(const std::string& src) {
    return Zorvan::ToLower(Zorvan::Replace(src, " ", ""));
}

void BaseAdAgent::callLoadAllAd() {
    for (const AdConfig& ad : GetConfiguredAds()) callLoadAd(ad.adName);
}

bool BaseAdAgent::callShowAdOrLoad(const std::string& adName, Handler onAdComplete, Handler onAdNotReady,
                                   Handler onAdFail) {
    BaseAdAgent& agent = GetHub().GetAd();
    if (agent.callIsAdReady(adName)) {
        agent.callShowAd(adName, std::move(onAdComplete), std::move(onAdFail), nullptr);
        return true;
    }
    agent.callLoadAd(adName);
    if (onAdNotReady) onAdNotReady();
    return false;
}

void BaseAdAgent::callShowAd(const std::string& adName, Handler onAdComplete, Handler onAdFail, Handler onAdClose) {
    if (onAdComplete) OnAdComplete[adName] = std::move(onAdComplete);
    if (onAdFail) OnAdFail[adName] = std::move(onAdFail);
    if (onAdClose) OnAdClose[adName] = std::move(onAdClose);
    curAdName = adName;
}

void BaseAdAgent::CleanNoUseAction(const std::string& adName) {
    for (Handlers* handlers : {&OnAdShow, &OnAdFail, &OnAdClick})
        if (const auto found = handlers->find(adName); found != handlers->end()) found->second = nullptr;
}

void BaseAdAgent::Report(Handlers& handlers) {
    const auto found = handlers.find(curAdName);
    if (found == handlers.end()) return;
    QuorlimendMainThreadDispatcher::ExecuteUpdate(found->second);
    CleanNoUseAction(curAdName);
    handlers.erase(found);
}

} // namespace DuveRed::Agent
