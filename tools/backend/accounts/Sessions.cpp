/*
 * Keeps each login as a row with the hash of its token, the user and the time at which it ends.
 * Only Begin ever has a fresh token to hand out. The methods that get a token or a session hash
 * the token first and look for that hash, while EndOthers gets a hash.
 */
#include "backend/accounts/Sessions.h"

#include "backend/store/Clock.h"
#include "backend/store/Secrets.h"

namespace Zorvan::Backend {

namespace {

constexpr std::int64_t SessionLifetime = 30 * Day;

} // namespace

Session Sessions::Begin(std::int64_t userId) {
    database.Run("DELETE FROM sessions WHERE expires_at <= ?", GetUnixSeconds());
    const Session session{MakeToken(), userId, GetUnixSeconds() + SessionLifetime};
    database.Run("INSERT INTO sessions VALUES (?, ?, ?)", HashSecret(session.token), userId, session.expiresAt);
    return session;
}

std::optional<Session> Sessions::Find(const std::string& token) const {
    // A session that is over stays in the table until the next Begin deletes it, so the query must
    // check the time itself.
    const auto row = database.Find("SELECT user_id, expires_at FROM sessions WHERE token_hash = ? AND expires_at > ?",
                                   HashSecret(token), GetUnixSeconds());
    if (!row) return std::nullopt;
    return Session{token, row->Integer(0), row->Integer(1)};
}

void Sessions::Prolong(const Session& session) {
    database.Run("UPDATE sessions SET expires_at = ? WHERE token_hash = ?", GetUnixSeconds() + SessionLifetime,
                 HashSecret(session.token));
}

void Sessions::End(const Session& session) {
    database.Run("DELETE FROM sessions WHERE token_hash = ?", HashSecret(session.token));
}

void Sessions::EndOthers(std::int64_t userId, const std::string& keptTokenHash) {
    database.Run("DELETE FROM sessions WHERE user_id = ? AND token_hash <> ?", userId, keptTokenHash);
}

} // namespace Zorvan::Backend
