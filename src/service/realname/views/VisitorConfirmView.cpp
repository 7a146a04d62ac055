#include "service/realname/views/VisitorConfirmView.h"

#include "service/realname/views/ViewSteps.h"

namespace OstraRealName::UI {

using namespace OstraCommon::UI;
using namespace Zorvan;

ZORVAN_REGISTER(VisitorConfirmView);

VisitorConfirmView* VisitorConfirmView::ShowWindow() {
    auto* view = OstraRealNameUiUtil::GetView<VisitorConfirmView>();
    if (view) view->ShowView();
    return view;
}

void VisitorConfirmView::InitView() {
    VerifyRealNameBtn = FindWidget<Button>(GetNode(), "panel/info/btn_group/btn_confirm");
    CloseBtn = FindWidget<Button>(GetNode(), "panel/info/btn_group/btn_close");
    txGuest = FindWidget<AnyLabel>(CloseBtn->GetNode(), "Text");
    VerifyRealNameBtn->onClick.AddListener(this, &VisitorConfirmView::OnClick_Register);
    CloseBtn->onClick.AddListener(this, &VisitorConfirmView::OnClick_Close);
    BaseUIView::InitView();
}

void VisitorConfirmView::ShowView(const ViewArguments& objects) {
    BaseUIView::ShowView(objects);
    if (!counting.IsRunning()) StartRoutine(counting, CountDown());
    GetNode().name = "VisitorConfirmView";
    AfterShowView();
    ViewManager::PushView(*this);
}

void VisitorConfirmView::HideView(const ViewArguments& objects) {
    BaseUIView::HideView(objects);
    GetNode().name = "VisitorConfirmView";
    AfterHideView();
    ViewManager::RemoveView(*this);
}

Routine VisitorConfirmView::CountDown() {
    for (; countDown >= 1; --countDown) {
        txGuest->SetText(Text("realname/visitor_mode_wait", "游客模式（{0}）", countDown));
        co_await RealSeconds(1);
    }
    txGuest->SetText(Text("realname/visitor_mode", "游客模式"));
}

void VisitorConfirmView::OnClick_Register() {
    HideView();
    GetNode().name = "VisitorConfirmView_Hiding";
    if (PlayerBirthNameData::CanChangeRealName())
        RealNameUiUtil::ShowRealNameWindow("游客修改");
    else
        EasyRealNameAgent::OfferVerification("游客修改");
    if (RefleshWaitTime) countDown = WaitSeconds;
}

void VisitorConfirmView::OnClick_Close() {
    if (countDown > 0) return;
    HideView();
    if (RefleshWaitTime) countDown = WaitSeconds;
}

} // namespace OstraRealName::UI
