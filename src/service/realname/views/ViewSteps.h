#pragma once

// What several of the identity views do in the same way, and the names that all of them use.

#include <string>

#include "engine/core/Describe.h"
#include "service/common/CommonUiUtil.h"
#include "service/realname/RealNameText.h"
#include "service/realname/agent/EasyRealNameAgent.h"
#include "service/realname/agent/RealNameUiUtil.h"
#include "service/realname/rules/RealNameConfig.h"
#include "service/realname/views/OstraRealNameUiUtil.h"
#include "service/ui/ViewManager.h"
#include "service/ui/Widgets.h"

namespace Zorvan {
class Button;
}

namespace OstraRealName::UI {

using OstraCommon::UI::FindWidget;
using OstraCommon::UI::SetShown;
using OstraCommon::UI::ViewManager;
using Quorlimend::RealName::EasyRealNameAgent;
using Quorlimend::RealName::PlayerBirthNameData;
using Quorlimend::RealName::RealNameConfig;
using Quorlimend::RealName::Text;
using Quorlimend::RealName::UI::RealNameUiUtil;
using Quorlimend::UI::CommonUiUtil;

void ShowToast(const std::string& text, float seconds = 4);

/// Shows a button while the player may enter details, and labels it for the first time or for a change.
void RefreshVerifyButton(Zorvan::Button& button);

/// Takes a player who may not play out of the game, if the rules demand that.
void LeaveIfForced();

/// Returns the line that tells a minor how long they may play on; an empty one when their time is unlimited.
std::string DescribeTimeLeft(std::int64_t seconds);

} // namespace OstraRealName::UI
