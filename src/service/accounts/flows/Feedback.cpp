/*
 * Puts messages for the player on screen through CommonUiUtil, and builds the text for a failed
 * login.
 */
#include "service/accounts/flows/Feedback.h"

#include "service/accounts/flows/AccountSdkController.h"
#include "service/accounts/utils/CommonUiUtil.h"

namespace Quorlimend::Services::Accounts::Sdk {

using Utils::CommonUiUtil;

void ShowToast(const std::string& message) {
    constexpr float seconds = 4;
    CommonUiUtil::ShowMsg(AccountSdkController::ShowLoadingTransformParent(), message, seconds);
}

void ShowNotice(Zorvan::Node* owner, const std::string& title, const std::string& content,
                const std::function<void()>& onConfirm) {
    CommonUiUtil::ShowDialogWindow(owner, title, content, onConfirm, nullptr, CommonUiUtil::DialogOption::OnlyAgreeBtn);
}

// Adds the reason after a colon. With the default text, the reason "abc" gives "登录失败: abc", and an
// empty reason gives "登录失败" without a colon.
std::string DescribeFailedLogin(const std::string& reason) {
    return Phrases::LoginFailed() + (reason.empty() ? "" : ": " + reason);
}

} // namespace Quorlimend::Services::Accounts::Sdk
