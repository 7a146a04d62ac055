/*
 * Chooses the message for each login error code. Codes without a text of their own share the
 * message for unknown errors.
 */
#include "service/accounts/flows/LoginErrorCodeExtension.h"

#include "service/accounts/flows/Feedback.h"

namespace Quorlimend::Services::Accounts {

using Localize::Translate;

std::string LoginErrorCodeExtension::Localize(LoginErrorCode code) {
    using enum LoginErrorCode;
    switch (code) {
    // The same phrase as in the dialog that offers registration, so the player reads one wording
    // for this case.
    case UserNotExists: return Sdk::Phrases::UnknownAccount();
    case InvalidArgument:
    case Unauthenticated: return Translate("cloudsave/password_err", "账号或密码错误");
    case PlayerHasBeenBanned: return Translate(LegacyErrCode::Account_forbidden);
    case NetworkUnavailable: return Translate(LegacyErrCode::ConnectError);
    case LoginAttemptThrottled: return Translate(LegacyErrCode::Operate_too_often);
    case PlayerBetaAccessNotAvailable: return Translate("account/beta_access_missing", "该账号无测试资格");
    case PlayerBetaAccessExpired: return Translate("account/beta_access_expired", "测试已结束");
    case PlayerBetaAccessNotStarted: return Translate("account/beta_access_not_started", "游戏暂未开启");
    case CloseServices: return Translate("account/service_closed", "服务已停止");
    case InternalError: return Translate(LegacyErrCode::Net_err_try_again);
    // These codes are listed instead of using a default label, so that a compiler can warn when a
    // new code is missing here. Timeout, for example, leaves the switch and reaches the last
    // return, as does a number that matches no enumerator.
    case Ok:
    case FunctionNotFound:
    case UnExpectError:
    case Timeout:
    case ServiceUnavailable:
    case NativeClientError:
    case Cancelled:
    case DistroLoginNotAllowed:
    case DistroNewPlayerNotAllowed: break;
    }
    return Translate(LegacyErrCode::Unknow_error);
}

} // namespace Quorlimend::Services::Accounts
