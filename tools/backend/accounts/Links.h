#pragma once

#include <optional>
#include <string>

#include "backend/store/Database.h"

namespace Zorvan::Backend {

/// A change that waits until the owner of an address opens the link that was mailed there.
struct Link {
    enum class Purpose { Register = 1, ResetPassword = 2 };

    Purpose purpose;
    std::string email;
    std::string passwordHash;
    std::string askingTokenHash; ///< A reset spares the session that asked for it.
};

/// The table of links. One works once, and for an hour.
class Links {
public:
    explicit Links(Database& database) : database(database) {}

    /// Returns the token that goes into the link's address.
    std::string Add(const Link& link);
    /// Returns the link and uses it up, together with all others for its address. Returns nothing for a token that is
    /// unknown, used or too old.
    std::optional<Link> Take(const std::string& token);

private:
    Database& database;
};

} // namespace Zorvan::Backend
