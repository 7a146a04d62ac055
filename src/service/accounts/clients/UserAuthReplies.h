#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "service/config/UniversalSdkType.h"

namespace Zorvan {
template<class R> class JsonMembers;
}

// What the account service answers. A text that is missing or null reads as empty.

namespace Quorlimend::Services::UserAuthService {

using DuveRed::Config::UniversalSdkType;

struct SessionInfoLite {
    std::int64_t Uid = 0;
    std::string Token{};
    std::int64_t Expire = 0; ///< Unix seconds.
    static void Describe(Zorvan::JsonMembers<SessionInfoLite>& json);
};

struct AppleGameCenterProfile {
    std::string PlayerId{};
    std::string TeamPlayerId{};
    static void Describe(Zorvan::JsonMembers<AppleGameCenterProfile>& json);
};

struct GooglePlayProfile {
    std::string OpenId{};
    static void Describe(Zorvan::JsonMembers<GooglePlayProfile>& json);
};

struct AppleProfile {
    std::string Sub{};
    static void Describe(Zorvan::JsonMembers<AppleProfile>& json);
};

struct PartnerChannelProfile {
    std::string OpenId{};
    std::string Username{};
    static void Describe(Zorvan::JsonMembers<PartnerChannelProfile>& json);
};

struct AggregatorProfile {
    std::string AggregatorUid{};
    static void Describe(Zorvan::JsonMembers<AggregatorProfile>& json);
};

/// An account, with its profiles at other platforms.
struct UserProfile {
    AppleGameCenterProfile AppleGameCenter{};
    std::int64_t Id = 0;
    std::int64_t CreatedAt = 0; ///< Unix seconds.
    std::string AccountName{};
    std::string Email{};
    std::string Phone{};
    bool IsEmailValidated = false;
    std::optional<GooglePlayProfile> GooglePlay{};
    std::optional<AppleProfile> Apple{};
    std::optional<PartnerChannelProfile> PartnerChannel{};
    std::optional<AggregatorProfile> Aggregator{};
    static void Describe(Zorvan::JsonMembers<UserProfile>& json);
};

/// The user as the channel knows them, when the login came through one.
struct NativeUserInfo {
    UniversalSdkType Type{};
    std::string Id{};
    std::string Name{};
    std::string Extra{}; ///< Goes to the channel with the confirmation of the login.
    static void Describe(Zorvan::JsonMembers<NativeUserInfo>& json);
};

/// An account's record for this game.
struct Player {
    std::int64_t Id = 0;
    std::string Status{};
    bool BetaAccess = false;
    static void Describe(Zorvan::JsonMembers<Player>& json);
};

struct LegacyGateway {
    std::string Host{};
    std::string Token{};
    static void Describe(Zorvan::JsonMembers<LegacyGateway>& json);
};

/// The reply to a login, a registration by phone, and a request for the profile or for its change.
struct LoginReply {
    std::optional<SessionInfoLite> Session{};
    std::optional<UserProfile> User{};
    std::optional<NativeUserInfo> NativeUser{};
    std::optional<UserAuthService::Player> Player{};
    bool IsNewUser = false;
    std::optional<UserAuthService::LegacyGateway> LegacyGateway{};
    static void Describe(Zorvan::JsonMembers<LoginReply>& json);
};

struct LogoutReply {
    static void Describe(Zorvan::JsonMembers<LogoutReply>& json);
};

struct InspectResult {
    bool Ok = false;
    static void Describe(Zorvan::JsonMembers<InspectResult>& json);
};

// The error numbers of a refusal mean something different at each endpoint.

enum class RegisterErrorCode : std::int32_t { UserAlreadyExists = 1, InvalidArgument = 2, UnExpectError = 3 };

enum class ResetPasswordErrCode : std::int32_t {
    UserNotExists = 1,
    InvalidArgument = 2,
    Unauthenticated = 3,
    UnExpectError = 4
};

enum class UpdatePasswordAuthInfoErrorKind : std::int32_t {
    None = 0,
    MissingVerificationCode = 1,
    MissingPassword = 2,
    InvalidAccountType = 3,
    VerificationCodeNotValid = 4,
    ValidateFailedPasswordNotCorrect = 5,
    ValidateFailedEmailAlreadyValidated = 6,
    ValidateFailedAlreadySet = 7,
    ValidateFailedAccountAlreadyTaken = 8,
    UnExpectError = 9,
};

} // namespace Quorlimend::Services::UserAuthService
