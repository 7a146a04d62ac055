#pragma once

#include <optional>
#include <string>

#include "service/agents/SdkAgent.h"

namespace DuveRed::Agent {

/// The base class of agents that log players in through an app store or the phone's system. callLogin returns at once.
/// The result arrives later, as an event of AgentHub::Callback.
class BaseAccountAgent : public SdkAgent {
    ZORVAN_CLASS(BaseAccountAgent, SdkAgent)
public:
    /// The user's id and login token at the app store. Nothing sets them.
    std::optional<std::string> uid, token;

    /// Whether uid is set. The game never calls this.
    virtual bool IsSdkLogin() const { return uid && !uid->empty(); }

    virtual void callLogin(const std::string& extra) {}
    /// Tells the app store that our server has accepted the login.
    virtual void callLoginConfirmSuccess(const std::string& extra) {}
    virtual void callLogout(const std::string& extra) { recvLogout(extra); }
    virtual void callSwitchUser(const std::string& extra) {}
    virtual void callVisitorBindAccount(const std::string& extra) {}
    virtual void callShowAccountSetting(const std::string& extra) {}
    virtual void callRealNameAuth() {}
    virtual void callRequestRealName() {}

    virtual void recvLogin(const std::string& arg);
    virtual void recvLoginFail(const std::string& arg);
    virtual void recvLogout(const std::string& arg);
    virtual void recvSwitchUser(const std::string& arg);
    virtual void recvRealNameResult(const std::string& arg) {}
    virtual void recvAddition(const std::string& arg) {}
};

/// Used if the game's configuration names no account agent. Does nothing.
class EmptyAccountAgent final : public BaseAccountAgent {
    ZORVAN_CLASS(EmptyAccountAgent, BaseAccountAgent)
public:
    bool IsSdkInited() const override { return true; }
};

/// An account agent for Android phones. Forwards each request to a Java object.
class AndroidAccountAgent : public BaseAccountAgent {
    ZORVAN_CLASS(AndroidAccountAgent, BaseAccountAgent)
public:
    void callLogin(const std::string& extra) override;
    void callLoginConfirmSuccess(const std::string& extra) override;
    void callLogout(const std::string& extra) override;
    void callSwitchUser(const std::string& extra) override;
    void callVisitorBindAccount(const std::string& extra) override;
    void callShowAccountSetting(const std::string& extra) override;
    void callRealNameAuth() override;
    void callRequestRealName() override;

    void recvRealNameResult(const std::string& arg) override;
    void recvAddition(const std::string& arg) override;
};

/// The account agent for an aggregator, a service that combines several small app stores. After a login, it copies the
/// player's ids to AgentHub::userInfo.
class AggregatorAccountAgent final : public AndroidAccountAgent {
    ZORVAN_CLASS(AggregatorAccountAgent, AndroidAccountAgent)
public:
    /// Values from the last login reply. A value that the reply did not contain is std::nullopt.
    std::optional<std::string> loginExtra = "", channelId = "", userId = "", channelUserId = "";

    /// Called by Java after a login. Raises the login event, and then reads the player's ids from the reply. Throws a
    /// JsonError if the reply is not a JSON object.
    void recvLogin(const std::string& arg) override;
};

} // namespace DuveRed::Agent
