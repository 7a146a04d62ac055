#pragma once

#include <atomic>
#include <chrono>
#include <cstdint>
#include <functional>
#include <list>
#include <memory>
#include <stdexcept>
#include <string>
#include <thread>
#include <vector>

#include "backend/Certificate.h"
#include "backend/web/Message.h"

struct ssl_ctx_st;

namespace Zorvan::Backend {

/// How much one client can make a server do.
struct WebLimits {
    std::size_t headerBytes = 16 << 10;
    std::size_t bodyBytes = 1 << 20;
    /// A client has this long to send a whole request, and again to take the answer.
    std::chrono::milliseconds idleTime = std::chrono::seconds(30);
    /// Further connections are closed at once.
    std::size_t connections = 128;
};

/// A port on which no server can listen, usually because another one does.
class PortError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

/// A small web server on this machine's own network, for tests and for playing without the real services. It answers
/// until it is destroyed, each connection on a thread of its own. A request that is malformed or too large gets a 4xx
/// and never reaches the service; if the service throws, the answer is 500.
class WebServer {
public:
    using Service = std::function<Answer(const Request&)>;

    /// Port 0 takes any free one. With a certificate it speaks HTTPS, without one HTTP. Throws a PortError.
    explicit WebServer(Service service, std::uint16_t port = 0, const CertificateChain& certificates = {},
                       const WebLimits& limits = {});
    ~WebServer();
    WebServer(const WebServer&) = delete;

    std::uint16_t GetPort() const { return port; }
    /// Returns the address of the root: "http://127.0.0.1:4711/".
    std::string GetAddress() const;
    int GetConnectionCount() const { return connectionCount; }

private:
    using Clock = std::chrono::steady_clock;
    struct Visitor {
        int socket = -1;
        std::thread thread;
        std::atomic<Clock::time_point> deadline = Clock::time_point::max(); ///< The connection is cut at this time.
        std::atomic<bool> isGone = false;
    };

    Service service;
    WebLimits limits;
    std::shared_ptr<ssl_ctx_st> tls;
    /// One for each of the machine's own addresses, 127.0.0.1 and ::1. Since "localhost" may stand for either, nobody
    /// else can take the port on the other one.
    std::vector<int> listeners;
    std::uint16_t port = 0;
    std::atomic<int> connectionCount = 0;
    std::atomic<bool> isClosing = false;
    std::list<Visitor> visitors; ///< Only the acceptor touches the list.
    std::thread acceptor;

    /// Opens the port on every address. Returns the system's reason if that fails, and then none is open.
    int Listen(std::uint16_t wantedPort);
    void CloseListeners();
    void Accept();
    void Admit(int socket);
    /// Cuts the connections whose deadline has passed, and forgets those that have ended.
    void TendVisitors();
    void Serve(Visitor& visitor);
    Answer Ask(const Request& request) const;
};

} // namespace Zorvan::Backend
