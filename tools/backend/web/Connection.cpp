/*
 * Reads HTTP/1 requests from a socket and sends bytes back, through TLS if there is a context.
 * Receive appends to the buffer, from which ReadUpTo takes the head and the chunk lines and
 * AppendToBody takes the body. What they leave there belongs to the next read, so requests may
 * arrive in pieces or together.
 */
#include "backend/web/Connection.h"

#include <charconv>

#include <openssl/ssl.h>
#include <sys/socket.h>

#include "engine/core/Text.h"

namespace Zorvan::Backend {

namespace {

std::size_t ParseSize(std::string_view digits, int base) {
    std::size_t size = 0;
    const char* const end = digits.data() + digits.size();
    const auto [read, error] = std::from_chars(digits.data(), end, size, base);
    // Checking the end refuses a number with anything after it, such as "12a" in base 10. Empty,
    // signed and overflowing numbers are errors too.
    if (error != std::errc() || read != end) throw MalformedRequest(400);
    return size;
}

} // namespace

Connection::Connection(int socket, ssl_ctx_st* context, std::size_t maxHeaderBytes, std::size_t maxBodyBytes)
    : socket(socket), tls(context ? SSL_new(context) : nullptr), maxHeaderBytes(maxHeaderBytes),
      maxBodyBytes(maxBodyBytes) {
    // A failed handshake does not throw. It leaves the connection closed, so that reading finds no
    // client and sending does nothing.
    if (context) isOpen = tls && SSL_set_fd(tls, socket) == 1 && SSL_accept(tls) == 1;
}

Connection::~Connection() { SSL_free(tls); }

std::optional<Request> Connection::ReadRequest() {
    std::string head;
    if (!ReadUpTo("\r\n\r\n", head)) return std::nullopt;
    // GetHeader splits at single line feeds. The one added here ends the first line even if no
    // headers follow it.
    head = Replace(head, "\r\n", "\n") + "\n";
    const std::size_t firstLine = head.find('\n');
    const std::vector<std::string> words = Split(head.substr(0, firstLine), ' ');
    if (words.size() != 3 || !words[2].starts_with("HTTP/1.")) throw MalformedRequest(400);

    Request request{words[0], words[1], std::string(Trim(head.substr(firstLine), "\n")), {}, tls != nullptr};
    if (!ReadBody(request)) return std::nullopt;
    return request;
}

void Connection::Send(std::string_view data) {
    while (isOpen && !data.empty()) {
        // One call may take only part of the data, so the loop goes on with the rest. MSG_NOSIGNAL
        // turns a vanished client into an error instead of a signal that could end the process.
        const long sent = tls ? SSL_write(tls, data.data(), static_cast<int>(data.size()))
                              : ::send(socket, data.data(), data.size(), MSG_NOSIGNAL);
        if (sent <= 0) return;
        data.remove_prefix(static_cast<std::size_t>(sent));
    }
}

void Connection::Drain() {
    while (Receive()) buffer.clear();
}

bool Connection::Receive() {
    if (!isOpen) return false;
    char piece[65536];
    const long size = tls ? SSL_read(tls, piece, sizeof piece) : ::recv(socket, piece, sizeof piece, 0);
    if (size > 0) buffer.append(piece, static_cast<std::size_t>(size));
    return size > 0;
}

bool Connection::ReadUpTo(std::string_view mark, std::string& text) {
    std::size_t end = 0;
    while ((end = buffer.find(mark)) == std::string::npos && buffer.size() <= maxHeaderBytes) {
        if (!Receive()) return false;
    }
    // If the mark was not found, the end is npos, which is above the limit as well.
    if (end > maxHeaderBytes) throw MalformedRequest(431);
    text = buffer.substr(0, end);
    buffer.erase(0, end + mark.size());
    return true;
}

bool Connection::ReadBody(Request& request) {
    const std::string encoding = request.GetHeader("Transfer-Encoding");
    if (ToLower(encoding) == "chunked") return ReadChunks(request.body);
    if (!encoding.empty()) throw MalformedRequest(400);
    const std::string length = request.GetHeader("Content-Length");
    return length.empty() || AppendToBody(ParseSize(length, 10), request.body);
}

bool Connection::AppendToBody(std::size_t size, std::string& body) {
    // Subtracting avoids the overflow that adding a huge size could cause. With a limit of 1000
    // and 900 bytes read, a chunk of 200 is refused.
    if (size > maxBodyBytes - body.size()) throw MalformedRequest(413);
    while (buffer.size() < size) {
        if (!Receive()) return false;
    }
    body.append(buffer, 0, size);
    buffer.erase(0, size);
    return true;
}

bool Connection::ReadChunks(std::string& body) {
    for (std::string line;;) {
        if (!ReadUpTo("\r\n", line)) return false;
        // Sizes are hexadecimal and anything after a semicolon is ignored, so "1a;x=y" means 26
        // bytes.
        const std::size_t size = ParseSize(line.substr(0, line.find(';')), 16);
        if (!AppendToBody(size, body) || !ReadUpTo("\r\n", line)) return false;
        // The line break must follow the data directly. After the last chunk, of size 0, this is
        // the blank line that ends the body, so trailing headers are refused.
        if (!line.empty()) throw MalformedRequest(400);
        if (size == 0) return true;
    }
}

} // namespace Zorvan::Backend
