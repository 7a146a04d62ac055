#include "service/ui/UITempMsg.h"

#include "engine/core/Describe.h"
#include "service/ui/ToastSlide.h"
#include "service/ui/UiUtil.h"
#include "service/ui/Widgets.h"

namespace OstraCommon::UI {

using namespace Zorvan;

ZORVAN_REGISTER(UITempMsg);

namespace {

constexpr ToastSlide EvenSlide{
    .step = [](float from, float to, float, float share) { return from + share * (to - from); },
    .notchClearance = 1.77f,
};

} // namespace

void UITempMsg::ShowTmpMsg(Node* canvas, const std::string& msg, float seconds) {
    auto* toast = UiUtil::InstantiateCommonView<UITempMsg>(canvas);
    if (!toast) return;
    toast->GetNode().MoveToLast();
    toast->ShowView({msg, seconds});
}

void UITempMsg::InitView() {
    text = FindWidget<AnyLabel>(GetNode(), "temp_message");
    BaseUIView::InitView();
}

void UITempMsg::ShowView(const ViewArguments& objects) {
    if (Scenes::FindByPath("RealNameCanvas/RealNameGuideView")) return HideView();
    EnsureInitView();
    text->SetText(FindArgument<std::string>(objects, 0).value_or(""));
    UiRect::Of(GetNode()).SetAnchoredPosition({0, 60});
    StartRoutine(Slide(FindArgument<float>(objects, 1).value_or(0)));
    BaseUIView::ShowView(objects);
}

Routine UITempMsg::Slide(float holdSeconds) {
    co_await EvenSlide.Run(UiRect::Of(GetNode()), holdSeconds);
    HideView();
}

void UITempMsg::HideView(const ViewArguments& objects) {
    BaseUIView::HideView(objects);
    GetNode().Destroy();
}

} // namespace OstraCommon::UI
