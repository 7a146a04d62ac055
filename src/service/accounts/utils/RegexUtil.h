#pragma once

#include <string>

#include "service/common/RegexUtil.h"

namespace Quorlimend::Services::Accounts::Utils {

/// Checks what players type into the account forms. The rules for passwords are stricter than in
/// Quorlimend::Utils::RegexUtil.
class RegexUtil : private Quorlimend::Utils::RegexUtil {
    using Shared = Quorlimend::Utils::RegexUtil;

public:
    using Shared::IsEmail;
    using Shared::IsPhoneNumber;
    using Shared::IsSixNumber;

    /// Whether new passwords must contain both lower-case and upper-case letters. The game's configuration decides
    /// this.
    static bool WantsComplexPasswords();
    /// Whether a new password follows the rules, such as 8 to 32 characters without spaces. If not, ErrorMessage gets
    /// the broken rule as a text for the player.
    static bool ValidatePassword(const std::string& userInput, std::string& ErrorMessage);
};

} // namespace Quorlimend::Services::Accounts::Utils
