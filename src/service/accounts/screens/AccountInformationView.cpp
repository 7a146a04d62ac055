/*
 * Shows what is known about the player's account and starts the flows that change it. InitView
 * binds rows and buttons; each ShowView then fills the rows from AccountStateManager and, for a
 * logged-in player, decides which buttons to offer. Most buttons hide this screen and broadcast an
 * event or call the game's callbacks. The two phone buttons share one form, which must have been
 * set with SetPhoneVerifyView before they are used.
 */
#include "service/accounts/screens/AccountInformationView.h"

#include "engine/core/Text.h"
#include "service/accounts/flows/Feedback.h"
#include "service/accounts/screens/CommonPhoneVerifyView.h"
#include "service/accounts/screens/kit/LongTouch.h"
#include "service/accounts/screens/kit/UiUtil.h"
#include "service/accounts/state/AccountStateManager.h"
#include "service/accounts/texts/Localization.h"
#include "service/accounts/utils/CommonUiUtil.h"
#include "service/agents/AgentHub.h"
#include "service/common/LogHelper.h"

namespace Quorlimend::Services::Accounts::Sdk::UI {

namespace {

// The parent of the field is the whole row, so hiding it also removes the info button inside the
// field. The text is set even if the row is hidden.
void ShowRow(InputField& field, const std::string& text, bool isShown) {
    field.SetText(text);
    field.GetNode().GetParent()->SetActive(isShown);
}

/// Shows a row of account data, or hides the row if the text is empty. FixDataString can replace the text.
void ShowFixedRow(InputField& field, const std::string& text) {
    ShowRow(field, text, !text.empty());
    if (!text.empty()) AccountInformationView::FixData(field, text);
}

// Negative ids give an empty text. The callers hide a row only for the id 0, so 42 shows "42", 0
// hides the row, and -1 leaves the row visible without a number.
std::string SpellId(std::int64_t id) { return id < 0 ? "" : std::to_string(id); }

// Prefers the user that the app store's login reported. If there is none, or its id is empty, the
// id from the agent hub is used, and without that the result is empty, which hides the row.
std::string FindChannelUser(const SdkState& state, const DuveRed::Agent::AgentHub& hub) {
    const auto& native = state.User.NativeUserInfo;
    if (!native || native->Id.empty()) return hub.userInfo.ThirdPartyUserId.value_or("");
    // The name replaces the id only if the login came through ChannelWithNames and the hub really
    // has an agent for it.
    const bool isKnownByName =
        state.Session.LoginBy == AccountInformationView::ChannelWithNames && hub.GetAccountAgent(state.Session.LoginBy);
    return isKnownByName ? native->Name : native->Id;
}

} // namespace

void AccountInformationView::InitView() {
    TextContent = FindWidget(GetNode(), "EmailLoginRegisteContent");
    BtnContent = FindWidget(GetNode(), "BtnContent");
    BindText(*TextContent, "ExplainContent/Title/Text", "cloudsave/account_info");
    BindButton(*TextContent, "ExplainContent/Title/ExitBtn", &AccountInformationView::ClickExitBtn);
    ExplainText = FindWidget<AnyLabel>(*TextContent, "ExplainContent/Explain");
    SetShown(ExplainText, false);
    // Both calls look up widgets below TextContent and BtnContent, so these must be found first.
    BindRows();
    BindButtons();
    AccountView::InitView();
}

void AccountInformationView::BindRows() {
    // Binds one row: the input field, and the info button inside it, which explains the row while
    // it is held. defaultText is passed along as the fallback for key.
    const auto bind = [this](const char* path, const char* placeholderKey, const char* key, const char* defaultText) {
        InputField* field = BindField(*TextContent, path, placeholderKey);
        Node& infoButton = *FindWidget(field->GetNode(), "InfoBtn");
        AddExplain(Utils::UI::UiUtil::GetOrAddComponent<Utils::UI::LongTouch>(infoButton), key, defaultText);
        return field;
    };
    EmailInputField = bind("EmailContent/EmailInputField", "cloudsave/email",
                           "cloudsave/to_verify_your_account_cloudsave", "用于登录霁岚游戏账号以及接收验证邮件");
    PhoneNumberInputField =
        bind("PhoneNumberContent/PhoneNumberInputField", "cloudsave/cell_number",
             "cloudsave/to_verify_your_cell_number_cloudsave", "用于登录霁岚游戏账号以及接收验证码");
    ChannelName_ChannelUidInputField =
        bind("ChannelName_ChannelUidContent/ChannelName_ChannelUidInputField", "cloudsave/channel_name_channel_uid",
             "cloudsave/channelname_channeluid_explain", "霁岚统一账号的唯一标识");
    DeviceIdInputField = bind("DeviceIdContent/DeviceIdInputField", "cloudsave/deviceid",
                              "cloudsave/to_identify_your_device", "用于标识你的设备码");
    LocalCloudSaveTagInputField = bind("LocalCloudSaveTagContent/LocalCloudSaveTagInputField", "cloudsave/save_id",
                                       "cloudsave/to_identify_your_copy_of_localsave", "用于标识你的本地存档");
    ChannelUIDContentInputField = bind("ChannelUIDContent/ChannelUIDContentInputField", nullptr,
                                       "cloudsave/thirdparty_channel_uid", "用于标识你在渠道的身份");
    PlayerIdInputField =
        bind("PlayerIdContent/PlayerIdInputField", nullptr, "cloudsave/player_id", "用于标识你在当前游戏内的身份");
}

void AccountInformationView::BindButtons() {
    using Self = AccountInformationView;
    const Node& block = *BtnContent;
    ChangeEmailBtn = BindButton(block, "ChangeEmailBtn", &Self::ClickChangeEmailBtn, "cloudsave/change_email");
    BindButton(block, "ChangePasswordBtn", &Self::ClickChangePasswordBtn, "cloudsave/reset_password");
    ChangePhoneBtn = BindButton(block, "ChangePhoneBtn", &Self::ClickChangePhoneBtn, "cloudsave/change_phone_number");
    BindPhoneBtn = BindButton(block, "BindPhoneBtn", &Self::ClickBindPhoneBtn, "cloudsave/bind_phone");
    BindAppleBtn = BindButton(block, "BindAppleBtn", &Self::ClickBindAppleBtn, "ui/bind_apple");
    BindGoogleBtn = BindButton(block, "BindGoogleBtn", &Self::ClickBindGoogleBtn, "ui/bind_google_play");
    LogOutBtn = BindButton(block, "LogOutBtn", &Self::ClickLogOutBtn, "cloudsave/logout");
}

void AccountInformationView::AddExplain(Utils::UI::LongTouch& detector, const char* key, const char* defaultText) {
    // The handler outlives this call and keeps key and defaultText as bare pointers, so they must
    // point to lasting text such as string literals. The explanation is translated on each touch
    // and not once at binding. While the button is held, its icon gives way to the explanation,
    // and letting go reverses both.
    detector.onLongTouch = [this, key, defaultText, icon = FindWidget(detector.GetNode(), "Image/Image")](bool isHeld) {
        icon->SetActive(!isHeld);
        ExplainText->SetText(Localize::Translate(key, defaultText));
        SetShown(ExplainText, isHeld);
    };
}

// Passes the value to the game's callback and shows what comes back. Without a callback the field
// is left untouched. An empty answer keeps the text, but the label reads tags from then on in
// either case.
void AccountInformationView::FixData(InputField& field, const std::string& value) {
    if (!FixDataString) return;
    const std::string text = FixDataString(AccountSdkController::DataType::DeviceId, value);
    field.GetLabel()->SetReadsTags(true);
    if (!text.empty()) field.SetText(text);
}

void AccountInformationView::ShowView(const ViewArguments& objects) {
    // Must be read before the base class shows the view, which would make the view count as active
    // already.
    const bool wasActive = Active;
    // The view is activated first, because activating an input field resets its setting for rich text.
    AccountView::ShowView(objects);
    ShowRows();
    const bool isLoggedIn = AccountStateManager::Instance->HasLoggedIn();
    if (isLoggedIn) ShowButtons();
    BtnContent->SetActive(isLoggedIn);
    // A view that was already open is only refreshed. Placing the buttons again would make the
    // open screen vanish until the end of the frame.
    if (!wasActive) StartRoutine(PlaceButtons());
}

void AccountInformationView::ShowRows() {
    const AccountStateManager& manager = *AccountStateManager::Instance;
    const User& user = manager.State.User;

    const std::string dataId = manager.Events.GetLocalDataId().value_or("");
    // The ids of the save and of the app store's user can be missing, in which case their rows
    // disappear.
    ShowRow(*LocalCloudSaveTagInputField, dataId, !dataId.empty());
    const std::string channelUser = FindChannelUser(manager.State, manager.GetAgentHub());
    ShowRow(*ChannelUIDContentInputField, channelUser, !channelUser.empty());

    ShowFixedRow(*EmailInputField, user.Email);
    ShowFixedRow(*PhoneNumberInputField, user.Phone);
    // ShowButtons leaves this button alone if neither email nor phone registration is accepted, so
    // a player who has a phone number must lose the button here.
    if (!user.Phone.empty()) SetShown(BindPhoneBtn, false);
    ShowRow(*ChannelName_ChannelUidInputField, SpellId(user.Id), user.Id != 0);
    // The callback gets the account name and not the id, so its answer can replace the number that
    // was just written into the row.
    if (user.Id != 0) FixData(*ChannelName_ChannelUidInputField, user.AccountName);
    ShowRow(*PlayerIdInputField, SpellId(user.PlayerId), user.PlayerId != 0);
    if (user.PlayerId != 0) FixData(*PlayerIdInputField, SpellId(user.PlayerId));

    // An id supplied by the game wins over the one in the login state. This row is shown in every
    // case.
    const std::string deviceId = manager.Events.GetLocalDeviceId().value_or(manager.State.UniqueId);
    ShowRow(*DeviceIdInputField, deviceId, true);
    FixData(*DeviceIdInputField, deviceId);
}

// Decides for each button from the configuration and from what the account already has. A field
// that the configuration leaves out counts as not allowed. Players who came through an app store's
// agent follow the ChannelAllowed flags, and the others follow the Editable settings.
void AccountInformationView::ShowButtons() {
    using namespace DuveRed::Config;
    const AccountStateManager& manager = *AccountStateManager::Instance;
    const User& user = manager.State.User;
    const Profiles profiles = manager.Config->Distro.Profiles.value_or(Profiles{});
    const auto isEditable = [](const std::optional<ProfileField>& field) {
        return field && field->Editable == EditableKind::Always;
    };
    // The email address can only be changed while it is not validated. Binding and changing a
    // phone exclude each other: with phones allowed, an empty number shows BindPhoneBtn, and an
    // existing one shows ChangePhoneBtn.
    const auto offerChanges = [&](bool ofEmail, bool ofPhone) {
        SetShown(ChangeEmailBtn, ofEmail && !user.IsEmailValidated);
        SetShown(BindPhoneBtn, ofPhone && user.Phone.empty());
        SetShown(ChangePhoneBtn, ofPhone && !user.Phone.empty());
    };

    // Linking to Google or Apple needs four things at once: the game permits it, no such account
    // is linked yet, this kind of login is accepted, and the profile field is always editable.
    const bool canLink = manager.Events.GetLegencyAvailable();
    const bool hasGoogle = user.GooglePlay && !user.GooglePlay->OpenId.empty();
    const bool hasApple = user.Apple && !user.Apple->Sub.empty();
    SetShown(BindGoogleBtn,
             canLink && !hasGoogle && manager.AcceptLoginType(UniversalSdkType::Google) && isEditable(profiles.Google));
    SetShown(BindAppleBtn,
             canLink && !hasApple && manager.AcceptLoginType(UniversalSdkType::Apple) && isEditable(profiles.Apple));

    // For these players the accepted kinds of registration don't matter, so the function ends
    // before they are checked.
    if (manager.GetAgentHub().GetAccountAgent(manager.State.Session.LoginBy)) {
        const auto isAllowed = [](const std::optional<ProfileField>& field) { return field && field->ChannelAllowed; };
        offerChanges(isAllowed(profiles.Email), isAllowed(profiles.Phone));
        SetShown(LogOutBtn, isAllowed(profiles.LogOut));
        return;
    }
    const bool takesEmail = manager.AcceptRegisterType(UniversalSdkType::Email);
    const bool takesPhone = manager.AcceptRegisterType(UniversalSdkType::Phone);
    // If neither kind is accepted, the buttons for email and phone keep the state they had.
    if (takesEmail || takesPhone)
        offerChanges(takesEmail && isEditable(profiles.Email), takesPhone && isEditable(profiles.Phone));
    // This is more lenient than isEditable: any setting except Never offers the button, but a
    // missing entry hides it.
    SetShown(LogOutBtn, profiles.LogOut && profiles.LogOut->Editable != EditableKind::Never);
}

Zorvan::Routine AccountInformationView::PlaceButtons() {
    constexpr float Gap = 5;
    // The scale of zero hides the screen while the sizes of the rows are still unsettled;
    // otherwise the buttons would be seen jumping into place.
    GetNode().SetLocalScale(Zorvan::Vec3(0));
    co_await Zorvan::EndOfFrame();
    // Takes the position as the middle of the text block, so half the height leads to its lower
    // edge. With y at 20 and a height of 400, the edge is at -180 and the buttons go to -185.
    const float bottom = TextContent->GetLocalPosition().y - 0.5f * Zorvan::UiRect::Of(*TextContent).GetSize().y;
    BtnContent->SetLocalPosition({BtnContent->GetLocalPosition().x, bottom - Gap, 0});
    GetNode().SetLocalScale(Zorvan::Vec3(1));
}

void AccountInformationView::ClickChangeEmailBtn() {
    HideView();
    Broadcast(NewUIEventEnum::OpenChangeEmailView);
}

void AccountInformationView::ClickChangePasswordBtn() {
    HideView();
    const AccountStateManager& manager = *AccountStateManager::Instance;
    const User& user = manager.State.User;
    // The phone number is preferred, but only if players can log in with it. Otherwise the email
    // address is passed on, even if it is empty.
    const bool isByPhone = !user.Phone.empty() && manager.AcceptLoginType(UniversalSdkType::Phone);
    Broadcast(NewUIEventEnum::OpenChangeAccountPasswordView, isByPhone ? user.Phone : user.Email);
}

void AccountInformationView::ClickChangePhoneBtn() {
    const std::string guide =
        Localize::Translate("cloudsave/phone_change_account",
                            "手机号更换后，需要用新的手机号登录账号，您现在的手机号是：<color=#ffc952>{0}</color>");
    // The placeholder {0} in the guide becomes the current number, so the player sees which one is
    // about to be replaced.
    OpenPhoneVerifyView(_commonPhoneVerifyView->ChangePhoneImageGa,
                        Localize::Translate("cloudsave/change_phone_number", "修改手机号"),
                        Zorvan::Format(guide, AccountStateManager::Instance->State.User.Phone),
                        &AccountSdkController::PhoneChangeAccount, "change phone result");
}

void AccountInformationView::ClickBindPhoneBtn() {
    const std::string guide =
        Localize::Translate("cloudsave/phone_bind_account",
                            "手机号绑定后，可以用手机号登录账号，您现在的账号是：<color=#ffc952>{0}</color>");
    // Here the guide shows the email address, because the account has no phone number yet.
    OpenPhoneVerifyView(_commonPhoneVerifyView->BindPhoneImageGa,
                        Localize::Translate("cloudsave/bind_phone", "绑定手机号"),
                        Zorvan::Format(guide, AccountStateManager::Instance->State.User.Email),
                        &AccountSdkController::EmailAccountBindPhone, "BindPhone result");
}

void AccountInformationView::OpenPhoneVerifyView(const Node* image, const std::string& title, const std::string& guide,
                                                 PhoneFlow flow, const char* logLabel) {
    HideView();
    // The handler below copies this pointer, the flow and the label, but not this screen, so a
    // running flow doesn't depend on it. The label is kept as a bare pointer and must be lasting
    // text.
    const Ptr<CommonPhoneVerifyView> view = _commonPhoneVerifyView;
    view->SetTitleGa(image);
    view->SetTitleText(title).SetGuideText(guide);
    view->VerifyPhoneResult.Add(
        [=](bool result, const std::string& phoneNumber, const std::string& password, const std::string& code) {
            if (result)
                view->submission = FinishPhoneFlow(flow(phoneNumber, password, code), view, phoneNumber, logLabel);
        });
    view->ShowView();
}

// The arguments are taken by value because the function goes on after its caller has returned,
// when references to the form's data could be dangling. On failure the form stays open, so the
// player can try again. On success the number is broadcast before the form closes.
Zorvan::Task<> AccountInformationView::FinishPhoneFlow(Zorvan::Task<Outcome> flow, Ptr<CommonPhoneVerifyView> view,
                                                       std::string phoneNumber, const char* logLabel) {
    const Outcome outcome = co_await flow;
    LogOutcome(logLabel, outcome.ok);
    if (!outcome.ok) co_return;
    Broadcast(NewUIEventEnum::AddUseAccount, phoneNumber);
    // The form may have been destroyed while the flow was running.
    if (view) view->HideView();
}

void AccountInformationView::SetPhoneVerifyView(CommonPhoneVerifyView* view) { _commonPhoneVerifyView = view; }

void AccountInformationView::SetHideBindPhoneCallback(std::function<void()> callback) {
    // An empty callback is ignored. For any other, the form must already have been set.
    if (callback) _commonPhoneVerifyView->AfterHideView.Add(std::move(callback));
}

void AccountInformationView::ClickBindAppleBtn() {
    HideView();
    // The linking itself is left to the game's callback; this screen only gets out of the way.
    AccountStateManager::Instance->Events.ClickBindApple();
}

void AccountInformationView::ClickBindGoogleBtn() {
    HideView();
    AccountStateManager::Instance->Events.ClickBindGoogle();
}

void AccountInformationView::ClickLogOutBtn() {
    Core::Libs::LogHelper::GetInstance().Log("ClickLogOutBtn");
    // Runs only after the player confirms. By then the screen may be gone, so hiding it is
    // conditional, but the logout happens regardless.
    const auto logOut = [self = Ptr<AccountInformationView>(this)] {
        if (self) self->HideView();
        AccountSdkController::LogoutAll();
    };
    // Cancel has no action, so the player stays logged in and the screen stays open.
    Utils::CommonUiUtil::ShowDialogWindow(AccountSdkController::ShowLoadingTransformParent(), Phrases::Warning(),
                                          Localize::Translate("cloudsave/confirm_logout", "确定退出登录？"),
                                          {Phrases::Confirm(), logOut}, {Phrases::Cancel(), nullptr});
}

} // namespace Quorlimend::Services::Accounts::Sdk::UI
