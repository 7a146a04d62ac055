#pragma once

#include "service/common/FrequentCheckUtil.h"

namespace Quorlimend::Services::Accounts::Utils {

/// The click throttle of the account flows.
using FrequentCheckUtil =
    Quorlimend::Utils::FrequentCheck<Core::Libs::LogHelper, Core::Libs::DataHelper, Core::Libs::JsonHelper>;

/// The throttled actions. Their names are part of the keys under which the clicks are stored.
namespace ThrottleTag {
constexpr const char* Register = "RegisteTag";
constexpr const char* Login = "LoginTag";
constexpr const char* ChangePassword = "ClickForgetPasswordTag";
/// Codes by SMS and by e-mail count together.
constexpr const char* SendCode = "SendSmsCodeTag";
constexpr const char* VerifyCode = "VerifySMSCodeTag";
} // namespace ThrottleTag

} // namespace Quorlimend::Services::Accounts::Utils
