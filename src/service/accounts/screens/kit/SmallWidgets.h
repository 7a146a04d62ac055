#pragma once

#include "service/ui/DelayConfirm.h"
#include "service/ui/SimpleAnimator.h"
#include "service/ui/UITrick.h"

namespace Quorlimend::Services::Accounts::Utils::UI {

// The account screens use these classes of the other service screens without changes.

using OstraCommon::UI::DelayConfirm;
using OstraCommon::UI::SimpleAnimator;
using OstraCommon::UI::UITrick;

} // namespace Quorlimend::Services::Accounts::Utils::UI
