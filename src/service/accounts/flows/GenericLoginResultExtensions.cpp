/*
 * Turns a LoginResult into something the player sees and an Outcome for the caller. A success, a
 * ban and an unknown account are handled first, and other failures end in a toast.
 */
#include "service/accounts/flows/GenericLoginResultExtensions.h"

#include "service/accounts/flows/AccountSdkController.h"
#include "service/accounts/flows/Feedback.h"
#include "service/accounts/utils/CloudSaveUiUtil.h"

namespace Quorlimend::Services::Accounts {

using Sdk::AccountSdkController;
using Sdk::Outcome;
using Sdk::ShowNotice;
using Sdk::ShowToast;
namespace Phrases = Sdk::Phrases;

namespace {

// Without a "reason" entry, the description is the best text there is. With one, a localizedDetail
// that is not empty wins, and otherwise a general text is used.
std::string ParsePlayerBannedReason(const LoginFailure& ban) {
    if (!ban.Details || !ban.Details->contains("reason")) return ban.Description;
    const auto detail = ban.Details->find("localizedDetail");
    if (detail != ban.Details->end() && !detail->second.empty()) return detail->second;
    return Localize::Translate("player_banned/account_desc_0", "检测到该账号有异常行为");
}

} // namespace

Outcome GenericLoginResultExtensions::ShowUINotification(const LoginResult& result, const std::string& account) {
    if (result.IsOk()) {
        const std::string message = Localize::Translate("cloudsave/login_success", "登录成功");
        ShowToast(message);
        return {true, message};
    }

    const LoginFailure& failure = result.Error;
    if (failure.Error == LoginErrorCode::PlayerHasBeenBanned) {
        ShowNotice(AccountSdkController::ShowLoadingTransformParent(), Phrases::LoginFailed(),
                   ParsePlayerBannedReason(failure));
        return {false, failure.Description};
    }
    // Without an account there is nothing to fill into the registration form, so this case then
    // falls through to the toast.
    if (failure.Error == LoginErrorCode::UserNotExists && !account.empty()) {
        ShowNotice(AccountSdkController::ShowLoadingCloudSaveParent(), Phrases::Warning(), Phrases::UnknownAccount());
        Utils::CloudSaveUiUtil::OnSetRegisteViewAccountAction(account);
        return {false, failure.Description};
    }
    const std::string message = Sdk::DescribeFailedLogin(failure.Description);
    ShowToast(message);
    // Unauthenticated is the one code here that makes the login form wait for another password.
    return {.message = message, .awaitsPassword = failure.Error == LoginErrorCode::Unauthenticated};
}

} // namespace Quorlimend::Services::Accounts
