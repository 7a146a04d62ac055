#pragma once

#include <iosfwd>
#include <memory>
#include <string>

#include "engine/crypto/Bytes.h"
#include "engine/net/HttpHeaders.h"
#include "engine/tasks/Task.h"

namespace Zorvan {

class HttpBody;

/// Returns the name of an HTTP status in one word, such as "NotFound". Returns the number as text if there is no name.
std::string GetStatusName(int status);

/// The response of a server. The body may still be arriving. It can be read only once, by one of the three functions
/// below. If all copies of the response are destroyed before the whole body has arrived, the rest is not received.
/// Reading can fail with the same errors as HttpClient::Send.
class HttpResponse {
public:
    int status = 0;
    /// The headers. Their names are always spelled like "Content-Type", whatever the server has sent.
    HttpHeaders headers;

    bool IsSuccess() const { return status >= 200 && status < 300; }
    std::string GetStatusName() const { return Zorvan::GetStatusName(status); }

    /// Reads the whole body.
    Task<Bytes> ReadBytes() const;
    /// Reads the whole body as UTF-8 text.
    Task<std::string> ReadText() const;
    /// Returns a stream that reads the body while it arrives. Reading blocks until there is data, and throws if the
    /// connection fails.
    std::istream& GetStream() const;

private:
    friend class HttpExchange;
    std::shared_ptr<HttpBody> body;
};

} // namespace Zorvan
