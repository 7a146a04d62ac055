/*
 * Opens TCP connections in a way that can be cancelled while the caller blocks. Connect first
 * replaces the host by its entry in the host map, then Resolve finds the addresses, and a
 * ConnectRace tries them in overlapping attempts. Failures are kept as error codes until they
 * become a SocketError. The host map is shared by all threads and guarded by mapLock.
 */
#include "engine/net/Socket.h"

#include <cstring>
#include <mutex>
#include <system_error>

#include <fcntl.h>
#include <netdb.h>
#include <poll.h>
#include <sys/eventfd.h>
#include <sys/socket.h>
#include <unistd.h>

#include "engine/core/Text.h"
#include "engine/net/HttpErrors.h"
#include "engine/tasks/ThreadPool.h"

namespace Zorvan {

namespace {

// The storage has room for an IPv4 or IPv6 address, and `size` is the length of the part in use.
struct Address {
    sockaddr_storage data{};
    socklen_t size = 0;
};

struct Lookup {
    std::vector<Address> addresses;
    int error = 0;
};

Lookup LookUp(const std::string& host, std::uint16_t port, int flags) {
    addrinfo hints{}, *list = nullptr;
    // Without a socket type, getaddrinfo would list an address once for each type.
    hints.ai_socktype = SOCK_STREAM;
    hints.ai_flags = flags | AI_NUMERICSERV;
    Lookup lookup;
    lookup.error = getaddrinfo(host.c_str(), std::to_string(port).c_str(), &hints, &list);
    // After an error there is no list to free.
    if (lookup.error != 0) return lookup;
    for (const addrinfo* entry = list; entry; entry = entry->ai_next) {
        Address& address = lookup.addresses.emplace_back();
        std::memcpy(&address.data, entry->ai_addr, entry->ai_addrlen);
        address.size = entry->ai_addrlen;
    }
    freeaddrinfo(list);
    return lookup;
}

std::vector<Address> Resolve(const std::string& host, std::uint16_t port, const CancellationToken& cancellation) {
    // With AI_NUMERICHOST, only a literal IP address succeeds and no name server is asked, so this
    // needs no other thread.
    Lookup lookup = LookUp(host, port, AI_NUMERICHOST);
    if (lookup.error == 0) return lookup.addresses;

    // LookUp cannot be cancelled. It runs on a background thread, so that this function can return as soon as
    // `cancellation` is cancelled.
    const Completion<> isOver;
    // The search may go on after this function has returned, so the lambdas hold copies and no
    // references to local variables.
    const auto search = ThreadPool::Run([host, port] { return LookUp(host, port, 0); });
    search.OnFinished([isOver](const auto&) { isOver.SetResult(); });
    const auto registration = cancellation.OnCancelled([isOver] { isOver.SetResult(); });
    isOver.GetTask().Wait();
    // Must come before GetResult, which would otherwise wait for the unfinished search.
    cancellation.ThrowIfCancelled();
    lookup = search.GetResult();
    if (lookup.error != 0) {
        throw SocketError("the address of " + host + " cannot be found: " + gai_strerror(lookup.error), lookup.error);
    }
    return lookup.addresses;
}

/// Tries several addresses of one server and returns the first connection that opens. If an address does not answer
/// within 250 ms, also tries the next one.
class ConnectRace {
public:
    explicit ConnectRace(const CancellationToken& cancellation)
        : cancellation(cancellation), wake(eventfd(0, EFD_CLOEXEC)),
          registration(cancellation.OnCancelled([this] { eventfd_write(wake.GetHandle(), 1); })) {}

    /// Returns the first connection that opens, or an empty socket if all attempts failed.
    Socket Run(const std::vector<Address>& addresses) {
        constexpr int patience = 250;
        std::size_t next = 0;
        // With two addresses, the first has 250 ms alone, then both are awaited without a limit. A
        // failed attempt ends the wait early, so the next address follows at once. The loop ends
        // without a winner when no address and no attempt is left.
        while (next < addresses.size() || !attempts.empty()) {
            if (next < addresses.size()) Begin(addresses[next++]);
            const bool isLast = next == addresses.size();
            if (Socket winner = Wait(isLast ? -1 : patience); winner.GetHandle() >= 0) return winner;
        }
        return {};
    }
    int GetError() const { return error; }

private:
    const CancellationToken& cancellation;
    Socket wake;
    std::vector<Socket> attempts;
    int error = 0;
    // Declared after `wake`, so that the event exists before the callback can write to it, and the
    // registration is destroyed before the event is closed.
    CancellationRegistration registration;

    void Begin(const Address& address) {
        Socket socket(::socket(address.data.ss_family, SOCK_STREAM | SOCK_NONBLOCK | SOCK_CLOEXEC, IPPROTO_TCP));
        const auto* target = reinterpret_cast<const sockaddr*>(&address.data);
        // A non-blocking connect normally reports EINPROGRESS, which means that the attempt is
        // under way.
        if (socket.GetHandle() < 0 ||
            (connect(socket.GetHandle(), target, address.size) != 0 && errno != EINPROGRESS)) {
            // Saved before the destructor closes the socket, since close can change errno.
            error = errno;
            return;
        }
        attempts.push_back(std::move(socket));
    }

    /// Waits until one of the attempts succeeds or fails, but at most for the given time. -1 means no limit. Returns
    /// the open connection, or an empty socket if there is none.
    Socket Wait(int milliseconds) {
        if (attempts.empty()) return {};
        // The first entry is the wake event, so attempt i belongs to events[i + 1]. A cancellation
        // makes the event readable and ends poll early.
        std::vector<pollfd> events{{wake.GetHandle(), POLLIN, 0}};
        for (const Socket& socket : attempts) events.push_back({socket.GetHandle(), POLLOUT, 0});
        poll(events.data(), events.size(), milliseconds);
        cancellation.ThrowIfCancelled();
        // Runs backwards, so that erasing an attempt leaves the indices of those still to be
        // checked unchanged.
        for (std::size_t i = attempts.size(); i-- > 0;) {
            if (events[i + 1].revents == 0) continue;
            int result = 0;
            socklen_t size = sizeof result;
            // poll reports an attempt as ready whether it opened or failed. SO_ERROR tells which:
            // 0 means open.
            getsockopt(attempts[i].GetHandle(), SOL_SOCKET, SO_ERROR, &result, &size);
            // The connection stays non-blocking. The losing attempts are closed when the race is
            // destroyed.
            if (result == 0) return std::move(attempts[i]);
            error = result;
            attempts.erase(attempts.begin() + static_cast<std::ptrdiff_t>(i));
        }
        return {};
    }
};

std::mutex mapLock;
// The keys are in lower case, so Set and FindTarget must both convert the host.
std::map<std::string, std::pair<std::string, std::uint16_t>> hostMap;

// Returns copies, because an entry may change as soon as the lock is released.
std::pair<std::string, std::uint16_t> FindTarget(const std::string& host, std::uint16_t port) {
    const std::lock_guard guard(mapLock);
    const auto found = hostMap.find(ToLower(host));
    return found == hostMap.end() ? std::pair(host, port) : found->second;
}

} // namespace

Socket::~Socket() {
    if (handle >= 0) close(handle);
}

Socket Connect(const std::string& host, std::uint16_t port, const CancellationToken& cancellation) {
    cancellation.ThrowIfCancelled();
    const auto [address, addressPort] = FindTarget(host, port);
    ConnectRace race(cancellation);
    Socket socket = race.Run(Resolve(address, addressPort, cancellation));
    if (socket.GetHandle() < 0) {
        // Names the requested host and port, even if the host map led elsewhere.
        throw SocketError(
            Concat("no connection to ", host, ":", port, ": ", std::generic_category().message(race.GetError())),
            race.GetError());
    }
    return socket;
}

void HostMap::Set(const std::string& host, const std::string& address, std::uint16_t port) {
    const std::lock_guard guard(mapLock);
    hostMap[ToLower(host)] = {address, port};
}

void HostMap::Clear() {
    const std::lock_guard guard(mapLock);
    hostMap.clear();
}

} // namespace Zorvan
