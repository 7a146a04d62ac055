#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "backend/accounts/Account.h"
#include "backend/store/Database.h"

namespace Zorvan::Backend {

/// Somebody who has registered.
struct User {
    std::int64_t id = 0;
    std::string email, phone; ///< One of them may be empty.
    std::string passwordHash;
    std::int64_t createdAt = 0; ///< In Unix seconds.
    std::optional<std::string> banReason;
};

/// The table of users.
class Users {
public:
    explicit Users(Database& database) : database(database) {}

    std::optional<User> Find(std::int64_t id) const;
    std::optional<User> Find(const Account& account) const;

    /// The account must be free.
    User Add(const Account& account, const std::string& passwordHash);
    /// Replaces the user's address or number, whichever the account is. It must be free.
    void SetAccount(std::int64_t id, const Account& account);
    void SetPasswordHash(std::int64_t id, const std::string& passwordHash);

private:
    Database& database;
};

} // namespace Zorvan::Backend
