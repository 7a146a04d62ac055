#include "service/agents/AgentHub.h"

#include <algorithm>
#include <atomic>
#include <stdexcept>

#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/StartUp.h"
#include "service/agents/AdAgent.h"
#include "service/agents/PlatformReceiver.h"
#include "service/agents/QuorlimendMainThreadDispatcher.h"
#include "service/agents/SpecialAgent.h"
#include "service/common/ReflectionUtil.h"
#include "service/common/ServiceSettings.h"
#include "service/common/ThrottleUtils.h"
#include "service/config/SdkConfigManager.h"

namespace DuveRed::Agent {

using Zorvan::Concat;
using Zorvan::Java;
using Zorvan::JavaRef;
using Zorvan::Log;
using Zorvan::Node;
using Zorvan::StartUp;

ZORVAN_DESCRIBE(AgentHub) {
    ZORVAN_METHODS(recvAndroidAgentCreated, recvAudioFocusResult, recvDisAgreePrivacy, recvCancelUpdate);
}

ZORVAN_AT_START(StartUp::Add(StartUp::Moment::BeforeFirstScene, &AgentHub::CreateHubOnStart));

namespace {

std::atomic<std::thread::id> mainThread;

} // namespace

void AgentHub::CreateHubOnStart() {
    if (!Zorvan::ServiceSettings::HasEndpoint()) return;
    InitMainThread();
    GetInstance();
}

AgentHub& AgentHub::GetInstance() {
    if (!instance) {
        Node& node = Node::Make("AgentHub");
        Zorvan::Scenes::Keep(node);
        node.Add<AgentHub>();
    }
    return *instance;
}

void AgentHub::OnCreate() {
    // Set before the agents are created, because they call GetInstance.
    instance = this;
    InstallPlatformReceiver();
    Log::Info("[中台] 添加 QuorlimendMainThreadDispatcher");
    dispatcher = &GetNode().Add<QuorlimendMainThreadDispatcher>();
    CreateAgents();
}

void AgentHub::OnPhysicsStep() { Util::ThrottleUtils::Update(); }

void AgentHub::CreateAgents() {
    if (agentsCreated) return;
    const auto config = Config::SdkConfigManager::GetGameConfig();
    if (!config) return; // The loader has logged why.
    const Config::SdkConfigBuild& build = config->Distro.BuildConfig;
    CreateAgentsOfKind<BaseAccountAgent>(build.accountAgentConfigs);
    CreateAgentsOfKind<BaseAdAgent>(build.adAgentConfigs);
    CreateAgentsOfKind<BaseSpecialAgent>(build.specialAgentConfigs);
    agentsCreated = true;
    LinkAgentsAndInit();
}

template<class Base, class Kind> void AgentHub::CreateAgentsOfKind(const std::vector<std::shared_ptr<Kind>>& configs) {
    if (configs.empty()) CreateAgent(Zorvan::TypeOf<Base>, Kind::Empty());
    for (const auto& config : configs) CreateAgent(Zorvan::TypeOf<Base>, config);
}

void AgentHub::CreateAgent(const Zorvan::Type& base, std::shared_ptr<const AgentConfig> config) {
    if (!config) {
        Log::Error("Try Create ", base.GetName(), " with null config");
        return;
    }
    const std::string name = config->GetOstraAgentName();
    if (name.empty()) return;
    const std::string fullName = "DuveRed.Agent." + name;
    const Zorvan::Type* agentType = Util::ReflectionUtil::GetTypeInAllAssembly(fullName);
    if (!agentType) Log::Error("Class Not Fount: ", fullName);
    if (!agentType || !agentType->Is(base)) return;

    Node& node = Node::Make("", &GetNode());
    agents.push_back(&static_cast<SdkAgent&>(node.AddComponent(*agentType)).Setup(std::move(config)));
    Log::Info(Zorvan::Format("Create Agent {0} : {1}", agentType->GetName(), node.name));
}

bool AgentHub::IsInited() const {
    return agentsCreated && std::ranges::all_of(GetAgents<BaseAccountAgent>(), &SdkAgent::IsSdkInited);
}

template<class Base> Base& AgentHub::GetFirst() const {
    if (Base* agent = GetAgent<Base>()) return *agent;
    throw std::logic_error(Concat("the hub has no ", Zorvan::TypeOf<Base>.GetName()));
}

BaseAccountAgent& AgentHub::GetAccount() const { return GetFirst<BaseAccountAgent>(); }
BaseAdAgent& AgentHub::GetAd() const { return GetFirst<BaseAdAgent>(); }
BaseSpecialAgent& AgentHub::GetSpecial() const { return GetFirst<BaseSpecialAgent>(); }

template<class Base> Base* AgentHub::FindByType(UniversalSdkType universalType) const {
    for (Base* agent : GetAgents<Base>())
        if (agent->agentConfig->universalType == universalType) return agent;
    return nullptr;
}

BaseAccountAgent* AgentHub::GetAccountAgent(UniversalSdkType universalType) const {
    return FindByType<BaseAccountAgent>(universalType);
}
BaseAdAgent* AgentHub::GetAdAgent(UniversalSdkType universalType) const {
    return FindByType<BaseAdAgent>(universalType);
}
BaseSpecialAgent* AgentHub::GetPaySpecialAgent(UniversalSdkType universalType) const {
    return FindByType<BaseSpecialAgent>(universalType);
}

std::string AgentHub::GetAndroidAgentName(const SdkAgent* agent) {
    if (!agent || !agent->agentConfig) return {};
    const auto& info = agent->agentConfig->androidAgentInfo;
    if (!info || info->androidAgent == Config::AndroidAgentType::None) return {};
    return Concat("com.quorlimend.sdk.agent.", Zorvan::NameOf(info->androidAgent), "Agent");
}

JavaRef AgentHub::GetAndroidAgent(const std::string& agentName) {
    Log::Info("Try get android agent : ", agentName);
    return agentName.empty() ? nullptr : CallActivity<JavaRef>("getUnlinkAgent", agentName);
}

void AgentHub::LinkAgents() {
    if (!agentsCreated || !androidAgentsCreated) return;
    for (SdkAgent* agent : GetAgents<SdkAgent>()) {
        const std::string name = GetAndroidAgentName(agent);
        if (!name.empty()) agent->LinkAgent(GetAndroidAgent(name));
    }
}

void AgentHub::LinkAgentsAndInit() {
    if (!agentsCreated || !androidAgentsCreated) return;
    LinkAgents();
    callInitSdk();
}

void AgentHub::recvAndroidAgentCreated() {
    androidAgentsCreated = true;
    LinkAgentsAndInit();
}

void AgentHub::callInitSdk() {
    Log::Info("callInitSdk");
    CallActivity("callInitSdk");
}

JavaRef AgentHub::GetActivityFor(const std::string& method) {
    if (!activity) activity = Java::GetActivity();
    if (!activity) Log::Error("there is no Android activity to answer \"", method, "\"");
    return activity;
}

void AgentHub::ReportRole(const std::string& method, const UserInfoProperties& news) {
    CallActivity(method, userInfo.SetUserInfoProperties(news).ToString());
}

void AgentHub::callEnterServer(const std::string& serverId, const std::string& serverName) {
    ReportRole("callEnterServer", {.ServerId = serverId, .ServerName = serverName});
}
void AgentHub::callCreateRole(const std::string& roleId, const std::string& roleName) {
    ReportRole("callCreateRole", {.RoleId = roleId, .RoleName = roleName});
}
void AgentHub::callEnterGame(const std::string& roleLevel, const std::string& roleName, const std::string& roleId) {
    ReportRole("callEnterGame", {.RoleId = roleId, .RoleName = roleName, .RoleLevel = roleLevel});
}
void AgentHub::callRoleLevelUp(const std::string& roleLevel) {
    ReportRole("callRoleLevelUp", {.RoleLevel = roleLevel});
}

void AgentHub::toast(const std::string& message) { CallActivity("toast", message); }
bool AgentHub::callCanShowExitDialog() { return CallActivity<bool>("callCanShowExitDialog"); }
std::string AgentHub::callGetChannelId() { return CallActivity<std::string>("callGetChannelId"); }
std::string AgentHub::callGetChannelTag() { return CallActivity<std::string>("callGetChannelTag"); }
std::string AgentHub::callGetProduct() { return CallActivity<std::string>("callGetProduct"); }
void AgentHub::callShowPrivacy() { CallActivity("callShowPrivacy"); }
std::string AgentHub::callGetPrivacyJsonInfo(const std::string& key) {
    return CallActivity<std::string>("callGetPrivacyJsonInfo", key);
}
std::string AgentHub::callGetProtocolsJson() { return CallActivity<std::string>("callGetProtocolsJson"); }
void AgentHub::callInitAudioFocusAgent() { CallActivity("callInitAudioFocusAgent"); }
bool AgentHub::callRequestAudioFocus() { return CallActivity<bool>("callRequestAudioFocus"); }
void AgentHub::callAbandonAudioFocus() { CallActivity("callAbandonAudioFocus"); }
void AgentHub::callSetGameVersion(const std::string& gameVersion) { CallActivity("callSetGameVersion", gameVersion); }
std::string AgentHub::callGetGameVersion() { return CallActivity<std::string>("callGetGameVersion"); }

void AgentHub::InitMainThread() {
    SetMainThreadId(std::this_thread::get_id());
    Log::Info("[MT]Get MainThread Finish Current ThreadID:", std::this_thread::get_id());
}

void AgentHub::SetMainThreadId(std::thread::id thread) { mainThread = thread; }

bool AgentHub::TryAttachCurrentThreadToJvm() {
    return std::this_thread::get_id() != mainThread && Java::AttachCurrentThread();
}

void AgentHub::CallJNIWithSafeThread(const std::function<void()>& action) {
    struct Attachment {
        const bool isOwn = TryAttachCurrentThreadToJvm();
        ~Attachment() {
            if (isOwn) Java::DetachCurrentThread();
        }
    } attachment;
    if (action) action();
}

} // namespace DuveRed::Agent
