#include "backend/GameServers.h"

#include <chrono>

#include "service/common/Err.h"
#include "service/transport/IPUtil.h"
#include "service/transport/NetPack.h"
#include "service/transport/RpcEnum.h"

namespace Zorvan::Backend {

using Quorlimend::Net::Err;
using Quorlimend::Net::RpcEnum;
using Quorlimend::Net::NetData::NetPack;

namespace {

std::int64_t GetUnixSeconds() {
    using namespace std::chrono;
    return duration_cast<seconds>(system_clock::now().time_since_epoch()).count();
}

std::string GetPath(const Request& request) { return request.path.substr(0, request.path.find('?')); }

} // namespace

Answer GameServers::operator()(const Request& request) const {
    const std::string path = GetPath(request);
    // All servers are this one, so each is found where the client has just found it.
    if (path == "/addr") return {.body = request.GetHeader("Host")};
    if (path == "/timestamp") return {.body = std::to_string(GetUnixSeconds())};
    if (path == "/client_rpc" && request.body.size() >= NetPack::HEADER_SIZE) return {.body = AnswerRpc(request)};
    return {.status = 404};
}

std::string GameServers::AnswerRpc(const Request& request) {
    NetPack asked(Bytes(request.body.begin(), request.body.end()));
    auto opcode = static_cast<RpcEnum>(asked.GetOpCode());
    if (opcode == RpcEnum::Rpc_gateway_relay || opcode == RpcEnum::Rpc_login_relay_to_center) {
        opcode = static_cast<RpcEnum>(asked.ReadUInt16());
    }

    NetPack reply(std::uint16_t(128));
    reply.SetOpCode(static_cast<std::uint16_t>(opcode));
    if (opcode == RpcEnum::Rpc_get_meta || opcode == RpcEnum::Rpc_meta_list) {
        const auto [address, port] = Quorlimend::Utils::IPUtil::ParseToIP_Port(request.GetHeader("Host"));
        reply.WriteInt32(1);
        reply.WriteString(address.value_or(""));
        reply.WriteUInt16(port);
    } else if (opcode == RpcEnum::Rpc_timestamp) {
        reply.WriteInt64(GetUnixSeconds());
    } else {
        reply.WriteUInt16(static_cast<std::uint16_t>(Err::Success));
    }
    const Bytes packet = reply.GetPack();
    return {packet.begin(), packet.end()};
}

} // namespace Zorvan::Backend
