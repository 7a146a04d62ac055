#pragma once

#include "backend/accounts/Codes.h"
#include "backend/accounts/Links.h"
#include "backend/accounts/Sessions.h"
#include "backend/accounts/Users.h"

namespace Zorvan::Backend {

/// All tables that have to do with accounts.
struct AccountBook {
    explicit AccountBook(Database& database) : users(database), sessions(database), codes(database), links(database) {}

    Users users;
    Sessions sessions;
    Codes codes;
    Links links;

    /// Whoever knew the old password is logged out: only the session that asked goes on.
    void ChangePassword(std::int64_t userId, const std::string& passwordHash, const std::string& askingTokenHash) {
        users.SetPasswordHash(userId, passwordHash);
        sessions.EndOthers(userId, askingTokenHash);
    }
};

} // namespace Zorvan::Backend
