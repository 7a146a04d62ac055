#pragma once

#include <functional>
#include <string>
#include <thread>
#include <vector>

#include "service/agents/AccountAgent.h"
#include "service/agents/SdkCallback.h"
#include "service/agents/UserInfo.h"

namespace DuveRed::Agent {

class BaseAdAgent;
class BaseSpecialAgent;
class QuorlimendMainThreadDispatcher;

/// Connects the game to the Java code of an Android phone. Has one agent for each service of the phone, such as logins
/// or adverts. On a desktop, calls to Java log an error and return false or an empty text.
class AgentHub : public Zorvan::Component {
    ZORVAN_CLASS(AgentHub, Zorvan::Component)
public:
    SdkCallback Callback;
    UserInfo userInfo; ///< The player's data for app stores. Cleared when an app store reports a logout.
    Zorvan::Ptr<QuorlimendMainThreadDispatcher> dispatcher;

    /// Creates the hub if the service settings name a server. Called before the first scene is loaded.
    static void CreateHubOnStart();
    /// Returns the hub, which is created on first use.
    static AgentHub& GetInstance();

    /// Creates the agents that the configuration names, unless they exist already. If the configuration is damaged,
    /// creates none. Throws std::invalid_argument if the configuration file is missing.
    void CreateAgents();
    /// Whether the agents exist and all account agents are ready. Other agents may still be starting.
    bool IsInited() const;

    /// GetAccount, GetAd and GetSpecial return the hub's first account agent, advert agent and special agent. They
    /// throw a std::logic_error if there is none. The game itself calls only GetAccount.
    BaseAccountAgent& GetAccount() const;
    BaseAdAgent& GetAd() const;
    BaseSpecialAgent& GetSpecial() const;
    /// Returns the first account agent for this kind of login, or null if there is none.
    BaseAccountAgent* GetAccountAgent(UniversalSdkType universalType) const;
    /// Returns the first advert agent for this app store, or null if there is none. The game never calls this.
    BaseAdAgent* GetAdAgent(UniversalSdkType universalType) const;
    /// Returns the first special agent for this app store, or null if there is none. The game never calls this.
    BaseSpecialAgent* GetPaySpecialAgent(UniversalSdkType universalType) const;

    /// Returns all agents of the class T, in the order in which they were created.
    template<class T> std::vector<T*> GetAgents() const {
        std::vector<T*> found;
        for (const auto& agent : agents)
            if (T* fitting = Zorvan::Cast<T>(agent)) found.push_back(fitting);
        return found;
    }
    /// Does the same as GetAgents. The game never calls this.
    template<class T> std::vector<T*> GetInterfaces() const { return GetAgents<T>(); }
    /// Returns the first agent of the class T, or null if there is none.
    template<class T> T* GetAgent() const {
        const std::vector<T*> found = GetAgents<T>();
        return found.empty() ? nullptr : found.front();
    }

    // Connecting the agents to their Java counterparts.

    /// Returns the class name of the agent's Java counterpart, or an empty text if it has none.
    static std::string GetAndroidAgentName(const SdkAgent* agent);
    Zorvan::JavaRef GetAndroidAgent(const std::string& agentName);
    /// Connects each agent to its Java object. Does nothing if the agents or their Java objects have not been created
    /// yet.
    void LinkAgents();
    /// Connects each agent to its Java object, and then starts the Java code. Does nothing if the agents or their Java
    /// objects have not been created yet.
    void LinkAgentsAndInit();
    virtual void callInitSdk();

    // Calls to the Android activity. The game itself uses only callGetChannelId.

    template<class Result = void, class... Arguments>
    Result CallActivity(const std::string& method, const Arguments&... arguments) {
        return CallIfPresent<Result>(GetActivityFor(method), method, arguments...);
    }
    void toast(const std::string& message);
    void callEnterServer(const std::string& serverId, const std::string& serverName);
    void callCreateRole(const std::string& roleId, const std::string& roleName);
    void callEnterGame(const std::string& roleLevel, const std::string& roleName, const std::string& roleId);
    void callRoleLevelUp(const std::string& roleLevel);
    bool callCanShowExitDialog();
    std::string callGetChannelId();
    std::string callGetChannelTag();
    std::string callGetProduct();
    void callShowPrivacy();
    std::string callGetPrivacyJsonInfo(const std::string& key);
    std::string callGetProtocolsJson();
    void callInitAudioFocusAgent();
    bool callRequestAudioFocus();
    void callAbandonAudioFocus();
    void callSetGameVersion(const std::string& gameVersion);
    std::string callGetGameVersion();

    // Messages from Java.

    void recvAndroidAgentCreated();
    void recvAudioFocusResult(const std::string& text) { Callback.OnAudioFocus(text); }
    void recvDisAgreePrivacy(const std::string& text) { Callback.OnDisAgreePrivacy(text); }
    void recvCancelUpdate(const std::string& text) { Callback.OnCancelUpdate(text); }

    // Threads.

    /// Records the calling thread as the main thread.
    static void InitMainThread();
    static void SetMainThreadId(std::thread::id thread);
    /// Attaches the calling thread to the Java VM, unless it is the main thread. Returns true if the thread was not
    /// attached before and must be detached later.
    static bool TryAttachCurrentThreadToJvm();
    /// Runs an action that calls Java. May be called on any thread. The game never calls this.
    static void CallJNIWithSafeThread(const std::function<void()>& action);

    void OnCreate() override;
    void OnPhysicsStep() override;
    void OnDestroy() override { activity = nullptr; }

private:
    static inline Zorvan::Ptr<AgentHub> instance;

    /// All agents: first those for accounts, then those for adverts, then special ones.
    std::vector<Zorvan::Ptr<SdkAgent>> agents;
    Zorvan::JavaRef activity;
    bool agentsCreated = false, androidAgentsCreated = false;

    template<class Base, class Kind> void CreateAgentsOfKind(const std::vector<std::shared_ptr<Kind>>& configs);
    void CreateAgent(const Zorvan::Type& base, std::shared_ptr<const AgentConfig> config);
    template<class Base> Base& GetFirst() const;
    template<class Base> Base* FindByType(UniversalSdkType universalType) const;
    Zorvan::JavaRef GetActivityFor(const std::string& method);
    void ReportRole(const std::string& method, const UserInfoProperties& news);
};

} // namespace DuveRed::Agent
