#pragma once

// Functions and names that all identity views use.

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

/// Shows the button if the player can enter personal details, and otherwise hides it. The label of the button says
/// whether the player enters details for the first time or changes them.
void RefreshVerifyButton(Zorvan::Button& button);

/// Quits the game or opens another scene, if RealNameConfig requires this for players who may not play. Call this only
/// if the player may not play.
void LeaveIfForced();

/// Returns a text with the play time that is left, or an empty text if it is unlimited.
std::string DescribeTimeLeft(std::int64_t seconds);

} // namespace OstraRealName::UI
