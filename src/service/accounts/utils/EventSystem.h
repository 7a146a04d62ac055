#pragma once

#include "service/common/EventSystem.h"

namespace Quorlimend::Services::Accounts::Utils {

using Quorlimend::Utils::ILoom;

/// The hub through which the account screens talk to each other and to the login.
using EventSystem = Quorlimend::Utils::EventHub<struct AccountEvents>;

} // namespace Quorlimend::Services::Accounts::Utils
