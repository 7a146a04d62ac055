#pragma once

#include "service/common/CallGuarded.h"
#include "service/common/LogHelper.h"

namespace Quorlimend::Services::Accounts::Utils {

/// Calls handlers, and writes what they throw into the service core's log.
inline constexpr auto CallGuarded = &Quorlimend::Utils::CallGuarded<Core::Libs::LogHelper>;

} // namespace Quorlimend::Services::Accounts::Utils
