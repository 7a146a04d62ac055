/*
 * Checks what the back end serves from the content and rules that its owner can edit, such as
 * announcements, agreements, login switches and the real-name files. A test edits a section
 * through SetContent or SetRule, asks over the network and compares the answer, mostly without a
 * restart in between. Requests that need a header of their own go through an HttpClient instead of
 * the fixture's backend. The last test drives the game's sync code, which depends on a certificate
 * callback that has to be set before the first sync and is cleared at the end.
 */
#include "BackendTest.h"
#include "engine/crypto/Bytes.h"
#include "engine/net/HttpClient.h"
#include "engine/net/ServerCertificate.h"
#include "service/common/Crypt.h"
#include "service/common/FileSync.h"
#include "service/common/ServiceReset.h"
#include "service/common/ServiceSettings.h"
#include "service/common/TimeUtil.h"
#include "service/transport/CertificatePolicy.h"

namespace Zorvan::Backend {
namespace {

class ContentTest : public BackendTest {
protected:
    // Drops the status of the answer, so a test that expects a refusal calls backend.Send itself.
    // The body has to be JSON.
    Data Fetch(const std::string& method, const std::string& path, const std::string& body = "") {
        return Data::Parse(backend.Send(method, path, body).body);
    }
};

TEST_F(ContentTest, AnEditShowsAtTheNextRequestAndOutlastsARestart) {
    // The time is in milliseconds: noon on 15 March 2030 is 1899806400 seconds after the start of
    // 1970. Leaving the last five digits open gives the clock 100 seconds to move on.
    EXPECT_THAT(Fetch("GET", "/Time/UtcNow")["time"].AsText(), testing::MatchesRegex("18998064[0-9]{5}"));
    EXPECT_EQ(Fetch("GET", "/Announcement/Announcements").GetItems().at(0)["announcementKind"].AsInteger(), 1);
    const std::string question = Json("{'url': '{0}'}", {ServiceSettings::Get("questionnaireUrl").AsText()});
    // Before any edit the answer leads to a page that the back end serves itself, which the next
    // line loads.
    const std::string page = Fetch("POST", "/Questionnaire/GetByUrl", question)["url"].AsText();
    EXPECT_THAT(backend.Send("GET", page).body, HasSubstr("<h1>Questionnaire</h1>"));

    backend.SetContent("announcements", "[]");
    backend.SetContent("configurations", Json("{'luck': 7}"));
    backend.SetContent("questionnaire", Json("{'url': 'https://example.com/ask', 'answered': true}"));
    backend.SetContent("distro", Json("{'allowNewPlayer': false, 'newPlayerDenyMessage': 'Full'}"));
    // No restart has happened yet, so this shows that the edit is picked up by the running server.
    EXPECT_EQ(Fetch("GET", "/Announcement/Announcements").ToJson(), "[]");
    backend.Start();
    // The configurations arrive as a text that holds JSON, not as a nested object, hence AsText.
    // The space after the colon is gone because the server writes the JSON anew.
    EXPECT_EQ(Fetch("POST", "/Configurator/Configurations")["configurations"].AsText(), Json("{'luck':7}"));
    EXPECT_EQ(Fetch("POST", "/Questionnaire/GetByUrl", question)["url"].AsText(), "https://example.com/ask");
    EXPECT_TRUE(Fetch("POST", "/Questionnaire/AnswerStatus", question)["answered"].AsBool());
    // The edit named two of the four fields. The other two come back with defaults that let
    // players log in.
    EXPECT_EQ(Fetch("POST", "/Distro/Setting").ToJson(),
              Json("{'allowLogin':true,'loginDenyMessage':'','allowNewPlayer':false,'newPlayerDenyMessage':'Full'}"));
}

TEST_F(ContentTest, AMistakeInTheContentIsNamedAndOpensNoDoor) {
    backend.CreateAccount(Phone, Password);
    backend.SetContent("distro", Json("{'allowLogin': 'no'}"));
    // The text 'no' is not a boolean. The login fails with 500 instead of falling back to the
    // default, which would let the player in although the owner meant to close the game.
    EXPECT_EQ(LogIn(Phone, Password).status, 500);
    EXPECT_THAT(log.GetErrors(), HasSubstr("content.json:3: allowLogin"));
    // An empty section is valid and means the defaults, so the same login works again without a
    // restart.
    backend.SetContent("distro", "{}");
    EXPECT_EQ(LogIn(Phone, Password).status, 200);
    backend.SetContent("announcements", Json("[{'id': 'monday'}]"));
    EXPECT_EQ(backend.Send("GET", "/Announcement/Announcements").status, 500);
    EXPECT_THAT(log.GetErrors(), HasSubstr("an announcement's id is the text \"monday\", expected a GUID"));
}

TEST_F(ContentTest, APageOfAnotherSiteCanAskForNothing) {
    // Accepts every certificate, so that the status depends on the Origin header alone.
    HttpClient client({.certificateCallback = [](const ServerCertificate&) { return true; }});
    const std::string origins[] = {Concat("http://localhost:", backend.GetHttpPort()),
                                   Concat("https://localhost:", backend.GetHttpsPort())};
    // Four requests in all: the binary interface over HTTP and a JSON one over HTTPS, each with a
    // foreign origin and with "null", which browsers send for pages without an origin of their
    // own, such as sandboxed frames.
    for (const std::string& address : {origins[0] + "/client_rpc", origins[1] + "/Distro/Setting"})
        for (const char* origin : {"https://example.com", "null"}) {
            HttpRequest request("POST", address);
            request.headers.Set("Origin", origin);
            EXPECT_EQ(client.Send(request).GetResult().status, 403) << address << " " << origin;
        }
}

TEST_F(ContentTest, EachAgreementLeadsToItsPage) {
    // Without values Json fills no places, so "{0}" stays in the text and must also survive the
    // server's building of the page. The doubled backslash puts the JSON escape for a line break
    // into the text.
    backend.SetContent("agreement", Json("{'agreements': [{'name': 'Away', 'url': 'https://example.com/terms'}, "
                                         "{'name': 'Here', 'isAuthorized': true, 'text': 'a <b>\\n{0}'}]}"));
    const Data document = Fetch("POST", "/Agreement/Agreements");
    const std::vector<Data>& agreements = document["agreements"].GetItems();
    ASSERT_EQ(agreements.size(), 2u);
    // An agreement with a url of its own keeps it, and a missing isAuthorized counts as false.
    EXPECT_EQ(agreements[0].ToJson(), Json("{'name':'Away','url':'https://example.com/terms','isAuthorized':false}"));
    const std::string page = agreements[1]["url"].AsText();
    EXPECT_THAT(page, testing::StartsWith("http://localhost:"));
    // Markup in the text is escaped, and each line of it becomes a paragraph.
    EXPECT_THAT(backend.Send("GET", page).body, HasSubstr("<h1>Here</h1>\n<p>a &lt;b&gt;</p>\n<p>{0}</p>"));
    // One more character at the end of the address must lead to no page, rather than to the
    // nearest agreement.
    EXPECT_EQ(backend.Send("GET", page + "0").status, 404);
}

TEST_F(ContentTest, ATextComesInTheLanguageOfTheGameOrElseInItsFirst) {
    const std::string texts = Json("{'en': 'Closed', 'zh': '关闭'}");
    // The inserted texts already have double quotes, which the later replacement of single quotes
    // leaves as they are.
    backend.SetContent("distro", Json("{'loginDenyMessage': {0}}", {texts}));
    backend.SetContent("announcements",
                       Json("[{'id': '6f1d3c52-8a47-4b0e-9c15-2e7b90d4a631', 'title': {0}}]", {texts}));
    backend.SetContent("agreement", Json("{'agreements': [{'name': {'en': 'Terms', 'zh': '协议'}, "
                                         "'text': {'en': 'Be kind', 'zh': '与人为善'}}]}"));
    HttpClient client({.certificateCallback = [](const ServerCertificate&) { return true; }});
    // The first listed language that the text has wins, and "zh-Hans" counts as "zh". For "fr"
    // there is no match, so the text's first language, English, is used. "../zh" is not read as
    // "zh" either.
    const std::array<const char*, 4> cases[] = {{"zh-Hans, en-US", "协议", "与人为善", "关闭"},
                                                {"en, zh-CN", "Terms", "Be kind", "Closed"},
                                                {"fr", "Terms", "Be kind", "Closed"},
                                                {"../zh", "Terms", "Be kind", "Closed"}};
    for (const auto& [languages, name, text, closed] : cases) {
        const auto fetch = [&](const char* method, const char* path) {
            HttpRequest request(method, Concat("https://localhost:", backend.GetHttpsPort(), path));
            request.headers.Set("Accept-Language", languages);
            return Data::Parse(ToText(client.Send(request).GetResult().ReadBytes().GetResult()));
        };
        EXPECT_EQ(fetch("POST", "/Distro/Setting")["loginDenyMessage"].AsText(), closed) << languages;
        EXPECT_EQ(fetch("GET", "/Announcement/Announcements").GetItems().at(0)["title"].AsText(), closed) << languages;
        const Data document = fetch("GET", "/Agreement/Agreements");
        // This refers into document, which therefore has to be a variable that lives on, not a
        // temporary.
        const Data& agreement = document["agreements"].GetItems().at(0);
        EXPECT_EQ(agreement["name"].AsText(), name) << languages;
        // The languages are not passed on with this request, so the url itself must lead to the
        // text in the right one.
        EXPECT_THAT(backend.Send("GET", agreement["url"].AsText()).body, HasSubstr(text)) << languages;
    }
}

TEST_F(ContentTest, TheGameSyncsRulesAndHolidaysOverPinnedTls) {
    ServiceReset::Run();
    ServerTrust::SetCallback(&Quorlimend::RPC::CertificatePolicy::IsAccepted);
    const TemporaryFolder local;
    // Returns the list of files that the sync has renewed, so its size tells whether anything was
    // fetched.
    const auto sync = [&](const std::string& base, const std::string& folder) {
        const std::string address = ServiceSettings::Get("contentServer").AsText() + base;
        return OstraCommon::Utils::FileSync::RefreshUseSvrFolder(address, folder, local.GetPath()).GetResult();
    };
    // The synced file is encrypted. Reading the age from it shows that the game's key and vector
    // fit what the server has written.
    const auto readAge = [&] {
        const std::string json = Quorlimend::Utils::DESCrypt::GetInstance().Decrypt(
            Files::ReadText(local / "RealName/RealNameConfig.data"), ServiceSettings::GetKey("realNameKey"),
            ServiceSettings::GetKey("realNameVector"));
        return Data::Parse(json)["Channel2RealNameConfig"]["alpha_test"]["AgeOfCADPA"].AsInteger();
    };
    EXPECT_EQ(sync("/game/zorvan", "RealName").size(), 1u);
    EXPECT_EQ(readAge(), 12);
    // The other base serves the same content, so nothing has to be fetched again until a rule
    // changes.
    EXPECT_EQ(sync("/game-test/zorvan", "RealName").size(), 0u);
    backend.SetRule("AgeOfCADPA", "16");
    EXPECT_EQ(sync("/game-test/zorvan", "RealName").size(), 1u);
    EXPECT_EQ(readAge(), 16);

    backend.SetRule("VocationDays", Json("[{'Item1': '2030-05-01T00:00:00', 'Item2': 5}]"));
    backend.SetRule("WorkingDays", Json("['2030-04-28T00:00:00']"));
    sync("/game", "RealNameVacation");
    // Unlike the real-name rules, the calendar is parsed without being decrypted.
    const Data calendar = Data::ParseFile(local / "RealNameVacation/VacationAndWorkdayConfig.data");
    const auto toDate = [](const Data& seconds) {
        return Quorlimend::Utils::TimeUtil::ToDateTime(seconds.AsInteger()).ToString("yyyy-MM-dd HH");
    };
    // The day is set as a date and arrives as a number of seconds. Hour 00 shows that no time zone
    // has shifted it on the way there and back.
    EXPECT_EQ(toDate(calendar["VacationDays"].GetItems().at(0)["Item1"]), "2030-05-01 00");
    EXPECT_EQ(calendar["VacationDays"].GetItems().at(0)["Item2"].AsInteger(), 5);
    EXPECT_EQ(toDate(calendar["WorkingDays"].GetItems().at(0)), "2030-04-28 00");
    // The callback is static and would otherwise stay in force for later tests in the same
    // process.
    ServerTrust::SetCallback(nullptr);
}

} // namespace
} // namespace Zorvan::Backend
