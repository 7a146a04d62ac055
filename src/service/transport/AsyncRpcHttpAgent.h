#pragma once

#include "service/common/Singleton.h"
#include "service/transport/AsyncHttpClient.h"
#include "service/transport/ClassFactory.h"
#include "service/transport/NetPack.h"
#include "service/transport/RpcEnum.h"

namespace Quorlimend::Net::Http {

/// The reply to an RPC, or null if the server sent no usable answer.
using PackPtr = std::shared_ptr<NetData::INetPack>;
/// A callback that appends the arguments of an RPC to its packet.
using PackWriter = std::function<void(NetData::INetPack&)>;

/// The interface to a server that answers binary RPCs.
class IAsyncRpcHttpAgent : public virtual IAsyncHttpAgent {
public:
    virtual Zorvan::Task<PackPtr> RpcPostAsync(std::string urlkey, Zorvan::Bytes data) = 0;
    /// Sends a GET request and returns the packet in the answer. The game never calls this.
    virtual Zorvan::Task<PackPtr> RpcGetAsync(std::string urlkey) = 0;
    virtual Zorvan::Task<PackPtr> CallRpc(RpcEnum rpcId, const PackWriter& writeNetPackAction) = 0;
};

/// Sends binary RPCs as HTTP requests and decodes the replies, which may be compressed. If a reply asks the player to
/// log in again, this is logged and counts as no answer.
class AsyncRpcHttpAgent : public AsyncHttpClient, public virtual IAsyncRpcHttpAgent {
public:
    /// A compressed reply begins with the four bytes Compress_Flag. A reply that begins with ReLogin_Flag asks the
    /// player to log in again.
    static constexpr std::uint32_t Compress_Flag = 0x80000000, ReLogin_Flag = 0xFFFFFFFF;

    using AsyncHttpClient::AsyncHttpClient;

    /// Posts the bytes of a complete packet and returns the reply.
    Zorvan::Task<PackPtr> RpcPostAsync(std::string url, Zorvan::Bytes sendData) override;
    Zorvan::Task<PackPtr> RpcGetAsync(std::string urlkey) override;
    /// Sends an RPC and returns the reply. The callback writes the arguments; it may be null if the RPC has none.
    Zorvan::Task<PackPtr> CallRpc(RpcEnum rpcId, const PackWriter& writeNetPackAction) override;

    /// Decodes the bytes of a reply, which may be compressed. Returns null if the bytes contain no packet. Throws a
    /// CryptoError if compressed data is damaged or too large.
    static PackPtr _Decompress(Zorvan::Bytes buf);
    /// Decodes a reply on a background thread. Returns null if the reply has no bytes.
    static Zorvan::Task<PackPtr> Unwrap(Reply reply);
};

/// Creates the agents for binary RPC servers. The agents are AsyncRpcHttpAgents, unless Inject has set another class.
class HttpRpcClientFactory : public ClassFactory<IAsyncRpcHttpAgent, std::string, std::uint16_t>,
                             public Common::Singleton<HttpRpcClientFactory> {
public:
    HttpRpcClientFactory() : ClassFactory("HttpClientFactory") { Inject<AsyncRpcHttpAgent>(); }
};

} // namespace Quorlimend::Net::Http
