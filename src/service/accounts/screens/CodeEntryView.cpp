/*
 * Ties a form's send button to the countdown that follows a sent code. BindSendButton stores the
 * button, its two sprites and the code field, and then subscribes to the event that announces
 * later countdowns. A wait found while binding and a code sent later both end in
 * ShowSmsIntervalText, so BindSendButton has to run before either can be shown.
 */
#include "service/accounts/screens/CodeEntryView.h"

#include "engine/render/Sprite.h"
#include "engine/ui/Image.h"
#include "service/accounts/utils/CloudSaveUiUtil.h"
#include "service/accounts/utils/FrequentCheckUtil.h"

namespace Quorlimend::Services::Accounts::Sdk::UI {

void CodeEntryView::BindSendButton(const Node& parent, std::string_view path, InputField* codeField) {
    CodeField = codeField;
    SendSmsBtn = BindButton(parent, path, &CodeEntryView::ClickSendSmsBtn, "cloudsave/send_sms");
    NormalSprite = FindWidget<Zorvan::Image>(parent, path)->GetSprite();
    HideSprite = FindWidget<Zorvan::Image>(SendSmsBtn->GetNode(), "DisableImage")->GetSprite();
    Listen(Utils::CommonUiUtil::WaitSmsTextAction, &CodeEntryView::OnCodeSent);

    const auto [isFrozen, until] = Utils::FrequentCheckUtil::GetUnFreezeTime(Utils::ThrottleTag::SendCode);
    if (!isFrozen || !SendSmsBtn->isInteractable) return;
    // The wait can run out between the query and this line, so zero or less shows nothing. The
    // cast comes before the division to keep fractions: 45.5 * TicksPerSecond ticks give 45.5
    // seconds.
    const std::int64_t ticksLeft = until.ticks - Zorvan::DateTime::Now().ticks;
    if (ticksLeft > 0) ShowSmsIntervalText(static_cast<float>(ticksLeft) / Zorvan::DateTime::TicksPerSecond);
}

void CodeEntryView::OnCodeSent(float seconds) {
    ShowSmsIntervalText(seconds);
    if (Active) CodeField->Focus(); // hidden forms are told, too
}

void CodeEntryView::ShowSmsIntervalText(float seconds) {
    Utils::CloudSaveUiUtil::ShowIntervalBtnText(seconds, SendSmsBtn, nullptr, NormalSprite, HideSprite);
}

} // namespace Quorlimend::Services::Accounts::Sdk::UI
