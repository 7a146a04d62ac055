#pragma once

#include "service/common/CallGuarded.h"
#include "service/common/LogHelper.h"

namespace Quorlimend::Services::Accounts::Utils {

/// Calls a function and catches its exceptions. They are written to the log of the service core, under the given label.
inline constexpr auto CallGuarded = &Quorlimend::Utils::CallGuarded<Core::Libs::LogHelper>;

} // namespace Quorlimend::Services::Accounts::Utils
