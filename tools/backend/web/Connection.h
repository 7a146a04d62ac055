#pragma once

#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>

#include "backend/web/Message.h"

struct ssl_ctx_st;
struct ssl_st;

namespace Zorvan::Backend {

/// Bytes that are no HTTP request, or too many of them.
struct MalformedRequest : std::runtime_error {
    explicit MalformedRequest(int status) : runtime_error("a malformed request"), status(status) {}
    int status; ///< The HTTP status with which the client is refused.
};

/// The server's end of one connection, encrypted or not. Every call blocks; shutting the socket down ends it.
class Connection {
public:
    /// Pass a null context for plain HTTP. The socket stays the caller's.
    Connection(int socket, ssl_ctx_st* context, std::size_t maxHeaderBytes, std::size_t maxBodyBytes);
    ~Connection();
    Connection(const Connection&) = delete;

    /// Returns nothing when the client has gone. Throws a MalformedRequest.
    std::optional<Request> ReadRequest();
    void Send(std::string_view data);
    /// Throws away whatever arrives, until the client has gone.
    void Drain();

private:
    int socket;
    ssl_st* tls;
    std::size_t maxHeaderBytes, maxBodyBytes;
    bool isOpen = true;
    std::string buffer; ///< Holds what has arrived and was not read yet.

    // Each of these returns false when the client has gone.
    bool Receive();
    bool ReadUpTo(std::string_view mark, std::string& text);
    bool ReadBody(Request& request);
    bool AppendToBody(std::size_t size, std::string& body);
    bool ReadChunks(std::string& body);
};

} // namespace Zorvan::Backend
