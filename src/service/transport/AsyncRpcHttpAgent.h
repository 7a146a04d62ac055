#pragma once

#include "service/common/Singleton.h"
#include "service/transport/AsyncHttpClient.h"
#include "service/transport/ClassFactory.h"
#include "service/transport/NetPack.h"
#include "service/transport/RpcEnum.h"

namespace Quorlimend::Net::Http {

/// The reply to an RPC; null if the server gave no answer that can be used.
using PackPtr = std::shared_ptr<NetData::INetPack>;
/// Appends the arguments of an RPC to its packet.
using PackWriter = std::function<void(NetData::INetPack&)>;

/// A server that answers binary RPCs.
class IAsyncRpcHttpAgent : public virtual IAsyncHttpAgent {
public:
    virtual Zorvan::Task<PackPtr> RpcPostAsync(std::string urlkey, Zorvan::Bytes data) = 0;
    virtual Zorvan::Task<PackPtr> RpcGetAsync(std::string urlkey) = 0;
    virtual Zorvan::Task<PackPtr> CallRpc(RpcEnum rpcId, const PackWriter& writeNetPackAction) = 0;
};

/// Sends packets as the bodies of HTTP requests and unwraps the replies. A reply may be packed, and it may say that the
/// player has to log in again, which counts as no answer.
class AsyncRpcHttpAgent : public AsyncHttpClient, public virtual IAsyncRpcHttpAgent {
public:
    /// How replies begin that are not a packet.
    static constexpr std::uint32_t Compress_Flag = 0x80000000, ReLogin_Flag = 0xFFFFFFFF;

    using AsyncHttpClient::AsyncHttpClient;

    /// Sends a packet that is ready.
    Zorvan::Task<PackPtr> RpcPostAsync(std::string url, Zorvan::Bytes sendData) override;
    Zorvan::Task<PackPtr> RpcGetAsync(std::string urlkey) override;
    /// The writer may be missing when the RPC has no arguments.
    Zorvan::Task<PackPtr> CallRpc(RpcEnum rpcId, const PackWriter& writeNetPackAction) override;

    /// Returns the packet in the bytes of a reply. Throws a CryptoError for packed data that is damaged or too large.
    static PackPtr _Decompress(Zorvan::Bytes buf);
    /// Unpacks a reply on a background thread; a reply without bytes holds no packet.
    static Zorvan::Task<PackPtr> Unwrap(Reply reply);
};

/// Makes the agents; these are an AsyncRpcHttpAgent unless another class was injected.
class HttpRpcClientFactory : public ClassFactory<IAsyncRpcHttpAgent, std::string, std::uint16_t>,
                             public Common::Singleton<HttpRpcClientFactory> {
public:
    HttpRpcClientFactory() : ClassFactory("HttpClientFactory") { Inject<AsyncRpcHttpAgent>(); }
};

} // namespace Quorlimend::Net::Http
