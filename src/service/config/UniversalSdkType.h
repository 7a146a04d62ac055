#pragma once

#include "engine/core/NamedEnum.h"

namespace DuveRed::Config {

/// The ways to log in, as named in grant types and account requests. A channel is an app store with accounts of its
/// own.
ZORVAN_NAMED_ENUM(LoginType, Unknown = 0, AccountName, Phone, Email, Carrier, Sms, Channel6, Google = 8,
                  AppleGameCenter, Steam, Guest, Apple, Channel13, Channel14, Channel15, GooglePlay, Channel17,
                  Channel18, Channel19, Channel20, Channel21, Channel22, Channel23, Channel24, Channel25, Channel26,
                  Channel27);

/// The ways to log in, as named by the native agents and the accounts. The numbers are the same as in LoginType.
ZORVAN_NAMED_ENUM(UniversalSdkType, Unknown = 0, AccountName, Phone, Email, Carrier, SMS, Channel6, Google = 8,
                  AppleGameCenter, Steam, Guest, Apple, Channel13, Channel14, Channel15, GooglePlay, Channel17,
                  Channel18, Channel19, Channel20, Channel21, Channel22, Channel23, Channel24, Channel25, Channel26,
                  Channel27);

} // namespace DuveRed::Config
