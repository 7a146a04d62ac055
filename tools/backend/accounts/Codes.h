#pragma once

#include <cstdint>
#include <string>

#include "backend/accounts/Account.h"
#include "backend/store/Database.h"

namespace Zorvan::Backend {

/// The table of verification codes, with which somebody proves that messages to an account reach them. A code lasts
/// ten minutes or five wrong tries, and an account has one at a time.
class Codes {
public:
    explicit Codes(Database& database) : database(database) {}

    /// Returns the seconds until the account may get another code; it gets one a minute.
    std::int64_t GetWaitingTime(const Account& account) const;
    /// Returns six new digits, which replace the account's earlier code.
    std::string Issue(const Account& account);
    /// Whether the code is the account's. A wrong one counts as a try; the right one stays valid.
    bool Check(const Account& account, const std::string& code);
    void UseUp(const Account& account);

private:
    Database& database;
};

} // namespace Zorvan::Backend
