/*
 * Tests accounts from the outside: codes, mailed links, sessions, resets, changes, bans, guests,
 * and requests that are malformed or come all at once. Most helpers send one request and return
 * its outcome as text, the status followed by an error number if there is one, such as "200" or
 * "400 1". The numbers belong to their endpoint, so a wrong code is 1 when validated, 2 when
 * registering and 3 when resetting. Codes and links come from the back end's outbox, so they must
 * have been sent before a test can read them.
 */
#include <thread>

#include "BackendTest.h"
#include "GuestDistribution.h"

namespace Zorvan::Backend {
namespace {

class AccountsTest : public BackendTest {
protected:
    std::string SendCode(const std::string& account) {
        // The type has to fit the account: a phone number sent with type 1 is refused with "400
        // 1".
        const std::string type = account.find('@') == std::string::npos ? "2" : "1";
        return Post("/UserAuth/SendVerificationCode", Json("{'type': {0}, 'account': '{1}'}", {type, account}));
    }
    std::string GetNewCode(const std::string& account) {
        // An account gets one code a minute, so without this wait a second call would be refused
        // and the old code returned. Codes and sessions that a test already holds grow a minute
        // older with it.
        Wait(60);
        EXPECT_EQ(SendCode(account), "200");
        return backend.GetLastCode(account);
    }
    std::string Validate(const std::string& code) {
        return Post("/UserAuth/ValidateVerificationCode", Json("{'account': '{0}', 'code': '{1}'}", {Phone, code}));
    }
    std::string PostEmail(const std::string& endpoint, const std::string& password, const std::string& token = "") {
        return Post("/UserAuth/" + endpoint, Json("{'email': '{0}', 'password': '{1}'}", {Email, password}), token);
    }
    std::string RegisterPhone(const std::string& code) {
        return Post("/UserAuth/RegisterByPhone",
                    Json("{'phone': '{0}', 'password': '{1}', 'verification_code': '{2}'}", {Phone, Password, code}));
    }
    // The input is a list of members without braces, which the format supplies. That lets a case
    // pass no member, one or several.
    std::string Update(const std::string& token, const std::string& input, const std::string& password,
                       const std::string& code) {
        return Post("/UserProfile/UpdatePasswordAuthInfo",
                    Json("{'updateInput': {{0}}, 'doubleCheck': {'password': '{1}', 'verificationBy': 0, "
                         "'verificationCode': '{2}'}}",
                         {input, password, code}),
                    token);
    }
};

TEST_F(AccountsTest, ACodeLastsTenMinutesOrFiveWrongTries) {
    EXPECT_EQ(Validate(""), "400 1");
    std::string code = GetNewCode(Phone);
    // The code is accepted at 590 seconds and refused at 590 + 10 = 600, so the tenth minute is
    // already outside.
    Wait(590);
    EXPECT_EQ(Validate(code), "200");
    Wait(10);
    EXPECT_EQ(Validate(code), "400 1");

    code = GetNewCode(Phone);
    // Wrong tries count together across endpoints: four at the registration and one at the
    // validation make five, after which even the right code fails. The successful validation in
    // between does not reset the count.
    for (int i = 0; i < 4; ++i) EXPECT_EQ(RegisterPhone("wrong"), "400 2");
    EXPECT_EQ(Validate(code), "200");
    EXPECT_EQ(Validate("wrong"), "400 1");
    EXPECT_EQ(Validate(code), "400 1");

    code = GetNewCode(Phone);
    // Validating leaves a code usable, but registering with it uses it up.
    EXPECT_EQ(Validate(code), "200");
    EXPECT_EQ(RegisterPhone(code), "200");
    EXPECT_EQ(Validate(code), "400 1");
    // The number is taken by now, so even a fresh code gets error 1, not the 2 of a wrong code.
    EXPECT_EQ(RegisterPhone(GetNewCode(Phone)), "400 1");
}

TEST_F(AccountsTest, AnAccountGetsOneCodeAMinute) {
    backend.CreateAccount(Phone, Password);
    const std::string outbox = backend.ReadOutbox();
    Wait(30);
    // Sent directly because the test needs the headers, which the outcome text leaves out.
    const Answer refused =
        backend.Send("POST", "/UserAuth/SendVerificationCode", Json("{'type': 2, 'account': '{0}'}", {Phone}));
    EXPECT_EQ(refused.status, 429);
    // 30 of the 60 seconds remain. The pattern also takes 20 to 29, since time passes while the
    // request is on its way.
    EXPECT_THAT(refused.headers, testing::Contains(testing::MatchesRegex("Retry-After: (30|2.)")));
    EXPECT_EQ(backend.ReadOutbox(), outbox);
    // The limit is kept for each account, so another one gets its code at once.
    EXPECT_EQ(SendCode(Email), "200");
    Wait(30);
    EXPECT_EQ(SendCode(Phone), "200");
}

TEST_F(AccountsTest, ALinkWorksOnceAndForAnHour) {
    EXPECT_EQ(PostEmail("RegisterByEmail", "too1late"), "200");
    Wait(3600);
    EXPECT_FALSE(backend.OpenLastLink(Email));

    // The first registration was never completed, so the address is still free.
    EXPECT_EQ(PostEmail("RegisterByEmail", Password), "200");
    Wait(3590);
    // A HEAD request neither confirms the registration nor uses up the link, which still opens
    // afterwards.
    EXPECT_EQ(backend.Send("HEAD", backend.GetLastLink(Email)).status, 404);
    EXPECT_EQ(Outcome(LogIn(Email, Password)), "400 2");
    EXPECT_TRUE(backend.OpenLastLink(Email));
    // The first visit used the link up.
    EXPECT_FALSE(backend.OpenLastLink(Email));
    // Upper and lower case make no difference in an address, and the password is the one from the
    // link that was opened, not from the one that expired.
    EXPECT_EQ(Outcome(LogIn("Ada@Example.com", Password)), "200");
    EXPECT_EQ(Outcome(LogIn(Email, "too1late")), "400 10001");
    EXPECT_EQ(PostEmail("RegisterByEmail", Password), "400 1");
}

TEST_F(AccountsTest, AnOlderMailChangesNothingOnceANewerOneWasUsed) {
    backend.CreateAccount(Email, Password);
    EXPECT_EQ(PostEmail("ResetPasswordByEmail", "older11mail", GetToken(Email)), "200");
    const std::string older = backend.GetLastLink(Email);
    Wait(61);
    EXPECT_EQ(PostEmail("ResetPasswordByEmail", "newer22mail", GetToken(Email)), "200");
    EXPECT_TRUE(backend.OpenLastLink(Email));
    // This link is only about a minute old and would last an hour, so it is the newer reset that
    // makes it fail, not its age.
    EXPECT_NE(backend.Send("GET", older).status, 200);
    EXPECT_EQ(Outcome(LogIn(Email, "newer22mail")), "200");
}

TEST_F(AccountsTest, ALoginDescribesTheUserAndItsSessionLastsThirtyDays) {
    const std::int64_t id = backend.CreateAccount(Email, Password);
    EXPECT_EQ(std::to_string(id).size(), 15u);
    const Data reply = Data::Parse(LogIn(Email, Password).body);
    constexpr double noon = 1'899'806'400;
    EXPECT_EQ(reply["session"]["uid"].AsInteger(), id);
    // Thirty days are 30 * 86,400 = 2,592,000 seconds. The tolerance of 60 covers the time that
    // the test itself takes.
    EXPECT_NEAR(reply["session"]["expire"].AsReal(), noon + 2'592'000, 60);
    EXPECT_NEAR(reply["user"]["createdAt"].AsReal(), noon, 60);
    EXPECT_EQ(reply["user"]["email"].AsText(), Email);
    EXPECT_EQ(reply["player"]["id"].AsInteger(), id);

    const std::string token = reply["session"]["token"].AsText();
    // These are sessions of their own beside the first, so that one can be ended and one refreshed
    // without touching the others.
    const std::string refreshed = GetToken(Email), ended = GetToken(Email);
    EXPECT_EQ(Post("/UserProfile/Logout", "", ended), "200");
    EXPECT_EQ(UseToken(ended), "401 10001");
    // Stops a minute before the sessions run out. Only one is refreshed there, so after the last
    // minute the other has ended while the refreshed one still works.
    Wait(2'592'000 - 60);
    EXPECT_EQ(backend.Send("GET", "/AccessToken/Get", "", token).body, '"' + token + '"');
    EXPECT_EQ(backend.Send("PUT", "/AccessToken/Refresh", "", refreshed).status, 200);
    Wait(60);
    EXPECT_EQ(UseToken(token), "401 10001");
    EXPECT_EQ(UseToken(refreshed), "200");
    EXPECT_EQ(Post("/Distro/Setting", "", token), "200");

    // The part after the last slash is what makes the link secret. Neither it nor the password and
    // the tokens may turn up in the traces.
    const std::string link = backend.GetLastLink(Email);
    for (const std::string& secret : {Password, token, refreshed, link.substr(link.rfind('/') + 1)})
        EXPECT_THAT(ReadAllTraces(), Not(HasSubstr(secret)));
}

TEST_F(AccountsTest, AResetEndsEverySessionButTheOneThatAsked) {
    EXPECT_EQ(PostEmail("ResetPasswordByEmail", "another77"), "400 1");
    backend.CreateAccount(Email, Password);
    backend.CreateAccount(Phone, Password);
    const std::string asker = GetToken(Email), other = GetToken(Email), stranger = GetToken(Phone);
    // Asking changes nothing yet: until the link is opened, the other session goes on and the new
    // password is refused.
    EXPECT_EQ(PostEmail("ResetPasswordByEmail", "another77", asker), "200");
    EXPECT_EQ(UseToken(other), "200");
    EXPECT_EQ(Outcome(LogIn(Email, "another77")), "400 10001");
    EXPECT_TRUE(backend.OpenLastLink(Email));
    // The session that asked survives, the same user's other one ends, and the one of a different
    // account is not affected.
    EXPECT_EQ(UseToken(asker) + ", " + UseToken(other) + ", " + UseToken(stranger), "200, 401 10001, 200");
    EXPECT_EQ(Outcome(LogIn(Email, Password)), "400 10001");
    EXPECT_EQ(Outcome(LogIn(Email, "another77")), "200");

    const auto resetByPhone = [&](const std::string& code) {
        return Post("/UserAuth/ResetPasswordByPhone",
                    Json("{'phone': '{0}', 'password': 'Third!pass', 'code': '{1}'}", {Phone, code}));
    };
    const std::string code = GetNewCode(Phone);
    // The wrong try leaves the code valid, while the successful reset uses it up.
    EXPECT_EQ(resetByPhone("wrong"), "400 3");
    EXPECT_EQ(resetByPhone(code), "200");
    EXPECT_EQ(resetByPhone(code), "400 3");
    // The reset by phone was sent without a token, so no session counts as the one that asked and
    // this one ends too.
    EXPECT_EQ(UseToken(stranger), "401 10001");
    EXPECT_EQ(Outcome(LogIn(Phone, "Third!pass")), "200");
}

TEST_F(AccountsTest, AChangeNeedsThePasswordAndACodeSentToTheNewAccount) {
    const std::int64_t id = backend.CreateAccount(Email, Password);
    backend.CreateAccount("bob@example.com", Password);
    const std::string token = GetToken(Email), phone = "'phone': '" + Phone + "'", code = GetNewCode(Phone);
    const std::array<std::string, 4> cases[] = {
        {phone, Password, "", "400 1"},
        {phone, "", code, "400 2"},
        {"", Password, code, "400 3"},
        {phone + ", 'email': 'new@example.com'", Password, code, "400 3"},
        {"'phone': 'new@example.com'", Password, code, "400 3"},
        {"'email': 'new@example.com'", Password, code, "400 4"},
        {phone, "mistaken1", code, "400 5"},
        {"'email': '" + Email + "'", Password, code, "400 6"},
        {"'email': 'BOB@example.com'", Password, code, "400 8"},
        {phone, Password, code, "200"},
        {phone, Password, code, "400 7"},
    };
    for (const auto& [input, password, givenCode, outcome] : cases)
        EXPECT_EQ(Update(token, input, password, givenCode), outcome) << input;
    // The number was added to the existing user, so logging in with it leads to the same id.
    EXPECT_EQ(Data::Parse(LogIn(Phone, Password).body)["user"]["id"].AsInteger(), id);

    // The code goes to the address that is being added, not to the old one, which no longer logs
    // in afterwards.
    EXPECT_EQ(Update(token, "'email': 'new@example.com'", Password, GetNewCode("new@example.com")), "200");
    EXPECT_EQ(Outcome(LogIn(Email, Password)), "400 2");
    EXPECT_EQ(Update(token, "'password': 'another77'", Password, GetNewCode("new@example.com")), "200");
    // The user has one password for both accounts, so the change made with a code from the mail
    // address holds for the phone too.
    EXPECT_EQ(Outcome(LogIn(Phone, "another77")), "200");
}

TEST_F(AccountsTest, TheOwnerCanBanAUserAndCloseTheDoors) {
    const std::int64_t id = backend.CreateAccount(Phone, Password);
    const std::string token = GetToken(Phone);
    // Registered while the doors are still open, so that there is a link to try once they are
    // closed.
    EXPECT_EQ(PostEmail("RegisterByEmail", Password), "200");
    backend.SetContent("distro", Json("{'allowLogin': false, 'loginDenyMessage': 'Later', 'allowNewPlayer': false}"));
    const Answer closed = LogIn(Phone, Password);
    EXPECT_EQ(Outcome(closed), "400 10016");
    EXPECT_EQ(Data::Parse(closed.body)["errordetails"]["localizedDetail"].AsText(), "Later");
    // Closing the login also stops sessions that began earlier.
    EXPECT_EQ(UseToken(token), "400 10016");
    EXPECT_EQ(PostEmail("RegisterByEmail", Password), "400 3");
    EXPECT_FALSE(backend.OpenLastLink(Email));

    // Replaces the whole member, which lifts both restrictions. The address still cannot log in,
    // as its link was refused while new players were shut out.
    backend.SetContent("distro", "{}");
    EXPECT_EQ(Outcome(LogIn(Email, Password)), "400 2");
    backend.Ban(id, "Cheated");
    // Someone with the wrong password is told only that. The ban and its reason are shown once the
    // password is right.
    EXPECT_EQ(Outcome(LogIn(Phone, "mistaken1")), "400 10001");
    const Answer banned = LogIn(Phone, Password);
    EXPECT_EQ(Outcome(banned), "400 10004");
    EXPECT_EQ(Data::Parse(banned.body)["errordetails"].ToJson(),
              Json("{'uid':'{0}','reason':'Cheated','localizedDetail':'Cheated'}", {std::to_string(id)}));
    EXPECT_EQ(UseToken(token), "400 10004");
}

TEST_F(AccountsTest, AGuestIsKnownByTheirDeviceWhereTheDistributionHasGuests) {
    const auto enter = [&](const std::string& credential) {
        return backend.Send("POST", "/UserAuth/Login",
                            MakeRecord({{"loginType", "Guest"}, {"credential", credential}}).ToJson());
    };
    const auto readId = [](const Answer& answer) { return Data::Parse(answer.body)["session"]["uid"].AsInteger(); };
    const std::string tablet = Json("{'UniqueId':'my tablet'}"), laptop = Json("{'UniqueId':'my laptop'}");
    EXPECT_EQ(Outcome(enter(tablet)), "400 1") << "the shipped distribution has none";

    // Stays until the end of the test and then restores the assets folder. The running server
    // notices the change without a restart, as the next login shows.
    const GuestDistribution distribution;
    const Answer first = enter(tablet);
    ASSERT_EQ(Outcome(first), "200");
    EXPECT_TRUE(Data::Parse(first.body)["isNewUser"].AsBool());
    EXPECT_EQ(UseToken(Data::Parse(first.body)["session"]["token"].AsText()), "200");
    // After a restart on the same folder the tablet must get the same id, so the guest cannot be
    // known from the server's memory alone.
    backend.Start();
    const Answer again = enter(tablet);
    EXPECT_EQ(readId(again), readId(first));
    EXPECT_FALSE(Data::Parse(again.body)["isNewUser"].AsBool());
    EXPECT_NE(readId(enter(laptop)), readId(first));
    EXPECT_THAT(ReadAllTraces(), Not(HasSubstr("my tablet")));

    // A credential must be an object whose UniqueId is a text that is neither empty nor as long as
    // 2000 characters.
    const std::string invalid[] = {"",
                                   "{}",
                                   "[",
                                   Json("{'UniqueId':''}"),
                                   Json("{'UniqueId':7}"),
                                   Json("{'UniqueId':'{0}'}", {std::string(2000, 'x')})};
    for (const std::string& credential : invalid) EXPECT_EQ(Outcome(enter(credential)), "400 1") << credential;
    // Shuts out devices that are not known yet. The laptop has entered before and is still let in.
    backend.SetContent("distro", Json("{'allowNewPlayer': false, 'newPlayerDenyMessage': 'Full'}"));
    EXPECT_EQ(Outcome(enter(Json("{'UniqueId':'my phone'}"))), "400 10017");
    EXPECT_EQ(Outcome(enter(laptop)), "200");
    backend.Ban(readId(first), "Cheated");
    EXPECT_EQ(Outcome(enter(tablet)), "400 10004");
    // This drops the rule about new players again, so the laptop is refused because of the login
    // alone.
    backend.SetContent("distro", Json("{'allowLogin': false}"));
    EXPECT_EQ(Outcome(enter(laptop)), "400 10016");
}

TEST_F(AccountsTest, GuessesAtPasswordsHoldUpNobodyElse) {
    backend.CreateAccount(Email, Password);
    const std::string token = GetToken(Email);
    // Declared before the threads, because they are joined when their vector is destroyed and
    // count down until then. The loop reads the number once, before the first thread starts.
    std::atomic<int> unanswered = 24;
    std::vector<std::jthread> guessers;
    for (int i = unanswered; i > 0; --i)
        guessers.emplace_back([&] {
            EXPECT_EQ(Outcome(LogIn(Email, "mistaken1")), "400 10001");
            --unanswered;
        });
    while (unanswered == 24) std::this_thread::yield();
    // The wait above ends with the first answered guess, so these requests arrive while the others
    // are still being worked on.
    for (int i = 0; i < 4; ++i) EXPECT_EQ(UseToken(token), "200");
    EXPECT_EQ(Outcome(LogIn(Email, Password)), "200");
    // More than 8 of the 24 guesses must still be open after four token checks and a login. If
    // those five had queued behind the guesses, fewer would be left.
    EXPECT_GT(unanswered, 8);
}

TEST_F(AccountsTest, OneCodeMakesOneAccountHoweverManyAskAtOnce) {
    const std::string code = GetNewCode(Phone);
    std::atomic<int> made = 0;
    {
        // The threads are joined at the end of this block, so the count is final when it is
        // compared.
        std::vector<std::jthread> players;
        // Adds 1 for a success and 0 otherwise. All six use the same valid code, and just one may
        // win.
        for (int i = 0; i < 6; ++i) players.emplace_back([&] { made += RegisterPhone(code) == "200"; });
    }
    EXPECT_EQ(made, 1);
}

TEST_F(AccountsTest, HostileRequestsGetAClientErrorAndChangeNothing) {
    const auto registration = [](const std::string& email, const std::string& password) {
        return Json("{'email': '{0}', 'password': '{1}'}", {email, password});
    };
    // The bodies probe limits from both sides. 60,000 brackets are read and found malformed, while
    // 70,000 blanks are too large and get 413. A password of 7 characters is too short and one of
    // 1 + 32 = 33 too long. The doubled backslashes leave an escape in the JSON, so the line break
    // or null character appears only once the server has parsed it. The last row shows that the
    // plain HTTP port does not offer registration.
    const std::array<std::string, 3> cases[] = {
        {"/UserAuth/Login", "", "400 1"},
        {"/UserAuth/Login", "null", "400 1"},
        {"/UserAuth/Login", "{\"password\": \"hunter22", "400 1"},
        {"/UserAuth/Login", std::string(60'000, '['), "400 1"},
        {"/UserAuth/Login", std::string(70'000, ' '), "413"},
        {"/UserAuth/Login", Json("{'loginType': 'Guest', 'credential': '{}'}"), "400 1"},
        {"/UserAuth/Login", Json("{'loginType': 'Email', 'account': ['a@b.cd'], 'password': 7}"), "400 1"},
        {"/UserAuth/Login", Json("{'loginType': 'Phone', 'account': 'a@b.cd', 'password': 'x'}"), "400 1"},
        {"/UserAuth/Login", R"({"loginType": "Email", "account": "' OR 1=1 --@b.cd", "password": "x"})", "400 1"},
        {"/UserAuth/RegisterByEmail", "\xff\xfe", "400 2"},
        {"/UserAuth/RegisterByEmail", registration("a@b.cd\\n", Password), "400 2"},
        {"/UserAuth/RegisterByEmail", registration("a@b.cd\\u0000", Password), "400 2"},
        {"/UserAuth/RegisterByEmail", registration(std::string(300, 'a') + "@b.cd", Password), "400 2"},
        {"/UserAuth/RegisterByEmail", registration(Phone, Password), "400 2"},
        {"/UserAuth/RegisterByEmail", registration(Email, "seven77"), "400 2"},
        {"/UserAuth/RegisterByEmail", registration(Email, "a" + std::string(32, '1')), "400 2"},
        {"/UserAuth/RegisterByEmail", registration(Email, "nodigits"), "400 2"},
        {"/UserAuth/RegisterByEmail", registration(Email, "with blank1"), "400 2"},
        {"/UserAuth/RegisterByPhone", Json("{'phone': '{0}', 'password': '{1}'}", {Phone, Password}), "400 2"},
        {"/UserAuth/SendVerificationCode", Json("{'type': 1, 'account': '{0}'}", {Phone}), "400 1"},
        {"/UserAuth/SendVerificationCode", Json("{'type': 2, 'account': '2380000000'}"), "400 1"},
        {"/UserAuth/ResetPasswordByPhone", "[]", "400 2"},
        {"/UserProfile/UpdatePasswordAuthInfo", "{}", "401 10001"},
        {"/UserProfile/Logout", "", "401 10001"},
        {"/Questionnaire/GetByUrl", "{}", "400 1"},
        {"/Time/UtcNow", "", "405"},
        {"/functions/Anything", "{}", "404"},
        {"/client_rpc", "short", "400"},
        {"/%2e%2e/server.db", "", "404"},
        {Concat("http://localhost:", backend.GetHttpPort(), "/UserAuth/RegisterByEmail"), registration(Email, Password),
         "404"},
    };
    // The token is not a real one, so the two profile requests get 401. The body is cut to 80
    // characters to keep a failure message readable.
    for (const auto& [path, body, outcome] : cases)
        EXPECT_EQ(Post(path, body, "nonsense"), outcome) << path << " " << body.substr(0, 80);
    // An empty outbox shows that no row got as far as sending a code or link.
    EXPECT_EQ(backend.ReadOutbox(), "");
    EXPECT_EQ(log.GetText(), "");
    // Throws if refused, so it also proves that the server still works and that the address was
    // not taken by a row above.
    backend.CreateAccount(Email, Password);
}

} // namespace
} // namespace Zorvan::Backend
