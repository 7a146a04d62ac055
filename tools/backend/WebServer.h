#pragma once

#include <atomic>
#include <cstdint>
#include <functional>
#include <list>
#include <memory>
#include <mutex>
#include <optional>
#include <string>
#include <thread>
#include <vector>

#include "backend/Certificate.h"

struct ssl_ctx_st;

namespace Zorvan::Backend {

/// What a client has sent.
struct Request {
    std::string method;
    /// With everything behind the host: "/addr?game=zorvan".
    std::string path;
    /// As they came, each on a line that ends in a line feed: "Host: 127.0.0.1".
    std::string headers;
    std::string body;

    /// The value of a header; capitals count as small letters.
    std::string GetHeader(std::string_view name) const;
};

/// What it gets back.
struct Answer {
    int status = 200;
    std::string body{};
    /// Whole lines: "Location: /there".
    std::vector<std::string> headers{};

    /// Misbehaviour to order: the connection breaks after so many bytes of the answer.
    std::optional<std::size_t> breaksAfter{};
    /// Nothing more comes after so many bytes, until the client gives up.
    std::optional<std::size_t> stallsAfter{};
};

/// A small web server on this machine's own network, for tests and for playing without the real services. It answers
/// until it is destroyed, each connection on a thread of its own.
class WebServer {
public:
    using Service = std::function<Answer(const Request&)>;

    /// Port 0 takes any free one. With a certificate it speaks HTTPS, without one HTTP.
    explicit WebServer(Service service, std::uint16_t port = 0, const CertificateChain& certificates = {});
    ~WebServer();
    WebServer(const WebServer&) = delete;

    std::uint16_t GetPort() const { return port; }
    /// "http://127.0.0.1:4711/"
    std::string GetAddress() const;
    int GetConnectionCount() const { return connectionCount; }

private:
    class Connection;
    struct Visitor {
        int socket;
        std::thread thread;
        bool isGone = false;
    };

    Service service;
    std::shared_ptr<ssl_ctx_st> tls;
    int listener = -1;
    std::uint16_t port = 0;
    std::atomic<int> connectionCount = 0;
    std::mutex lock;
    std::list<Visitor> visitors;
    bool isClosing = false;
    std::thread acceptor;

    void Accept();
    void Serve(int socket);
    void ForgetGoneVisitors();
};

} // namespace Zorvan::Backend
