#include "service/transport/AsyncRpcHttpAgent.h"

#include "engine/core/Text.h"
#include "engine/tasks/ThreadPool.h"
#include "service/common/LogHelper.h"
#include "service/common/Url.h"
#include "service/common/ZipHelper.h"
#include "service/transport/NetUtility.h"

namespace Quorlimend::Net::Http {

using Log::LogHelper;
using NetData::NetPack;
using Zorvan::Bytes;
using Zorvan::Concat;
using Zorvan::Format;
using Zorvan::Task;

Task<PackPtr> AsyncRpcHttpAgent::CallRpc(RpcEnum rpcId, const PackWriter& writeNetPackAction) {
    constexpr std::uint16_t usualBodySize = 128;
    NetPack pack(usualBodySize);
    const auto opcode = static_cast<std::uint16_t>(rpcId);
    pack.SetOpCode(opcode);
    if (writeNetPackAction) writeNetPackAction(pack);

    const std::string url =
        Utils::Url::CreateUrl().SetHostname(GetIP()).SetPort(GetPort()).SetPath("client_rpc").ToString();
    LogHelper::GetInstance().Log(Format("callrpc: {0} {1},{2} ", Zorvan::NameOf(rpcId), opcode, url));
    co_return co_await RpcPostAsync(url, pack.GetPack());
}

Task<PackPtr> AsyncRpcHttpAgent::RpcPostAsync(std::string url, Bytes sendData) {
    Reply reply = co_await PostAsync(url, std::move(sendData), "");
    LogHelper::GetInstance().Log(reply ? Format("RpcPostAsync result: get data length {0}", reply->size())
                                       : "RpcPostAsync result: data is null");
    co_return co_await Unwrap(std::move(reply));
}

Task<PackPtr> AsyncRpcHttpAgent::RpcGetAsync(std::string urlkey) {
    Reply reply = co_await GetAsync(urlkey, "");
    co_return co_await Unwrap(std::move(reply));
}

Task<PackPtr> AsyncRpcHttpAgent::Unwrap(Reply reply) {
    if (!reply || reply->empty()) return Task<PackPtr>::FromResult(PackPtr());
    return Zorvan::ThreadPool::Run([bytes = std::move(*reply)]() mutable { return _Decompress(std::move(bytes)); });
}

PackPtr AsyncRpcHttpAgent::_Decompress(Bytes buf) {
    constexpr std::uint32_t flagSize = 4;
    if (buf.size() >= flagSize) {
        const auto flag = static_cast<std::uint32_t>(NetData::NetUtility::GetIntFromBuffer(buf, 0));
        if (flag == Compress_Flag) {
            std::optional<Bytes> packet =
                Utils::ZipHelper::GetInstance().Decompress(buf, flagSize, buf.size() - flagSize);
            if (!packet) return nullptr;
            buf = std::move(*packet);
        } else if (flag == ReLogin_Flag) {
            LogHelper::GetInstance().LogError("...ReLogin...");
            return nullptr;
        }
    }
    if (buf.size() < NetPack::HEADER_SIZE) {
        LogHelper::GetInstance().LogError(Concat("a reply of ", buf.size(), " bytes is too short for a packet"));
        return nullptr;
    }
    return std::make_shared<NetPack>(std::move(buf));
}

} // namespace Quorlimend::Net::Http
