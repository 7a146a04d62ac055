#pragma once

#include <cstdint>
#include <functional>
#include <string>

#include "engine/net/ServerCertificate.h"
#include "engine/net/Socket.h"

namespace Zorvan {

/// Opens the connection to a server, or to the proxy; it runs on the request's own thread and may take its time. What
/// it throws reaches the sender inside an HttpRequestError.
using ConnectStep =
    std::function<Socket(const std::string& host, std::uint16_t port, const CancellationToken& cancellation)>;

/// How an HttpClient reaches its servers.
struct HttpHandler {
    /// Bodies that the server may pack; they arrive unpacked, and without the header that says so.
    enum class Unpacking { None, Gzip, GzipAndDeflate };

    /// Such as "http://10.0.0.1:3128"; empty for none.
    std::string proxy{};
    Unpacking unpacking = Unpacking::None;
    bool followsRedirects = true;
    /// Replaces the plain connect.
    ConnectStep connect{};
    /// Replaces the process-wide check of certificates.
    CertificateCallback certificateCallback{};
    /// In bytes, unpacked. A larger body fails the request.
    std::size_t maxBodySize = std::size_t{64} << 20;
};

} // namespace Zorvan
