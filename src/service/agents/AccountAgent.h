#pragma once

#include <optional>
#include <string>

#include "service/agents/SdkAgent.h"

namespace DuveRed::Agent {

/// Logs a player in through the platform or a sales channel. The outcome arrives later, as an event of the hub. This
/// base has no Java half, so its login never answers.
class BaseAccountAgent : public SdkAgent {
    ZORVAN_CLASS(BaseAccountAgent, SdkAgent)
public:
    /// An agent may keep the channel's id of the user and the channel's token here.
    std::optional<std::string> uid, token;

    virtual bool IsSdkLogin() const { return uid && !uid->empty(); }

    virtual void callLogin(const std::string& extra) {}
    /// Tells the channel that the back end has accepted the login.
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

/// Stands in when the distribution names no account agent.
class EmptyAccountAgent final : public BaseAccountAgent {
    ZORVAN_CLASS(EmptyAccountAgent, BaseAccountAgent)
public:
    bool IsSdkInited() const override { return true; }
};

/// Hands every request to its Java half.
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

/// Serves a channel that gathers several smaller ones. It fills the hub's record of the player from the login reply.
class AggregatorAccountAgent final : public AndroidAccountAgent {
    ZORVAN_CLASS(AggregatorAccountAgent, AndroidAccountAgent)
public:
    /// These hold what the last login reply said; a member that it lacked has no value.
    std::optional<std::string> loginExtra = "", channelId = "", userId = "", channelUserId = "";

    /// Throws a JsonError, after the login event, if the reply is no JSON object.
    void recvLogin(const std::string& arg) override;
};

} // namespace DuveRed::Agent
