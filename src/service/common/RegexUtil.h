#pragma once

#include <string>

namespace Quorlimend::Utils {

/// Checks what players type into the forms for accounts.
class RegexUtil {
public:
    static bool IsPhoneNumber(const std::string& phoneNumber);
    static bool IsEmail(const std::string& email);
    /// Whether the text has six digits, like the codes that are sent to players.
    static bool IsSixNumber(const std::string& number);

    /// Returns the e-mail address with its domain in lower case. The part before the last '@' stays as it is. The game
    /// never calls this.
    static std::string EmailToLowerCase(const std::string& email);

    /// Whether a new password is acceptable: 6 to 32 characters without spaces, from at least two of these groups:
    /// digits, letters, symbols. If the password is not acceptable, ErrorMessage gets the reason in the player's
    /// language.
    static bool ValidatePassword(const std::string& password, std::string& ErrorMessage);
};

} // namespace Quorlimend::Utils
