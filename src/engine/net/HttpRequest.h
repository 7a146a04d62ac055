#pragma once

#include <iosfwd>
#include <memory>
#include <string>
#include <string_view>

#include "engine/crypto/Bytes.h"
#include "engine/net/HttpHeaders.h"

namespace Zorvan {

/// What an HttpClient sends.
class HttpRequest {
public:
    std::string method = "GET";
    /// A whole address, or one that is relative to the client's base address.
    std::string address;
    /// Sent beside the client's default headers, of which they replace those of the same name.
    HttpHeaders headers;
    /// The name to ask for when the address holds only a number: it goes into the Host header, and the server's
    /// certificate must belong to it. Empty for the address's own host.
    std::string host;

    HttpRequest() = default;
    HttpRequest(std::string_view method, std::string_view address) : method(method), address(address) {}

    /// What is sent along, and its type, such as "application/json".
    void SetBody(ByteView bytes, std::string_view type);
    void SetBody(std::string_view text, std::string_view type) { SetBody(AsBytes(text), type); }
    /// The stream is read from where it stands now, in pieces of 64 KiB, while it is sent. Nobody else may use it
    /// meanwhile.
    void SetBody(std::shared_ptr<std::istream> stream, std::string_view type);
    const std::shared_ptr<std::istream>& GetBody() const { return body; }
    /// Where in its stream the body begins; -1 for a stream that only goes forward.
    std::int64_t GetBodyStart() const { return bodyStart; }

private:
    std::shared_ptr<std::istream> body;
    std::int64_t bodyStart = -1;
};

} // namespace Zorvan
