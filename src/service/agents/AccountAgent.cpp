#include "service/agents/AccountAgent.h"

#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "engine/storage/JsonShape.h"
#include "service/agents/AgentHub.h"

namespace DuveRed::Agent {

ZORVAN_DESCRIBE(BaseAccountAgent) {
    ZORVAN_METHODS(recvLogin, recvLoginFail, recvLogout, recvSwitchUser, recvRealNameResult, recvAddition);
}
ZORVAN_REGISTER(EmptyAccountAgent, AndroidAccountAgent, AggregatorAccountAgent);

void BaseAccountAgent::recvLogin(const std::string& arg) { GetHub().Callback.OnLogin(arg, *this); }

void BaseAccountAgent::recvLoginFail(const std::string& arg) {
    GetHub().Callback.OnLoginFail({.errorCode = "DefaultError", .message = arg}, *this);
}

void BaseAccountAgent::recvLogout(const std::string& arg) {
    GetHub().userInfo = {};
    GetHub().Callback.OnLogout(*this);
}

void BaseAccountAgent::recvSwitchUser(const std::string& arg) { GetHub().Callback.OnSwitchUser(arg, *this); }

void AndroidAccountAgent::callLogin(const std::string& extra) { Call("callLogin", extra); }
void AndroidAccountAgent::callLoginConfirmSuccess(const std::string& extra) {
    Call("callLoginConfirmSuccess", GetHub().userInfo.ToString(), extra);
}
void AndroidAccountAgent::callLogout(const std::string& extra) { Call("callLogout", extra); }
void AndroidAccountAgent::callSwitchUser(const std::string& extra) { Call("callSwitchUser", extra); }
void AndroidAccountAgent::callVisitorBindAccount(const std::string& extra) { Call("callVisitorBindAccount", extra); }
void AndroidAccountAgent::callShowAccountSetting(const std::string& extra) { Call("callShowAccountSetting"); }
void AndroidAccountAgent::callRealNameAuth() { Call("callRealNameAuth"); }
void AndroidAccountAgent::callRequestRealName() { Call("callRequestRealName"); }

void AndroidAccountAgent::recvRealNameResult(const std::string& arg) {
    GetHub().Callback.OnRealNameResult(arg, uid, *this);
}

void AndroidAccountAgent::recvAddition(const std::string& arg) { GetHub().Callback.OnAddition(arg, *this); }

namespace {

/// The id of the only app store that must get the details of a login back when the login is confirmed.
constexpr const char* ChannelWithExtra = "23";

/// Returns a JSON member of any type as text, or nothing if the member is missing.
std::optional<std::string> ReadAsText(const Zorvan::Data& member) {
    if (member.IsNone()) return std::nullopt;
    return member.IsText() ? member.AsText() : member.ToJson();
}

} // namespace

void AggregatorAccountAgent::recvLogin(const std::string& arg) {
    AndroidAccountAgent::recvLogin(arg);

    const auto reply = Zorvan::FromJson<Zorvan::Data>(arg);
    if (!reply.IsRecord()) throw Zorvan::JsonShapeError("the channel's login reply", "expected a record");
    userId = ReadAsText(reply["UserId"]);
    channelUserId = ReadAsText(reply["ChannelUid"]);
    loginExtra = ReadAsText(reply["SdkLoginDetail"]);
    channelId = ReadAsText(reply["ChannelId"]);

    UserInfo& userInfo = GetHub().userInfo;
    if (channelId == ChannelWithExtra) {
        userInfo.Extra = loginExtra;
        Zorvan::Log::Info("setExtra");
    }
    userInfo.UserId = channelUserId;
    userInfo.ThirdPartyUserId = userId;
    Zorvan::Log::Info("UserInfo = ***");
}

} // namespace DuveRed::Agent
