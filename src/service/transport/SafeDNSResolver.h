#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "engine/tasks/Task.h"
#include "engine/tasks/Worker.h"

// On phones, a Java class can look up server names over HTTP instead of through the network's DNS. Elsewhere, these
// classes find nothing, and the system's look-up is used.

/// Looks up the addresses of a host over HTTP. Works only on Android phones.
class SafeDNSResolver {
public:
    /// Returns the addresses of a host, or nothing if the look-up is not available, fails or finds none.
    static Zorvan::Task<std::optional<std::vector<std::string>>> Resolve(std::string domain);
    /// Whether this system can look up host names over HTTP. That needs Android 8 or later.
    static bool IsOSSupported();
};

namespace Quorlimend::RPC {

using AddressList = std::optional<std::vector<std::string>>;

/// The background thread for look-ups, which call Java one after the other.
class NoMainThreadRunner {
public:
    static NoMainThreadRunner& GetInstance();

    /// Starts the thread if it isn't running. RunAsync does this, too.
    void Init();
    /// Runs the function on the background thread. The task ends with its result or its exception.
    template<class T> Zorvan::Task<T> RunAsync(std::function<T()> func) { return worker.Run(std::move(func)); }
    /// Waits until the running function has ended, and drops the queued functions.
    void Stop() { worker.Stop(); }
    /// The same as Stop. The game never calls this.
    void Dispose() { Stop(); }

private:
    Zorvan::Worker worker;
};

/// Looks up host names over HTTP on the background thread.
class HttpDnsHelper {
public:
    /// Whether this phone can look up host names over HTTP. Checked only once.
    static bool IsSupportedHttpDns();
    static Zorvan::Task<AddressList> getIPsV4ByHost(std::string hostName);

private:
    static bool GetOsVersionIsSupported();
};

/// Calls the Java class that looks up host names.
class AndroidHttpDnsHelper {
public:
    /// Remembers the calling thread as the main thread. TryAttachToJvm does nothing on that thread. Called at program
    /// start.
    static void InitMainThread();
    /// Attaches the calling thread to the Java VM if necessary. Returns true if this call has attached it.
    static bool TryAttachToJvm();
    /// Looks up a host and blocks until the answer comes. Must not be called on the main thread.
    static AddressList getIPsV4ByHost(const std::string& hostName);
};

} // namespace Quorlimend::RPC
