#include "service/transport/BaseApi.h"

#include <charconv>

#include "engine/core/Describe.h"
#include "engine/core/Text.h"
#include "service/common/CommonConfig.h"
#include "service/common/EventSystem.h"
#include "service/common/ServiceReset.h"
#include "service/common/ServiceSettings.h"
#include "service/common/TimeUtil.h"
#include "service/common/Url.h"

namespace Quorlimend::Base {

using Common::CommonConfig;
using Log::LogHelper;
using Net::Http::HttpRpcClientFactory;
using Net::Http::Reply;
using Utils::CommonSvrIPModule;
using Utils::IPManager;
using Utils::IPUtil;
using Utils::TimeUtil;
using Utils::Url;
using Zorvan::Bytes;
using Zorvan::Concat;
using Zorvan::DateTime;
using Zorvan::Format;
using Zorvan::GetErrorText;
using Zorvan::Task;

std::int16_t BaseApi::ReCallDelay = 500;
std::string BaseApi::DNS_IP;
std::uint16_t BaseApi::DNS_PORT = 7233;
Utils::Multicast<BaseApi::ServerType, Utils::IP_Port> BaseApi::SetSvrCallBack;

ZORVAN_AT_START(Zorvan::ServiceReset::Add([] {
    BaseApi& api = BaseApi::GetInstance();
    api.SetLoginSvr(nullptr);
    api.SetGatewaySvr(nullptr);
    api.SetSdkSvr(nullptr);
    api.SetFileSvr(nullptr);
}));

namespace {

using ServerType = BaseApi::ServerType;

std::invalid_argument UnknownServer(ServerType serverType) {
    return std::invalid_argument(Format("UnHandle serverType {0}", GetName(serverType)));
}

/// Returns the name and the number of an RPC for the log, such as "Rpc_timestamp-14".
std::string Describe(Net::RpcEnum rpcId) {
    return Concat(Zorvan::NameOf(rpcId), "-", static_cast<std::uint16_t>(rpcId));
}

/// Returns the agent. Throws a std::runtime_error if it is null.
const BaseApi::Agent& Require(const BaseApi::Agent& agent, std::string_view kind) {
    if (!agent) throw std::runtime_error(Concat("the address of the ", kind, " server is not known"));
    return agent;
}

/// Returns the host and the port of the address service. If BaseApi::DNS_IP is empty, they come from the service
/// settings.
std::pair<std::string, std::uint16_t> FindAddressService() {
    using Zorvan::ServiceSettings;
    if (!BaseApi::DNS_IP.empty()) return {BaseApi::DNS_IP, BaseApi::DNS_PORT};
    const auto port = static_cast<std::uint16_t>(ServiceSettings::Get("addressServicePort").AsInteger());
    return {ServiceSettings::Get("addressService").AsText(), port != 0 ? port : BaseApi::DNS_PORT};
}

const char* ToText(bool value) { return value ? "True" : "False"; }

BaseApi::NetTime ToNetTime(std::int64_t unixSeconds, const char* source) {
    LogHelper::GetInstance().Log(Concat(source, " result:", unixSeconds));
    if (unixSeconds < 1) return {false, DateTime::Now()};
    return {true, TimeUtil::ToDateTime(unixSeconds)};
}

std::int64_t ParseSeconds(const Bytes& reply) {
    const std::string text = Zorvan::ToText(reply);
    const std::string_view digits = Zorvan::Trim(text);
    std::int64_t seconds = 0;
    const auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), seconds);
    if (error != std::errc() || end != digits.data() + digits.size()) {
        throw std::invalid_argument("the login server's time is no number");
    }
    return seconds;
}

} // namespace

std::string GetName(BaseApi::ServerType serverType) {
    switch (serverType) {
    case ServerType::sdk: return "sdk";
    case ServerType::file: return "file";
    case ServerType::login: return "login";
    case ServerType::gateway: return "gateway";
    }
    return std::to_string(static_cast<std::int32_t>(serverType));
}

std::atomic<BaseApi::Agent>& BaseApi::GetAgent(ServerType serverType) {
    switch (serverType) {
    case ServerType::sdk: return _sdkSvr;
    case ServerType::file: return _fileSvr;
    case ServerType::login: return _loginSvr;
    case ServerType::gateway: return _gatewaySvr;
    }
    throw UnknownServer(serverType);
}

Task<bool> BaseApi::Init(ServerType serverType, bool useDns) {
    LogHelper::GetInstance().Log(Format("BaseApi init serverType:{0},useDns:{1}", GetName(serverType), ToText(useDns)));
    if (GetAgent(serverType).load()) co_return true;

    IP_Port found;
    if (useDns) {
        found = co_await GetDnsSvrIP(serverType);
    } else {
        if (serverType != ServerType::login && !GetLoginSvr()) co_await Init(ServerType::login, false);
        found = co_await GetSvrIpFromLogin(serverType);
    }
    // The address is usable only if both host and port are known.
    const bool isFound = found.first && !found.first->empty() && found.second != 0;
    LogHelper::GetInstance().Log(Format("BaseApi init {0} {1} {2} {3}", GetName(serverType), ToText(useDns),
                                        IPUtil::ToString(found), ToText(isFound)));
    if (isFound) SetSvrData(serverType, found);
    co_return isFound;
}

Task<Utils::IP_Port> BaseApi::GetDnsSvrIP(ServerType serverType, ErrorCallback exp) {
    LogHelper::GetInstance().Log(Format("GetDnsSvrIP {0} start", GetName(serverType)));
    const auto [host, port] = FindAddressService();
    Url address = Url::CreateUrl().SetHostname(host).SetPort(port).SetPath("addr").SetParam(
        "game", CommonConfig::GetConfig().GetGameName());
    if (serverType != ServerType::login) address.SetParam("svr", GetName(serverType));
    const std::string url = address.ToString();

    Reply reply;
    try {
        reply = co_await HttpRpcClientFactory::GetInstance().Create("", 0)->GetAsync(url, "");
    } catch (...) {
        const std::exception_ptr error = std::current_exception();
        LogHelper::GetInstance().LogError(Format("GetDnsSvrIP {0} fail {1}", GetName(serverType), GetErrorText(error)));
        if (exp) exp(error);
        co_return IP_Port();
    }
    if (!reply) {
        LogHelper::GetInstance().Log(url + ",Result is null");
        co_return IP_Port();
    }
    const std::string text = Zorvan::ToText(*reply);
    LogHelper::GetInstance().Log(url + ",Result:" + text);
    co_return IPUtil::ParseToIP_Port(text);
}

Task<Utils::IP_Port> BaseApi::GetSvrIpFromLogin(ServerType serverType, ErrorCallback exp) {
    LogHelper::GetInstance().Log(Format("GetSvrIpFromLogin {0}", GetName(serverType)));
    if (serverType == ServerType::login) co_return co_await GetDnsSvrIP(serverType, exp);
    const std::string extra = Concat(GetName(serverType), " ", GetSvrIP_Port(_loginSvr));
    co_return co_await IPManager::GetIP_Port<CommonSvrIPModule>(GetSvrIP_Port(GetAgent(serverType)), false, true, extra,
                                                                exp);
}

BaseApi::Agent BaseApi::SetSvrData(ServerType serverType, IP_Port ip_port) {
    LogHelper::GetInstance().Log(Format("SetSvrData {0} {1}", GetName(serverType), IPUtil::ToString(ip_port)));
    try {
        SetSvrCallBack(serverType, ip_port);
    } catch (...) {
        LogHelper::GetInstance().LogError(Format("SetSvrCallBack Err: {0}", GetErrorText(std::current_exception())));
    }
    std::atomic<Agent>& place = GetAgent(serverType);
    Agent agent = HttpRpcClientFactory::GetInstance().Create(ip_port.first.value_or(""), ip_port.second);
    place = agent;
    return agent;
}

std::string BaseApi::GetLoginIP() const {
    const Agent agent = _loginSvr;
    return agent ? agent->GetIP() : "";
}

std::uint16_t BaseApi::GetLoginPort() const {
    const Agent agent = _loginSvr;
    return agent ? agent->GetPort() : 0;
}

std::string BaseApi::GetSvrIP_Port(const Agent& agent) {
    return agent ? Format("{0}:{1}", agent->GetIP(), agent->GetPort()) : "";
}

Task<BaseApi::PackPtr> BaseApi::SendRpc(ServerType serverType, const char* operation, RpcEnum rpcId,
                                        PackWriter writer) {
    const Agent agent = Require(GetAgent(serverType), GetName(serverType));
    LogHelper::GetInstance().Log(
        Format("{0}: {1} {2} {3}", operation, Describe(rpcId), agent->GetIP(), agent->GetPort()));
    co_return co_await agent->CallRpc(rpcId, writer);
}

Task<BaseApi::PackPtr> BaseApi::LoginSvrRpc(RpcEnum rpcId, PackWriter writer) {
    return SendRpc(ServerType::login, "LoginSvrRpc", rpcId, std::move(writer));
}
Task<BaseApi::PackPtr> BaseApi::GatewaySvrRpc(RpcEnum rpcId, PackWriter writer) {
    return SendRpc(ServerType::gateway, "GatewaySvrRpc", rpcId, std::move(writer));
}
Task<BaseApi::PackPtr> BaseApi::SdkSvrRpc(RpcEnum rpcId, PackWriter writer) {
    return SendRpc(ServerType::sdk, "SdkSvrRpc", rpcId, std::move(writer));
}
Task<BaseApi::PackPtr> BaseApi::FileSvrRpc(RpcEnum rpcId, PackWriter writer) {
    return SendRpc(ServerType::file, "FileSvrRpc", rpcId, std::move(writer));
}

Task<BaseApi::PackPtr> BaseApi::CallGateWayCheckIdentity(std::uint32_t accountId, std::uint32_t token) {
    LogHelper::GetInstance().Log("CallGateWayCheckIdentity start");
    return GatewaySvrRpc(RpcEnum::Rpc_check_identity, [accountId, token](INetPack& pack) {
        pack.WriteUInt32(accountId);
        pack.WriteUInt32(token);
    });
}

Task<BaseApi::PackPtr> BaseApi::CallRpc(RpcEnum rid, PackWriter writer) {
    LogHelper::GetInstance().Log("CallGateWayToSvr start " + Describe(rid));
    return GatewaySvrRpc(RpcEnum::Rpc_gateway_relay, [accountId = _accountId.load(), rid, writer](INetPack& pack) {
        pack.WriteUInt16(static_cast<std::uint16_t>(rid));
        pack.WriteUInt32(accountId);
        writer(pack);
    });
}

Task<BaseApi::PackPtr> BaseApi::RelayToCenter(RpcEnum rid, PackWriter writer) {
    return LoginSvrRpc(RpcEnum::Rpc_login_relay_to_center, [rid, writer](INetPack& pack) {
        pack.WriteUInt16(static_cast<std::uint16_t>(rid));
        if (writer) writer(pack);
    });
}

Task<Reply> BaseApi::LoginSvrGet(std::string url) {
    const Agent agent = Require(_loginSvr, "login");
    co_return co_await agent->GetAsync(url, "");
}

Task<Reply> BaseApi::LoginSvrPost(std::string url, Bytes bytes) {
    const Agent agent = Require(_loginSvr, "login");
    co_return co_await agent->PostAsync(url, std::move(bytes), "");
}

Task<> BaseApi::ReCallRpc(PackTask packetTask, PackHandler handler, ServerType, ErrorCallback exp, int trySendCount) {
    const PackPtr pack = co_await Repeat<PackPtr>(packetTask, "ReCallRpc", exp, trySendCount);
    if (pack && handler) handler(*pack);
}

Task<> BaseApi::CallCenterRpc(RpcEnum rid, PackWriter writer, PackHandler callback, ErrorCallback exp,
                              int trySendCount) {
    return ReCallRpc([this, rid, writer] { return RelayToCenter(rid, writer); }, std::move(callback), ServerType::login,
                     std::move(exp), trySendCount);
}

Task<Utils::IP_Port> BaseApi::FetchServerAddress(std::string serverTypeText, ErrorCallback exp, int trySendCount) {
    const auto ask = [this, serverTypeText] {
        return LoginSvrRpc(RpcEnum::Rpc_meta_list,
                           [serverTypeText](INetPack& pack) { pack.WriteString(serverTypeText); });
    };
    const auto read = [](INetPack& reply) {
        reply.ReadInt32();
        IP_Port found;
        found.first = reply.ReadString();
        found.second = reply.ReadUInt16();
        return reply.IsShort() ? IP_Port() : found;
    };
    return ReCallRpc<IP_Port>(ask, read, ServerType::login, std::move(exp), trySendCount);
}

Task<> BaseApi::SendLog(ServerType serverType, std::string mac, std::string gameVersion, std::string channelName,
                        std::optional<std::string> data, ErrorCallback exp, int trySendCount) {
    if (serverType != ServerType::login || !GetLoginSvr()) return Task<>::FromResult();
    const auto send = [this, data, mac, gameVersion, channelName] {
        return LoginSvrRpc(RpcEnum::Rpc_log, [=](INetPack& pack) {
            pack.WriteString(data);
            pack.WriteString(mac);
            pack.WriteString(gameVersion);
            pack.WriteString(channelName);
        });
    };
    return ReCallRpc(send, nullptr, serverType, std::move(exp), trySendCount);
}

Net::Err BaseApi::GetErrCode(INetPack& reply) {
    if (reply.GetNetPackType() == BANPACKETTYPE) return Net::Err::Banned;
    if (reply.GetNetPackType() == OFFLINEPACKETTYPE) return Net::Err::Offline;
    const std::uint16_t number = reply.ReadUInt16();
    const auto code = static_cast<Net::Err>(number);
    if (!Zorvan::HasName(code)) {
        LogHelper::GetInstance().LogError(Concat("Found UnKnown Err", number));
        Utils::EventSystem::Broadcast(BaseEventEnum::UnKnownErr, code, false);
    }
    return code;
}

Task<BaseApi::NetTime> BaseApi::GetNetTimeByLoginSvr(ErrorCallback exp, int trySendCount) {
    co_await Init(ServerType::login, true);
    const Agent agent = _loginSvr;
    if (!agent) {
        if (exp) exp(std::make_exception_ptr(std::runtime_error("the login server cannot be found")));
        co_return NetTime();
    }
    const std::string url =
        Url::CreateUrl().SetHostname(agent->GetIP()).SetPort(agent->GetPort()).SetPath("timestamp").ToString();
    LogHelper::GetInstance().Log("GetNetTimeByLoginSvr:" + url);
    // Made before the co_await, since the compiler would otherwise free the lambda's captures twice.
    const auto ask = [this, url] { return LoginSvrGet(url); };
    const auto read = [](Bytes& reply) { return ToNetTime(ParseSeconds(reply), "GetNetTimeByLoginSvr"); };
    co_return co_await ReCall<Bytes, NetTime>(ask, read, exp, trySendCount);
}

Task<BaseApi::NetTime> BaseApi::GetNetTimeByGatewaySvr(ErrorCallback exp, int trySendCount) {
    return GetNetTime([this] { return GatewaySvrRpc(RpcEnum::Rpc_timestamp, nullptr); }, std::move(exp), trySendCount);
}

Task<BaseApi::NetTime> BaseApi::GetNetTimeBySvr(Agent agent, ErrorCallback exp, int trySendCount) {
    return GetNetTime([agent] { return Require(agent, "given")->CallRpc(RpcEnum::Rpc_timestamp, nullptr); },
                      std::move(exp), trySendCount);
}

Task<BaseApi::NetTime> BaseApi::GetNetTime(PackTask packetTask, ErrorCallback exp, int trySendCount) {
    LogHelper::GetInstance().Log("GetNetTimeByGatewaySvr start");
    return ReCallRpc<NetTime>(
        std::move(packetTask), [](INetPack& reply) { return ToNetTime(reply.ReadInt64(), "GetNetTimeByGatewaySvr"); },
        ServerType::gateway, std::move(exp), trySendCount);
}

} // namespace Quorlimend::Base
