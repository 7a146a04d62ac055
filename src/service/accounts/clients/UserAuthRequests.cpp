#include "service/accounts/clients/UserAuthRequests.h"

#include "engine/storage/JsonShape.h"

namespace Quorlimend::Services::UserAuthService {

using Zorvan::JsonByName;
using Zorvan::JsonMembers;

void LoginArgs::Describe(JsonMembers<LoginArgs>& json) {
    json.Member("loginType", &LoginArgs::LoginType, JsonByName)
        .Member("account", &LoginArgs::Account)
        .Member("password", &LoginArgs::Password)
        .Member("credential", &LoginArgs::Credential);
}

void RegisterByPhoneArgs::Describe(JsonMembers<RegisterByPhoneArgs>& json) {
    json.Member("phone", &RegisterByPhoneArgs::Phone)
        .Member("password", &RegisterByPhoneArgs::Password)
        .Member("verification_code", &RegisterByPhoneArgs::Verification_code);
}

void RegisterByEmailArgs::Describe(JsonMembers<RegisterByEmailArgs>& json) {
    json.Member("email", &RegisterByEmailArgs::Email).Member("password", &RegisterByEmailArgs::Password);
}

void SendVerificationCodeArgs::Describe(JsonMembers<SendVerificationCodeArgs>& json) {
    json.Member("type", &SendVerificationCodeArgs::Type).Member("account", &SendVerificationCodeArgs::Account);
}

void VerifyCodeArgs::Describe(JsonMembers<VerifyCodeArgs>& json) {
    json.Member("account", &VerifyCodeArgs::Account).Member("code", &VerifyCodeArgs::Code);
}

void ResetPasswordByEmailArgs::Describe(JsonMembers<ResetPasswordByEmailArgs>& json) {
    json.Member("email", &ResetPasswordByEmailArgs::Email).Member("password", &ResetPasswordByEmailArgs::Password);
}

void ResetPasswordByPhoneArgs::Describe(JsonMembers<ResetPasswordByPhoneArgs>& json) {
    json.Member("phone", &ResetPasswordByPhoneArgs::Phone)
        .Member("password", &ResetPasswordByPhoneArgs::Password)
        .Member("code", &ResetPasswordByPhoneArgs::Code);
}

void GetUserProfileWhereInput::Describe(JsonMembers<GetUserProfileWhereInput>& json) {
    json.Member("grantTypes", &GetUserProfileWhereInput::GrantTypes, JsonByName);
}

void PasswordAuthUpdateInput::Describe(JsonMembers<PasswordAuthUpdateInput>& json) {
    json.Member("phone", &PasswordAuthUpdateInput::Phone)
        .Member("email", &PasswordAuthUpdateInput::Email)
        .Member("password", &PasswordAuthUpdateInput::Password);
}

void DoubleCheckOption::Describe(JsonMembers<DoubleCheckOption>& json) {
    json.Member("password", &DoubleCheckOption::Password)
        .Member("verificationBy", &DoubleCheckOption::VerificationBy)
        .Member("verificationCode", &DoubleCheckOption::VerificationCode);
}

void EditUserProfileArgs::Describe(JsonMembers<EditUserProfileArgs>& json) {
    json.Member("updateInput", &EditUserProfileArgs::UpdateInput)
        .Member("doubleCheck", &EditUserProfileArgs::DoubleCheck);
}

void AppleLogin::Describe(JsonMembers<AppleLogin>& json) { json.Member("identityToken", &AppleLogin::IdentityToken); }

void GooglePlayLoginArgs::Describe(JsonMembers<GooglePlayLoginArgs>& json) {
    json.Member("token", &GooglePlayLoginArgs::Token)
        .Member("uid", &GooglePlayLoginArgs::Uid)
        .Member("email", &GooglePlayLoginArgs::Email);
}

void BindArgs::Describe(JsonMembers<BindArgs>& json) {
    json.Member("bindType", &BindArgs::BindType, JsonByName).Member("credential", &BindArgs::Credential);
}

void InspectArgs::Describe(JsonMembers<InspectArgs>& json) {
    json.Member("inspectType", &InspectArgs::InspectType, JsonByName).Member("credential", &InspectArgs::Credential);
}

void PasswordLogin::Describe(JsonMembers<PasswordLogin>& json) {
    json.Member("loginType", &PasswordLogin::LoginType)
        .Member("account", &PasswordLogin::Account)
        .Member("password", &PasswordLogin::Password);
}

} // namespace Quorlimend::Services::UserAuthService
