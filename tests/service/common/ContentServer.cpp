/*
 * Serves published files over HTTP on a loopback socket. An acceptor thread gives each connection
 * a thread of its own, where Serve reads one request and Answer replies to it. One mutex guards
 * the files, the recorded requests and the release flag, which the test's thread and the
 * connection threads share.
 */
#include "service/common/ContentServer.h"

#include <utility>

#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include "engine/core/Text.h"
#include "engine/crypto/Hash.h"

namespace Zorvan {

namespace {

std::string HashOf(const std::string& content) { return ToUpperHex(Hash(HashKind::Md5, AsBytes(content))); }

// MSG_NOSIGNAL keeps a client that has already hung up from ending the whole process with SIGPIPE.
void SendAll(int connection, std::string_view text) { send(connection, text.data(), text.size(), MSG_NOSIGNAL); }

} // namespace

ContentServer::ContentServer() : listener(socket(AF_INET, SOCK_STREAM, 0)) {
    // The port stays zero, so the system picks a free one; getsockname then tells which.
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    socklen_t size = sizeof address;
    if (bind(listener, reinterpret_cast<sockaddr*>(&address), size) != 0 || listen(listener, 64) != 0) std::abort();
    getsockname(listener, reinterpret_cast<sockaddr*>(&address), &size);
    port = ntohs(address.sin_port);
    acceptor = std::thread([this] {
        // Ends when accept fails, which the destructor brings about. Only this thread adds to
        // connections, so the list needs no lock.
        for (int connection; (connection = accept(listener, nullptr, nullptr)) >= 0;)
            connections.emplace_back([this, connection] { Serve(connection); });
    });
}

// The order matters. Release wakes the stalled answers, which would otherwise never finish, and
// the shutdown ends the accept loop. Once the acceptor is joined, no connection can be added, so
// the list can be walked.
ContentServer::~ContentServer() {
    Release();
    shutdown(listener, SHUT_RDWR);
    acceptor.join();
    close(listener);
    for (std::thread& connection : connections) connection.join();
}

void ContentServer::Publish(const std::string& path, std::string content, Manner manner) {
    std::lock_guard guard(lock);
    files[path] = {std::move(content), manner};
}

// Publish the listed files first, since their hashes are taken now and later changes do not reach
// the manifest. The lock lasts for one entry only, because Publish takes the same mutex, which is
// not recursive.
void ContentServer::PublishManifest(const std::string& folder, const std::vector<std::string>& paths) {
    std::string entries;
    for (const std::string& path : paths) {
        std::lock_guard guard(lock);
        entries += Concat(entries.empty() ? "" : ",", R"({"Path":")", path, R"(","MD5":")",
                          HashOf(files[folder + "/" + path].content), R"(","size":1})");
    }
    Publish(folder + "/manifest.json", R"({"files":[)" + entries + "]}");
}

// Lasts for good: the flag is never cleared, so files that stall later end after their first half
// without waiting.
void ContentServer::Release() {
    std::lock_guard guard(lock);
    isReleased = true;
    released.notify_all();
}

std::vector<ContentServer::Request> ContentServer::TakeRequests() {
    std::lock_guard guard(lock);
    return std::exchange(requests, {});
}

void ContentServer::Serve(int connection) {
    std::string text;
    char buffer[4096];
    // A request may arrive in pieces, so this reads on until the blank line that ends the headers,
    // or until the client closes.
    while (text.find("\r\n\r\n") == std::string::npos) {
        const ssize_t size = recv(connection, buffer, sizeof buffer, 0);
        if (size <= 0) break;
        text.append(buffer, static_cast<std::size_t>(size));
    }
    if (text.starts_with("GET ")) {
        // In "GET /a/b HTTP/1.1" the second space is at 8, so four characters from position 4 give
        // "/a/b".
        const std::string path = text.substr(4, text.find(' ', 4) - 4);
        Answer(connection, path, text.substr(text.find("\r\n") + 2));
    }
    shutdown(connection, SHUT_RDWR);
    close(connection);
}

void ContentServer::Answer(int connection, const std::string& path, const std::string& headers) {
    // Held while sending, so answers go out one at a time. Only a stalled one gives the lock up,
    // during its wait, and lets others be served.
    std::unique_lock guard(lock);
    requests.push_back({path, headers});
    const auto found = files.find(path);
    if (found == files.end()) return SendAll(connection, "HTTP/1.1 404 Not Found\r\nContent-Length: 0\r\n\r\n");
    const auto [content, manner] = found->second;
    const std::string tag = HashOf(content);
    if (headers.find("If-None-Match: " + tag) != std::string::npos)
        return SendAll(connection, "HTTP/1.1 304 Not Modified\r\nETag: " + tag + "\r\n\r\n");

    // Announces the full length in every manner. Of 10 bytes, Vanishes and Stalls send 5, so the
    // client can see that some are missing; Lies sends 10 wrong ones, which only the hash reveals.
    SendAll(connection, Concat("HTTP/1.1 200 OK\r\nConnection: close\r\nContent-Length: ", content.size(), "\r\n\r\n"));
    const std::string_view half = std::string_view(content).substr(0, content.size() / 2);
    switch (manner) {
    case Manner::Honest: SendAll(connection, content); break;
    case Manner::Lies: SendAll(connection, std::string(content.size(), '?')); break;
    case Manner::Vanishes: SendAll(connection, half); break;
    case Manner::Stalls:
        SendAll(connection, half);
        released.wait(guard, [this] { return isReleased; });
        break;
    }
}

} // namespace Zorvan
