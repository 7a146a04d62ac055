#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "engine/storage/DateTimeOffset.h"
#include "service/accounts/clients/UserAuthReplies.h"

namespace Quorlimend::Services::Accounts {

using DuveRed::Config::UniversalSdkType;

/// The state of a login or a registration. Only LoggedIn means that a player is logged in.
enum class LoginStatus : std::int32_t {
    UnLogin = 0,
    LoggedIn = 1,
    Logining = 2,
    RegisteSuccess = 3,
    Registing = 4,
    ChangeAccountBind = 5,
    Banned = 6,
    Invalid = 7,
};

/// Whether the login form accepts phone numbers and email addresses, or only email addresses.
enum class LoginPlaneType : std::int32_t { PhoneOrEmail = 0, EmailOnly = 1 };
/// Whether new accounts are registered by phone number or by email address.
enum class RegisterPlaneType : std::int32_t { Phone = 0, Email = 1 };

/// Which forms the account screens show for the login and the registration.
struct SdkLoginView {
    Accounts::LoginPlaneType LoginPlaneType = Accounts::LoginPlaneType::PhoneOrEmail;
    Accounts::RegisterPlaneType RegisterPlaneType = Accounts::RegisterPlaneType::Phone;
    /// Whether the player can close the login form without logging in.
    bool Closable = true;
    /// The email address or phone number of the last login with a password. Empty when the program starts.
    std::string LastLoginAccount;
};

/// A login that the server has accepted, with the token that later requests need.
struct Session {
    std::string Token;
    Zorvan::DateTime Expire{}; ///< When the token expires, in UTC.
    UniversalSdkType LoginBy = UniversalSdkType::Unknown;

    static Session From(const UserAuthService::SessionInfoLite& sessionInfo);
    static void Describe(Zorvan::JsonMembers<Session>& json);
};

/// The player's account.
struct User {
    std::int64_t Id = 0;
    /// The time at which the account was created. Read CreatedAt.local, which holds this time in UTC. Don't call
    /// GetUtc: it subtracts the device's UTC offset and returns a wrong time.
    Zorvan::DateTimeOffset CreatedAt{};
    std::string AccountName, Email, Phone;
    bool IsEmailValidated = false;
    std::optional<UserAuthService::GooglePlayProfile> GooglePlay;
    std::optional<UserAuthService::AppleProfile> Apple;
    UserAuthService::AppleGameCenterProfile AppleGameCenter;
    std::optional<UserAuthService::NativeUserInfo> NativeUserInfo;
    std::optional<UserAuthService::LegacyGateway> LegacyGateway;
    /// The player's id in this game. The member Id is the id of the account.
    std::int64_t PlayerId = 0;
    bool BetaAccess = false;
    bool Banned = false;
    std::int64_t RemainingBanTime = 0; ///< The remaining time of a ban in seconds, or -1 if the server has not sent it.
    /// Whether the account was created by this login.
    bool IsNewUser = false;

    /// Creates the user from a reply. Throws a std::invalid_argument if the reply has no user, no player or no positive
    /// user id.
    static User From(const UserAuthService::LoginReply& reply);
    static void Describe(Zorvan::JsonMembers<User>& json);
};

/// Who is logged in, and how. While nobody is logged in, User is empty, but Session may hold a stored login that can be
/// renewed.
struct SdkState {
    /// The id of this device.
    std::string UniqueId;
    LoginStatus Status = LoginStatus::UnLogin;
    /// The kind of the last login or renewal. Stays the same after a logout.
    UniversalSdkType CurrentLoginType = UniversalSdkType::Unknown;
    Accounts::User User;
    Accounts::Session Session;
    SdkLoginView View;
};

} // namespace Quorlimend::Services::Accounts
