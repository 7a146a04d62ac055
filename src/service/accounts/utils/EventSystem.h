#pragma once

#include "service/common/EventSystem.h"

namespace Quorlimend::Services::Accounts::Utils {

using Quorlimend::Utils::ILoom;

/// Sends the events of the account screens, which are listed in NewUIEventEnum.
using EventSystem = Quorlimend::Utils::EventHub<struct AccountEvents>;

} // namespace Quorlimend::Services::Accounts::Utils
