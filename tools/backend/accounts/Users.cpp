/*
 * Reads and writes the rows of users. The lookups by account and by device find only an id and
 * leave the rest to the lookup by id, so a User is put together in one place. Both ways to add a
 * user insert a bare row, then fill in what the user is found by, and read the row back.
 */
#include "backend/accounts/Users.h"

#include "backend/store/Clock.h"
#include "backend/store/Secrets.h"

namespace Zorvan::Backend {

std::optional<User> Users::Find(std::int64_t id) const {
    const auto row =
        database.Find("SELECT email, phone, password_hash, created_at, banned FROM users WHERE id = ?", id);
    if (!row) return std::nullopt;
    User user{id, row->Text(0), row->Text(1), row->Text(2), row->Integer(3), std::nullopt};
    // Null means that there is no ban. An empty text is still a ban, only one without a reason.
    if (!row->IsNull(4)) user.banReason = row->Text(4);
    return user;
}

std::optional<User> Users::Find(const Account& account) const {
    // Both places of ?1 take the one bound text, so it is compared with either column, whatever
    // the account's kind.
    const auto row = database.Find("SELECT id FROM users WHERE email = ?1 OR phone = ?1", account.text);
    return row ? Find(row->Integer(0)) : std::nullopt;
}

std::optional<User> Users::FindGuest(const std::string& deviceId) const {
    const auto row = database.Find("SELECT id FROM users WHERE device_hash = ?", HashSecret(deviceId));
    return row ? Find(row->Integer(0)) : std::nullopt;
}

User Users::Add(const Account& account, const std::string& passwordHash) {
    const std::int64_t id = Insert(passwordHash);
    SetAccount(id, account);
    return Find(id).value();
}

User Users::AddGuest(const std::string& deviceId) {
    const std::int64_t id = Insert("");
    database.Run("UPDATE users SET device_hash = ? WHERE id = ?", HashSecret(deviceId), id);
    return Find(id).value();
}

std::int64_t Users::Insert(const std::string& passwordHash) {
    // An id names a save folder. Fifteen random digits meet neither a local account nor a user of an earlier database.
    std::int64_t id = 0;
    // Draws again while the id is taken. The lower bound has fifteen digits itself, so no id comes
    // out shorter.
    do {
        id = static_cast<std::int64_t>(PickSecretNumber(100'000'000'000'000, 999'999'999'999'999));
    } while (Find(id));
    database.Run("INSERT INTO users (id, password_hash, created_at) VALUES (?, ?, ?)", id, passwordHash,
                 GetUnixSeconds());
    return id;
}

void Users::SetAccount(std::int64_t id, const Account& account) {
    if (account.kind == Account::Kind::Email)
        database.Run("UPDATE users SET email = ? WHERE id = ?", account.text, id);
    else
        database.Run("UPDATE users SET phone = ? WHERE id = ?", account.text, id);
}

void Users::SetPasswordHash(std::int64_t id, const std::string& passwordHash) {
    database.Run("UPDATE users SET password_hash = ? WHERE id = ?", passwordHash, id);
}

} // namespace Zorvan::Backend
