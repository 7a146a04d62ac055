#pragma once

#include <cstdint>
#include <functional>
#include <string>

#include "engine/net/ServerCertificate.h"
#include "engine/net/Socket.h"

namespace Zorvan {

/// A function that opens the connection to a server or proxy. It runs on the thread of the request, so it may block. If
/// it throws a TaskCancelled or an HttpRequestError, the request fails with this exception. Any other exception becomes
/// the reason of an HttpRequestError.
using ConnectStep =
    std::function<Socket(const std::string& host, std::uint16_t port, const CancellationToken& cancellation)>;

/// The settings for the connections of an HttpClient.
struct HttpHandler {
    /// The formats in which the server may compress the body of a response. The body is then decompressed, and the
    /// header Content-Encoding is removed.
    enum class Unpacking { None, Gzip, GzipAndDeflate };

    /// The address of a proxy, such as "http://10.0.0.1:3128". Empty for none.
    std::string proxy{};
    Unpacking unpacking = Unpacking::None;
    bool followsRedirects = true;
    /// The function that opens the connections. If it is not set, the engine opens them itself.
    ConnectStep connect{};
    /// If set, this function decides on certificates instead of the callback of ServerTrust.
    CertificateCallback certificateCallback{};
    /// The maximum size of a response's body in bytes, after it was decompressed. If a body is larger, the request
    /// fails.
    std::size_t maxBodySize = std::size_t{64} << 20;
};

} // namespace Zorvan
