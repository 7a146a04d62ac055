#pragma once

#include <cstdint>
#include <iosfwd>
#include <memory>
#include <optional>
#include <string>

#include "backend/WebServer.h"
#include "engine/storage/FolderLock.h"

namespace Zorvan::Backend {

class ServerFolder;
class Services;

/// The whole back end on one folder. It listens on loopback until it is destroyed: over HTTP on one port, and over
/// HTTPS on the port 10000 above. Once both are open it writes "service.json", which leads the game to it.
class LocalServer {
public:
    static constexpr std::uint16_t UsualPort = 7233;

    /// Port 0 takes a free pair. Messages to players are copied to the terminal, unless that is null. Whatever keeps
    /// the server from starting throws, with a message for its owner.
    LocalServer(const std::string& folder, std::uint16_t httpPort, std::ostream* terminal = nullptr);
    ~LocalServer();

    std::uint16_t GetHttpPort() const { return http->GetPort(); }
    std::uint16_t GetHttpsPort() const { return https->GetPort(); }

private:
    std::optional<FolderLock> folderLock; ///< Held until everything else has ended.
    std::unique_ptr<Services> services;
    std::unique_ptr<WebServer> http, https;

    void Listen(const ServerFolder& folder, std::uint16_t httpPort, std::ostream* terminal);
    void WriteSettings(const std::string& file, const Certificate& root) const;
};

} // namespace Zorvan::Backend
