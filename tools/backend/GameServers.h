#pragma once

#include "backend/WebServer.h"

namespace Zorvan::Backend {

/// The address service and the four kinds of binary RPC servers, all in one. They know every player and are content
/// with whatever is asked of them.
class GameServers {
public:
    Answer operator()(const Request& request) const;

private:
    static std::string AnswerRpc(const Request& request);
};

} // namespace Zorvan::Backend
