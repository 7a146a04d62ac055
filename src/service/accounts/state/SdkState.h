#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "engine/storage/DateTimeOffset.h"
#include "service/accounts/clients/UserAuthReplies.h"

namespace Quorlimend::Services::Accounts {

using DuveRed::Config::UniversalSdkType;

/// A registration borrows the status while it runs, so only LoggedIn means that somebody is logged in.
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

/// Says whether the login form takes phone numbers beside email addresses.
enum class LoginPlaneType : std::int32_t { PhoneOrEmail = 0, EmailOnly = 1 };
/// Says whether the registration form makes accounts for phone numbers or for email addresses.
enum class RegisterPlaneType : std::int32_t { Phone = 0, Email = 1 };

/// Says which forms the account screens show for login and registration.
struct SdkLoginView {
    Accounts::LoginPlaneType LoginPlaneType = Accounts::LoginPlaneType::PhoneOrEmail;
    Accounts::RegisterPlaneType RegisterPlaneType = Accounts::RegisterPlaneType::Phone;
    /// Whether the player may close the login without logging in.
    bool Closable = true;
    /// The account of the last password login in this run.
    std::string LastLoginAccount;
};

/// A login as the server knows it.
struct Session {
    std::string Token;
    Zorvan::DateTime Expire{}; ///< UTC.
    UniversalSdkType LoginBy = UniversalSdkType::Unknown;

    static Session From(const UserAuthService::SessionInfoLite& sessionInfo);
    static void Describe(Zorvan::JsonMembers<Session>& json);
};

/// The player's account.
struct User {
    std::int64_t Id = 0;
    /// The clock time is UTC, while the offset is that of this device's time zone.
    Zorvan::DateTimeOffset CreatedAt{};
    std::string AccountName, Email, Phone;
    bool IsEmailValidated = false;
    std::optional<UserAuthService::GooglePlayProfile> GooglePlay;
    std::optional<UserAuthService::AppleProfile> Apple;
    UserAuthService::AppleGameCenterProfile AppleGameCenter;
    std::optional<UserAuthService::NativeUserInfo> NativeUserInfo;
    std::optional<UserAuthService::LegacyGateway> LegacyGateway;
    /// The id of the account's record for this game.
    std::int64_t PlayerId = 0;
    bool BetaAccess = false;
    bool Banned = false;
    std::int64_t RemainingBanTime = 0; ///< Seconds; -1 when the server does not say.
    /// The login has created the account.
    bool IsNewUser = false;

    /// Throws a std::invalid_argument when the reply lacks the user, the player or a positive user id.
    static User From(const UserAuthService::LoginReply& reply);
    static void Describe(Zorvan::JsonMembers<User>& json);
};

/// Who is logged in. User and session are empty while nobody is.
struct SdkState {
    /// The id of this device.
    std::string UniqueId;
    LoginStatus Status = LoginStatus::UnLogin;
    /// The kind of the last login or renewal. A logout leaves it.
    UniversalSdkType CurrentLoginType = UniversalSdkType::Unknown;
    Accounts::User User;
    Accounts::Session Session;
    SdkLoginView View;
};

} // namespace Quorlimend::Services::Accounts
