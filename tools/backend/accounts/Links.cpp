#include "backend/accounts/Links.h"

#include "backend/store/Clock.h"
#include "backend/store/Secrets.h"

namespace Zorvan::Backend {

std::string Links::Add(const Link& link) {
    database.Run("DELETE FROM links WHERE expires_at <= ?", GetUnixSeconds());
    const std::string token = MakeToken();
    database.Run("INSERT INTO links VALUES (?, ?, ?, ?, ?, ?)", HashSecret(token), static_cast<int>(link.purpose),
                 link.email, link.passwordHash, link.askingTokenHash, GetUnixSeconds() + Hour);
    return token;
}

std::optional<Link> Links::Take(const std::string& token) {
    const auto row = database.Find(
        "SELECT purpose, email, password_hash, asking_session FROM links WHERE token_hash = ? AND expires_at > ?",
        HashSecret(token), GetUnixSeconds());
    if (!row) return std::nullopt;
    const Link link{static_cast<Link::Purpose>(row->Integer(0)), row->Text(1), row->Text(2), row->Text(3)};
    database.Run("DELETE FROM links WHERE email = ?", link.email);
    return link;
}

} // namespace Zorvan::Backend
