#pragma once

#include "service/accounts/flows/AccountSdkController.h"
#include "service/accounts/screens/AccountView.h"
#include "service/config/UniversalSdkType.h"

namespace Quorlimend::Services::Accounts::Utils::UI {
class LongTouch;
}

namespace Quorlimend::Services::Accounts::Sdk::UI {

class CommonPhoneVerifyView;

/// The screen with the player's account data, and with buttons for changing the data and for logging out.
class AccountInformationView final : public AccountView {
    ZORVAN_CLASS(AccountInformationView, AccountView)
public:
    /// An optional callback that can change the account data on the screen, such as the email address. The first
    /// argument is always DataType::DeviceId, and the second is the text on the screen. Returns the new text, or an
    /// empty text to change nothing.
    static inline std::function<std::string(AccountSdkController::DataType, const std::string&)> FixDataString;
    /// The only app store whose players are shown by name instead of by id.
    static constexpr auto ChannelWithNames = DuveRed::Config::UniversalSdkType::Channel6;

    void InitView() override;
    void ShowView(const ViewArguments& objects = {}) override;

    void SetPhoneVerifyView(CommonPhoneVerifyView* view);
    /// Runs the callback once, when the player closes the form for a phone number.
    void SetHideBindPhoneCallback(std::function<void()> callback);
    void ClickBindPhoneBtn();

    /// Shows an explanation while the player holds the button that detector belongs to. key is the key of the
    /// explanation in the TextStore.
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
    /// Waits until the rows are laid out, and then places the buttons under them.
    Zorvan::Routine PlaceButtons();

    void ClickExitBtn() { HideView(); }
    void ClickChangeEmailBtn();
    void ClickChangePasswordBtn();
    void ClickChangePhoneBtn();
    void ClickBindAppleBtn();
    void ClickBindGoogleBtn();
    void ClickLogOutBtn();

    /// Opens the form for a phone number, with the given title, picture and text. Its confirm button calls flow with
    /// what the player has entered.
    void OpenPhoneVerifyView(const Node* image, const std::string& title, const std::string& guide, PhoneFlow flow,
                             const char* logLabel);
    static Zorvan::Task<> FinishPhoneFlow(Zorvan::Task<Outcome> flow, Ptr<CommonPhoneVerifyView> view,
                                          std::string phoneNumber, const char* logLabel);
};

} // namespace Quorlimend::Services::Accounts::Sdk::UI
