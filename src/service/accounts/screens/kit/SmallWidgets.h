#pragma once

#include "service/ui/DelayConfirm.h"
#include "service/ui/SimpleAnimator.h"
#include "service/ui/UITrick.h"

namespace Quorlimend::Services::Accounts::Utils::UI {

// These keep all their state in the component, so both kits use the same classes.

using OstraCommon::UI::DelayConfirm;
using OstraCommon::UI::SimpleAnimator;
using OstraCommon::UI::UITrick;

} // namespace Quorlimend::Services::Accounts::Utils::UI
