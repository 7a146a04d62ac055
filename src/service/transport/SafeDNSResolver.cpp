#include "service/transport/SafeDNSResolver.h"

#include <mutex>
#include <stdexcept>
#include <thread>

#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/platform/Java.h"
#include "service/transport/IPUtil.h"

using Zorvan::Java;
using Zorvan::JavaRef;
using Zorvan::Log;
using Zorvan::Task;

Task<std::optional<std::vector<std::string>>> SafeDNSResolver::Resolve(std::string domain) {
    try {
        auto ips = co_await Quorlimend::RPC::HttpDnsHelper::getIPsV4ByHost(std::move(domain));
        if (!ips || ips->empty()) co_return std::nullopt;
        std::string list;
        for (const std::string& ip : *ips) list += (list.empty() ? "" : ",") + ip;
        Log::Info("Get ips:\n", list);
        if (std::ranges::all_of(*ips, &Quorlimend::Utils::IPUtil::IsAddress)) co_return ips;
    } catch (const std::exception&) {
        // The caller uses the system's look-up instead.
    }
    co_return std::nullopt;
}

bool SafeDNSResolver::IsOSSupported() { return Quorlimend::RPC::HttpDnsHelper::IsSupportedHttpDns(); }

namespace Quorlimend::RPC {

namespace {

constexpr const char* WrapperClass = "com.quorlimend.sdk.wrapper.HttpDnsWrapper";

std::thread::id mainThread;

/// Returns the Java class for look-ups, or null. Searches again at each call until the class is found.
JavaRef GetHttpDnsWrapper() {
    static std::mutex lock;
    static JavaRef wrapper;
    const std::lock_guard guard(lock);
    if (!wrapper) wrapper = Java::FindClass(WrapperClass);
    return wrapper;
}

} // namespace

NoMainThreadRunner& NoMainThreadRunner::GetInstance() {
    // Never freed, since a call to Java that hangs must not block the end of the program.
    static auto* const instance = new NoMainThreadRunner;
    return *instance;
}

void NoMainThreadRunner::Init() {
    worker.Post([] {});
}

bool HttpDnsHelper::IsSupportedHttpDns() {
    static const bool isSupported = GetOsVersionIsSupported();
    return isSupported;
}

bool HttpDnsHelper::GetOsVersionIsSupported() {
    constexpr int lastUnsupportedLevel = 25;
    try {
        Java::AttachCurrentThread();
        return Java::GetClass("android.os.Build$VERSION")->Get<int>("SDK_INT") > lastUnsupportedLevel;
    } catch (const std::exception&) {
        return false;
    }
}

Task<AddressList> HttpDnsHelper::getIPsV4ByHost(std::string hostName) {
    NoMainThreadRunner& runner = NoMainThreadRunner::GetInstance();
    runner.Init();
    Log::Info("getIPsV4ByHost 线程ID", std::this_thread::get_id());
    return runner.RunAsync<AddressList>([hostName] {
        Log::Info("线程ID", std::this_thread::get_id());
        return AndroidHttpDnsHelper::getIPsV4ByHost(hostName);
    });
}

void AndroidHttpDnsHelper::InitMainThread() { mainThread = std::this_thread::get_id(); }

/// Calls InitMainThread while the program is loaded, which happens on the main thread.
[[maybe_unused]] const bool isMainThreadKnown = (AndroidHttpDnsHelper::InitMainThread(), true);

bool AndroidHttpDnsHelper::TryAttachToJvm() {
    return std::this_thread::get_id() != mainThread && Java::AttachCurrentThread();
}

AddressList AndroidHttpDnsHelper::getIPsV4ByHost(const std::string& hostName) {
    const bool isAttached = TryAttachToJvm();
    AddressList list;
    try {
        if (const JavaRef wrapper = GetHttpDnsWrapper()) {
            const auto answer = wrapper->Call<std::optional<std::string>>("getIPsV4ByHost", hostName);
            if (!answer) throw Zorvan::JavaError("getIPsV4ByHost gives no text");
            list = Zorvan::Split(*answer, ';');
            std::erase(*list, "");
        }
    } catch (const std::exception& error) {
        Log::Exception(error);
    }
    if (isAttached) Java::DetachCurrentThread();
    return list;
}

} // namespace Quorlimend::RPC
