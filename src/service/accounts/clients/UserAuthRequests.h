#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "service/config/UniversalSdkType.h"

namespace Zorvan {
template<class R> class JsonMembers;
}

// Requests to the account service. Members without a value are not sent.

namespace Quorlimend::Services::UserAuthService {

using DuveRed::Config::UniversalSdkType;

/// The kinds of login, with the numbers that the account service uses. Don't convert a LoginType to a UniversalSdkType:
/// numbers above 16 have other meanings there.
enum class LoginType : std::int32_t {
    Unknown = 0,
    AccountName = 1,
    Phone = 2,
    Email = 3,
    Carrier = 4,
    Sms = 5,
    Channel6 = 6,
    Google = 8,
    AppleGameCenter = 9,
    Steam = 10,
    Guest = 11,
    Apple = 12,
    Channel13 = 13,
    Channel14 = 14,
    Channel15 = 15,
    GooglePlay = 16,
    Channel17 = 17,
    Channel18 = 18,
    Channel19 = 19,
    Channel20 = 20,
    Channel21 = 21,
    Channel22 = 22,
    Channel23 = 23,
    Channel24 = 24,
    Channel25 = 25,
};

/// Whether a verification code is sent by email or to a phone.
enum class VerificationKind : std::int32_t { Email = 1, Phone = 2 };

/// A request to log in, either with Account and Password or with a Credential.
struct LoginArgs {
    UniversalSdkType LoginType{};
    std::optional<std::string> Account{};
    std::optional<std::string> Password{};
    /// JSON that identifies a guest, or a player who has logged in at an app store.
    std::optional<std::string> Credential{};
    static void Describe(Zorvan::JsonMembers<LoginArgs>& json);
};

/// A request to register an account for a phone number. Verification_code is the code that was sent to the phone.
struct RegisterByPhoneArgs {
    std::optional<std::string> Phone{};
    std::optional<std::string> Password{};
    std::optional<std::string> Verification_code{};
    static void Describe(Zorvan::JsonMembers<RegisterByPhoneArgs>& json);
};

/// A request to register an account for an email address.
struct RegisterByEmailArgs {
    std::optional<std::string> Email{};
    std::optional<std::string> Password{};
    static void Describe(Zorvan::JsonMembers<RegisterByEmailArgs>& json);
};

/// A request to send a verification code to a phone or an email address.
struct SendVerificationCodeArgs {
    VerificationKind Type{};
    std::optional<std::string> Account{}; ///< The phone number or email address that receives the code.
    static void Describe(Zorvan::JsonMembers<SendVerificationCodeArgs>& json);
};

/// A request to check a verification code. Account is the phone number or email address that the code was sent to.
struct VerifyCodeArgs {
    std::optional<std::string> Account{};
    std::optional<std::string> Code{};
    static void Describe(Zorvan::JsonMembers<VerifyCodeArgs>& json);
};

/// A request to set a new password for the account with this email address.
struct ResetPasswordByEmailArgs {
    std::optional<std::string> Email{};
    std::optional<std::string> Password{};
    static void Describe(Zorvan::JsonMembers<ResetPasswordByEmailArgs>& json);
};

/// A request to set a new password for the account with this phone number. Code is the code that was sent to the phone.
struct ResetPasswordByPhoneArgs {
    std::optional<std::string> Phone{};
    std::optional<std::string> Password{};
    std::optional<std::string> Code{};
    static void Describe(Zorvan::JsonMembers<ResetPasswordByPhoneArgs>& json);
};

/// A request for the player's profile. GrantTypes are the kinds of login that this build of the game offers.
struct GetUserProfileWhereInput {
    std::optional<std::vector<UniversalSdkType>> GrantTypes{};
    static void Describe(Zorvan::JsonMembers<GetUserProfileWhereInput>& json);
};

/// The new phone number, email address or password of an account.
struct PasswordAuthUpdateInput {
    std::optional<std::string> Phone{};
    std::optional<std::string> Email{};
    std::optional<std::string> Password{};
    static void Describe(Zorvan::JsonMembers<PasswordAuthUpdateInput>& json);
};

/// The password and the verification code with which a player confirms a change of the account.
struct DoubleCheckOption {
    std::optional<std::string> Password{};
    LoginType VerificationBy{};
    std::optional<std::string> VerificationCode{};
    static void Describe(Zorvan::JsonMembers<DoubleCheckOption>& json);
};

/// A request to change the phone number, email address or password of an account.
struct EditUserProfileArgs {
    std::optional<PasswordAuthUpdateInput> UpdateInput{};
    std::optional<DoubleCheckOption> DoubleCheck{};
    static void Describe(Zorvan::JsonMembers<EditUserProfileArgs>& json);
};

// More requests that the account service accepts. The game never sends them.

/// A request to log in with a token from Apple.
struct AppleLogin {
    std::optional<std::string> IdentityToken{};
    static void Describe(Zorvan::JsonMembers<AppleLogin>& json);
};

/// A request to log in with a token from Google Play.
struct GooglePlayLoginArgs {
    std::optional<std::string> Token{};
    std::optional<std::string> Uid{};
    std::optional<std::string> Email{};
    static void Describe(Zorvan::JsonMembers<GooglePlayLoginArgs>& json);
};

/// A request to link the player's account to an app store, so that the player can log in through this store.
struct BindArgs {
    UniversalSdkType BindType{};
    std::optional<std::string> Credential{};
    static void Describe(Zorvan::JsonMembers<BindArgs>& json);
};

/// A request to check whether Credential is valid for the kind of login in InspectType.
struct InspectArgs {
    UniversalSdkType InspectType{};
    std::optional<std::string> Credential{};
    static void Describe(Zorvan::JsonMembers<InspectArgs>& json);
};

/// A request to log in with account and password. LoginType is a number of the account service, not a UniversalSdkType.
struct PasswordLogin {
    UserAuthService::LoginType LoginType{};
    std::optional<std::string> Account{};
    std::optional<std::string> Password{};
    static void Describe(Zorvan::JsonMembers<PasswordLogin>& json);
};

} // namespace Quorlimend::Services::UserAuthService
