/*
 * Answers whether a network is reachable, either with the value fixed by SetReachable or by
 * looking at the interfaces of this machine. The choice is one atomic value, so both functions can
 * be called on different threads.
 */
#include "engine/net/Network.h"

#include <atomic>
#include <filesystem>

#include <ifaddrs.h>
#include <net/if.h>

namespace Zorvan {

namespace {

enum class Answer { Machine, Reachable, Unreachable };
std::atomic<Answer> answer = Answer::Machine;

/// Returns true for hardware, and false for devices that exist only in software, such as tunnels.
bool IsHardware(const std::string& name) {
    // With an error code, exists returns false on failure instead of throwing.
    std::error_code none;
    return std::filesystem::exists("/sys/class/net/" + name + "/device", none);
}

bool IsMachineConnected() {
    ifaddrs* list = nullptr;
    if (getifaddrs(&list) != 0) return true;
    bool hasHardware = false, isConnected = false;
    for (const ifaddrs* entry = list; entry; entry = entry->ifa_next) {
        // An interface without an address has a null ifa_addr.
        const int family = entry->ifa_addr ? entry->ifa_addr->sa_family : AF_UNSPEC;
        const bool hasAddress = family == AF_INET || family == AF_INET6;
        hasHardware = hasHardware || IsHardware(entry->ifa_name);
        if (hasAddress && !(entry->ifa_flags & IFF_LOOPBACK) && (entry->ifa_flags & IFF_RUNNING)) isConnected = true;
    }
    freeifaddrs(list);
    // With the loopback interface alone, both flags are false and the result is true.
    return isConnected || !hasHardware;
}

} // namespace

bool Network::IsReachable() {
    // Read once, so that both comparisons see the same value.
    const Answer given = answer;
    return given == Answer::Machine ? IsMachineConnected() : given == Answer::Reachable;
}

void Network::SetReachable(std::optional<bool> reachable) {
    answer = !reachable ? Answer::Machine : *reachable ? Answer::Reachable : Answer::Unreachable;
}

} // namespace Zorvan
