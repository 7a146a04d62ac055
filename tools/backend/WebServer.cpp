#include "backend/WebServer.h"

#include <csignal>
#include <cstring>

#include <arpa/inet.h>
#include <netinet/tcp.h>
#include <openssl/ssl.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include "backend/web/Connection.h"
#include "engine/core/Log.h"

namespace Zorvan::Backend {

namespace {

std::shared_ptr<ssl_ctx_st> MakeTls(const CertificateChain& certificates) {
    if (certificates.empty()) return nullptr;
    const std::shared_ptr<ssl_ctx_st> tls(SSL_CTX_new(TLS_server_method()), &SSL_CTX_free);
    SSL_CTX_use_certificate(tls.get(), certificates[0].x509.get());
    SSL_CTX_use_PrivateKey(tls.get(), certificates[0].key.get());
    for (std::size_t i = 1; i < certificates.size(); ++i)
        SSL_CTX_add1_chain_cert(tls.get(), certificates[i].x509.get());
    return tls;
}

/// Opens a port of one address. Returns -1 if the system refuses.
int OpenListener(const sockaddr* address, socklen_t size) {
    const int listener = ::socket(address->sa_family, SOCK_STREAM | SOCK_CLOEXEC | SOCK_NONBLOCK, 0);
    if (listener < 0) return -1;
    const int isSet = 1;
    setsockopt(listener, SOL_SOCKET, SO_REUSEADDR, &isSet, sizeof isSet);
    if (address->sa_family == AF_INET6) setsockopt(listener, IPPROTO_IPV6, IPV6_V6ONLY, &isSet, sizeof isSet);
    if (bind(listener, address, size) == 0 && listen(listener, 64) == 0) return listener;
    const int reason = errno;
    close(listener);
    errno = reason;
    return -1;
}

} // namespace

WebServer::WebServer(Service service, std::uint16_t wantedPort, const CertificateChain& certificates,
                     const WebLimits& limits)
    : service(std::move(service)), limits(limits), tls(MakeTls(certificates)) {
    // The TLS library writes to connections that may be gone.
    std::signal(SIGPIPE, SIG_IGN);
    int reason = Listen(wantedPort);
    // A port that is free on one address may be taken on the other.
    for (int triesLeft = 20; reason == EADDRINUSE && wantedPort == 0 && triesLeft > 0; --triesLeft) reason = Listen(0);
    if (reason != 0) throw PortError(Concat("port ", wantedPort, " is taken: ", std::strerror(reason)));
    acceptor = std::thread(&WebServer::Accept, this);
}

int WebServer::Listen(std::uint16_t wantedPort) {
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_port = htons(wantedPort);
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    socklen_t size = sizeof address;
    auto* const plain = reinterpret_cast<sockaddr*>(&address);
    const int listener = OpenListener(plain, size);
    if (listener < 0) return errno;
    listeners.push_back(listener);
    getsockname(listener, plain, &size);
    port = ntohs(address.sin_port);

    sockaddr_in6 newAddress{};
    newAddress.sin6_family = AF_INET6;
    newAddress.sin6_port = address.sin_port;
    newAddress.sin6_addr = in6addr_loopback;
    const int newListener = OpenListener(reinterpret_cast<const sockaddr*>(&newAddress), sizeof newAddress);
    if (newListener >= 0) {
        listeners.push_back(newListener);
    } else if (errno == EADDRINUSE) {
        CloseListeners();
        return EADDRINUSE;
    } // Any other reason is a machine without IPv6.
    return 0;
}

void WebServer::CloseListeners() {
    for (const int listener : listeners) close(listener);
    listeners.clear();
}

WebServer::~WebServer() {
    isClosing = true;
    for (const int listener : listeners) shutdown(listener, SHUT_RDWR);
    acceptor.join();
    CloseListeners();
    for (const Visitor& visitor : visitors) shutdown(visitor.socket, SHUT_RDWR);
    for (Visitor& visitor : visitors) {
        visitor.thread.join();
        close(visitor.socket);
    }
}

std::string WebServer::GetAddress() const { return Concat(tls ? "https" : "http", "://127.0.0.1:", port, "/"); }

void WebServer::Accept() {
    const auto interval = std::min<std::chrono::milliseconds>(limits.idleTime / 4, std::chrono::seconds(1));
    std::vector<pollfd> waiting;
    for (const int listener : listeners) waiting.push_back({listener, POLLIN, 0});
    while (!isClosing) {
        poll(waiting.data(), waiting.size(), static_cast<int>(interval.count()));
        TendVisitors();
        for (const int listener : listeners) {
            const int socket = accept4(listener, nullptr, nullptr, SOCK_CLOEXEC);
            if (socket >= 0) Admit(socket);
        }
    }
}

void WebServer::Admit(int socket) {
    if (visitors.size() >= limits.connections) {
        close(socket);
        return;
    }
    ++connectionCount;
    // Otherwise the first answer after a TLS handshake waits for the client's delayed acknowledgement.
    const int isPrompt = 1;
    setsockopt(socket, IPPROTO_TCP, TCP_NODELAY, &isPrompt, sizeof isPrompt);
    Visitor& visitor = visitors.emplace_back();
    visitor.socket = socket;
    try {
        visitor.thread = std::thread([this, &visitor] {
            Serve(visitor);
            visitor.isGone = true;
            shutdown(visitor.socket, SHUT_RDWR);
        });
    } catch (const std::system_error&) { // The system has no thread to spare.
        close(socket);
        visitors.pop_back();
    }
}

void WebServer::TendVisitors() {
    std::erase_if(visitors, [](Visitor& visitor) {
        if (Clock::now() > visitor.deadline.load()) shutdown(visitor.socket, SHUT_RDWR);
        if (!visitor.isGone) return false;
        visitor.thread.join();
        close(visitor.socket);
        return true;
    });
}

void WebServer::Serve(Visitor& visitor) {
    const auto hurry = [&] { visitor.deadline = Clock::now() + limits.idleTime; };
    const auto relax = [&] { visitor.deadline = Clock::time_point::max(); };

    hurry();
    Connection connection(visitor.socket, tls.get(), limits.headerBytes, limits.bodyBytes);
    try {
        while (const std::optional<Request> request = connection.ReadRequest()) {
            relax();
            const Answer answer = Ask(*request);
            const std::string text = answer.ToText(request->method != "HEAD");
            hurry();
            connection.Send(text.substr(0, answer.breaksAfter.value_or(answer.stallsAfter.value_or(text.size()))));
            if (answer.breaksAfter) return;
            if (answer.stallsAfter) {
                relax();
                connection.Drain();
                return;
            }
            hurry();
        }
    } catch (const MalformedRequest& malformed) {
        connection.Send(Answer{.status = malformed.status, .headers = {"Connection: close"}}.ToText(true));
        // Closing with unread bytes would reset the connection, and the client would lose the answer.
        shutdown(visitor.socket, SHUT_WR);
        connection.Drain();
    }
}

Answer WebServer::Ask(const Request& request) const {
    try {
        return service(request);
    } catch (const std::exception& error) {
        Log::Error("a request could not be answered: ", error.what());
    } catch (...) {
        Log::Error("a request could not be answered");
    }
    return {.status = 500};
}

} // namespace Zorvan::Backend
