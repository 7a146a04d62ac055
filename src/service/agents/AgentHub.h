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

/// The one door to the phone's side of the service layer. It outlives all scenes, makes the agents that the
/// distribution names, links them to their Java halves and relays calls to the application's activity. A desktop has no
/// activity: there those calls log an error and return false or an empty text.
class AgentHub : public Zorvan::Component {
    ZORVAN_CLASS(AgentHub, Zorvan::Component)
public:
    SdkCallback Callback;
    UserInfo userInfo; ///< An agent's logout empties it.
    Zorvan::Ptr<QuorlimendMainThreadDispatcher> dispatcher;

    /// Runs before the first scene, if the settings name an endpoint.
    static void CreateHubOnStart();
    /// Returns the hub, and makes it if there is none.
    static AgentHub& GetInstance();

    /// Makes the agents of the distribution, once. If the configuration cannot be loaded it may be called again; a
    /// missing file throws.
    void CreateAgents();
    /// Whether the agents exist and every account agent is ready. Nobody waits for the other kinds.
    bool IsInited() const;

    /// These return the first agent of a kind, and throw a std::logic_error if there is none.
    BaseAccountAgent& GetAccount() const;
    BaseAdAgent& GetAd() const;
    BaseSpecialAgent& GetSpecial() const;
    /// These return the first agent of a kind that is configured for the type, or null.
    BaseAccountAgent* GetAccountAgent(UniversalSdkType universalType) const;
    BaseAdAgent* GetAdAgent(UniversalSdkType universalType) const;
    BaseSpecialAgent* GetPaySpecialAgent(UniversalSdkType universalType) const;

    /// Returns the agents of a class, in the order in which they were made.
    template<class T> std::vector<T*> GetAgents() const {
        std::vector<T*> found;
        for (const auto& agent : agents)
            if (T* fitting = Zorvan::Cast<T>(agent)) found.push_back(fitting);
        return found;
    }
    template<class T> std::vector<T*> GetInterfaces() const { return GetAgents<T>(); }
    /// Returns the first agent of a class, or null.
    template<class T> T* GetAgent() const {
        const std::vector<T*> found = GetAgents<T>();
        return found.empty() ? nullptr : found.front();
    }

    // Linking.

    /// Returns the class of an agent's Java half; empty if it has none.
    static std::string GetAndroidAgentName(const SdkAgent* agent);
    Zorvan::JavaRef GetAndroidAgent(const std::string& agentName);
    /// These two do nothing until the agents exist on both sides.
    void LinkAgents();
    void LinkAgentsAndInit();
    virtual void callInitSdk();

    // Calls to the activity.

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
    /// Returns whether this call has attached the thread; the main thread needs no attaching.
    static bool TryAttachCurrentThreadToJvm();
    /// Runs an action that calls Java, on any thread.
    static void CallJNIWithSafeThread(const std::function<void()>& action);

    void OnCreate() override;
    void OnPhysicsStep() override;
    void OnDestroy() override { activity = nullptr; }

private:
    static inline Zorvan::Ptr<AgentHub> instance;

    /// Account agents come first, then those for adverts, then special ones.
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
