#include "backend/GameServers.h"

#include "backend/identity/IdentityServer.h"
#include "backend/store/Clock.h"
#include "engine/core/Text.h"
#include "service/common/Err.h"
#include "service/transport/IPUtil.h"

namespace Zorvan::Backend {

using Quorlimend::Net::Err;
using Quorlimend::Net::RpcEnum;
using Quorlimend::Net::NetData::NetPack;

namespace {

/// All servers are this one, so each is found where the client has just found it. The client expects the HTTP port,
/// and adds the offset itself.
std::pair<std::string, std::uint16_t> GetOwnAddress(const Request& request) {
    const auto [host, port] = Quorlimend::Utils::IPUtil::ParseToIP_Port(request.GetHeader("Host"));
    if (!host) return {};
    return {*host, static_cast<std::uint16_t>(request.isSecure ? port - HttpsPortOffset : port)};
}

} // namespace

Answer GameServers::operator()(const Request& request) const {
    const std::string path = request.GetResource();
    if (path == "/addr") {
        const auto [host, port] = GetOwnAddress(request);
        return host.empty() ? Answer{.status = 400} : Answer{.body = Concat(host, ":", port)};
    }
    if (path == "/timestamp") return {.body = std::to_string(GetUnixSeconds())};
    if (path == "/client_rpc") return AnswerRpc(request);
    return {.status = 404};
}

Answer GameServers::AnswerRpc(const Request& request) const {
    if (request.body.size() < NetPack::HEADER_SIZE) return {.status = 400};
    NetPack asked(Bytes(request.body.begin(), request.body.end()));
    auto opcode = static_cast<RpcEnum>(asked.GetOpCode());
    if (opcode == RpcEnum::Rpc_gateway_relay || opcode == RpcEnum::Rpc_login_relay_to_center) {
        opcode = static_cast<RpcEnum>(asked.ReadUInt16());
    }

    NetPack reply(std::uint16_t(128));
    reply.SetOpCode(static_cast<std::uint16_t>(opcode));
    if (opcode == RpcEnum::Rpc_get_meta || opcode == RpcEnum::Rpc_meta_list) {
        const auto [host, port] = GetOwnAddress(request);
        reply.WriteInt32(1);
        reply.WriteString(host);
        reply.WriteUInt16(port);
    } else if (opcode == RpcEnum::Rpc_timestamp) {
        reply.WriteInt64(GetUnixSeconds());
    } else if (!identityServer || !identityServer->Serve(opcode, asked, reply)) {
        reply.WriteUInt16(static_cast<std::uint16_t>(Err::Success));
    }
    if (asked.IsShort()) return {.status = 400};
    const Bytes packet = reply.GetPack();
    return {.body = std::string(packet.begin(), packet.end())};
}

} // namespace Zorvan::Backend
