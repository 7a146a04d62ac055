#pragma once

#include "service/common/EmailUtil.h"

namespace Quorlimend::Services::Accounts::Utils {

using Quorlimend::Utils::EmailUtil;

} // namespace Quorlimend::Services::Accounts::Utils
