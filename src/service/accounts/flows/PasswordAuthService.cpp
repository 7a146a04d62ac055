/*
 * Sends the players' account requests to the account service and turns each end into an Outcome
 * with a message. Requests other than a login go through AwaitEnd, which turns exceptions into a
 * RequestEnd. The methods compare its error record with the codes of their own request, and use
 * Explain or FailWithReason for the rest. A login yields a LoginResult instead, which
 * GenericLoginResultExtensions shows. The methods share the AccountStateManager instance: login
 * and registration also raise its events, and changing an account needs a player who is logged in.
 */
#include "service/accounts/flows/PasswordAuthService.h"

#include "engine/core/Log.h"
#include "service/accounts/flows/Feedback.h"
#include "service/accounts/flows/GenericLoginResultExtensions.h"
#include "service/accounts/flows/UserAuthExtensions.h"
#include "service/accounts/state/AccountStateManager.h"
#include "service/accounts/state/Distribution.h"
#include "service/accounts/utils/CloudSaveUiUtil.h"
#include "service/accounts/utils/EmailUtil.h"
#include "service/accounts/utils/FrequentCheckUtil.h"

namespace Quorlimend::Services::Accounts::Sdk {

using Localize::Translate;
using UserAuthService::RegisterErrorCode;
using UserAuthService::ResetPasswordErrCode;
using UserAuthService::VerificationKind;
using Utils::CommonUiUtil;
using Zorvan::Task;
using UpdateError = UserAuthService::UpdatePasswordAuthInfoErrorKind;

namespace {

/// How a request to the account service has ended.
struct RequestEnd {
    /// The exception that the request has thrown, or null after a success.
    std::exception_ptr error;
    /// The server's error record. If the server could not be reached, the game has created the record itself. Empty
    /// after a success.
    std::optional<Core::ErrorResponse> refusal;

    // Compares plain numbers, so the compiler can't notice an enum that belongs to another
    // request. Callers must pass a code from the enum of the request they have sent. Without an
    // error record the result is false for every code.
    template<class Code> bool IsRefusedWith(Code code) const {
        return refusal && refusal->Error == static_cast<std::int32_t>(code);
    }
    /// Returns the message for the player that the server has sent, or nothing if it sent none.
    std::optional<std::string> FindServersText() const {
        return refusal ? UserAuthExtensions::FindServersText(refusal->Errordetails) : std::nullopt;
    }
    /// Returns a message for the player: the server's own if it sent one, and otherwise a general one.
    std::string Explain() const {
        // The server's text comes first because it is the most specific. Without it,
        // Unauthenticated is read as a login that has ended, so a request in which this code means
        // something else must test for it before calling Explain.
        if (const auto text = FindServersText()) return *text;
        return IsRefusedWith(LoginErrorCode::Unauthenticated) ? Phrases::LoginEnded()
                                                              : Translate(LegacyErrCode::Unknow_error);
    }
};

// Waits for the request and returns its end as a value, so that callers need no try blocks and can
// handle success and failure in one straight line. The reply itself is dropped, so this suits
// requests of which only the success matters. A null error means success.
template<class Reply> Task<RequestEnd> AwaitEnd(Task<Reply> request) {
    RequestEnd end;
    try {
        // ApiException has its own handler because it carries the error record. For other
        // exceptions refusal stays empty, so error is set while IsRefusedWith is false for every
        // code.
        co_await request;
    } catch (const Core::ApiException& exception) {
        end = {std::current_exception(), exception.Result};
    } catch (...) {
        end.error = std::current_exception();
    }
    co_return end;
}

const UserAuthService::UserAuthClient& GetUserAuth() { return AccountStateManager::Instance->Client.UserAuth; }

// Joins what failed and why. With the default texts, a refused change of account that has the code
// Unauthenticated and no server text gives "修改账户失败:登录已失效，请重新登录".
Outcome FailWithReason(const std::string& whatFailed, const RequestEnd& end) {
    return {false, Zorvan::Format(Translate("account/failure_with_reason", "{0}:{1}"), whatFailed, end.Explain())};
}

/// Shows the message in a dialog with one button, and returns a successful Outcome with this message. onConfirm is
/// called when the player presses the button, and may be null.
Outcome SucceedWithNotice(Zorvan::Node* owner, const std::string& message, const std::function<void()>& onConfirm) {
    ShowNotice(owner, Phrases::Notice(), message, onConfirm);
    return {true, message};
}

// Removes white space at both ends and keeps it inside: "  a b " becomes "a b". The pattern is
// static, so it is built once and not at each login.
std::string TrimWhiteSpace(const std::string& text) {
    static const Zorvan::Pattern ends(R"(\A\s+|\s+\z)");
    return ends.ReplaceAll(text, [](const auto&) { return ""; });
}

/// Returns a function that opens the web page of the player's mailbox. Returns null if the page is not known.
std::function<void()> MakeMailboxOpener(const std::string& email) {
    const std::string page = Utils::EmailUtil::GetEmailMainUrl(email);
    if (page.empty()) return nullptr;
    // Copies the page into the function, because the button is pressed long after this call has
    // returned.
    return [page] { CommonUiUtil::OpenUlr(page); };
}

/// Raises the login event. If the account must have a phone number but has none, first asks the player for one.
void AnnounceLogin(const AccountStateManager& manager, UniversalSdkType kind, Zorvan::Node* owner) {
    // Holds only the kind, by value, so that the dialog and the phone view can keep copies of it
    // and call it later.
    const auto raise = [kind] { SdkEvents().OnLoginResultAction(AccountEventResult::Ok({kind})); };
    // All three must hold: the session was started by email, the player has no phone number, and
    // the configuration requires one.
    const bool lacksPhone = manager.State.Session.LoginBy == UniversalSdkType::Email &&
                            manager.State.User.Phone.empty() &&
                            GetProfileField(manager.Config->Distro, &DuveRed::Config::Profiles::Phone).Required;
    if (!lacksPhone) return raise();
    // The login event waits for the player's answer. Agreeing opens the phone view, which receives
    // raise to call it later, and declining raises the event at once. Both ways must keep raise,
    // or listeners would never hear of this login.
    CommonUiUtil::ShowDialogWindow(
        owner, Phrases::Warning(),
        Translate("cloudsave/guide_bind",
                  "请在30天内绑定实际使用的手机号，若超期未绑定导致账号无法登录，请玩家自行负责"),
        [raise] { Utils::CloudSaveUiUtil::OnOpenBindPhoneViewAction(raise); }, raise, CommonUiUtil::DialogOption::Both);
}

// Takes the failure by value, because it adds the account to the details. The caller's result
// stays unchanged and is shown to the player afterwards.
void AnnounceFailedLogin(const SdkEvents& events, UniversalSdkType kind, const std::string& account,
                         LoginFailure failure) {
    // Details is optional, so it needs a map before the account can be put into it.
    if (!failure.Details) failure.Details.emplace();
    (*failure.Details)["account"] = account;
    const AccountFailResult reason{kind, false, static_cast<std::int32_t>(failure.Error), failure.Description};
    events.OnLoginResultAction(
        AccountEventResult::Err({reason, failure.Description, failure.Details, failure.Exception}));
}

// Writes to the cache only where something is stored, so a further wrong password causes no
// needless writes.
void ForgetStoredLogin(Core::SdkCache& cache) {
    if (!cache.GetLastLoginSuccessAccount().empty()) cache.SetLastLoginSuccessAccount("");
    if (!cache.GetLastLoginSuccessPassword().empty()) cache.SetLastLoginSuccessPassword("");
}

// Logs the error, raises the sign-up event, and then picks the message. The event is raised before
// the first return, so listeners hear of every failure, whichever message is chosen.
Outcome FailRegistration(const SdkEvents& events, UniversalSdkType kind, const RequestEnd& end) {
    Zorvan::LogError(end.error);
    // Without an error record, a default one stands in, so that the event can always be filled.
    const Core::ErrorResponse refusal = end.refusal.value_or(Core::ErrorResponse());
    const AccountFailResult reason{kind, false, refusal.Error, refusal.Msg.value_or("")};
    events.OnSignUpResultAction(AccountEventResult::Err({.Error = reason, .Exception = end.error}));

    // From here the order runs from specific to general: the server's own text, then the known
    // codes, and last the general failure with its reason.
    if (const auto text = end.FindServersText()) return {false, *text};
    if (end.IsRefusedWith(RegisterErrorCode::UserAlreadyExists))
        return {false, Translate("cloudsave/email_registed", "该账号已经被注册了")};
    if (end.IsRefusedWith(RegisterErrorCode::UnExpectError)) return {false, Phrases::ServerError()};
    // Limited to phone numbers, because a verification code is sent along only with that kind of
    // registration.
    if (end.IsRefusedWith(RegisterErrorCode::InvalidArgument) && kind == UniversalSdkType::Phone)
        return {false, Translate(Phrases::WrongCode.key, "")};
    return FailWithReason(Translate("cloudsave/reg_fail", "注册失败"), end);
}

// Shared by text messages and emails. The operation is used only in the log line after a success.
// The account is taken by value, because a coroutine keeps its own copies of such parameters while
// it is suspended, but not of what a reference points to.
Task<Outcome> SendCode(VerificationKind way, std::string account, const char* operation) {
    Zorvan::Log::Info("SendSMSCode start");
    const UserAuthService::SendVerificationCodeArgs args{way, std::move(account)};
    const RequestEnd end = co_await AwaitEnd(GetUserAuth().SendVerificationCodeAsync(args));
    if (end.error) {
        Zorvan::LogError(end.error);
        co_return Outcome{false, end.Explain()};
    }
    Zorvan::Log::Info(operation, " end true");
    co_return Outcome{true, Translate("cloudsave/send_sms_succes", "验证码已发送")};
}

// Changes the phone number or the email address, depending on kind. The other field stays unset,
// so the request names just the one to change. The password and the code go along as proof that
// the player may do this.
Task<RequestEnd> UpdateAccount(UniversalSdkType kind, std::string newAccount, std::string password, std::string code) {
    UserAuthService::EditUserProfileArgs args;
    args.UpdateInput.emplace();
    if (kind == UniversalSdkType::Phone) args.UpdateInput->Phone = newAccount;
    if (kind == UniversalSdkType::Email) args.UpdateInput->Email = newAccount;
    args.DoubleCheck = {.Password = std::move(password), .VerificationCode = std::move(code)};
    const auto request = AccountStateManager::Instance->Client.UserProfile.UpdatePasswordAuthInfoAsync(args);
    const RequestEnd end = co_await AwaitEnd(request);
    // An error record is left to the callers, which turn it into a message. What is logged here is
    // an exception that came without one.
    if (end.error && !end.refusal) Zorvan::LogError(end.error);
    co_return end;
}

} // namespace

// Sets the click limits that go with the tags, so an object of this class must be created before
// the limits can apply.
PasswordAuthService::PasswordAuthService() {
    namespace Tag = Utils::ThrottleTag;
    constexpr int keptClicks = 6;
    // Players can do each of these actions twice in five seconds, and request one code a minute.
    for (const char* tag : {Tag::Register, Tag::Login, Tag::ChangePassword, Tag::VerifyCode})
        Utils::FrequentCheckUtil::FreshFreezeTime(tag, 5, 0.1f, 5'000, 2, keptClicks);
    Utils::FrequentCheckUtil::FreshFreezeTime(Tag::SendCode, 60, 0, 60'000, 1, keptClicks);
}

// Logs in and shows the result. The events for listeners are raised only if activeCall is true,
// but the player sees the message either way. The events come before the message.
Task<Outcome> PasswordAuthService::BaseLogin(std::string account, std::string password, bool activeCall) const {
    const auto manager = AccountStateManager::Instance;
    const UniversalSdkType kind = AccountStateManager::MatchAccountTypeByAccount(account);
    const auto login = UserAuthExtensions::LoginByPassword(manager->Client.UserAuth, kind, TrimWhiteSpace(account),
                                                           TrimWhiteSpace(password));
    // LoginByPassword returns a stream of results, and First waits for the first of them.
    const LoginResult result = co_await login.First();
    if (result.IsOk()) {
        manager->State.View.LastLoginAccount = account;
        if (activeCall) AnnounceLogin(*manager, kind, ShowLoadingTransformParent);
    } else {
        // Only a rejected password makes the stored login useless. After other failures, such as a
        // missing network, it is kept for another try.
        if (result.Error.Error == LoginErrorCode::Unauthenticated) ForgetStoredLogin(manager->Core->Cache);
        if (activeCall) AnnounceFailedLogin(manager->Events, kind, account, result.Error);
    }
    // The account is passed on so that, if it is not registered, it can be filled into the
    // registration form.
    co_return GenericLoginResultExtensions::ShowUINotification(result, account);
}

Outcome PasswordAuthService::Logout() {
    Zorvan::Log::Info("LogOut start");
    AccountStateManager::Instance->Logout();
    const Outcome outcome{true, Phrases::LoggedOut()};
    Zorvan::Log::Info("Logout end (True, ", outcome.message, ")");
    return outcome;
}

// An ordinary function, not a coroutine: it picks a registration and returns its task. The
// references are therefore used before anything waits, and the methods called here take their own
// copies.
Task<Outcome> PasswordAuthService::BaseRegister(const std::string& account, const std::string& code,
                                                const std::string& password) const {
    const AccountStateManager& manager = *AccountStateManager::Instance;
    const UniversalSdkType kind = AccountStateManager::MatchAccountTypeByAccount(account);
    // Refuses the account type only if the configuration does not accept it and players don't log
    // in by OAuth alone. In the second case registration stays possible for a type that is not
    // accepted for login.
    if (!manager.AcceptLoginType(kind) && !manager.OnlyLoginByOAuth())
        return Flow::FromResult(
            Outcome{false, Translate("cloudsave/config_not_support_registeType", "当前配置不支持此账号类型进行注册")});
    if (kind == UniversalSdkType::Phone) return RegisterByPhone(account, code, password);
    // The verification code is not passed on, because an email address is confirmed through the
    // link in the mail.
    if (kind == UniversalSdkType::Email) return RegisterByEmail(account, password);
    // Neither a phone number nor an email address: fails with an empty message, and sends no
    // request.
    return Flow::FromResult(Outcome());
}

// A success means that the mail has been sent, not that the account can be used. The player must
// first open the link in it, so the status goes back to UnLogin and not to RegisteSuccess.
Task<Outcome> PasswordAuthService::RegisterByEmail(std::string email, std::string password) const {
    const auto manager = AccountStateManager::Instance;
    manager->State.Status = LoginStatus::Registing;
    // Copies the email instead of moving it, because the message and the mailbox opener below
    // still need it. The password is not used again and can be moved.
    const UserAuthService::RegisterByEmailArgs args{email, std::move(password)};
    const RequestEnd end = co_await AwaitEnd(GetUserAuth().RegisterByEmailAsync(args));
    if (end.error) co_return FailRegistration(manager->Events, UniversalSdkType::Email, end);

    manager->Events.OnSignUpResultAction(AccountEventResult::Ok({UniversalSdkType::Email}));
    manager->State.Status = LoginStatus::UnLogin;
    const std::string message = Zorvan::Format(
        Translate("cloudsave/confirm_email_registe", "验证邮件已发送到邮箱：{0}，请在1h内点击邮件中的链接完成注册"),
        email);
    // If the mailbox page is not known, the opener is null and the button does no more than close
    // the notice.
    co_return SucceedWithNotice(ShowLoadingTransformParent, message, MakeMailboxOpener(email));
}

// The code that the player received is checked with this request, so no further step follows, and
// the status becomes RegisteSuccess at once. That is the difference from the registration by
// email.
Task<Outcome> PasswordAuthService::RegisterByPhone(std::string phone, std::string code, std::string password) const {
    const auto manager = AccountStateManager::Instance;
    manager->State.Status = LoginStatus::Registing;
    const UserAuthService::RegisterByPhoneArgs args{std::move(phone), std::move(password), std::move(code)};
    const RequestEnd end = co_await AwaitEnd(GetUserAuth().RegisterByPhoneAsync(args));
    if (end.error) co_return FailRegistration(manager->Events, UniversalSdkType::Phone, end);

    Zorvan::Log::Info("Regeiste result true");
    manager->Events.OnSignUpResultAction(AccountEventResult::Ok({.SdkType = UniversalSdkType::Phone, .IsRenew = true}));
    manager->State.Status = LoginStatus::RegisteSuccess;
    co_return Outcome{true, Translate("cloudsave/reg_success", "注册成功")};
}

// Returns the task of SendCode, which copies the number into its own parameter. The reference is
// not needed after this call.
Task<Outcome> PasswordAuthService::SendSmsCode(const std::string& phoneNumber) const {
    return SendCode(VerificationKind::Phone, phoneNumber, "SendSMSCode");
}

Task<Outcome> PasswordAuthService::SendEmailVerificationCode(const std::string& email) const {
    return SendCode(VerificationKind::Email, email, "SendEmailVerificationCode");
}

Task<Outcome> PasswordAuthService::VerifySmsCode(std::string phone, std::string code) const {
    const UserAuthService::VerifyCodeArgs args{std::move(phone), std::move(code)};
    const RequestEnd end = co_await AwaitEnd(GetUserAuth().ValidateVerificationCodeAsync(args));
    if (!end.error) co_return Outcome{true, Translate("cloudsave/verify_sms_success", "验证成功")};
    Zorvan::LogError(end.error);
    co_return Outcome{false, Phrases::WrongCode()};
}

// A success means that a mail was sent. The new password takes effect when the player confirms the
// change there, which is why the notice can open the mailbox.
Task<Outcome> PasswordAuthService::ResetPasswordByEmail(std::string account, std::string newPassword) const {
    const UserAuthService::ResetPasswordByEmailArgs args{account, std::move(newPassword)};
    const RequestEnd end = co_await AwaitEnd(GetUserAuth().ResetPasswordByEmailAsync(args));
    if (!end.error)
        co_return SucceedWithNotice(ShowLoadingCloudSaveParent, Phrases::MailSent(), MakeMailboxOpener(account));
    Zorvan::LogError(end.error);
    // The enum must be ResetPasswordErrCode here. InvalidArgument is explained as an address that
    // mail can't reach, while the reset by phone gives it a general text.
    if (end.IsRefusedWith(ResetPasswordErrCode::UserNotExists)) co_return Outcome{false, Phrases::RegisterFirst()};
    if (end.IsRefusedWith(ResetPasswordErrCode::InvalidArgument))
        co_return Outcome{false, Translate("cloudsave/email_sent_fail_unreachable",
                                           "重置密码失败：系统邮件无法送达到该邮箱，请联系客服人员")};
    co_return FailWithReason(Phrases::ResetFailed(), end);
}

// The code proves that the number belongs to the player, so the password is changed with this one
// request. The notice therefore has no action for its button.
Task<Outcome> PasswordAuthService::ResetPasswordByPhone(std::string account, std::string newPassword,
                                                        std::string smsCode) const {
    Zorvan::Log::Info("BaseChangePassword");
    const UserAuthService::ResetPasswordByPhoneArgs args{std::move(account), std::move(newPassword),
                                                         std::move(smsCode)};
    const RequestEnd end = co_await AwaitEnd(GetUserAuth().ResetPasswordByPhoneAsync(args));
    if (!end.error) {
        Zorvan::Log::Info("BaseChangePassword result true");
        co_return SucceedWithNotice(ShowLoadingCloudSaveParent,
                                    Translate("cloudsave/change_password_success", "密码修改成功"), nullptr);
    }
    if (end.refusal) Zorvan::Log::Info("BaseChangePassword result false");
    Zorvan::LogError(end.error);
    if (end.IsRefusedWith(ResetPasswordErrCode::UserNotExists)) co_return Outcome{false, Phrases::RegisterFirst()};
    // In this request the code means a wrong verification code. It must be tested before
    // FailWithReason, whose Explain takes LoginErrorCode::Unauthenticated for a login that has
    // ended.
    if (end.IsRefusedWith(ResetPasswordErrCode::Unauthenticated))
        co_return Outcome{false,
                          Translate("cloudsave/change_password_fail_smsCode_invalid", "重置密码失败：验证码错误")};
    if (end.IsRefusedWith(ResetPasswordErrCode::InvalidArgument))
        co_return Outcome{false, Translate("cloudsave/phone_account_change_password_fail", "手机重置密码失败")};
    co_return FailWithReason(Phrases::ResetFailed(), end);
}

// Adds a phone number to the account of the player who is logged in. Without a login it fails
// before a request is sent.
Task<Outcome> PasswordAuthService::EmailAccountBindPhone(std::string phone, std::string password,
                                                         std::string code) const {
    Zorvan::Log::Info("EmailAccountBindPhone");
    if (!AccountStateManager::Instance->HasLoggedIn()) co_return Outcome{false, Phrases::NotLoggedIn()};
    // Read before the request, because another player may be logged in when the answer arrives.
    // ReportAccountChange needs the one who made the change.
    const std::int64_t user = AccountStateManager::Instance->State.User.Id;
    const RequestEnd end = co_await UpdateAccount(UniversalSdkType::Phone, phone, password, code);
    if (!end.error) {
        Zorvan::Log::Info("EmailAccountBindPhone result true");
        co_return ReportAccountChange(user, Translate("cloudsave/bind_phone_success", "手机号绑定成功"));
    }
    if (end.refusal) Zorvan::Log::Info("EmailAccountBindPhone result false");
    if (end.IsRefusedWith(UpdateError::VerificationCodeNotValid)) co_return Outcome{false, Phrases::WrongCode()};
    if (end.IsRefusedWith(UpdateError::ValidateFailedAccountAlreadyTaken))
        co_return Outcome{false, Phrases::PhoneTaken()};
    co_return FailWithReason(Translate("cloudsave/bind_phone_fail", "绑定手机号失败"), end);
}

// Works for both kinds of account. The kind comes from the new account, not from the login, and
// decides which field UpdateAccount fills and which message the player gets if the account is
// taken.
Task<Outcome> PasswordAuthService::BaseChangeAccount(std::string newAccount, std::string password,
                                                     std::string code) const {
    Zorvan::Log::Info("BaseChangeAccount");
    if (!AccountStateManager::Instance->HasLoggedIn()) co_return Outcome{false, Phrases::NotLoggedIn()};
    // Kept from before the wait, as in EmailAccountBindPhone, so that the later logout meets the
    // right player.
    const std::int64_t user = AccountStateManager::Instance->State.User.Id;
    const UniversalSdkType kind = AccountStateManager::MatchAccountTypeByAccount(newAccount);
    const RequestEnd end = co_await UpdateAccount(kind, newAccount, password, code);
    if (!end.error) co_return ReportAccountChange(user, Translate("cloudsave/change_account_success", "账户修改成功"));

    if (end.IsRefusedWith(UpdateError::VerificationCodeNotValid)) co_return Outcome{false, Phrases::WrongCode()};
    if (end.IsRefusedWith(UpdateError::ValidateFailedPasswordNotCorrect))
        co_return Outcome{false, Translate("Err/Passwd_err", "密码错误")};
    if (end.IsRefusedWith(UpdateError::ValidateFailedAccountAlreadyTaken)) {
        if (kind == UniversalSdkType::Phone) co_return Outcome{false, Phrases::PhoneTaken()};
        // For an account that is neither a phone number nor an email address there is no fitting
        // text, so the Outcome fails with an empty message.
        if (kind != UniversalSdkType::Email) co_return Outcome();
        co_return Outcome{false, Translate("cloudsave/email_already_in_use", "该邮箱被占用，请更换邮箱")};
    }
    co_return FailWithReason(Translate("cloudsave/change_account_fail", "修改账户失败"), end);
}

// Shows the notice, and logs the player out when the button is pressed, not before. The function
// holds only the id, and Logout is static, so it does not depend on this object still being there.
Outcome PasswordAuthService::ReportAccountChange(std::int64_t user, const std::string& message) const {
    return SucceedWithNotice(ShowLoadingCloudSaveParent, message, [user] {
        // The dialog can stay open for long. If player 7 changed the account and player 9 has
        // logged in since, 9 differs from 7 and nobody is logged out.
        if (AccountStateManager::Instance->State.User.Id == user) Logout();
    });
}

} // namespace Quorlimend::Services::Accounts::Sdk
