#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "backend/accounts/Account.h"
#include "backend/store/Database.h"

namespace Zorvan::Backend {

/// Somebody who has registered, or who plays as a guest.
struct User {
    std::int64_t id = 0;
    std::string email, phone;   ///< One of them may be empty, and a guest has neither.
    std::string passwordHash;   ///< Empty for a guest, and then no password matches.
    std::int64_t createdAt = 0; ///< In Unix seconds.
    std::optional<std::string> banReason;
};

/// The table of users.
class Users {
public:
    explicit Users(Database& database) : database(database) {}

    std::optional<User> Find(std::int64_t id) const;
    std::optional<User> Find(const Account& account) const;
    /// Returns the guest who plays on a device.
    std::optional<User> FindGuest(const std::string& deviceId) const;

    /// The account must be free.
    User Add(const Account& account, const std::string& passwordHash);
    /// The device must have no guest yet.
    User AddGuest(const std::string& deviceId);
    /// Replaces the user's address or number, whichever the account is. It must be free.
    void SetAccount(std::int64_t id, const Account& account);
    void SetPasswordHash(std::int64_t id, const std::string& passwordHash);

private:
    Database& database;

    std::int64_t Insert(const std::string& passwordHash);
};

} // namespace Zorvan::Backend
