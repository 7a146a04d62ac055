#pragma once

#include "service/accounts/flows/AccountSdkController.h"
#include "service/accounts/screens/AccountView.h"
#include "service/config/UniversalSdkType.h"

namespace Quorlimend::Services::Accounts::Utils::UI {
class LongTouch;
}

namespace Quorlimend::Services::Accounts::Sdk::UI {

class CommonPhoneVerifyView;

/// Shows what is known of the account, and the buttons to change it and to log out. Rows and buttons are chosen anew
/// each time it is shown.
class AccountInformationView final : public AccountView {
    ZORVAN_CLASS(AccountInformationView, AccountView)
public:
    /// The host may set this to show a value in another way. An empty result keeps the value.
    static inline std::function<std::string(AccountSdkController::DataType, const std::string&)> FixDataString;
    /// The one channel whose players are known by their names rather than their ids.
    static constexpr auto ChannelWithNames = DuveRed::Config::UniversalSdkType::Channel6;

    void InitView() override;
    void ShowView(const ViewArguments& objects = {}) override;

    void SetPhoneVerifyView(CommonPhoneVerifyView* view);
    /// The callback runs when the verification view is next hidden.
    void SetHideBindPhoneCallback(std::function<void()> callback);
    void ClickBindPhoneBtn();

    /// Shows the text of a key while the info button of a row is held.
    void AddExplain(Utils::UI::LongTouch& detector, const char* key, const char* defaultText);
    static void FixData(InputField& field, const std::string& value);

private:
    using PhoneFlow = Zorvan::Task<Outcome> (*)(std::string phoneNumber, std::string password, std::string code);

    Ptr<CommonPhoneVerifyView> _commonPhoneVerifyView;
    Ptr<InputField> EmailInputField, PhoneNumberInputField, ChannelName_ChannelUidInputField, PlayerIdInputField,
        DeviceIdInputField, LocalCloudSaveTagInputField, ChannelUIDContentInputField;
    Ptr<Node> TextContent, BtnContent;
    Ptr<Zorvan::Button> ChangeEmailBtn, ChangePhoneBtn, BindPhoneBtn, BindAppleBtn, BindGoogleBtn, LogOutBtn;
    Ptr<AnyLabel> ExplainText;

    void BindRows();
    void BindButtons();
    void ShowRows();
    void ShowButtons();
    /// Puts the buttons below the rows, once those are laid out.
    Zorvan::Routine PlaceButtons();

    void ClickExitBtn() { HideView(); }
    void ClickChangeEmailBtn();
    void ClickChangePasswordBtn();
    void ClickChangePhoneBtn();
    void ClickBindAppleBtn();
    void ClickBindGoogleBtn();
    void ClickLogOutBtn();

    /// Goes on to the verification view, whose confirmation then runs the flow.
    void OpenPhoneVerifyView(const Node* image, const std::string& title, const std::string& guide, PhoneFlow flow,
                             const char* logLabel);
    static Zorvan::Task<> FinishPhoneFlow(Zorvan::Task<Outcome> flow, Ptr<CommonPhoneVerifyView> view,
                                          std::string phoneNumber, const char* logLabel);
};

} // namespace Quorlimend::Services::Accounts::Sdk::UI
