#pragma once

#include "service/config/DistroInfo.h"

// A distribution may leave out most of its members. These functions say what the accounts assume then.

namespace Quorlimend::Services::Accounts {

/// Returns the rule for new password accounts. Without a password grant, registration is disabled.
inline DuveRed::Config::AllowRegister GetRegisterRule(const DuveRed::Config::DistroInfo& distro) {
    const auto grant = DuveRed::Config::GrantTypesExtension::GetPasswordAuth(distro.GrantTypes);
    if (!grant) return {.Disabled = true};
    return grant->AllowRegister.value_or(DuveRed::Config::AllowRegister());
}

/// Returns one line of the profile page, such as &Profiles::Phone. An absent one is neither required nor editable.
inline DuveRed::Config::ProfileField GetProfileField(
    const DuveRed::Config::DistroInfo& distro,
    std::optional<DuveRed::Config::ProfileField> DuveRed::Config::Profiles::*field) {
    const DuveRed::Config::ProfileField absent;
    return distro.Profiles ? (*distro.Profiles.*field).value_or(absent) : absent;
}

} // namespace Quorlimend::Services::Accounts
