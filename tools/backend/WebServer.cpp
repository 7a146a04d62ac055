#include "backend/WebServer.h"

#include <csignal>
#include <stdexcept>

#include <arpa/inet.h>
#include <openssl/ssl.h>
#include <sys/socket.h>
#include <unistd.h>

#include "engine/core/Text.h"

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

} // namespace

std::string Request::GetHeader(std::string_view name) const {
    for (const std::string& line : Split(headers, '\n')) {
        const std::size_t colon = line.find(':');
        if (colon != std::string::npos && ToLower(line.substr(0, colon)) == ToLower(name)) {
            return std::string(Trim(std::string_view(line).substr(colon + 1)));
        }
    }
    return {};
}

/// The bytes of one connection, encrypted or not.
class WebServer::Connection {
public:
    Connection(int socket, ssl_ctx_st* context) : socket(socket), tls(context ? SSL_new(context) : nullptr) {
        if (!tls) return;
        SSL_set_fd(tls, socket);
        isOpen = SSL_accept(tls) == 1;
    }
    ~Connection() {
        if (tls) SSL_free(tls);
    }
    Connection(const Connection&) = delete;

    bool IsOpen() const { return isOpen; }

    /// None when the client has gone.
    std::optional<Request> ReadRequest() {
        std::size_t end = 0;
        while ((end = buffer.find("\r\n\r\n")) == std::string::npos) {
            if (!Receive()) return std::nullopt;
        }
        const std::string head = Replace(buffer.substr(0, end), "\r\n", "\n");
        buffer.erase(0, end + 4);
        const std::size_t firstLine = std::min(head.find('\n'), head.size());
        const std::vector<std::string> words = Split(head.substr(0, firstLine), ' ');
        if (words.size() != 3) return std::nullopt;
        Request request{words[0], words[1], head.substr(std::min(firstLine + 1, head.size())), {}};

        const bool isWhole =
            request.GetHeader("Transfer-Encoding") == "chunked"
                ? ReadChunks(request.body)
                : ReadBytes(std::strtoul(request.GetHeader("Content-Length").c_str(), nullptr, 10), request.body);
        if (!isWhole) return std::nullopt;
        return request;
    }

    void Send(std::string_view data) {
        if (tls)
            SSL_write(tls, data.data(), static_cast<int>(data.size()));
        else
            while (!data.empty()) {
                const ssize_t sent = ::send(socket, data.data(), data.size(), MSG_NOSIGNAL);
                if (sent <= 0) return;
                data.remove_prefix(static_cast<std::size_t>(sent));
            }
    }

    bool Receive() {
        char piece[65536];
        const long size = tls ? SSL_read(tls, piece, sizeof piece) : ::recv(socket, piece, sizeof piece, 0);
        if (size > 0) buffer.append(piece, static_cast<std::size_t>(size));
        return size > 0;
    }

private:
    int socket;
    SSL* tls;
    bool isOpen = true;
    std::string buffer;

    bool ReadBytes(std::size_t size, std::string& body) {
        while (buffer.size() < size) {
            if (!Receive()) return false;
        }
        body += buffer.substr(0, size);
        buffer.erase(0, size);
        return true;
    }

    bool ReadChunks(std::string& body) {
        for (;;) {
            std::size_t lineEnd = 0;
            while ((lineEnd = buffer.find("\r\n")) == std::string::npos) {
                if (!Receive()) return false;
            }
            const std::size_t size = std::strtoul(buffer.c_str(), nullptr, 16);
            buffer.erase(0, lineEnd + 2);
            std::string lineBreak;
            if (!ReadBytes(size, body) || !ReadBytes(2, lineBreak)) return false;
            if (size == 0) return true;
        }
    }
};

WebServer::WebServer(Service service, std::uint16_t wantedPort, const CertificateChain& certificates)
    : service(std::move(service)), tls(MakeTls(certificates)),
      listener(::socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0)) {
    // The TLS library writes to connections that may be gone.
    std::signal(SIGPIPE, SIG_IGN);
    const int isReused = 1;
    setsockopt(listener, SOL_SOCKET, SO_REUSEADDR, &isReused, sizeof isReused);
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_port = htons(wantedPort);
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    socklen_t size = sizeof address;
    auto* const plain = reinterpret_cast<sockaddr*>(&address);
    if (bind(listener, plain, size) != 0 || listen(listener, 64) != 0) {
        close(listener);
        throw std::runtime_error(Concat("port ", wantedPort, " is taken"));
    }
    getsockname(listener, plain, &size);
    port = ntohs(address.sin_port);
    acceptor = std::thread(&WebServer::Accept, this);
}

WebServer::~WebServer() {
    {
        const std::lock_guard guard(lock);
        isClosing = true;
        for (const Visitor& visitor : visitors) shutdown(visitor.socket, SHUT_RDWR);
    }
    shutdown(listener, SHUT_RDWR);
    acceptor.join();
    close(listener);
    for (Visitor& visitor : visitors) {
        visitor.thread.join();
        close(visitor.socket);
    }
}

std::string WebServer::GetAddress() const { return Concat(tls ? "https" : "http", "://127.0.0.1:", port, "/"); }

void WebServer::Accept() {
    for (;;) {
        const int socket = accept4(listener, nullptr, nullptr, SOCK_CLOEXEC);
        const std::lock_guard guard(lock);
        if (isClosing || socket < 0) {
            if (socket >= 0) close(socket);
            return;
        }
        ++connectionCount;
        ForgetGoneVisitors();
        Visitor& visitor = visitors.emplace_back(Visitor{socket, {}});
        visitor.thread = std::thread([this, &visitor] {
            Serve(visitor.socket);
            const std::lock_guard guard(lock);
            visitor.isGone = true;
        });
    }
}

void WebServer::ForgetGoneVisitors() {
    std::erase_if(visitors, [](Visitor& visitor) {
        if (visitor.isGone) {
            visitor.thread.join();
            close(visitor.socket);
        }
        return visitor.isGone;
    });
}

void WebServer::Serve(int socket) {
    Connection connection(socket, tls.get());
    while (connection.IsOpen()) {
        const std::optional<Request> request = connection.ReadRequest();
        if (!request) break;
        const Answer answer = service(*request);
        std::string text = Concat("HTTP/1.1 ", answer.status, " Answer\r\n");
        for (const std::string& header : answer.headers) text += header + "\r\n";
        if (answer.status != 304) text += Concat("Content-Length: ", answer.body.size(), "\r\n");
        text += "\r\n";
        if (request->method != "HEAD") text += answer.body;
        const std::size_t end = answer.breaksAfter.value_or(answer.stallsAfter.value_or(text.size()));
        connection.Send(std::string_view(text).substr(0, end));
        if (answer.breaksAfter) break;
        while (answer.stallsAfter && connection.Receive()) {
        }
    }
    shutdown(socket, SHUT_RDWR);
}

} // namespace Zorvan::Backend
