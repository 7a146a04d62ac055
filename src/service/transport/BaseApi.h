#pragma once

#include <atomic>
#include <chrono>

#include "engine/core/DateTime.h"
#include "engine/tasks/Timer.h"
#include "service/common/Err.h"
#include "service/common/LogHelper.h"
#include "service/common/Multicast.h"
#include "service/transport/AsyncRpcHttpAgent.h"
#include "service/transport/IPManager.h"

namespace Quorlimend::Base {

/// Events that this layer broadcasts.
enum class BaseEventEnum : std::int32_t {
    /// A server has answered with a result code that nobody knows; the code goes along.
    UnKnownErr = 0x100000
};

/// The way to the binary RPC servers. There are four kinds; each must be initialised before it is used, which finds its
/// address: that of the login server comes from the address service, the others are known there or to the login server.
///
///     BaseApi& api = BaseApi::GetInstance();
///     if (!co_await api.Init(BaseApi::ServerType::sdk)) co_return;
///     co_await api.ReCallRpc([&] { return api.SdkSvrRpc(RpcEnum::Rpc_game_heart_beat, writer); }, handler, ...);
///
/// An RPC that brings no usable answer gives no packet; the ReCall operations try it again.
class BaseApi : public Common::Singleton<BaseApi> {
public:
    enum class ServerType : std::int32_t { sdk, file, login, gateway };

    using Agent = std::shared_ptr<Net::Http::IAsyncRpcHttpAgent>;
    using PackPtr = Net::Http::PackPtr;
    using PackWriter = Net::Http::PackWriter;
    using INetPack = Net::NetData::INetPack;
    using RpcEnum = Net::RpcEnum;
    using IP_Port = Utils::IP_Port;
    using ErrorCallback = Utils::ErrorCallback;
    /// Makes a request; called again for each attempt.
    using PackTask = std::function<Zorvan::Task<PackPtr>()>;
    using PackHandler = std::function<void(INetPack&)>;
    /// Whether the server gave a time, and the local time that it stands for.
    using NetTime = std::pair<bool, Zorvan::DateTime>;

    /// Milliseconds between two attempts.
    static std::int16_t ReCallDelay;
    /// The address service; without a host here it is that of the service settings, which may name a port too.
    static std::string DNS_IP;
    static std::uint16_t DNS_PORT;
    /// Kinds of packets that say that the player is banned, or was logged in elsewhere.
    static constexpr std::uint8_t BANPACKETTYPE = 0xFE, OFFLINEPACKETTYPE = 0xFF;

    // Finding the servers.

    /// True when the server's address is known, or could be found.
    Zorvan::Task<bool> Init(ServerType serverType, bool useDns = false);
    Zorvan::Task<IP_Port> GetDnsSvrIP(ServerType serverType, ErrorCallback exp = nullptr);
    Zorvan::Task<IP_Port> GetSvrIpFromLogin(ServerType serverType, ErrorCallback exp = nullptr);
    Agent SetSvrData(ServerType serverType, IP_Port ip_port);
    /// "10.0.0.5:7300"; empty without an agent.
    static std::string GetSvrIP_Port(const Agent& agent);

    Agent GetLoginSvr() const { return _loginSvr; }
    void SetLoginSvr(Agent value) { _loginSvr = std::move(value); }
    void SetGatewaySvr(Agent value) { _gatewaySvr = std::move(value); }
    Agent GetSdkSvr() const { return _sdkSvr; }
    void SetSdkSvr(Agent value) { _sdkSvr = std::move(value); }
    void SetFileSvr(Agent value) { _fileSvr = std::move(value); }
    std::string GetLoginIP() const;
    std::uint16_t GetLoginPort() const;

    /// Hears of every address that is set, on the thread that sets it.
    static Utils::Multicast<ServerType, IP_Port> SetSvrCallBack;

    /// The account for which the gateway relays requests.
    void SetAccountID(std::uint32_t accountId) { _accountId = accountId; }

    // Sending. The task fails when the server's address is not known.

    Zorvan::Task<PackPtr> LoginSvrRpc(RpcEnum rpcId, PackWriter writer);
    Zorvan::Task<PackPtr> GatewaySvrRpc(RpcEnum rpcId, PackWriter writer);
    Zorvan::Task<PackPtr> SdkSvrRpc(RpcEnum rpcId, PackWriter writer);
    Zorvan::Task<PackPtr> FileSvrRpc(RpcEnum rpcId, PackWriter writer);
    Zorvan::Task<PackPtr> CallGateWayCheckIdentity(std::uint32_t accountId, std::uint32_t token);
    /// Lets the gateway pass the RPC on to the server behind it.
    Zorvan::Task<PackPtr> CallRpc(RpcEnum rid, PackWriter writer);
    Zorvan::Task<Net::Http::Reply> LoginSvrGet(std::string url);
    Zorvan::Task<Net::Http::Reply> LoginSvrPost(std::string url, Zorvan::Bytes bytes);

    // Sending again until an answer comes, at most so many times. After the last attempt the callback hears why it
    // failed, and the result is the type's default. What a handler or converter throws is not tried again.

    Zorvan::Task<> ReCallRpc(PackTask packetTask, PackHandler handler, ServerType serverType,
                             ErrorCallback exp = nullptr, int trySendCount = 2);
    template<class T> Zorvan::Task<T> ReCallRpc(PackTask packetTask, std::function<T(INetPack&)> converter,
                                                ServerType serverType, ErrorCallback exp = nullptr,
                                                int trySendCount = 2);
    /// Repeats a request of any kind until it yields a T.
    template<class T> Zorvan::Task<> ReCall(std::function<Zorvan::Task<std::optional<T>>()> dataTask,
                                            std::function<void(T&)> handler, ErrorCallback exp = nullptr,
                                            int trySendCount = 2);
    template<class T, class U> Zorvan::Task<U> ReCall(std::function<Zorvan::Task<std::optional<T>>()> dataTask,
                                                      std::function<U(T&)> converter, ErrorCallback exp = nullptr,
                                                      int trySendCount = 2);

    /// Lets the login server pass the RPC on to the center server.
    Zorvan::Task<> CallCenterRpc(RpcEnum rid, PackWriter writer, PackHandler callback, ErrorCallback exp = nullptr,
                                 int trySendCount = 2);
    template<class T> Zorvan::Task<T> CallCenterRpc(RpcEnum rid, PackWriter writer,
                                                    std::function<T(INetPack&)> converter, ErrorCallback exp = nullptr,
                                                    int trySendCount = 2) {
        return ReCallRpc<T>([this, rid, writer] { return RelayToCenter(rid, writer); }, std::move(converter),
                            ServerType::login, std::move(exp), trySendCount);
    }
    Zorvan::Task<IP_Port> FetchServerAddress(std::string serverTypeText, ErrorCallback exp = nullptr,
                                             int trySendCount = 2);
    /// Uploads a text for the operators. Only the login server takes it; for another kind, and while no login server is
    /// known, nothing is sent.
    Zorvan::Task<> SendLog(ServerType serverType, std::string mac, std::string gameVersion, std::string channelName,
                           std::optional<std::string> data, ErrorCallback exp = nullptr, int trySendCount = 2);

    /// The result of an RPC, which its reply begins with. A code that Err does not know is logged and broadcast.
    Net::Err GetErrCode(INetPack& reply);

    // Asking a server for its time. If it knows none, the result is the device's time and not valid; if it does not
    // answer, the result is empty.

    Zorvan::Task<NetTime> GetNetTimeByLoginSvr(ErrorCallback exp = nullptr, int trySendCount = 2);
    Zorvan::Task<NetTime> GetNetTimeByGatewaySvr(ErrorCallback exp = nullptr, int trySendCount = 2);
    Zorvan::Task<NetTime> GetNetTimeBySvr(Agent agent, ErrorCallback exp = nullptr, int trySendCount = 2);

private:
    // Requests run on several threads, and any of them may find a server.
    std::atomic<Agent> _loginSvr, _gatewaySvr, _sdkSvr, _fileSvr;
    std::atomic<std::uint32_t> _accountId = 0;

    std::atomic<Agent>& GetAgent(ServerType serverType);
    Zorvan::Task<PackPtr> SendRpc(ServerType serverType, const char* operation, RpcEnum rpcId, PackWriter writer);
    Zorvan::Task<PackPtr> RelayToCenter(RpcEnum rid, PackWriter writer);
    Zorvan::Task<NetTime> GetNetTime(PackTask packetTask, ErrorCallback exp, int trySendCount);

    template<class T> static std::string NameOf() {
        constexpr std::string_view fullName = Zorvan::Detail::FullNameOf<T>();
        constexpr std::string_view name = Zorvan::Detail::LastName(fullName);
        return std::string(name);
    }
    /// The loop of all ReCall operations: gives the first answer, or an empty one.
    template<class Answer> static Zorvan::Task<Answer> Repeat(std::function<Zorvan::Task<Answer>()> request,
                                                              std::string name, ErrorCallback exp, int trySendCount,
                                                              bool logsErrors = false);
};

/// The kind's name, or the number as text when there is none.
std::string GetName(BaseApi::ServerType serverType);

template<class Answer> Zorvan::Task<Answer> BaseApi::Repeat(std::function<Zorvan::Task<Answer>()> request,
                                                            std::string name, ErrorCallback exp, int trySendCount,
                                                            bool logsErrors) {
    for (int left = trySendCount;; --left) {
        Log::LogHelper::GetInstance().Log(name + " " + std::to_string(left));
        std::exception_ptr error;
        try {
            if (Answer answer = co_await request()) co_return answer;
        } catch (...) {
            error = std::current_exception();
            if (logsErrors) Log::LogHelper::GetInstance().LogError(name + " fail " + Zorvan::GetErrorText(error));
        }
        if (left <= 1) {
            if (exp) exp(error);
            co_return Answer();
        }
        co_await Zorvan::Delay(std::chrono::milliseconds(ReCallDelay));
    }
}

template<class T> Zorvan::Task<T> BaseApi::ReCallRpc(PackTask packetTask, std::function<T(INetPack&)> converter,
                                                     ServerType, ErrorCallback exp, int trySendCount) {
    const PackPtr pack =
        co_await Repeat<PackPtr>(packetTask, "ReCallRpc<" + NameOf<T>() + ">", exp, trySendCount, true);
    co_return pack ? converter(*pack) : T();
}

template<class T> Zorvan::Task<> BaseApi::ReCall(std::function<Zorvan::Task<std::optional<T>>()> dataTask,
                                                 std::function<void(T&)> handler, ErrorCallback exp, int trySendCount) {
    std::optional<T> data =
        co_await Repeat<std::optional<T>>(dataTask, "ReCall<" + NameOf<T>() + ">", exp, trySendCount);
    if (data) handler(*data);
}

template<class T, class U> Zorvan::Task<U> BaseApi::ReCall(std::function<Zorvan::Task<std::optional<T>>()> dataTask,
                                                           std::function<U(T&)> converter, ErrorCallback exp,
                                                           int trySendCount) {
    const std::string name = "ReCall<" + NameOf<T>() + "," + NameOf<U>() + ">";
    std::optional<T> data = co_await Repeat<std::optional<T>>(dataTask, name, exp, trySendCount);
    co_return data ? converter(*data) : U();
}

} // namespace Quorlimend::Base
