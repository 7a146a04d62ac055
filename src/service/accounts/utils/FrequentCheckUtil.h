#pragma once

#include "service/common/FrequentCheckUtil.h"

namespace Quorlimend::Services::Accounts::Utils {

/// Detects when a player repeats an action in the account screens too often, such as a login.
using FrequentCheckUtil =
    Quorlimend::Utils::FrequentCheck<Core::Libs::LogHelper, Core::Libs::DataHelper, Core::Libs::JsonHelper>;

/// The names of the actions that FrequentCheckUtil counts. The counts are stored under these names.
namespace ThrottleTag {
constexpr const char* Register = "RegisteTag";
constexpr const char* Login = "LoginTag";
constexpr const char* ChangePassword = "ClickForgetPasswordTag";
/// The name under which requests for verification codes are counted. Includes codes by text message and by email.
constexpr const char* SendCode = "SendSmsCodeTag";
constexpr const char* VerifyCode = "VerifySMSCodeTag";
} // namespace ThrottleTag

} // namespace Quorlimend::Services::Accounts::Utils
