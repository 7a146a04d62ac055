#pragma once

#include <mutex>

#include "backend/WebServer.h"
#include "engine/crypto/Bytes.h"

namespace Quorlimend {

/// A server on this machine that keeps what it was asked and answers as told.
class TestServer {
public:
    using Answer = Zorvan::Backend::Answer;
    using Request = Zorvan::Backend::Request;
    using Service = Zorvan::Backend::WebServer::Service;

    static Answer Nothing(const Request&) { return {}; }

    explicit TestServer(Service reply = &Nothing, const Zorvan::Backend::CertificateChain& certificates = {})
        : reply(std::move(reply)), server([this](const Request& request) { return Serve(request); }, 0, certificates) {}

    void SetReply(Service service) {
        const std::lock_guard guard(lock);
        reply = std::move(service);
    }
    std::uint16_t GetPort() const { return server.GetPort(); }
    std::string GetAddress() const { return server.GetAddress(); }
    /// Returns what came since the last call: "POST /client_rpc 870E0000000000", with the body in hexadecimal digits.
    std::vector<std::string> TakeRequests() {
        const std::lock_guard guard(lock);
        std::vector<std::string> lines;
        for (const Request& request : seen) {
            lines.push_back(request.method + " " + request.path);
            if (!request.body.empty()) lines.back() += " " + Zorvan::ToUpperHex(Zorvan::AsBytes(request.body));
        }
        seen.clear();
        return lines;
    }
    Request GetLast() {
        const std::lock_guard guard(lock);
        return seen.back();
    }

private:
    Answer Serve(const Request& request) {
        const std::lock_guard guard(lock);
        seen.push_back(request);
        return reply(request);
    }

    std::mutex lock;
    Service reply;
    std::vector<Request> seen;
    Zorvan::Backend::WebServer server;
};

/// Returns the bytes that hexadecimal digits give, as the body of an answer.
inline std::string FromHex(std::string_view digits) {
    std::string bytes;
    for (std::size_t i = 0; i + 1 < digits.size(); i += 2) {
        bytes += static_cast<char>(std::stoi(std::string(digits.substr(i, 2)), nullptr, 16));
    }
    return bytes;
}

} // namespace Quorlimend
