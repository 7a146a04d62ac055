#include "service/transport/IPManager.h"

#include <mutex>
#include <thread>

#include "engine/core/Text.h"
#include "engine/tasks/ThreadPool.h"
#include "service/common/LogHelper.h"
#include "service/transport/AsyncRpcHttpAgent.h"

namespace Quorlimend::Utils {

using Log::LogHelper;
using Net::RpcEnum;
using Net::Http::HttpRpcClientFactory;
using Net::Http::PackPtr;
using Net::NetData::INetPack;
using Zorvan::Concat;
using Zorvan::Format;
using Zorvan::GetErrorText;
using Zorvan::Task;

namespace {

/// The text of a reply that contains no address: the login server does not know the wanted server.
constexpr const char* NoAddress = ":0";

struct Found {
    std::shared_ptr<IPModule> module;
    std::string address;
};
std::mutex cacheLock;
std::map<std::type_index, Found> cache;

void Report(const char* mark, const std::exception_ptr& error, const ErrorCallback& exp) {
    LogHelper::GetInstance().LogError(mark + GetErrorText(error));
    if (exp) exp(error);
}

} // namespace

Task<std::string> CommonSvrIPModule::GetIPData(std::string extra) {
    LogHelper::GetInstance().Log("CommonSvrIPModule GetIPData extra:" + extra);
    const std::vector<std::string> parts = Zorvan::Split(extra, ' ');
    if (parts.size() < 2) throw std::invalid_argument("\"" + extra + "\" names no login server");
    const std::string& kind = parts[0];
    const IP_Port loginServer = IPUtil::ParseToIP_Port(parts[1]);
    const std::string failure = Format("cannot get {0} svr from {1}", kind, IPUtil::ToString(loginServer));

    const auto agent = HttpRpcClientFactory::GetInstance().Create(loginServer.first.value_or(""), loginServer.second);
    const auto writeKind = [&](INetPack& pack) { pack.WriteString(kind); };
    const PackPtr pack = co_await agent->CallRpc(RpcEnum::Rpc_get_meta, writeKind);
    if (!pack) {
        LogHelper::GetInstance().LogError(failure);
        co_return "";
    }
    const std::int32_t id = pack->ReadInt32();
    const std::string address = pack->ReadString();
    const std::uint16_t port = pack->ReadUInt16();
    if (pack->IsShort()) {
        LogHelper::GetInstance().LogError(failure + ": the reply is incomplete");
        co_return "";
    }
    LogHelper::GetInstance().Log(Format("CommonSvrIPModule GetIPData pack data {0},{1},{2}", id, address, port));
    const std::string result = Concat(address, ":", port);
    if (result == NoAddress) LogHelper::GetInstance().LogError(failure);
    co_return result;
}

Task<IP_Port> CommonSvrIPModule::GetIP_Port(std::string ipdata, std::string orginIP_Port, bool, std::string) {
    LogHelper::GetInstance().Log("CommonSvrIPModule GetIP_Port " + ipdata + "|||" + orginIP_Port);
    return Zorvan::ThreadPool::Run([ipdata, orginIP_Port] {
        return ipdata == orginIP_Port || ipdata == NoAddress ? IP_Port() : IPUtil::ParseToIP_Port(ipdata);
    });
}

void CommonSvrIPModule::Reflesh() { LogHelper::GetInstance().Log("CommonSvrIPModule Reflesh"); }

Task<IP_Port> IPManager::GetIP_Port(std::type_index type, Maker make, std::string orginIP_Port, bool ping, bool foceNet,
                                    std::string extra, ErrorCallback exp) {
    LogHelper::GetInstance().Log(Concat("-=1, thread: ", std::this_thread::get_id()));
    Found found;
    bool isKnown = false;
    {
        const std::lock_guard guard(cacheLock);
        const auto [entry, isNew] = cache.try_emplace(type);
        if (isNew) entry->second.module = make();
        found = entry->second;
        isKnown = !isNew;
    }

    if (isKnown && !foceNet) {
        LogHelper::GetInstance().Log("use cache " + found.address);
    } else {
        try {
            found.module->Reflesh();
            found.address = co_await found.module->GetIPData(extra);
        } catch (...) {
            Report("----", std::current_exception(), exp);
            co_return IP_Port();
        }
        LogHelper::GetInstance().Log(
            Format("-=2, thread: {0} data: {1}", Concat(std::this_thread::get_id()), found.address));
        const std::lock_guard guard(cacheLock);
        cache[type] = found;
    }

    IP_Port result;
    try {
        result = co_await found.module->GetIP_Port(found.address, orginIP_Port, ping, extra);
    } catch (...) {
        Report("---", std::current_exception(), exp);
        co_return IP_Port();
    }
    LogHelper::GetInstance().Log(
        Format("-=3, thread: {0} result: {1}", Concat(std::this_thread::get_id()), IPUtil::ToString(result)));
    co_return result;
}

} // namespace Quorlimend::Utils
