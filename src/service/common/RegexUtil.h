#pragma once

#include <string>

namespace Quorlimend::Utils {

/// The rules for what players type into the forms of an account.
class RegexUtil {
public:
    static bool IsPhoneNumber(const std::string& phoneNumber);
    static bool IsEmail(const std::string& email);
    /// A code that was sent to the player.
    static bool IsSixNumber(const std::string& number);

    /// Small letters from the last '@' on; what stands before it stays as it is.
    static std::string EmailToLowerCase(const std::string& email);

    /// Whether a new password is good enough: 6 to 32 characters of at least two kinds, without a space. If not, the
    /// message says why in the player's language.
    static bool ValidatePassword(const std::string& password, std::string& ErrorMessage);
};

} // namespace Quorlimend::Utils
