/*
 * Implements the helpers that the account screens share for binding widgets, broadcasting events
 * and showing messages. The functions that bind fields build on each other: BindPhoneField and
 * BindCodeField call BindField, which labels the placeholder through BindText, and then add a
 * length limit. Steps that a view collects with AtCleanUp, such as the removals registered by
 * Listen, run in the destructor.
 */
#include "service/accounts/screens/AccountView.h"

#include "service/accounts/flows/AccountSdkController.h"
#include "service/accounts/screens/AccountSdkUIFacade.h"
#include "service/accounts/screens/kit/UiUtil.h"
#include "service/accounts/state/AccountStateManager.h"
#include "service/accounts/state/Distribution.h"
#include "service/accounts/texts/Localization.h"
#include "service/accounts/utils/CloudSaveUiUtil.h"
#include "service/accounts/utils/EventSystem.h"
#include "service/common/LogHelper.h"

namespace Quorlimend::Services::Accounts::Sdk::UI {

namespace {

InputField* LimitLength(InputField* field, std::uint8_t length) {
    // The check runs after each change of the text, so it also covers pasted text. The captured
    // pointer refers to the very field that holds this listener.
    field->onValueChanged.AddListener(
        [field, length](const std::string& text) { Utils::UI::UiUtil::LimitInputFieldLength(*field, text, length); });
    return field;
}

} // namespace

AccountView::~AccountView() {
    // Steps run in the order in which they were added. The derived part of the view is already
    // destroyed at this point, so a step must not use members of a derived class.
    for (const auto& step : cleanUp) step();
}

InputField* AccountView::BindField(const Node& parent, std::string_view path, const char* key) {
    auto* field = FindWidget<InputField>(parent, path);
    if (key) BindText(field->GetNode(), "Placeholder", key);
    return field;
}

InputField* AccountView::BindPhoneField(const Node& parent, std::string_view path, const char* key) {
    return LimitLength(BindField(parent, path, key), 11);
}

InputField* AccountView::BindCodeField(const Node& parent, std::string_view path) {
    return LimitLength(BindField(parent, path, "cloudsave/enter_verification_code"), 6);
}

AnyLabel* AccountView::BindText(const Node& parent, std::string_view path, const char* key) {
    auto* label = FindWidget<AnyLabel>(parent, path);
    Utils::CloudSaveUiUtil::AddLocalize(label, key);
    return label;
}

void AccountView::ClearFields(std::initializer_list<InputField*> fields) {
    for (InputField* field : fields) field->SetText("");
}

void AccountView::Broadcast(NewUIEventEnum event) { Utils::EventSystem::Broadcast(event, false); }

void AccountView::Broadcast(NewUIEventEnum event, std::string account) {
    Utils::EventSystem::Broadcast<std::string>(event, std::move(account), false);
}

void AccountView::ShowToast(const std::string& message, float seconds) {
    Utils::CommonUiUtil::ShowMsg(AccountSdkController::ShowLoadingTransformParent(), message, seconds);
}

void AccountView::LogOutcome(const std::string& label, bool isOk) {
    Core::Libs::LogHelper::GetInstance().Log(label + (isOk ? " True" : " False"));
}

bool AccountView::CheckRegistrationOpen() {
    const auto rule = GetRegisterRule(AccountStateManager::Instance->Config->Distro);
    if (!rule.Disabled) return true;
    // A missing warning and an empty one are treated alike: both end up as an empty string, which
    // selects the translated standard text below.
    const std::string warning = rule.DisabledWarning.value_or("");
    ShowToast(warning.empty() ? Localize::Translate("cloudsave/registe_closed", "注册功能暂时关闭") : warning, 2);
    return false;
}

// Going through the facade also hides the screen that explains accounts, so that the two don't
// overlap.
void AccountView::ReturnToInformationView() { AccountSdkUIFacade::GetAccountSdkUIFacade().ClickDataBtn(); }

} // namespace Quorlimend::Services::Accounts::Sdk::UI
