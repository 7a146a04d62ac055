#pragma once

#include <iosfwd>
#include <memory>
#include <string>
#include <string_view>

#include "engine/crypto/Bytes.h"
#include "engine/net/HttpHeaders.h"

namespace Zorvan {

/// A request to a web server, which an HttpClient sends.
class HttpRequest {
public:
    std::string method = "GET";
    /// A complete address, or one that is relative to the client's base address.
    std::string address;
    /// Headers that are sent in addition to the client's default headers. They replace default headers with the same
    /// name.
    HttpHeaders headers;
    /// The name of the server, if the address contains only its IP address. The name is sent in the header Host, and
    /// the server's certificate must belong to this name. If empty, the host in the address is used.
    std::string host;

    HttpRequest() = default;
    HttpRequest(std::string_view method, std::string_view address) : method(method), address(address) {}

    /// Sets the body and its media type, such as "application/json".
    void SetBody(ByteView bytes, std::string_view type);
    void SetBody(std::string_view text, std::string_view type) { SetBody(AsBytes(text), type); }
    /// Sets the body to the rest of a stream. The stream is read in pieces of 64 KiB while the request is sent, and
    /// must not be used elsewhere meanwhile.
    void SetBody(std::shared_ptr<std::istream> stream, std::string_view type);
    const std::shared_ptr<std::istream>& GetBody() const { return body; }
    /// Returns the position in the stream at which the body begins, or -1 if the stream cannot be read again.
    std::int64_t GetBodyStart() const { return bodyStart; }

private:
    std::shared_ptr<std::istream> body;
    std::int64_t bodyStart = -1;
};

} // namespace Zorvan
