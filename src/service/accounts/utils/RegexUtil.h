#pragma once

#include <string>

#include "service/common/RegexUtil.h"

namespace Quorlimend::Services::Accounts::Utils {

/// The rules for what players type into the account forms. The formats are the shared ones; passwords have stricter
/// rules here.
class RegexUtil : private Quorlimend::Utils::RegexUtil {
    using Shared = Quorlimend::Utils::RegexUtil;

public:
    using Shared::IsEmail;
    using Shared::IsPhoneNumber;
    using Shared::IsSixNumber;

    /// Whether the distribution asks for complex passwords.
    static bool WantsComplexPasswords();
    /// Checks a new password: 8 to 32 characters without white space, with a letter and a digit. A distribution that
    /// asks for complex passwords wants both cases of letters, and a digit or symbol. The message says in the player's
    /// language why a password is refused, and is empty for a good one.
    static bool ValidatePassword(const std::string& userInput, std::string& ErrorMessage);
};

} // namespace Quorlimend::Services::Accounts::Utils
