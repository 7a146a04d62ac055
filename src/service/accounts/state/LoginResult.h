#pragma once

#include "service/accounts/state/SdkState.h"
#include "service/core/Result.h"

namespace Quorlimend::Services::Accounts {

/// Why a login has failed. The number 0 has several meanings: an unknown user, bad input or too many clicks.
ZORVAN_NAMED_ENUM(LoginErrorCode, UserNotExists = 0, Ok = 200, InvalidArgument = 10000, Unauthenticated = 10001,
                  FunctionNotFound = 10002, UnExpectError = 10003, PlayerHasBeenBanned = 10004,
                  NetworkUnavailable = 10005, Timeout = 10006, ServiceUnavailable = 10007, NativeClientError = 10008,
                  LoginAttemptThrottled = 10009, PlayerBetaAccessNotAvailable = 10010, PlayerBetaAccessExpired = 10011,
                  PlayerBetaAccessNotStarted = 10012, CloseServices = 10013, Cancelled = 100014, InternalError = 100015,
                  DistroLoginNotAllowed = 10016, DistroNewPlayerNotAllowed = 10017);

using LoginFailure = Core::Failure<LoginErrorCode>;
/// The result of a login or of the renewal of a login.
using LoginResult = Core::Result<SdkState, LoginFailure>;

} // namespace Quorlimend::Services::Accounts
