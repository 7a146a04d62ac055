/*
 * Passes requests from the account code to the hooks that open and fill the screens, and runs the
 * countdown on buttons that send a verification code. The On functions call their hooks through
 * CallGuarded, so an exception ends up in the log instead of the caller. The countdown is a
 * routine that goes on over many frames after ShowIntervalBtnText has returned.
 */
#include "service/accounts/utils/CloudSaveUiUtil.h"

#include <algorithm>

#include "engine/render/Sprite.h"
#include "engine/scene/Routine.h"
#include "engine/scene/Time.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "service/accounts/texts/Localization.h"
#include "service/accounts/texts/LocalizedLabel.h"
#include "service/accounts/utils/CallGuarded.h"

namespace Quorlimend::Services::Accounts::Utils {

using Zorvan::Ptr;

namespace {

void SetSendButtonState(Zorvan::Button& button, bool isInteractable, Zorvan::Sprite* sprite) {
    // Without a sprite, the button keeps its current picture.
    if (auto* image = button.Get<Zorvan::Image>(); image && sprite) image->SetSprite(sprite);
    button.isInteractable = isInteractable;
}

void ShowSecondsLeft(Zorvan::AnyLabel& label, int seconds) {
    label.SetText(Zorvan::Format(Localize::Translate("cloudsave/reget_sms", "({0})秒后重新获取"), seconds));
}

// Disables the button, counts down once per frame and then restores the button and its label. The
// objects may be destroyed while the routine waits, which is why it takes Ptr values and tests
// them after every frame.
Zorvan::Routine IntervalBtnText(float remaining, Ptr<Zorvan::Button> button, Ptr<Zorvan::AnyLabel> label,
                                Ptr<Zorvan::Sprite> readySprite, Ptr<Zorvan::Sprite> waitingSprite) {
    SetSendButtonState(*button, false, waitingSprite);
    const bool usesOwnLabel = !label;
    if (usesOwnLabel) label = button->GetNode().GetBelow<Zorvan::AnyLabel>();
    label->GetNode().SetActive(true);
    // While the countdown runs, LocalizedLabel must not replace it with the label's usual text.
    const Ptr binding = label->Get<Localize::LocalizedLabel>();
    if (binding) binding->SetEnabled(false);
    // Even a wait of less than a second starts at 1: 0.5 would otherwise be shown as 0.
    ShowSecondsLeft(*label, std::max(1, static_cast<int>(remaining)));

    while (remaining > 0) {
        const int wholeBefore = static_cast<int>(remaining);
        remaining -= Zorvan::Time::GetDelta();
        // Sets the text only when the whole number drops, not in every frame. The seconds are
        // rounded up: from 60, a frame of 0.02 leaves 59.98, which still shows 60, and the step
        // from 59.01 to 58.99 shows 59.
        if (const int whole = static_cast<int>(remaining); whole < wholeBefore) ShowSecondsLeft(*label, whole + 1);
        co_await Zorvan::NextFrame();
        if (!button || !label) co_return;
    }

    SetSendButtonState(*button, true, readySprite);
    // Turned on again only after the last countdown text, and before the button's own label gets
    // its final text below.
    if (binding) binding->SetEnabled(true);
    if (usesOwnLabel)
        label->SetText(Localize::Translate("cloudsave/send_sms", "获取验证码"));
    else
        label->GetNode().SetActive(false);
}

} // namespace

void CloudSaveUiUtil::OnOpenBindPhoneViewAction(const Action& callback) {
    CallGuarded("OpenBindPhoneViewAction", [&] { OpenBindPhoneViewAction(callback); });
}

void CloudSaveUiUtil::OnSetRegisteViewAccountAction(const std::string& account) {
    CallGuarded("SetRegisteViewAccountAction", [&] { SetRegisteViewAccountAction(account); });
}

void CloudSaveUiUtil::OnPasswordDiffAction() {
    CallGuarded("PasswordDiffAction", [] { PasswordDiffAction(); });
}

// Not wrapped in CallGuarded, so an exception from the hook is not caught here.
void CloudSaveUiUtil::AddLocalize(Zorvan::AnyLabel* text, const std::string& term) { AddLocalizeAction(text, term); }

void CloudSaveUiUtil::ShowIntervalBtnText(float seconds, Zorvan::Button* SendSMSCodeBtn,
                                          Zorvan::AnyLabel* showIntervalText, Zorvan::Sprite* ShowSendSmsSprite,
                                          Zorvan::Sprite* HideSendSmsSprite) {
    Zorvan::Routines::StartFree(
        IntervalBtnText(seconds, SendSMSCodeBtn, showIntervalText, ShowSendSmsSprite, HideSendSmsSprite));
}

} // namespace Quorlimend::Services::Accounts::Utils
