#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace Zorvan::Backend {

/// An e-mail address or a phone number of the right form. A user logs in with one, and messages are sent to it.
class Account {
public:
    enum class Kind { Email, Phone };

    /// Returns nothing for a text that is neither. Capitals in an address count as small letters.
    static std::optional<Account> Parse(std::string_view text);
    /// Returns nothing for a text that is not of the kind.
    static std::optional<Account> Parse(std::string_view text, Kind kind);

    const Kind kind;
    const std::string text;

private:
    Account(Kind kind, std::string text) : kind(kind), text(std::move(text)) {}
};

/// Whether a new password will do: it has 8 to 32 characters, no white space, and passes either of the game's two rules
/// for mixing them.
bool IsAcceptablePassword(std::string_view password);

} // namespace Zorvan::Backend
