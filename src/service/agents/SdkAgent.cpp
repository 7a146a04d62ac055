/*
 * Gives each agent an address for messages from Java and links it to its Java object. OnCreate
 * names the node, Setup stores the configuration, and LinkAgent sends Java the node's path.
 * Renaming or moving the node after that would leave Java with an outdated path.
 */
#include "service/agents/SdkAgent.h"

#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "service/agents/AgentHub.h"
#include "service/common/JsonUtil.h"

namespace DuveRed::Agent {

using Zorvan::JavaRef;
using Zorvan::Log;

ZORVAN_DESCRIBE(SdkAgent) { ZORVAN_METHODS(recvSdkInitSuccess); }

AgentHub& SdkAgent::GetHub() { return AgentHub::GetInstance(); }

void SdkAgent::OnCreate() {
    const auto nameFor = [this](int index) { return Zorvan::Format("{0}_{1}", GetType().GetName(), index); };
    // Takes the lowest free index to keep paths distinct: if the hub already has children ending
    // in _0 and _1 for this class, the new node gets _2.
    int index = 0;
    while (GetHub().GetNode().FindChild(nameFor(index))) ++index;
    GetNode().name = nameFor(index);
}

SdkAgent& SdkAgent::Setup(std::shared_ptr<const AgentConfig> config) {
    // Stored before Init runs, so that overrides can read it.
    agentConfig = std::move(config);
    Init();
    return *this;
}

void SdkAgent::LinkAgent(JavaRef androidAgent) {
    // A null object leaves an earlier link in place.
    if (!androidAgent) {
        Log::Error(GetNode().name, " Link Failed : AndroidAgent is Null!");
        return;
    }
    _androidAgent = std::move(androidAgent);
    const bool hasParameters = agentConfig && agentConfig->sdkParams;
    Call("callLinkAgent", GetPath(), hasParameters ? Util::JsonUtil::ToJson(agentConfig->sdkParams) : "");
}

std::string SdkAgent::GetPath() const {
    // Drops the first character, so "/AgentHub/X_0" becomes "AgentHub/X_0".
    const std::string path = GetNode().GetPath().substr(1);
    Log::Info(GetType().GetName(), " Path Is ", path);
    return path;
}

void SdkAgent::InvokeSdkMethod(const std::string& methodName, const std::string& arg) {
    if (GetType().FindMethod(methodName))
        Zorvan::CallByName(*this, methodName, arg);
    else
        Log::Error("Method not found : ", methodName, " in ", GetType().GetName());
}

JavaRef SdkAgent::GetAndroidAgent() const {
    if (!_androidAgent) Log::Error(GetType().GetName(), "'s AndroidAgent not linked, but still try to access it. ");
    return _androidAgent;
}

JavaRef SdkAgent::GetAndroidClass() const {
    const JavaRef object = GetAndroidAgent();
    return object ? Zorvan::Java::GetClass(object->GetClassName()) : nullptr;
}

} // namespace DuveRed::Agent
