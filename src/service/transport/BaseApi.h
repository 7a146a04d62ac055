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

/// Events that BaseApi sends through the EventSystem.
enum class BaseEventEnum : std::int32_t {
    /// A server has answered with an unknown result code, which is the event's argument.
    UnKnownErr = 0x100000
};

/// Calls the binary RPC servers. Each server must be initialised with Init before it is used, which finds its address.
/// The game uses only the login server and the sdk server.
///
///     BaseApi& api = BaseApi::GetInstance();
///     if (!co_await api.Init(BaseApi::ServerType::sdk)) co_return;
///     const auto beat = [&] { return api.SdkSvrRpc(RpcEnum::Rpc_game_heart_beat, writer); };
///     co_await api.ReCallRpc(beat, handler, ...);
///
/// An RPC returns a null packet if no usable answer comes. To try again, pass the call to a ReCall operation.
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
    /// Starts a request. Called again for each attempt.
    using PackTask = std::function<Zorvan::Task<PackPtr>()>;
    using PackHandler = std::function<void(INetPack&)>;
    /// The first element says whether the server has sent a valid time. The second is this time as local time.
    using NetTime = std::pair<bool, Zorvan::DateTime>;

    /// How many milliseconds a failed request waits before it is sent again.
    static std::int16_t ReCallDelay;
    /// The host and the port of the address service. If DNS_IP is empty, the address in the service settings is used.
    static std::string DNS_IP;
    static std::uint16_t DNS_PORT;
    /// The packet types of replies which say that the player is banned, or has logged in elsewhere.
    static constexpr std::uint8_t BANPACKETTYPE = 0xFE, OFFLINEPACKETTYPE = 0xFF;

    // Finding the servers.

    /// Finds the address of a server and returns whether that succeeded. Returns true at once if the address is known
    /// already. If useDns is true, asks the address service, and otherwise the login server.
    Zorvan::Task<bool> Init(ServerType serverType, bool useDns = false);
    /// Asks the address service for the address of a server. Returns an empty pair if this fails.
    Zorvan::Task<IP_Port> GetDnsSvrIP(ServerType serverType, ErrorCallback exp = nullptr);
    /// Asks the login server for the address of another server. Returns an empty pair if this fails.
    Zorvan::Task<IP_Port> GetSvrIpFromLogin(ServerType serverType, ErrorCallback exp = nullptr);
    /// Sets the address of a server. Returns the new agent, which sends requests to this address.
    Agent SetSvrData(ServerType serverType, IP_Port ip_port);
    /// Returns the agent's address, such as "10.0.0.5:7300", or an empty text if the agent is null.
    static std::string GetSvrIP_Port(const Agent& agent);

    Agent GetLoginSvr() const { return _loginSvr; }
    void SetLoginSvr(Agent value) { _loginSvr = std::move(value); }
    /// Returns the agent of the gateway, or null if its address is not known. The game never calls this.
    Agent GetGatewaySvr() const { return _gatewaySvr; }
    void SetGatewaySvr(Agent value) { _gatewaySvr = std::move(value); }
    Agent GetSdkSvr() const { return _sdkSvr; }
    void SetSdkSvr(Agent value) { _sdkSvr = std::move(value); }
    /// Returns the agent of the file server, or null if its address is not known. The game never calls this.
    Agent GetFileSvr() const { return _fileSvr; }
    void SetFileSvr(Agent value) { _fileSvr = std::move(value); }
    std::string GetLoginIP() const;
    std::uint16_t GetLoginPort() const;

    /// Called with each new server address, on the thread that sets it. Nothing adds a handler.
    static Utils::Multicast<ServerType, IP_Port> SetSvrCallBack;

    /// Sets the account for which the gateway forwards requests. The game never calls this.
    void SetAccountID(std::uint32_t accountId) { _accountId = accountId; }

    // Sending an RPC. The task fails if the server's address is not known.

    Zorvan::Task<PackPtr> LoginSvrRpc(RpcEnum rpcId, PackWriter writer);
    Zorvan::Task<PackPtr> GatewaySvrRpc(RpcEnum rpcId, PackWriter writer);
    Zorvan::Task<PackPtr> SdkSvrRpc(RpcEnum rpcId, PackWriter writer);
    /// Sends an RPC to the file server. The game never calls this.
    Zorvan::Task<PackPtr> FileSvrRpc(RpcEnum rpcId, PackWriter writer);
    /// Proves to the gateway who the player is, with the token of the account. The game never calls this.
    Zorvan::Task<PackPtr> CallGateWayCheckIdentity(std::uint32_t accountId, std::uint32_t token);
    /// Sends an RPC through the gateway to the server behind the gateway. The game never calls this.
    Zorvan::Task<PackPtr> CallRpc(RpcEnum rid, PackWriter writer);
    Zorvan::Task<Net::Http::Reply> LoginSvrGet(std::string url);
    /// Posts bytes to an address through the agent of the login server. The game never calls this.
    Zorvan::Task<Net::Http::Reply> LoginSvrPost(std::string url, Zorvan::Bytes bytes);

    // Sending repeatedly, with at most trySendCount attempts, until an answer comes. If none does, exp is called with
    // the last error and the result is a default value. An exception from the handler or the converter fails the task
    // at once.

    /// Repeats an RPC until a reply comes, and passes the reply to the handler. If no reply has come after trySendCount
    /// attempts, calls exp with the last error.
    Zorvan::Task<> ReCallRpc(PackTask packetTask, PackHandler handler, ServerType serverType,
                             ErrorCallback exp = nullptr, int trySendCount = 2);
    template<class T> Zorvan::Task<T> ReCallRpc(PackTask packetTask, std::function<T(INetPack&)> converter,
                                                ServerType serverType, ErrorCallback exp = nullptr,
                                                int trySendCount = 2);
    /// Repeats the request dataTask until it returns a value, and passes the value to the handler. If there is no value
    /// after trySendCount attempts, calls exp with the last error.
    template<class T> Zorvan::Task<> ReCall(std::function<Zorvan::Task<std::optional<T>>()> dataTask,
                                            std::function<void(T&)> handler, ErrorCallback exp = nullptr,
                                            int trySendCount = 2);
    template<class T, class U> Zorvan::Task<U> ReCall(std::function<Zorvan::Task<std::optional<T>>()> dataTask,
                                                      std::function<U(T&)> converter, ErrorCallback exp = nullptr,
                                                      int trySendCount = 2);

    /// Sends an RPC through the login server to the center server. The game never calls this.
    Zorvan::Task<> CallCenterRpc(RpcEnum rid, PackWriter writer, PackHandler callback, ErrorCallback exp = nullptr,
                                 int trySendCount = 2);
    template<class T> Zorvan::Task<T> CallCenterRpc(RpcEnum rid, PackWriter writer,
                                                    std::function<T(INetPack&)> converter, ErrorCallback exp = nullptr,
                                                    int trySendCount = 2) {
        return ReCallRpc<T>([this, rid, writer] { return RelayToCenter(rid, writer); }, std::move(converter),
                            ServerType::login, std::move(exp), trySendCount);
    }
    /// Asks the login server for the address of another server. The game never calls this.
    Zorvan::Task<IP_Port> FetchServerAddress(std::string serverTypeText, ErrorCallback exp = nullptr,
                                             int trySendCount = 2);
    /// Sends a text to the operators of the login server. Does nothing for other server types, or if the login server
    /// is not known. The game never calls this.
    Zorvan::Task<> SendLog(ServerType serverType, std::string mac, std::string gameVersion, std::string channelName,
                           std::optional<std::string> data, ErrorCallback exp = nullptr, int trySendCount = 2);

    /// Reads the result code at the start of a reply. An unknown code is logged and sent as BaseEventEnum::UnKnownErr.
    Net::Err GetErrCode(INetPack& reply);

    // Asking a server for its time. If the server does not know the time, the result is the device's time and marked as
    // invalid. If no answer comes, the result is empty.

    Zorvan::Task<NetTime> GetNetTimeByLoginSvr(ErrorCallback exp = nullptr, int trySendCount = 2);
    /// Asks the gateway for its time. The game never calls this.
    Zorvan::Task<NetTime> GetNetTimeByGatewaySvr(ErrorCallback exp = nullptr, int trySendCount = 2);
    /// Asks the server of the given agent for its time. The game never calls this.
    Zorvan::Task<NetTime> GetNetTimeBySvr(Agent agent, ErrorCallback exp = nullptr, int trySendCount = 2);

private:
    // Atomic, because requests on several threads may set them.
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
    /// Implements the ReCall functions. Repeats the request until it returns an answer. If there is none after
    /// trySendCount attempts, calls exp and returns an empty answer.
    template<class Answer> static Zorvan::Task<Answer> Repeat(std::function<Zorvan::Task<Answer>()> request,
                                                              std::string name, ErrorCallback exp, int trySendCount,
                                                              bool logsErrors = false);
};

/// Returns the name of the server type, or its number as text if it is unknown.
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
