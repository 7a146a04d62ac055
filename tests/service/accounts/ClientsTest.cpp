#include "service/accounts/AccountsFixture.h"
#include "service/accounts/clients/IdcheckRecords.h"
#include "service/accounts/clients/MailRecords.h"

namespace Quorlimend::Services::Accounts {
namespace {

using ClientsTest = ScriptedAccounts;

TEST_F(ClientsTest, EachFlowSendsItsEndpointExactlyTheMembersThatItFills) {
    using C = AccountSdkController;
    Start([](Distro& distro) {
        distro.GrantTypes->push_back(std::make_shared<DuveRed::Config::NativeAuthGrantType>("Guest"));
    });
    LogIn();
    const auto expectSent = [&](const std::string& path, const std::string& body, bool wantsReply) {
        const auto request = server.GetLast();
        EXPECT_EQ(request.method + " " + request.path + " " + request.body, "POST " + path + " " + body);
        EXPECT_EQ(request.GetHeader("Accept") == "application/json", wantsReply) << path;
        EXPECT_EQ(request.GetHeader("Authorization"), "Bearer token-7") << path;
    };

    Run([] { return C::EmailOrPhoneLogin(AdasPhone, " pass word\u3000"); });
    expectSent("/UserAuth/Login", R"({"loginType":"Phone","account":"13800000001","password":"pass word"})", true);
    Await(sdk->Login({.Type = UniversalSdkType::Guest, .AutoRenew = false}));
    expectSent("/UserAuth/Login",
               R"({"loginType":"Guest","credential":"{\"UniqueId\":\")" + State().UniqueId + R"(\"}"})", true);
    Await(sdk->GetUserProfile(AccountSdk::GetUserProfileMode::Remote));
    expectSent("/UserProfile/GetUserProfile", R"({"grantTypes":["Email","Guest"]})", true);
    Run([] { return C::EmailChangeAccount("bo@example.org", "old", "012345"); });
    expectSent("/UserProfile/UpdatePasswordAuthInfo",
               R"({"updateInput":{"email":"bo@example.org"},)"
               R"("doubleCheck":{"password":"old","verificationBy":0,"verificationCode":"012345"}})",
               true);
    Manager().Client.UserProfile.LogoutAsync().GetResult();
    expectSent("/UserProfile/Logout", "", true);

    Run([] { return C::PhoneRegiste(AdasPhone, "012345", Password, Password); });
    expectSent("/UserAuth/RegisterByPhone",
               R"({"phone":"13800000001","password":"ember1234","verification_code":"012345"})", true);
    Run([] { return C::EmailRegiste(Ada, "012345", Password, Password); });
    expectSent("/UserAuth/RegisterByEmail", R"({"email":"ada@example.org","password":"ember1234"})", false);
    Run([] { return C::SendEmailCode(Ada); });
    expectSent("/UserAuth/SendVerificationCode", R"({"type":1,"account":"ada@example.org"})", false);
    Run([] { return C::VerifySmsCode(AdasPhone, "012345"); });
    expectSent("/UserAuth/ValidateVerificationCode", R"({"account":"13800000001","code":"012345"})", false);
    Run([] { return C::CommonChangePassword(Ada, Password, Password, "012345"); });
    expectSent("/UserAuth/ResetPasswordByEmail", R"({"email":"ada@example.org","password":"ember1234"})", false);
    Run([] { return C::CommonChangePassword(AdasPhone, Password, Password, "012345"); });
    expectSent("/UserAuth/ResetPasswordByPhone", R"({"phone":"13800000001","password":"ember1234","code":"012345"})",
               false);
}

TEST_F(ClientsTest, OfflineTheTwoClientsFailInTheirOwnWaysAndSendNothing) {
    const auto describeFailure = [](const auto& request) {
        try {
            request.GetResult();
        } catch (const Core::ApiException& error) {
            return std::pair(error.StatusCode, error.Result.Error);
        }
        return std::pair(200, 0);
    };
    Zorvan::Network::SetReachable(false);
    EXPECT_EQ(describeFailure(Manager().Client.UserAuth.LoginAsync({})), std::pair(400, 10005));
    EXPECT_EQ(describeFailure(Manager().Client.UserProfile.LogoutAsync()), std::pair(-100, 30));
    EXPECT_EQ(Await(sdk->Login({})).Error.Error, LoginErrorCode::NetworkUnavailable);
    EXPECT_THAT(server.TakeRequests(), IsEmpty());
}

TEST(AccountRecordsTest, NullIsRefusedOnlyWhereAValueIsNeeded) {
    using UserAuthService::LoginReply;
    using Zorvan::FromJson;
    const auto reply = FromJson<LoginReply>(
        R"({"user": {"email": null, "appleGameCenter": {"teamPlayId": "team"}}, "nativeUser": {"type": "Steam"}})");
    EXPECT_EQ(reply.User->AppleGameCenter.TeamPlayerId, "team");
    EXPECT_EQ(reply.NativeUser->Type, UniversalSdkType::Steam);
    EXPECT_THROW(FromJson<LoginReply>(R"({"isNewUser": null})"), Zorvan::JsonShapeError);

    using Idcheck::V1::ValidateResponse;
    EXPECT_EQ(static_cast<int>(FromJson<ValidateResponse>(R"({"status": "PENDING"})").Status), 3);
    EXPECT_THROW(FromJson<ValidateResponse>(R"({"user": {"name": "Ada"}})"), Zorvan::JsonShapeError);
    EXPECT_EQ(Zorvan::ToJson(MailService::V1::ReadMailsRequest()), "{}");
}

} // namespace
} // namespace Quorlimend::Services::Accounts
