/*
 * Finds a built-in text for an error number, first in a small table of the accounts' own wording,
 * then in the shared utilities. ConcreteLocalization asks here last, when neither the TextStore
 * nor the caller's default has given a text.
 */
#include "service/accounts/texts/ErrCodeLocalize.h"

#include <map>

#include "service/common/ErrCodeLocalize.h"

namespace Quorlimend::Services::Accounts::Localize {

std::string ErrCodeLocalize::GetMessage(LegacyErrCode errCode) {
    // The accounts have their own texts for these codes. For all other codes, the shared utilities have a text.
    static const std::map<LegacyErrCode, std::string> err2Message = {
        {LegacyErrCode::Svr_not_working, "服务器连接失败，请稍后再试"},
        {LegacyErrCode::Operate_too_often, "该操作过于频繁，请稍后再试"},
        {LegacyErrCode::Account_forbidden, "您的账号已冻结了"},
        {LegacyErrCode::Account_repeat, "您输入的账号已存在，请直接登录"},
        {LegacyErrCode::Passwd_format_err, "您输入的密码格式有误，请输入正确格式的密码"},
        {LegacyErrCode::Email_try_send_please_check, "已尝试发送邮件，请去邮箱查验"},
        {LegacyErrCode::Login_queue_full, "登录排队人数过多，请稍后重试"},
        {LegacyErrCode::Account_not_found, "账户未找到"},
        {LegacyErrCode::Net_err_try_again, "网络异常，请稍后尝试"},
        {LegacyErrCode::Phone_format_err, "手机号格式错误"},
    };
    const auto own = err2Message.find(errCode);
    // The full name is needed. Inside this class, ErrCodeLocalize alone means the class itself,
    // and the call would recurse without end.
    return own != err2Message.end() ? own->second : Quorlimend::Utils::ErrCodeLocalize::GetMessage(errCode);
}

} // namespace Quorlimend::Services::Accounts::Localize
