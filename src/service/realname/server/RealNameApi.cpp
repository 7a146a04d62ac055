#include "service/realname/server/RealNameApi.h"

#include "engine/storage/JsonShape.h"
#include "service/common/CommonConfig.h"
#include "service/common/Hashes.h"
#include "service/common/TimeUtil.h"
#include "service/common/Url.h"
#include "service/realname/CalendarDate.h"
#include "service/realname/RealNameLog.h"
#include "service/realname/ResetWatch.h"
#include "service/realname/records/PlayerBirthNameData.h"

namespace Quorlimend::RealName {

using Base::BaseApi;
using Net::Err;
using Net::RpcEnum;
using Net::NetData::INetPack;
using Zorvan::DateTime;
using Zorvan::Task;

namespace {

/// A request to the identity server.
struct RpcCall {
    /// The name of the request in the log.
    const char* operation;
    std::string id;
    RpcEnum rpc;
    BaseApi::PackWriter write;
    RealNameApi::ErrorCallback onFailure;
    int tries;
};

const std::string& GetGameName() { return Common::CommonConfig::GetConfig().GetGameName(); }

BaseApi::PackWriter WriteIdAndGame(std::string id) {
    return [id = std::move(id)](INetPack& pack) {
        pack.WriteString(id);
        pack.WriteString(GetGameName());
    };
}

/// Sends a request and passes the reply to the function `read`. If no complete reply comes, calls onFailure and returns
/// false.
Task<bool> SendRpc(RpcCall call, BaseApi::PackHandler read) {
    LogLine("{0} {1}", call.operation, RealNameApi::GetAccountIdOrDeviceIdHash(call.id));
    const ResetWatch watch;
    bool isComplete = false;
    std::exception_ptr failure;

    const BaseApi::PackTask send = [&] {
        watch.ThrowIfReset();
        return BaseApi::GetInstance().SdkSvrRpc(call.rpc, call.write);
    };
    const BaseApi::PackHandler receive = [&](INetPack& reply) {
        if (read) read(reply);
        isComplete = !reply.IsShort();
        if (isComplete) return;
        const std::string problem = Zorvan::Concat(call.operation, ": the reply is incomplete");
        LogFault("{0}", problem);
        failure = std::make_exception_ptr(std::runtime_error(problem));
    };
    const RealNameApi::ErrorCallback giveUp = [&](std::exception_ptr error) { failure = std::move(error); };
    co_await BaseApi::GetInstance().ReCallRpc(send, receive, BaseApi::ServerType::sdk, giveUp, call.tries);

    watch.ThrowIfReset();
    if (!isComplete && call.onFailure) call.onFailure(failure);
    co_return isComplete;
}

/// Sends a request, converts the reply with the function `read`, and returns the result. Returns an empty result if the
/// request fails.
template<class Result> Task<Result> AskServer(RpcCall call, Result (*read)(Err, INetPack&)) {
    Result result;
    const BaseApi::PackHandler receive = [&](INetPack& reply) {
        const Err code = BaseApi::GetInstance().GetErrCode(reply);
        LogLine("{0} result {1}", call.operation, Zorvan::NameOf(code));
        result = read(code, reply);
    };
    const bool isComplete = co_await SendRpc(call, receive);
    co_return isComplete ? result : Result();
}

Task<> TellServer(RpcCall call) { co_await SendRpc(call, nullptr); }

IdentityReply Refusal(Err code) {
    IdentityReply refusal;
    refusal.code = code;
    refusal.birthUnix = IdentityReply::NoBirthUnix;
    return refusal;
}

enum IdentityFields { BirthAndChanges, WithHash, WithHashAndPending };

template<IdentityFields Fields> IdentityReply ReadIdentity(Err code, INetPack& pack) {
    if (code != Err::Success) return Refusal(code);
    IdentityReply reply;
    reply.code = code;
    reply.birthUnix = pack.ReadInt64();
    reply.remainModifyTimes = pack.ReadUInt8();
    if (Fields >= WithHash) reply.personHash = pack.ReadUInt32();
    pack.ReadString();
    reply.name = PlayerBirthNameData::Masked;
    if (Fields == WithHashAndPending) reply.isPending = pack.ReadBool();
    if (!pack.IsShort())
        LogLine("Success, remaining changes {0}, pending {1}", reply.remainModifyTimes, BoolText(reply.isPending));
    return reply;
}

IdentityReply ReadSubmission(Err code, INetPack& pack) {
    IdentityReply reply = ReadIdentity<WithHash>(code, pack);
    if (code == Err::Change_times_max) reply.remainModifyTimes = pack.ReadUInt8();
    return reply;
}

PlayedTimeReport ReadPlayedTime(Err code, INetPack& pack) {
    if (code != Err::Success) return {-1, -1, 0};
    PlayedTimeReport report;
    report.day = pack.ReadInt32();
    report.seconds = pack.ReadInt32();
    report.amount = pack.ReadFloat();
    return report;
}

RealNameApi::NetTime ReadNetTime(Zorvan::Bytes& answer) {
    std::int64_t seconds = 0;
    if (!Zorvan::Detail::ParseWhole(Zorvan::Trim(Zorvan::ToText(answer)), seconds))
        throw std::invalid_argument("the identity server's time is no number");
    LogLine("GetNetTimeByLoginSvr result:{0}", seconds);
    const bool isValid = seconds >= 1;
    return {isValid, isValid ? Utils::TimeUtil::ToDateTime(seconds) : DateTime::Now()};
}

} // namespace

bool IdentityReply::HasBirth() const { return code == Err::Success && CalendarDate::FromUnix(birthUnix); }

std::string IdentityReply::ToString() const {
    return Zorvan::Format("({0}, {1}, {2}, {3}, {1}, {4})", Zorvan::NameOf(code), PlayerBirthNameData::Masked,
                          remainModifyTimes, personHash, BoolText(isPending));
}

Task<> RealNameApi::HeartBeat(std::string id, ErrorCallback expCallback, int trySendCount) {
    return TellServer({"HeartBeat", id, RpcEnum::Rpc_game_heart_beat, WriteIdAndGame(id), expCallback, trySendCount});
}

Task<IdentityReply> RealNameApi::SetRealNameInfo(std::string name, std::string identyNumber, std::string id,
                                                 bool isForce, ErrorCallback expCallback, int trySendCount) {
    if (identyNumber.empty() || name.empty() || id.empty() || GetGameName().empty())
        return Task<IdentityReply>::FromResult(Refusal(Err::Unknow_error));
    const auto write = [=](INetPack& pack) {
        pack.WriteString(identyNumber);
        pack.WriteString(name);
        pack.WriteString(id);
        pack.WriteBool(isForce);
        pack.WriteString(GetGameName());
    };
    return AskServer({"SetRealNameInfo", id, RpcEnum::Rpc_center_nric_set, write, expCallback, trySendCount},
                     &ReadSubmission);
}

Task<IdentityReply> RealNameApi::GetRealNameInfo(std::string id, ErrorCallback expCallback, int trySendCount) {
    return AskServer(
        {"GetRealNameInfo", id, RpcEnum::Rpc_center_nric_birthday, WriteIdAndGame(id), expCallback, trySendCount},
        &ReadIdentity<WithHashAndPending>);
}

Task<IdentityReply> RealNameApi::SetRealNameInfoByAccountIdOrDeviceId(std::string fromId, std::string toId,
                                                                      ErrorCallback expCallback, int trySendCount) {
    const auto write = [=](INetPack& pack) {
        pack.WriteString(fromId);
        WriteIdAndGame(toId)(pack);
    };
    return AskServer(
        {"SetRealNameInfoByAccountIdOrDeviceId", toId, RpcEnum::Rpc_nric_copy_to, write, expCallback, trySendCount},
        &ReadIdentity<BirthAndChanges>);
}

Task<PlayedTimeReport> RealNameApi::GetPlayedTime(std::string id, ErrorCallback expCallback, int trySendCount) {
    return AskServer(
        {"GetPlayedTime", id, RpcEnum::Rpc_nric_online_time_get, WriteIdAndGame(id), expCallback, trySendCount},
        &ReadPlayedTime);
}

Task<> RealNameApi::SetPlayedTime(std::string id, std::int32_t date, std::int32_t playedTime, float purchaseAmount,
                                  ErrorCallback expCallback, int trySendCount) {
    const auto write = [=](INetPack& pack) {
        pack.WriteString(id);
        pack.WriteInt32(date);
        pack.WriteInt32(playedTime);
        pack.WriteString(GetGameName());
        if (purchaseAmount > 0) pack.WriteFloat(purchaseAmount);
    };
    return TellServer({"SetPlayedTime", id, RpcEnum::Rpc_nric_online_time_set, write, expCallback, trySendCount});
}

Task<RealNameApi::NetTime> RealNameApi::GetNetTime() {
    const ErrorCallback log = [](std::exception_ptr error) {
        LogLine("Reflesh NetTime exception {0}", error ? Zorvan::GetErrorText(error) : "");
    };
    const NetTime answer = co_await GetNetTimeByLoginSvr(log);
    LogLine("Reflesh NetTime result {0}  {1} ", BoolText(answer.first),
            Utils::TimeUtil::EnCultureInfo.ToText(answer.second));
    co_return answer.first ? answer : NetTime(false, DateTime::Now());
}

Task<RealNameApi::NetTime> RealNameApi::GetNetTimeByLoginSvr(ErrorCallback exp, int trySendCount) {
    Utils::Url address = Utils::Url::CreateUrl().SetPath("timestamp");
    if (const BaseApi::Agent server = BaseApi::GetInstance().GetSdkSvr())
        address = address.SetHostname(server->GetIP()).SetPort(server->GetPort());
    const std::string url = address.ToString();
    LogLine("GetNetTimeByLoginSvr:{0}", url);
    return BaseApi::GetInstance().ReCall<Zorvan::Bytes, NetTime>([this, url] { return LoginSvrGet(url); }, &ReadNetTime,
                                                                 std::move(exp), trySendCount);
}

Task<Net::Http::Reply> RealNameApi::LoginSvrGet(std::string urlkey) {
    const BaseApi::Agent server = BaseApi::GetInstance().GetSdkSvr();
    if (!server) throw std::runtime_error("the address of the identity server is not known");
    co_return co_await server->GetAsync(urlkey, "");
}

std::string RealNameApi::GetAccountIdOrDeviceIdHash(const std::string& id) {
    const bool isAllDigits = !id.empty() && id.find_first_not_of("0123456789") == std::string::npos;
    return isAllDigits ? "" : std::to_string(Utils::StringHash::Hash(id));
}

} // namespace Quorlimend::RealName
