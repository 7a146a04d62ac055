#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "service/config/UniversalSdkType.h"

namespace Zorvan {
template<class R> class JsonMembers;
}

// What the account clients send. A member without a value is left out of the request.

namespace Quorlimend::Services::UserAuthService {

using DuveRed::Config::UniversalSdkType;

/// The account service's own numbering of login kinds. Above 16 it differs from UniversalSdkType.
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

/// The way on which a verification code is sent.
enum class VerificationKind : std::int32_t { Email = 1, Phone = 2 };

/// A login with account and password, or with the credential of a guest or a channel.
struct LoginArgs {
    UniversalSdkType LoginType{};
    std::optional<std::string> Account{};
    std::optional<std::string> Password{};
    std::optional<std::string> Credential{}; ///< A JSON text.
    static void Describe(Zorvan::JsonMembers<LoginArgs>& json);
};

/// Registers an account for a phone number, with the code that was sent there.
struct RegisterByPhoneArgs {
    std::optional<std::string> Phone{};
    std::optional<std::string> Password{};
    std::optional<std::string> Verification_code{};
    static void Describe(Zorvan::JsonMembers<RegisterByPhoneArgs>& json);
};

/// Registers an account for an email address.
struct RegisterByEmailArgs {
    std::optional<std::string> Email{};
    std::optional<std::string> Password{};
    static void Describe(Zorvan::JsonMembers<RegisterByEmailArgs>& json);
};

/// Has a verification code sent to a phone or an email address.
struct SendVerificationCodeArgs {
    VerificationKind Type{};
    std::optional<std::string> Account{}; ///< The number or address that receives the code.
    static void Describe(Zorvan::JsonMembers<SendVerificationCodeArgs>& json);
};

/// Asks whether a code is the one that was sent to an account.
struct VerifyCodeArgs {
    std::optional<std::string> Account{};
    std::optional<std::string> Code{};
    static void Describe(Zorvan::JsonMembers<VerifyCodeArgs>& json);
};

/// Gives a new password to the account with an email address.
struct ResetPasswordByEmailArgs {
    std::optional<std::string> Email{};
    std::optional<std::string> Password{};
    static void Describe(Zorvan::JsonMembers<ResetPasswordByEmailArgs>& json);
};

/// Gives a new password to the account with a phone number, with the code that was sent there.
struct ResetPasswordByPhoneArgs {
    std::optional<std::string> Phone{};
    std::optional<std::string> Password{};
    std::optional<std::string> Code{};
    static void Describe(Zorvan::JsonMembers<ResetPasswordByPhoneArgs>& json);
};

/// Asks for the player's profile, and names the kinds of login that this distribution of the game offers.
struct GetUserProfileWhereInput {
    std::optional<std::vector<UniversalSdkType>> GrantTypes{};
    static void Describe(Zorvan::JsonMembers<GetUserProfileWhereInput>& json);
};

/// The new values of an account.
struct PasswordAuthUpdateInput {
    std::optional<std::string> Phone{};
    std::optional<std::string> Email{};
    std::optional<std::string> Password{};
    static void Describe(Zorvan::JsonMembers<PasswordAuthUpdateInput>& json);
};

/// The proof that a change comes from the account's owner.
struct DoubleCheckOption {
    std::optional<std::string> Password{};
    LoginType VerificationBy{};
    std::optional<std::string> VerificationCode{};
    static void Describe(Zorvan::JsonMembers<DoubleCheckOption>& json);
};

/// Changes the phone, email or password of an account.
struct EditUserProfileArgs {
    std::optional<PasswordAuthUpdateInput> UpdateInput{};
    std::optional<DoubleCheckOption> DoubleCheck{};
    static void Describe(Zorvan::JsonMembers<EditUserProfileArgs>& json);
};

// The service knows these requests too; no client of the game sends them.

/// Logs in with a token from Apple.
struct AppleLogin {
    std::optional<std::string> IdentityToken{};
    static void Describe(Zorvan::JsonMembers<AppleLogin>& json);
};

/// Logs in with a token from Google Play.
struct GooglePlayLoginArgs {
    std::optional<std::string> Token{};
    std::optional<std::string> Uid{};
    std::optional<std::string> Email{};
    static void Describe(Zorvan::JsonMembers<GooglePlayLoginArgs>& json);
};

/// Binds a further kind of login to the account.
struct BindArgs {
    UniversalSdkType BindType{};
    std::optional<std::string> Credential{};
    static void Describe(Zorvan::JsonMembers<BindArgs>& json);
};

/// Has the credential for a kind of login checked.
struct InspectArgs {
    UniversalSdkType InspectType{};
    std::optional<std::string> Credential{};
    static void Describe(Zorvan::JsonMembers<InspectArgs>& json);
};

/// Logs in with account and password. Its kind of login is the account service's own number.
struct PasswordLogin {
    UserAuthService::LoginType LoginType{};
    std::optional<std::string> Account{};
    std::optional<std::string> Password{};
    static void Describe(Zorvan::JsonMembers<PasswordLogin>& json);
};

} // namespace Quorlimend::Services::UserAuthService
