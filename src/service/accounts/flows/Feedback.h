#pragma once

#include <functional>
#include <string>

#include "engine/scene/Node.h"
#include "service/accounts/texts/Localization.h"

// Messages for the player.

namespace Quorlimend::Services::Accounts::Sdk {

/// The seconds after which a loading window closes itself. This is longer than any request may take.
constexpr float LoadingSeconds = 15;

/// Shows a message for four seconds.
void ShowToast(const std::string& message);
/// Shows a dialog with one button. onConfirm is called when the player presses the button, and may be null.
void ShowNotice(Zorvan::Node* owner, const std::string& title, const std::string& content,
                const std::function<void()>& onConfirm = {});

/// Returns the text "Login failed" in the player's language, with the reason if there is one.
std::string DescribeFailedLogin(const std::string& reason);

/// A text that is used in several places. Call the object to get the text in the player's language.
struct Phrase {
    const char *key, *defaultText;
    std::string operator()() const { return Localize::Translate(key, defaultText); }
};

namespace Phrases {
constexpr Phrase Notice{"cloudsave/msg", "通知"};
constexpr Phrase Warning{"cloudsave/I_mul_tip6", "警告"};
constexpr Phrase Confirm{"cloudsave/confirm", "确定"};
constexpr Phrase Cancel{"cloudsave/cancel", "取消"};
constexpr Phrase LoginFailed{"cloudsave/login_error", "登录失败"};
constexpr Phrase LoggedOut{"cloudsave/logout_success", "退出登录成功"};
constexpr Phrase NotLoggedIn{"cloudsave/not_login", "您尚未登录，请先登录"};
constexpr Phrase LoginEnded{"account/login_ended", "登录已失效，请重新登录"};
constexpr Phrase UnknownAccount{"cloudsave/not_fount_account", "该账号未注册，请注册后重新登录"};
constexpr Phrase RegisterFirst{"cloudsave/account_not_registe_try_after_registe", "该账号未注册，请注册后重试"};
constexpr Phrase BadAccount{"cloudsave/account_invalid", "账号格式不正确"};
constexpr Phrase BadEmail{"cloudsave/email_format_invalid", "邮箱格式不正确，请输入正确的邮箱格式"};
constexpr Phrase BadPhone{"cloudsave/phone_format_invalid", "手机号格式不正确，请输入正确的手机号格式"};
constexpr Phrase BadCode{"cloudsave/input_six_number_smscode", "请输入您收到的六位数字验证码"};
constexpr Phrase WrongCode{"cloudsave/verify_sms_fail_retry", "验证码错误，请重新获取验证码"};
constexpr Phrase PasswordsDiffer{"cloudsave/different_password", "两次输入密码不一致，请检查密码"};
constexpr Phrase PhoneTaken{"cloudsave/phone_already_in_use", "该手机号被占用，请更换手机号"};
constexpr Phrase MailSent{"cloudsave/email_sent", "已发送邮件到绑定的邮箱，请在邮箱中确认修改操作"};
constexpr Phrase ResetFailed{"cloudsave/change_password_fail", "重置密码失败"};
constexpr Phrase ServerError{"cloudsave/server_error", "无法连接到服务器，请稍后重试"};
constexpr Phrase TooOften{"cloudsave/operate_too_ofen", "操作频繁，请稍后重试"};
} // namespace Phrases

} // namespace Quorlimend::Services::Accounts::Sdk
