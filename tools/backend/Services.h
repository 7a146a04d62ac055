#pragma once

#include <iosfwd>
#include <mutex>

#include "backend/GameServers.h"
#include "backend/api/UserAuthApi.h"
#include "backend/api/UserProfileApi.h"
#include "backend/identity/IdentityServer.h"
#include "backend/site/RuleFolders.h"
#include "backend/store/ServerFolder.h"

namespace Zorvan::Backend {

/// Everything that the back end answers, whichever port a request came through. Requests take turns, and each is one
/// transaction that is on the disk before its answer leaves.
class Services {
public:
    /// A browser finds the HTTP port at the origin. Messages to players are copied to the terminal, unless that is
    /// null. Throws if the database cannot be read.
    Services(const ServerFolder& folder, const std::string& pageOrigin, std::ostream* terminal);

    const Pages& GetPages() const { return pages; }
    /// Any thread may call this.
    Answer Serve(const Request& request);

private:
    std::mutex lock;
    Database database;
    AccountBook book{database};
    Content content;
    Outbox outbox;
    Pages pages;
    RuleFolders ruleFolders;
    UserAuthApi userAuth{book, content, outbox, pages};
    UserProfileApi userProfile{book, content};
    Api api;
    IdentityServer identityServer;
    GameServers gameServers{&identityServer};

    Answer Route(const Request& request);
};

} // namespace Zorvan::Backend
