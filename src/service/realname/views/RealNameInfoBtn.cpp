/*
 * Checks on each frame whether the player needs a countdown, and hides the text otherwise. A click
 * on the button toggles the AdditionInfoView.
 */
#include "service/realname/views/RealNameInfoBtn.h"

#include "engine/scene/Time.h"
#include "service/realname/views/AdditionInfoView.h"
#include "service/realname/views/OstraRealNameUiUtil.h"
#include "service/realname/views/ViewSteps.h"

namespace OstraRealName::UI {

using namespace Zorvan;

ZORVAN_REGISTER(RealNameInfoBtn);

void RealNameInfoBtn::InitView() {
    InfoBtn = Get<Button>();
    ResetTimeText = FindWidget<AnyLabel>(GetNode(), "Text");
    InfoBtn->onClick.AddListener([] { AdditionInfoView::Toggle("UI"); });
    BaseUIView::InitView();
}

void RealNameInfoBtn::RefreshTimeText(bool force) {
    // Players who are not verified have no countdown, since it would say that their time is over.
    const bool countsDown = RealNameConfig::GetConfig().IsShowCountDown && PlayerBirthNameData::IsVerified() &&
                            !PlayerBirthNameData::IsAdult() && !PlayerBirthNameData::IsPending();
    // If the last update was at 10.0, a frame at 10.9 keeps the text and a frame at 11.1 renews
    // it. OnEnable passes force, so that a button that reappears does not show an old text first.
    if (countsDown && (force || Time::GetRealNow() - time > 1)) {
        time = Time::GetRealNow();
        ResetTimeText->SetText(DescribeTimeLeft(EasyRealNameAgent::CanPlay().remainingSeconds));
    }
    SetShown(ResetTimeText, countsDown && !ResetTimeText->GetText().empty());
}

} // namespace OstraRealName::UI
