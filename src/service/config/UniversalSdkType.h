#pragma once

#include "service/config/NamedEnum.h"

namespace DuveRed::Config {

/// A way to log in, as a distribution's grant types and the account requests name it. The channels are app stores that
/// bring their own accounts.
ZORVAN_NAMED_ENUM(LoginType, Unknown = 0, AccountName, Phone, Email, Carrier, Sms, Channel6, Google = 8,
                  AppleGameCenter, Steam, Guest, Apple, Channel13, Channel14, Channel15, GooglePlay, Channel17,
                  Channel18, Channel19, Channel20, Channel21, Channel22, Channel23, Channel24, Channel25, Channel26,
                  Channel27);

/// A way to log in, as the agents and the accounts name it. It shares its numbers with LoginType.
ZORVAN_NAMED_ENUM(UniversalSdkType, Unknown = 0, AccountName, Phone, Email, Carrier, SMS, Channel6, Google = 8,
                  AppleGameCenter, Steam, Guest, Apple, Channel13, Channel14, Channel15, GooglePlay, Channel17,
                  Channel18, Channel19, Channel20, Channel21, Channel22, Channel23, Channel24, Channel25, Channel26,
                  Channel27);

} // namespace DuveRed::Config
