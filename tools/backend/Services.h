#pragma once

#include <iosfwd>

#include "backend/GameServers.h"
#include "backend/api/UserAuthApi.h"
#include "backend/api/UserProfileApi.h"
#include "backend/identity/IdentityServer.h"
#include "backend/site/RuleFolders.h"
#include "backend/store/ServerFolder.h"

namespace Zorvan::Backend {

/// Everything that the back end answers, whichever port a request came through. What needs the database is one
/// transaction, which is on the disk before the answer leaves. Everything else waits for nobody.
class Services {
public:
    /// A browser finds the HTTP port at the origin. Messages to players are copied to the terminal, unless that is
    /// null. Throws if the database cannot be read.
    Services(const ServerFolder& folder, const std::string& pageOrigin, std::ostream* terminal);

    const Pages& GetPages() const { return pages; }
    /// Any thread may call this.
    Answer Serve(const Request& request);
    /// Requests that wait for something end at once, and so do later ones that would have to. Any thread may call this.
    void StopWaiting();

private:
    Database database;
    AccountBook book{database};
    Content content;
    Outbox outbox;
    Pages pages;
    RuleFolders ruleFolders;
    UserAuthApi userAuth{book, content, outbox, pages};
    UserProfileApi userProfile{book, content};
    Api api{database};
    IdentityServer identityServer;
    GameServers gameServers{&identityServer};
};

} // namespace Zorvan::Backend
