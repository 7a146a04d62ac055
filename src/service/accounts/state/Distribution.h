#pragma once

#include "service/config/DistroInfo.h"

// A DistroInfo can lack most of its settings. These functions return default values for the missing ones.

namespace Quorlimend::Services::Accounts {

/// Returns how players register accounts with a password. If distro does not allow such accounts, registration is
/// disabled.
inline DuveRed::Config::AllowRegister GetRegisterRule(const DuveRed::Config::DistroInfo& distro) {
    const auto grant = DuveRed::Config::GrantTypesExtension::GetPasswordAuth(distro.GrantTypes);
    if (!grant) return {.Disabled = true};
    return grant->AllowRegister.value_or(DuveRed::Config::AllowRegister());
}

/// Returns the settings for one line of the profile page. `field` selects the line, for example &Profiles::Phone. If
/// distro has no settings for the line, the line is neither required nor editable.
inline DuveRed::Config::ProfileField GetProfileField(
    const DuveRed::Config::DistroInfo& distro,
    std::optional<DuveRed::Config::ProfileField> DuveRed::Config::Profiles::*field) {
    const DuveRed::Config::ProfileField absent;
    return distro.Profiles ? (*distro.Profiles.*field).value_or(absent) : absent;
}

} // namespace Quorlimend::Services::Accounts
