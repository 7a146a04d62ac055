#include "service/accounts/screens/kit/UITempMsg.h"

#include "engine/core/Describe.h"
#include "service/accounts/screens/kit/UiUtil.h"
#include "service/ui/ToastSlide.h"

namespace Quorlimend::Services::Accounts::Utils::UI {

ZORVAN_DESCRIBE(UITempMsg) { ZORVAN_REQUIRED(text); }

namespace {

/// In each frame, the toast moves by the same fraction of the distance that is left, so it slows down.
constexpr OstraCommon::UI::ToastSlide SlowingSlide{
    .step = [](float, float to, float present, float) { return present + (to - present) * 0.07f; },
    .notchClearance = 1,
};

} // namespace

void UITempMsg::ShowTmpMsg(Zorvan::Node* canvas, const std::string& msg, float seconds) {
    if (Zorvan::Node* node = UiUtil::InstantiateTemplate("temp_message", canvas))
        UiUtil::GetOrAddComponent<UITempMsg>(*node).ShowMsg(msg, seconds);
}

void UITempMsg::ShowMsg(const std::string& msg, float seconds) {
    text->SetText(msg);
    StartRoutine(Slide(seconds));
}

Zorvan::Routine UITempMsg::Slide(float holdSeconds) {
    co_await SlowingSlide.Run(Zorvan::UiRect::Of(GetNode()), holdSeconds);
    GetNode().Destroy();
}

} // namespace Quorlimend::Services::Accounts::Utils::UI
