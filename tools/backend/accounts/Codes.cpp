#include "backend/accounts/Codes.h"

#include <algorithm>

#include "backend/store/Clock.h"
#include "backend/store/Secrets.h"
#include "engine/core/Text.h"

namespace Zorvan::Backend {

namespace {

constexpr std::int64_t CodeLifetime = 10 * Minute, CodeInterval = Minute;
constexpr int MaxWrongTries = 5;

} // namespace

std::int64_t Codes::GetWaitingTime(const Account& account) const {
    const std::int64_t now = GetUnixSeconds();
    const auto row = database.Find("SELECT sent_at FROM codes WHERE account = ? AND sent_at <= ?", account.text, now);
    return row ? std::max<std::int64_t>(0, row->Integer(0) + CodeInterval - now) : 0;
}

std::string Codes::Issue(const Account& account) {
    database.Run("DELETE FROM codes WHERE sent_at <= ?", GetUnixSeconds() - CodeLifetime);
    const std::string code = Format("{0:D6}", PickSecretNumber(0, 999'999));
    database.Run("REPLACE INTO codes (account, code_hash, sent_at) VALUES (?, ?, ?)", account.text, HashSecret(code),
                 GetUnixSeconds());
    return code;
}

bool Codes::Check(const Account& account, const std::string& code) {
    if (database.Find("SELECT 1 FROM codes WHERE account = ? AND code_hash = ? AND sent_at > ? AND wrong_tries < ?",
                      account.text, HashSecret(code), GetUnixSeconds() - CodeLifetime, MaxWrongTries))
        return true;
    database.Run("UPDATE codes SET wrong_tries = wrong_tries + 1 WHERE account = ?", account.text);
    return false;
}

void Codes::UseUp(const Account& account) {
    // The row stays, since it also says when the next code may be sent.
    database.Run("UPDATE codes SET code_hash = NULL WHERE account = ?", account.text);
}

} // namespace Zorvan::Backend
