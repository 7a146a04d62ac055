/*
 * Runs the real client against a local server with canned JSON, and checks the parsed document and
 * the requests that arrived. Each test scripts a body, then blocks on the result; one body serves
 * every call until the next replaces it.
 */
#include "service/privacy/AgreementClient.h"

#include <gmock/gmock.h>

#include "engine/net/Network.h"
#include "service/transport/TestServer.h"

namespace Quorlimend::Agreement::V1 {
namespace {

class AgreementClientTest : public testing::Test {
protected:
    TestServer server;
    // Members are built in order of declaration, so the server must stay above the client that
    // takes its address.
    const AgreementClient client{server.GetAddress(), std::make_shared<Zorvan::HttpClient>()};

    AgreementClientTest() { Zorvan::Network::SetReachable(true); }
    ~AgreementClientTest() override { Zorvan::Network::SetReachable(std::nullopt); }

    void Reply(const std::string& body) {
        // The body is captured by value, since the handler runs after Reply has returned.
        server.SetReply([body](const TestServer::Request&) { return TestServer::Answer{200, body}; });
    }
};

TEST_F(AgreementClientTest, EitherMethodFetchesTheDocument) {
    Reply(R"({"id": "v2", "gameVersion": "1.4", "modalConfig": {"width": 3}, "agreements": [
        {"name": "Terms", "url": "https://example.org/terms", "isAuthorized": true}, {"name": "Partners"}]})");
    // A braced list is evaluated from left to right, so the GET has finished before the POST
    // starts.
    for (const AgreementInfo& document :
         {client.AgreementsGetAsync().GetResult(), client.AgreementsPostAsync().GetResult()}) {
        EXPECT_EQ(document.Id, "v2");
        EXPECT_EQ(document.GameVersion, "1.4");
        EXPECT_EQ(document.ModalConfig["width"].AsInteger(), 3);
        const std::vector<Agreement>& list = document.Agreements.value();
        ASSERT_EQ(list.size(), 2u);
        EXPECT_EQ(list[0].Url, "https://example.org/terms");
        EXPECT_TRUE(list[0].IsAuthorized);
        EXPECT_EQ(list[1].Name, "Partners");
        EXPECT_FALSE(list[1].IsAuthorized);
    }
    EXPECT_EQ(server.GetLast().GetHeader("Content-Length"), "0");
    EXPECT_THAT(server.TakeRequests(), testing::ElementsAre("GET /Agreement/Agreements", "POST /Agreement/Agreements"));
}

TEST_F(AgreementClientTest, MembersMayBeMissingButTheConsentFlagIsNeverNull) {
    Reply("{}");
    const AgreementInfo empty = client.AgreementsGetAsync().GetResult();
    EXPECT_FALSE(empty.Agreements);
    EXPECT_TRUE(empty.ModalConfig.IsNone());

    // A missing flag reads as false, but an explicit null fails the whole call.
    Reply(R"({"agreements": [{"isAuthorized": null}]})");
    EXPECT_THROW(client.AgreementsGetAsync().GetResult(), Services::Core::ApiException);
}

} // namespace
} // namespace Quorlimend::Agreement::V1
