#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "backend/store/Database.h"

namespace Zorvan::Backend {

/// One login of a user. Whoever shows its token is that user.
struct Session {
    std::string token;
    std::int64_t userId = 0;
    std::int64_t expiresAt = 0; ///< In Unix seconds.
};

/// The table of sessions. One lasts 30 days.
class Sessions {
public:
    explicit Sessions(Database& database) : database(database) {}

    Session Begin(std::int64_t userId);
    /// Returns nothing for a token that is unknown, or whose session is over.
    std::optional<Session> Find(const std::string& token) const;
    /// Starts the 30 days again.
    void Prolong(const Session& session);
    void End(const Session& session);
    /// Ends every session of the user but the one whose token has this hash.
    void EndOthers(std::int64_t userId, const std::string& keptTokenHash);

private:
    Database& database;
};

} // namespace Zorvan::Backend
