#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "engine/tasks/Task.h"
#include "engine/tasks/Worker.h"

// On phones the names of the servers can be looked up over HTTP, past the network's own look-up, by a Java class of the
// platform. Everywhere else nothing is found this way, and the usual look-up serves.

/// Finds the addresses of a host over HTTP.
class SafeDNSResolver {
public:
    /// The result has no value if the look-up is not available, fails, or finds nothing.
    static Zorvan::Task<std::optional<std::vector<std::string>>> Resolve(std::string domain);
    /// Whether connections may use it: from Android 8 on.
    static bool IsOSSupported();
};

namespace Quorlimend::RPC {

using AddressList = std::optional<std::vector<std::string>>;

/// The one background thread on which the look-ups call Java, one after the other.
class NoMainThreadRunner {
public:
    static NoMainThreadRunner& GetInstance();

    /// Starts the thread, if it doesn't run yet. The first piece of work does the same.
    void Init();
    /// Runs the function on the thread and gives what it returns or throws.
    template<class T> Zorvan::Task<T> RunAsync(std::function<T()> func) { return worker.Run(std::move(func)); }
    /// Waits for what runs and drops the rest.
    void Stop() { worker.Stop(); }
    void Dispose() { Stop(); }

private:
    Zorvan::Worker worker;
};

/// Tells whether the platform can look names up over HTTP, and does so on the background thread.
class HttpDnsHelper {
public:
    /// Found out once.
    static bool IsSupportedHttpDns();
    static Zorvan::Task<AddressList> getIPsV4ByHost(std::string hostName);

private:
    static bool GetOsVersionIsSupported();
};

/// The calls to Java.
class AndroidHttpDnsHelper {
public:
    /// Remembers the calling thread as the main one, which is never attached to Java here. Called at the start.
    static void InitMainThread();
    /// True when this call has attached the thread.
    static bool TryAttachToJvm();
    /// Waits for the answer; not for the main thread.
    static AddressList getIPsV4ByHost(const std::string& hostName);
};

} // namespace Quorlimend::RPC
