/*
 * Collects a phone number, a password and a verification code, and hands them to the handlers in
 * VerifyPhoneResult. The confirm button sends no request itself; the handlers do the work, and an
 * unfinished submission blocks further presses. HideView drops the handlers, the task and the
 * texts, and runs AfterHideView last, so an opener has to add its handlers again for each opening.
 */
#include "service/accounts/screens/CommonPhoneVerifyView.h"

#include "service/accounts/flows/AccountSdkController.h"
#include "service/accounts/state/AccountStateManager.h"
#include "service/accounts/texts/Localization.h"
#include "service/common/LogHelper.h"

namespace Quorlimend::Services::Accounts::Sdk::UI {

void CommonPhoneVerifyView::InitView() {
    const Node& title = *FindWidget(GetNode(), "Title");
    TitleText = FindWidget<AnyLabel>(title, "Text");
    BindButton(title, "ExitBtn", &CommonPhoneVerifyView::ClickExitBtn);
    ChangePhoneImageGa = FindWidget(title, "ChangePhoneImage");
    BindPhoneImageGa = FindWidget(title, "BindPhoneImage");
    SercurityVerifyImageGa = FindWidget(title, "SercurityVerifyImage");

    const Node& content = *FindWidget(GetNode(), "Content");
    GuideText = FindWidget<AnyLabel>(content, "GuideText");
    HideGuideText();
    FindWidget(content, "IntervalTextContent/IntervalText")->SetActive(false);
    PhoneNumberInputField = BindPhoneField(content, "PhoneNumberInputField", "cloudsave/cell_number");
    SmsInputField = BindCodeField(content, "SmsContent/SmsInputField");
    // SmsInputField has to be bound before this call, which stores it as the field that gets the
    // focus after a code was sent.
    BindSendButton(content, "SmsContent/SendSmsBtn", SmsInputField);
    PasswordInputField = BindField(content, "PasswordInputField", "cloudsave/password");
    BindButton(content, "VerifySmsCodeBtn", &CommonPhoneVerifyView::ClickVerifySmsCodeBtn, "cloudsave/verify_now");
    CodeEntryView::InitView();
}

void CommonPhoneVerifyView::HideView(const ViewArguments& objects) {
    CodeEntryView::HideView(objects);
    // The handlers belong to one opening of the form. If they stayed, the next confirmation would
    // call the old ones along with the new ones.
    VerifyPhoneResult.Clear();
    // Without this, a task that is still running would keep the confirm button blocked when the
    // form is opened again.
    submission.reset();
    ClearFields({PhoneNumberInputField, SmsInputField, PasswordInputField});
    try {
        // The list is emptied before its handlers run. A handler can therefore open the form again
        // and add new handlers without losing them, and a nested HideView doesn't raise the old
        // ones twice. An exception ends up in the log instead of reaching the caller.
        std::exchange(AfterHideView, {})();
    } catch (...) {
        Core::Libs::LogHelper::GetInstance().LogError("CommonPhoneVerifyView AfterHideView Err " +
                                                      Zorvan::GetErrorText(std::current_exception()));
    }
}

void CommonPhoneVerifyView::SetTitleGa(const Node* ga) {
    // The pointer itself selects the picture: for BindPhoneImageGa the three states become off,
    // on, off.
    for (Node* image : {ChangePhoneImageGa, BindPhoneImageGa, SercurityVerifyImageGa}) image->SetActive(image == ga);
}

CommonPhoneVerifyView& CommonPhoneVerifyView::SetTitleText(const std::string& text) {
    TitleText->SetText(text);
    return *this;
}

CommonPhoneVerifyView& CommonPhoneVerifyView::SetGuideText(const std::string& text) {
    SetShown(GuideText, true);
    GuideText->SetText(text);
    return *this;
}

CommonPhoneVerifyView& CommonPhoneVerifyView::HideGuideText() {
    SetShown(GuideText, false);
    return *this;
}

void CommonPhoneVerifyView::ClickExitBtn() {
    HideView();
    ReturnToInformationView();
}

Zorvan::Task<> CommonPhoneVerifyView::ClickSendSmsBtn() {
    const std::string number = PhoneNumberInputField->GetText();
    // The test for an empty number matters when LastLoginAccount is empty too. The two would
    // match, and the player would be told to choose a different number without having entered one.
    if (!number.empty() && number == AccountStateManager::Instance->State.View.LastLoginAccount)
        ShowToast(Localize::Translate("cloudsave/change_phonenumber_different", "请修改不同的手机号"), 4);
    else
        co_await AccountSdkController::SendSmsCode(number);
}

void CommonPhoneVerifyView::ClickVerifySmsCodeBtn() {
    if (submission && !submission->IsFinished()) return;
    // Copies of the texts, since a handler may hide the view, which clears the fields.
    const std::string number = PhoneNumberInputField->GetText(), password = PasswordInputField->GetText(),
                      code = SmsInputField->GetText();
    VerifyPhoneResult(true, number, password, code);
}

} // namespace Quorlimend::Services::Accounts::Sdk::UI
