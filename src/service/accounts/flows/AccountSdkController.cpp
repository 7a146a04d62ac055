/*
 * Carries out what the player enters in the account screens: it checks the input, limits how often
 * an action may run, and hands the work to one shared PasswordAuthService. Bad input mostly ends
 * in RefuseInput, while accepted input goes through flows that WithLoadingWindow and WithToast
 * wrap in feedback. Login and sign-up also raise an event for most failures found here, so that
 * listeners learn of attempts that never reached the server. AccountSdk::Bootstrap must have run
 * before, because the code dereferences AccountStateManager::Instance and the loading windows need
 * the parents that AccountSdk sets.
 */
#include "service/accounts/flows/AccountSdkController.h"

#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "service/accounts/flows/Feedback.h"
#include "service/accounts/flows/PasswordAuthService.h"
#include "service/accounts/state/AccountStateManager.h"
#include "service/accounts/utils/CloudSaveUiUtil.h"
#include "service/accounts/utils/FrequentCheckUtil.h"
#include "service/accounts/utils/RegexUtil.h"
#include "service/agents/AgentHub.h"
#include "service/common/ServiceReset.h"

namespace Quorlimend::Services::Accounts::Sdk {

using Localize::Translate;
using Utils::CommonUiUtil;
using Utils::FrequentCheckUtil;
using Utils::RegexUtil;
using Zorvan::Node;
using Zorvan::Ptr;
using Zorvan::Task;
namespace ThrottleTag = Utils::ThrottleTag;

namespace {

// Created on first use, so it doesn't depend on the order in which the static objects of different
// source files are built.
PasswordAuthService& GetAgent() {
    static PasswordAuthService agent;
    return agent;
}

// Assigns a fresh service to the same object, so references to it stay valid. The two loading
// parents are lost with the old contents, until the next AccountSdk sets them again.
ZORVAN_AT_START(Zorvan::ServiceReset::Add([] {
    FrequentCheckUtil::Reset();
    GetAgent() = PasswordAuthService();
}));

/// Shows the reason in a toast, and returns a failed Outcome with the reason as its message.
Task<Outcome> RefuseInput(const std::string& reason) {
    // The toast has been shown when this returns, so callers hand the task on as it is. Wrapping
    // it in WithToast would show the reason twice.
    ShowToast(reason);
    return Task<Outcome>::FromResult(Outcome{false, reason});
}

// Shows the message of successes and failures alike. The task is taken by value because this
// coroutine goes on after its caller has returned.
Task<Outcome> WithToast(Task<Outcome> flow) {
    const Outcome outcome = co_await flow;
    ShowToast(outcome.message);
    co_return outcome;
}

/// Calls start, and shows a loading window below owner until the task that start returns has finished.
Task<Outcome> WithLoadingWindow(Ptr<Node> owner, float seconds, std::function<Task<Outcome>()> start) {
    // The parameters are values and not references, since they are needed again after the
    // co_await, when the caller's variables may be gone.
    CommonUiUtil::ShowLoadingWindow(owner, seconds, "");
    const Outcome outcome = co_await start();
    CommonUiUtil::HideLoadingWindow(owner);
    co_return outcome;
}

/// Counts how often the player does the action that tag names. If this was too often, returns true and blocks the
/// screen with a loading window for a moment.
bool ThrottleClick(const char* tag, Node* owner) {
    // The check itself counts the click, so it must run once per attempt. Callers have to give up
    // the action if this function returns true.
    auto [isFrozen, seconds] = FrequentCheckUtil::CheckFrequent(tag);
    if (!isFrozen) return false;
    // Verification codes are blocked for a whole minute. The loading window must not cover the screen for so long.
    if (std::string_view(tag) == ThrottleTag::SendCode) seconds = Zorvan::Random::Range(1.0f, 2.0f);
    // Nothing here hides this window again. The seconds set how long it lasts.
    CommonUiUtil::ShowLoadingWindow(owner, seconds, "");
    return true;
}

// Shows no toast, unlike RefuseInput, because the flows that return this are wrapped in WithToast
// further out.
Task<Outcome> RefuseAsTooOften() { return Task<Outcome>::FromResult(Outcome{false, Phrases::TooOften()}); }

/// Returns the event for a failure that was found without asking the server, such as bad input. word names the reason.
AccountEventResult MakeLocalFailure(UniversalSdkType kind, std::string word) {
    // Sets no ErrCode, so listeners have to tell these failures apart by the word, such as
    // "FrequentClick". The word is a fixed name and not a translated text.
    return AccountEventResult::Err({{.SdkType = kind, .ErrMsg = std::move(word)}});
}

// For flows that take an email address or a phone number, where the kind has to be worked out from
// what the player typed.
AccountEventResult MakeLocalFailure(const std::string& account, std::string word) {
    return MakeLocalFailure(AccountStateManager::MatchAccountTypeByAccount(account), std::move(word));
}

// Call this only if at least one input is bad, since two good ones would also give
// "InvalidPassword". A bad account with a good password gives "InvalidAccount", and two bad inputs
// give the combined word.
const char* NameBadInput(bool isAccountValid, bool isPasswordValid) {
    if (isAccountValid) return "InvalidPassword";
    return isPasswordValid ? "InvalidAccount" : "InvalidAccount&Password";
}

// Instance must be set, as it is dereferenced without a check.
const SdkEvents& GetEvents() { return AccountStateManager::Instance->Events; }

/// Sends a verification code, unless one was sent within the last minute. Then starts the countdown on the buttons that
/// send codes.
Task<Outcome> SendCodeThrottled(std::function<Task<Outcome>()> send) {
    // Read once, so that both windows below use the same parent even if a new one is set while the
    // request runs.
    const Ptr<Node> owner = GetAgent().ShowLoadingCloudSaveParent;
    if (ThrottleClick(ThrottleTag::SendCode, owner)) co_return co_await RefuseAsTooOften();
    const Outcome outcome = co_await WithLoadingWindow(owner, LoadingSeconds, send);
    // The length comes from the throttle itself, so the buttons count down the time for which new
    // codes are still blocked. A failed request starts no countdown.
    if (outcome.ok) CommonUiUtil::SetWaitSmsText(FrequentCheckUtil::GetFreezeTime(ThrottleTag::SendCode, false));
    co_return outcome;
}

Task<bool> AskToConfirmNumber(const std::string& phoneNumber) {
    // Turns the two button callbacks into one task. The callbacks hold copies of the Completion
    // because they run after this function has returned, and the task finishes only when one of
    // them is called.
    const Zorvan::Completion<bool> answer;
    const std::string question =
        Zorvan::Format(Translate("cloudsave/goto_send_smdcode", "我们将发送验证码短信到这个号码 +86 {0}"), phoneNumber);
    CommonUiUtil::ShowDialogWindow(GetAgent().ShowLoadingCloudSaveParent,
                                   Translate("cloudsave/confirm_phone_number", "确认手机号码"), question,
                                   {Phrases::Confirm(), [answer] { answer.SetResult(true); }},
                                   {Phrases::Cancel(), [answer] { answer.SetResult(false); }});
    return answer.GetTask();
}

Task<Outcome> SendSmsCodeIfConfirmed(std::string phoneNumber) {
    // The question comes before the throttle in SendCodeThrottled, so a player who cancels doesn't
    // use up the minute.
    const bool isConfirmed = co_await AskToConfirmNumber(phoneNumber);
    if (!isConfirmed) co_return Outcome{false, Translate("cloudsave/user_cancel", "取消发送")};
    const auto sending = SendCodeThrottled([phoneNumber] { return GetAgent().SendSmsCode(phoneNumber); });
    co_return co_await sending;
}

Task<Outcome> SendEmailCodeAndSaySo(std::string email) {
    const auto sending = SendCodeThrottled([email] { return GetAgent().SendEmailVerificationCode(email); });
    const Outcome outcome = co_await sending;
    // On success this toast comes first. The message of the outcome follows from the WithToast in
    // SendEmailCode.
    if (outcome.ok) ShowToast(Phrases::MailSent());
    co_return outcome;
}

/// Sets a new password. If the password breaks a rule or differs from confirmPassword, tells the player so instead.
Task<Outcome> ChangePasswordIfGood(const std::string& account, const std::string& newPassword,
                                   const std::string& confirmPassword, const std::string& smsCode) {
    // Checked before the password rules. If the player types "abc" and then "abd", the toast
    // speaks of the difference and not of a broken rule.
    if (newPassword != confirmPassword) {
        Utils::CloudSaveUiUtil::OnPasswordDiffAction();
        return RefuseInput(Phrases::PasswordsDiffer());
    }
    // ValidatePassword writes the reason that the toast then shows.
    if (std::string reason; !RegexUtil::ValidatePassword(newPassword, reason)) return RefuseInput(reason);
    return WithToast(AccountSdkController::BaseChangePassword(account, newPassword, smsCode));
}

/// Changes the email address or the phone number of the account. If the password is empty or the code does not have six
/// digits, tells the player so instead.
Task<Outcome> ChangeAccountIfProven(const std::string& newAccount, const std::string& password,
                                    const std::string& code) {
    // These checks cover only the form, so that a slip costs no request. Six digits can still be
    // the wrong code, and the password is checked for being empty but not against the rules for
    // new passwords.
    if (!RegexUtil::IsSixNumber(code)) return RefuseInput(Phrases::BadCode());
    if (password.empty()) return RefuseInput(Translate("Err/Passwd_format_err", "密码不能为空"));
    return WithToast(AccountSdkController::BaseChangeAccount(newAccount, password, code));
}

} // namespace

// Returns a reference so that the constructor of AccountSdk can assign the node through it.
Ptr<Node>& AccountSdkController::ShowLoadingTransformParent() { return GetAgent().ShowLoadingTransformParent; }
Ptr<Node>& AccountSdkController::ShowLoadingCloudSaveParent() { return GetAgent().ShowLoadingCloudSaveParent; }

std::string AccountSdkController::expFunc(const std::exception_ptr& error) {
    // The details go only to the log, and the player gets one general text. A null pointer is
    // logged with a fixed sentence, as there is no exception to describe.
    Zorvan::Log::Error(error ? Zorvan::GetErrorText(error) : "异常没有捕捉到");
    return Phrases::ServerError();
}

std::pair<bool, DuveRed::Config::LoginType> AccountSdkController::CheckAccountValid(const std::string& str,
                                                                                    std::string& checkResult) {
    using DuveRed::Config::LoginType;
    // checkResult is written only on failure. A caller can therefore pass the same string through
    // several checks and keep an earlier reason.
    if (RegexUtil::IsPhoneNumber(str)) return {true, LoginType::Phone};
    if (RegexUtil::IsEmail(str)) return {true, LoginType::Email};
    checkResult = Phrases::BadAccount();
    return {false, LoginType::Unknown};
}

bool AccountSdkController::CheckLoginPasswordValid(const std::string& str, std::string& checkResult) {
    // One visible character is enough for a match, so this test fails only for a password that is
    // empty or all whitespace.
    static const Zorvan::Pattern somethingVisible(R"(\S)");
    // Both limits are allowed lengths: 6 and 32 pass, 5 and 33 don't.
    constexpr std::size_t shortest = 6, longest = 32;
    // Counts UTF-16 units and not bytes. Six Chinese characters take 18 bytes in UTF-8 but usually
    // count as 6, while an emoji outside the basic plane counts as 2.
    const std::size_t length = Zorvan::Utf16Length(str);
    if (!somethingVisible.IsMatch(str))
        checkResult = Translate("cloudsave/password_cannot_contain_blank", "密码格式错误，请确保密码中不含空格");
    else if (length < shortest)
        checkResult = Translate("cloudsave/pass_short", "密码长度过短，至少需要6位");
    else if (length > longest)
        checkResult = Translate("cloudsave/pass_long", "密码长度过长，不能超过32位");
    else
        return true;
    return false;
}

Task<Outcome> AccountSdkController::EmailOrPhoneLogin(std::string account, std::string password) {
    std::string reason;
    // Both checks run even if the first one fails, so that the event can name both problems. They
    // share one reason, so if both fail, the toast shows the password's, which was written last.
    const bool isAccountValid = CheckAccountValid(account, reason).first;
    const bool isPasswordValid = CheckLoginPasswordValid(password, reason);
    if (isAccountValid && isPasswordValid) return BaseLogin(account, password, true);
    GetEvents().OnLoginResultAction(MakeLocalFailure(account, NameBadInput(isAccountValid, isPasswordValid)));
    ShowToast(reason);
    // If the account was fine, only the password has to be entered again, and awaitsPassword says
    // so.
    return Flow::FromResult(Outcome{.message = reason, .awaitsPassword = isAccountValid});
}

Task<Outcome> AccountSdkController::DefaultLogin() {
    Core::SdkCache& cache = AccountStateManager::Instance->Core->Cache;
    const std::string account = cache.GetLastLoginSuccessAccount(), password = cache.GetLastLoginSuccessPassword();
    // Cleared before the login starts, so a stored password is tried only once, whatever the
    // result. The local copy is still used below.
    if (!password.empty()) cache.SetLastLoginSuccessPassword("");
    if (account.empty() || password.empty())
        return RefuseInput(Translate("cloudsave/no_cache_data", "默认登录失败：没有缓存数据"));
    return WithToast(BaseLogin(account, password, true));
}

Task<Outcome> AccountSdkController::BaseLogin(std::string account, std::string password,
                                              bool needSetChangeSvrMaxCount) {
    if (ThrottleClick(ThrottleTag::Login, ShowLoadingTransformParent())) {
        // AccountSdk::LoginByPasswordAuth waits for this event, so a throttled attempt must raise
        // it too.
        GetEvents().OnLoginResultAction(MakeLocalFailure(account, "FrequentClick"));
        return Flow::FromResult(Outcome{.message = Phrases::TooOften(), .awaitsPassword = true});
    }
    // The lambda copies the strings because the coroutine keeps it beyond this call.
    return WithLoadingWindow(ShowLoadingTransformParent(), LoadingSeconds,
                             [=] { return GetAgent().BaseLogin(account, password, needSetChangeSvrMaxCount); });
}

Outcome AccountSdkController::LogoutAll() {
    const AccountStateManager& manager = *AccountStateManager::Instance;
    // Being logged out already counts as success, so a repeated call does no harm and opens no
    // window.
    if (!manager.HasLoggedIn()) return {true, Phrases::LoggedOut()};
    CommonUiUtil::ShowLoadingWindow(ShowLoadingTransformParent(), 1, "");
    // An agent does its own logout. This branch returns success right after asking it, without
    // waiting for an answer, and leaves the window to its one second.
    if (auto* channel = manager.GetAgentHub().GetAccountAgent(manager.State.CurrentLoginType)) {
        Zorvan::Log::Info("LogOut start");
        channel->callLogout("");
        return {true, Phrases::LoggedOut()};
    }
    // Without an agent the logout is finished when this call returns, so the window can be hidden
    // and the real outcome shown.
    const Outcome outcome = PasswordAuthService::Logout();
    CommonUiUtil::HideLoadingWindow(ShowLoadingTransformParent());
    ShowToast(outcome.message);
    return outcome;
}

Task<Outcome> AccountSdkController::EmailRegiste(std::string email, std::string verificationCode, std::string password,
                                                 std::string confirmPassword) {
    const bool isEmail = RegexUtil::IsEmail(email);
    // Starts with the text for a bad address. ValidatePassword runs only if the address is good,
    // and then replaces the text if the password fails, so the reason fits the check that failed.
    std::string reason = Phrases::BadEmail();
    if (isEmail && RegexUtil::ValidatePassword(password, reason))
        return WithToast(BaseRegeiste(email, verificationCode, password, confirmPassword));

    AccountEventResult failure =
        MakeLocalFailure(UniversalSdkType::Email, isEmail ? "InvalidPassword" : "InvalidEmail");
    // Details is empty at first. The first emplace creates the map, and the second adds the
    // address to it.
    failure.Error.Details.emplace().emplace("account", email);
    GetEvents().OnSignUpResultAction(failure);
    return RefuseInput(reason);
}

Task<Outcome> AccountSdkController::PhoneRegiste(std::string phoneNumber, std::string verificationCode,
                                                 std::string password, std::string confirmPassword) {
    // Two separate reasons, unlike in EmailOrPhoneLogin, so that the code below can choose between
    // them.
    std::string accountReason, passwordReason;
    const bool isAccountValid = CheckAccountValid(phoneNumber, accountReason).first;
    const bool isPasswordValid = RegexUtil::ValidatePassword(password, passwordReason);
    if (!isAccountValid || !isPasswordValid) {
        GetEvents().OnSignUpResultAction(
            MakeLocalFailure(UniversalSdkType::Phone, NameBadInput(isAccountValid, isPasswordValid)));
        // If both inputs are bad, the toast explains the password, while the event names both.
        return RefuseInput(isPasswordValid ? accountReason : passwordReason);
    }
    // CheckAccountValid also accepts email addresses, so the phone number needs a check of its
    // own.
    if (!RegexUtil::IsPhoneNumber(phoneNumber)) return RefuseInput(Phrases::BadPhone());
    return WithToast(BaseRegeiste(phoneNumber, verificationCode, password, confirmPassword));
}

Task<Outcome> AccountSdkController::BaseRegeiste(std::string account, std::string code, std::string password,
                                                 std::string confirmPassword) {
    // Comes before the throttle, so that a typing slip doesn't count as an attempt to register.
    if (password != confirmPassword) {
        Utils::CloudSaveUiUtil::OnPasswordDiffAction();
        GetEvents().OnSignUpResultAction(MakeLocalFailure(account, "PasswordDifferent"));
        // No toast here, because EmailRegiste and PhoneRegiste wrap this flow in WithToast.
        return Flow::FromResult(Outcome{false, Phrases::PasswordsDiffer()});
    }
    if (ThrottleClick(ThrottleTag::Register, ShowLoadingTransformParent())) {
        GetEvents().OnSignUpResultAction(MakeLocalFailure(account, "FrequentClick"));
        return RefuseAsTooOften();
    }
    return WithLoadingWindow(ShowLoadingTransformParent(), LoadingSeconds,
                             [=] { return GetAgent().BaseRegister(account, code, password); });
}

Task<Outcome> AccountSdkController::SendSmsCode(std::string phoneNumber) {
    if (!RegexUtil::IsPhoneNumber(phoneNumber)) return RefuseInput(Phrases::BadPhone());
    // The number is checked before this, so the player is never asked to confirm one that would be
    // refused.
    return WithToast(SendSmsCodeIfConfirmed(phoneNumber));
}

Task<Outcome> AccountSdkController::SendEmailCode(std::string email) {
    if (!RegexUtil::IsEmail(email))
        return RefuseInput(Translate("Err/Email_format_err", "邮箱格式错误，请输入正确的邮箱格式"));
    // Unlike for a text message, the player isn't asked to confirm the address first.
    return WithToast(SendEmailCodeAndSaySo(email));
}

Task<Outcome> AccountSdkController::VerifySmsCode(std::string phoneNumber, std::string smsCode) {
    if (!RegexUtil::IsPhoneNumber(phoneNumber)) return RefuseInput(Phrases::BadPhone());
    if (!RegexUtil::IsSixNumber(smsCode)) return RefuseInput(Phrases::BadCode());
    // Comes after the checks of the form, so only complete attempts count towards the limit.
    if (ThrottleClick(ThrottleTag::VerifyCode, ShowLoadingCloudSaveParent())) return WithToast(RefuseAsTooOften());
    return WithToast(GetAgent().VerifySmsCode(phoneNumber, smsCode));
}

Task<Outcome> AccountSdkController::CommonChangePassword(std::string account, std::string newpassword,
                                                         std::string confirmPassword, std::string smdCode) {
    const UniversalSdkType kind = AccountStateManager::MatchAccountTypeByAccount(account);
    // Also refuses a well-formed account if the game doesn't accept its kind of login.
    if (kind == UniversalSdkType::Unknown || !AccountStateManager::Instance->AcceptLoginType(kind))
        return RefuseInput(Phrases::BadAccount());
    if (kind == UniversalSdkType::Email) return EmailChangePassword(account, newpassword, confirmPassword);
    // Takes every other accepted kind. PhoneChangePassword checks the number again, so an account
    // that is no phone number is refused there.
    return PhoneChangePassword(account, newpassword, confirmPassword, smdCode);
}

Task<Outcome> AccountSdkController::EmailChangePassword(std::string account, std::string newpassword,
                                                        std::string confirmPassword) {
    if (!RegexUtil::IsEmail(account)) return RefuseInput(Phrases::BadEmail());
    // The code is left empty because BaseChangePassword doesn't use it for email accounts.
    return ChangePasswordIfGood(account, newpassword, confirmPassword, "");
}

Task<Outcome> AccountSdkController::PhoneChangePassword(std::string account, std::string newpassword,
                                                        std::string confirmPassword, std::string smsCode) {
    // The first check that fails decides the toast: the number, then the code, then the new
    // password.
    if (!RegexUtil::IsPhoneNumber(account)) return RefuseInput(Phrases::BadPhone());
    if (!RegexUtil::IsSixNumber(smsCode)) return RefuseInput(Phrases::BadCode());
    return ChangePasswordIfGood(account, newpassword, confirmPassword, smsCode);
}

Task<Outcome> AccountSdkController::BaseChangePassword(std::string account, std::string newpassword,
                                                       std::string smsCode) {
    // This flow has its own limit for the loading window instead of the usual LoadingSeconds.
    constexpr float loadingSeconds = 10;
    if (ThrottleClick(ThrottleTag::ChangePassword, ShowLoadingCloudSaveParent())) return RefuseAsTooOften();
    return WithLoadingWindow(ShowLoadingTransformParent(), loadingSeconds, [=] {
        // The kind is worked out again from the account, because this method receives no kind.
        // Accounts that are neither phone nor email send no request and get a default Outcome.
        switch (AccountStateManager::MatchAccountTypeByAccount(account)) {
        case UniversalSdkType::Phone: return GetAgent().ResetPasswordByPhone(account, newpassword, smsCode);
        case UniversalSdkType::Email: return GetAgent().ResetPasswordByEmail(account, newpassword);
        default: return Flow::FromResult(Outcome());
        }
    });
}

Task<Outcome> AccountSdkController::EmailAccountBindPhone(std::string phone, std::string password, std::string code) {
    if (!RegexUtil::IsPhoneNumber(phone)) return RefuseInput(Phrases::BadPhone());
    // Only the form of the number is checked here. The password and the code go to the service as
    // they were typed.
    return WithToast(GetAgent().EmailAccountBindPhone(phone, password, code));
}

Task<Outcome> AccountSdkController::EmailChangeAccount(std::string newAccount, std::string password, std::string code) {
    // The player's own current address is treated as taken, so changing to the same one is refused
    // without a request.
    if (!RegexUtil::IsEmail(newAccount) || newAccount == AccountStateManager::Instance->State.User.Email)
        return RefuseInput(Translate("cloudsave/email_already_in_use", "邮箱已被使用"));
    return ChangeAccountIfProven(newAccount, password, code);
}

Task<Outcome> AccountSdkController::PhoneChangeAccount(std::string newAccount, std::string password, std::string code) {
    if (!RegexUtil::IsPhoneNumber(newAccount)) return RefuseInput(Phrases::BadPhone());
    // Told apart from a malformed number, so that the player learns that the number is already
    // their own.
    if (newAccount == AccountStateManager::Instance->State.User.Phone)
        return RefuseInput(Translate("cloudsave/change_phonenumber_different", "请修改不同的手机号"));
    return ChangeAccountIfProven(newAccount, password, code);
}

Task<Outcome> AccountSdkController::BaseChangeAccount(std::string newAccount, std::string password, std::string code) {
    // Checks nothing and shows nothing. The form checks and the toast come from
    // ChangeAccountIfProven, so a direct caller has to provide its own.
    return GetAgent().BaseChangeAccount(newAccount, password, code);
}

} // namespace Quorlimend::Services::Accounts::Sdk
