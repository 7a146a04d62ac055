#pragma once

#include <cstdint>

#include "backend/WebServer.h"

namespace Zorvan::Backend {

class IdentityServer;

/// The game reaches a server over HTTPS at a port that lies this far above its HTTP port.
constexpr std::uint16_t HttpsPortOffset = 10'000;

/// The address service and the four kinds of binary RPC servers, all in one. They tell addresses and the time, hand
/// questions about identities on, and report success for everything else.
class GameServers {
public:
    /// Without an identity server, its RPCs only report success too.
    explicit GameServers(IdentityServer* identityServer = nullptr) : identityServer(identityServer) {}

    Answer operator()(const Request& request) const;

private:
    IdentityServer* identityServer;

    Answer AnswerRpc(const Request& request) const;
};

} // namespace Zorvan::Backend
