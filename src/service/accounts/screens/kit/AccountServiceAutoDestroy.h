#pragma once

#include "service/ui/QzAutoDestory.h"

namespace Quorlimend::Services::Accounts::Utils::UI {

/// Closes the loading window of the account screens after d_time seconds.
class AccountServiceAutoDestroy final : public OstraCommon::UI::QzAutoDestory {
    ZORVAN_CLASS(AccountServiceAutoDestroy, OstraCommon::UI::QzAutoDestory)
};

} // namespace Quorlimend::Services::Accounts::Utils::UI
