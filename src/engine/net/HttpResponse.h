#pragma once

#include <iosfwd>
#include <memory>
#include <string>

#include "engine/crypto/Bytes.h"
#include "engine/net/HttpHeaders.h"
#include "engine/tasks/Task.h"

namespace Zorvan {

class HttpBody;

/// The one-word name of an HTTP status, such as "NotFound"; the number for one that has no name.
std::string GetStatusName(int status);

/// What a server answered. The body may still be on its way: it can be read once, in one of three ways, and when nobody
/// holds the response any more, the rest of it is not fetched. Reading fails as sending does when the connection breaks
/// or the time is up.
class HttpResponse {
public:
    int status = 0;
    /// Their names are written like "Content-Type", however the server spelt them.
    HttpHeaders headers;

    bool IsSuccess() const { return status >= 200 && status < 300; }
    std::string GetStatusName() const { return Zorvan::GetStatusName(status); }

    Task<Bytes> ReadBytes() const;
    /// Reads UTF-8.
    Task<std::string> ReadText() const;
    /// Waits for the body as it is read. Errors of the connection are thrown while reading.
    std::istream& GetStream() const;

private:
    friend class HttpExchange;
    std::shared_ptr<HttpBody> body;
};

} // namespace Zorvan
