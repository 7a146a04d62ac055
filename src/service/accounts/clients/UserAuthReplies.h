#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "service/config/UniversalSdkType.h"

namespace Zorvan {
template<class R> class JsonMembers;
}

// Replies of the account service. A text that is missing or null in JSON is empty here.

namespace Quorlimend::Services::UserAuthService {

using DuveRed::Config::UniversalSdkType;

/// A login that the server has accepted, with the token that later requests need.
struct SessionInfoLite {
    std::int64_t Uid = 0;
    std::string Token{};
    std::int64_t Expire = 0; ///< When the token expires, in Unix seconds.
    static void Describe(Zorvan::JsonMembers<SessionInfoLite>& json);
};

/// The player's ids in Apple's Game Center.
struct AppleGameCenterProfile {
    std::string PlayerId{};
    std::string TeamPlayerId{};
    static void Describe(Zorvan::JsonMembers<AppleGameCenterProfile>& json);
};

/// The player's id at Google Play.
struct GooglePlayProfile {
    std::string OpenId{};
    static void Describe(Zorvan::JsonMembers<GooglePlayProfile>& json);
};

/// The player's id from a login with Apple.
struct AppleProfile {
    std::string Sub{};
    static void Describe(Zorvan::JsonMembers<AppleProfile>& json);
};

/// The player's id and name in a partner's app store.
struct PartnerChannelProfile {
    std::string OpenId{};
    std::string Username{};
    static void Describe(Zorvan::JsonMembers<PartnerChannelProfile>& json);
};

/// The player's id at an aggregator, a service that combines several small app stores.
struct AggregatorProfile {
    std::string AggregatorUid{};
    static void Describe(Zorvan::JsonMembers<AggregatorProfile>& json);
};

/// A player's account, with the ids that the player has on other platforms.
struct UserProfile {
    AppleGameCenterProfile AppleGameCenter{};
    std::int64_t Id = 0;
    std::int64_t CreatedAt = 0; ///< When the account was created, in Unix seconds.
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

/// The player's user record at an app store. The server sends it only if the player logged in through the app store.
struct NativeUserInfo {
    UniversalSdkType Type{};
    std::string Id{};
    std::string Name{};
    /// Data from the app store. Passed back to the app store when our server has accepted the login.
    std::string Extra{};
    static void Describe(Zorvan::JsonMembers<NativeUserInfo>& json);
};

/// What the server stores about a player of this game. The account itself is a UserProfile.
struct Player {
    std::int64_t Id = 0;
    std::string Status{};
    bool BetaAccess = false;
    static void Describe(Zorvan::JsonMembers<Player>& json);
};

/// The address of an older server, and a token for it. The game stores them with the account, but doesn't use them.
struct LegacyGateway {
    std::string Host{};
    std::string Token{};
    static void Describe(Zorvan::JsonMembers<LegacyGateway>& json);
};

/// The reply to a login, to a registration by phone, and to requests that read or change the profile.
struct LoginReply {
    std::optional<SessionInfoLite> Session{};
    std::optional<UserProfile> User{};
    std::optional<NativeUserInfo> NativeUser{};
    std::optional<UserAuthService::Player> Player{};
    bool IsNewUser = false;
    std::optional<UserAuthService::LegacyGateway> LegacyGateway{};
    static void Describe(Zorvan::JsonMembers<LoginReply>& json);
};

/// The reply to a logout, which is empty.
struct LogoutReply {
    static void Describe(Zorvan::JsonMembers<LogoutReply>& json);
};

/// The reply to an InspectArgs request: whether the credential is valid.
struct InspectResult {
    bool Ok = false;
    static void Describe(Zorvan::JsonMembers<InspectResult>& json);
};

// Error numbers of refused requests. The same number has a different meaning for each operation.

/// Says why a registration was refused.
enum class RegisterErrorCode : std::int32_t { UserAlreadyExists = 1, InvalidArgument = 2, UnExpectError = 3 };

/// Says why a forgotten password could not be replaced.
enum class ResetPasswordErrCode : std::int32_t {
    UserNotExists = 1,
    InvalidArgument = 2,
    Unauthenticated = 3,
    UnExpectError = 4
};

/// Says why a change of the phone, email or password of an account was refused.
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
