/*
 * Sends requests through the core's clients to the local test server and checks both what goes out
 * and how each kind of answer comes back. Generated clients end a failed request in an
 * ApiException, whose number comes from the body, the status or the cause of the failure;
 * CallFunction reports a code in its result instead of throwing. The tests set the server's reply
 * first, then ask, then look at the failure or at the request the server recorded. The timeout
 * belongs to the shared HTTP client, so a test that shortens it affects the requests that follow.
 */
#include "CoreTest.h"
#include "engine/crypto/Gzip.h"
#include "engine/net/HttpErrors.h"
#include "engine/platform/Platform.h"
#include "service/core/AccessTokenClient.h"

namespace Quorlimend::Services::Core {
namespace {

using namespace std::chrono_literals;
using testing::StartsWith;

class ServiceClientTest : public CoreTest {
protected:
    // FromHttpRequest turns the thrown ApiException into a result that carries it. A request that
    // succeeds has no error to give, so value() makes the test fail.
    template<class T> static ApiException GetFailure(const Zorvan::Task<T>& request) {
        return FromHttpRequest<ApiException>(request).GetResult().Error.value();
    }
    ApiException AskInVain() { return GetFailure(core->GetQuestionnaireClient().AnswerStatusAsync({"survey"})); }
};

TEST_F(ServiceClientTest, EveryBadAnswerEndsInItsErrorNumber) {
    const std::string unreadable =
        "Could not deserialize the response body stream as Quorlimend.Questionnaire.V1.AnswerStatusReply.";
    const std::string null = "Response was null which was not expected.", unsent = "Error making api request";
    // The JSON stands behind 400 blanks, so an answer that breaks or stalls after 300 bytes ends
    // before it. That tests a failure while the body is being read, not just one at its start.
    const std::string padded = std::string(400, ' ') + "{}";
    // The header announces two layers of packing while the body has one, so the second unpacking
    // meets plain text and fails.
    const std::vector<std::string> packedTwice{"Content-Encoding: gzip", "Content-Encoding: gzip"};
    const Zorvan::Bytes packedOnce = Zorvan::Gzip(Zorvan::AsBytes("{}"));
    // Status -1 means that no whole answer arrived: 30 for a broken connection, 31 for a timeout,
    // even if a 400 had already begun. A 400 or 401 takes the number from its body, so {"error":
    // 7} gives 7, but a 500 with {"error": 2} gives 100 and quotes the body. A 429 gives 33
    // without reading a body. The 203 case shows "(null)" in place of its body, which keeps the
    // token in it out of the message.
    const struct {
        Answer answer;
        int status, error;
        std::string message;
    } cases[] = {
        {{200, ""}, 200, 100, null},
        {{200, "null"}, 200, 100, null},
        {{200, "<html>"}, 200, 100, unreadable},
        {{200, "[]"}, 200, 100, unreadable},
        {{200, R"({"answered": null})"}, 200, 100, unreadable},
        {{200, std::string(5000, '[') + std::string(5000, ']')}, 200, 100, unreadable},
        {{200, "{}" + std::string(9 << 20, ' ')}, 200, 100, unreadable},
        {{200, {packedOnce.begin(), packedOnce.end()}, packedTwice}, 200, 100, "Could not unpack the response body."},
        {{201, "{}"}, 201, 100, "The HTTP status code of the response was not expected (201)."},
        {{203, R"({"session": {"token": "secret"}})"},
         203,
         100,
         "The HTTP status code of the response was not expected (203).\n\nStatus: 203\nResponse: \n(null)"},
        {{400, R"({"error": 10001, "msg": "no"})"}, 400, 10001, "Bad Request"},
        {{401, R"({"error": 7})"}, 401, 7, "Unauthorized"},
        {{401, ""}, 401, 100, null},
        {{400, R"({"error": null})"},
         400,
         100,
         "Could not deserialize the response body stream as Quorlimend.Services.Core.Errors.ErrorResponse."},
        {{429},
         429,
         33,
         "The HTTP status code of the response was not expected (429).\n\nStatus: 429\nResponse: \n(null)"},
        {{500, R"({"error": 2})"}, 500, 100, "Server Error\n\nStatus: 500\nResponse: \n{\"error\": 2}"},
        {{.breaksAfter = 5}, -1, 30, unsent},
        {{.body = padded, .breaksAfter = 300}, -1, 30, unsent},
        {{.stallsAfter = 0}, -1, 31, unsent},
        {{.body = padded, .stallsAfter = 300}, -1, 31, unsent},
        {{.status = 400, .body = padded, .stallsAfter = 300}, -1, 31, unsent},
    };
    const Zorvan::LogCapture log;
    for (const auto& [answer, status, error, message] : cases) {
        SCOPED_TRACE(Zorvan::Concat(answer.status, " ", answer.body.substr(0, 30), " -> ", error));
        // A stalled answer ends by timeout alone, so those cases wait briefly. The others get 20
        // seconds, lest a slow machine turn their number into 31. A stall after 0 bytes counts as
        // set too.
        http->timeout = answer.stallsAfter ? 300ms : 20s;
        Reply(answer);
        const ApiException failure = AskInVain();
        EXPECT_EQ(failure.StatusCode, status);
        EXPECT_EQ(failure.Result.Error, error);
        EXPECT_THAT(failure.what(), StartsWith(message));
    }
    // The exception names only the type it could not read; the log tells which field was wrong.
    // This line comes from the case with a null "answered".
    EXPECT_THAT(log.GetText(), testing::HasSubstr("answered: expected true or false, found nothing\n"));
}

TEST_F(ServiceClientTest, NothingIsSentOfflineAndADeadServerIsANetworkFailure) {
    Zorvan::Network::SetReachable(false);
    const ApiException offline = AskInVain();
    // Offline has a status of its own, -100, but shares number 30 with a broken connection.
    // CallFunction reports it as 10005.
    EXPECT_EQ(offline.StatusCode, -100);
    EXPECT_EQ(offline.Result.Error, 30);
    EXPECT_EQ((core->Client.CallFunction<int, int>("Rank", 1).GetResult().ErrorCode), 10005);
    EXPECT_TRUE(server.TakeRequests().empty());

    Zorvan::Network::SetReachable(true);
    // The temporary server is gone at the end of this statement, which leaves an address where
    // nobody listens.
    core->GetQuestionnaireClient().BaseUrl = TestServer().GetAddress();
    EXPECT_EQ(AskInVain().Result.Error, 30);
}

TEST_F(ServiceClientTest, AnExceptionTellsTheCauseAndHowLongToWait) {
    // Without a status or body from a server, the number can come from the cause alone.
    const auto numberFor = [](std::exception_ptr cause) { return ApiException("", -1, {}, {}, cause).Result.Error; };
    // Puts the reason inside an HttpRequestError, as the number depends on the inner exception: a
    // bare error gives 30, a cancelled task inside it 31 and a TLS error 32.
    const auto within = [](const auto& reason) {
        return std::make_exception_ptr(Zorvan::HttpRequestError("", std::make_exception_ptr(reason)));
    };
    EXPECT_EQ(numberFor(nullptr), 100);
    EXPECT_EQ(numberFor(std::make_exception_ptr(Zorvan::HttpRequestError(""))), 30);
    EXPECT_EQ(numberFor(within(Zorvan::TaskCancelled())), 31);
    EXPECT_EQ(numberFor(within(Zorvan::TlsError(""))), 32);

    // With no header the wait is 10 seconds, of two headers the last counts, and a date instead of
    // a number of seconds gives 0.
    const std::pair<std::vector<std::string>, const char*> delays[] = {
        {{}, "10"}, {{"Retry-After: 5", "Retry-After: 7"}, "7"}, {{"Retry-After: Fri, 01 Jan 2027 00:00:00 GMT"}, "0"}};
    for (const auto& [headers, seconds] : delays) {
        Reply({429, std::string(2000, 'x'), headers});
        const ApiException failure = AskInVain();
        EXPECT_EQ(failure.Result.Errordetails.value().at("Retry-After"), seconds);
        EXPECT_EQ(failure.Result.Errordetails->at("Response").size(), 2000u);
        // The message quotes 512 of the 2000 characters, while the details keep the whole body.
        EXPECT_THAT(failure.what(), testing::EndsWith("\n" + std::string(512, 'x')));
    }
}

TEST_F(ServiceClientTest, ARequestSaysWhoIsAsking) {
    const Zorvan::Platform machine = Zorvan::Platform::Get();
    Zorvan::Platform german = machine;
    german.culture = Zorvan::Culture("de-DE");
    german.version = "4.5";
    // The platform has to be changed before Start, so that the core made there takes its culture
    // and version from it.
    Zorvan::Platform::Set(german);
    Start();
    core->Context.SetToken("first");
    core->Context.SetToken("second");
    Reply({200, R"({"url": "page"})"});
    EXPECT_EQ(Await(core->GetQuestionnaire("survey")), "page");

    const auto request = server.GetLast();
    EXPECT_EQ(request.method + " " + request.path + " " + request.body,
              R"(POST /Questionnaire/GetByUrl {"url":"survey"})");
    const std::string uniqueId = "x-unique-id: " + core->Context.GetUniqueId();
    // The match is exact, so a header sent twice or one too many fails it; "Bearer second" alone
    // shows that a new token replaces the old. The 16 bytes are the length of {"url":"survey"}.
    EXPECT_THAT(Zorvan::Split(Zorvan::Trim(request.headers), '\n'),
                testing::UnorderedElementsAre(StartsWith("Host: "), "x-distro-id: desktop", uniqueId, "x-locale: de-DE",
                                              "x-game-version: 4.5", "x-game-lang: English", "x-game-id: zorvan",
                                              "Accept-Language: en-DE, de-DE", "Authorization: Bearer second",
                                              "Accept: application/json", StartsWith("Accept-Encoding: gzip"),
                                              "Content-Type: application/json", "Content-Length: 16"));

    core->Context.SetToken("");
    EXPECT_FALSE(http->GetDefaultHeaders().Contains("Authorization"));
    // A known language name is joined with the machine's region, so "Chinese" gives zh-Hans-DE,
    // while "FarsiIran" brings its own region. A name that is not known, or is in the wrong case
    // as "english" is, adds nothing and leaves the machine's de-DE.
    const std::pair<const char*, std::vector<std::string>> languages[] = {{"Chinese", {"zh-Hans-DE", "de-DE"}},
                                                                          {"FarsiIran", {"fa-IR", "de-DE"}},
                                                                          {"ChineseSimplified", {"de-DE"}},
                                                                          {"english", {"de-DE"}}};
    for (const auto& [language, tags] : languages) {
        core->Context.SetGameLang(language);
        EXPECT_EQ(http->GetDefaultHeaders().GetValues("Accept-Language"), tags);
        EXPECT_EQ(http->GetDefaultHeaders().GetValues("x-game-lang"), std::vector<std::string>{language});
    }
    // The platform is set for the whole process, so later tests need the machine's own back.
    Zorvan::Platform::Set(machine);
}

TEST_F(ServiceClientTest, AnOperationWithoutRecordsSendsAnEmptyBodyAndReadsNone) {
    // The slashes at the end of the base address must not show up in the path, which has to begin
    // with a single one.
    const Questionnaire::V1::AccessTokenClient client(server.GetAddress() + "//", http);
    Reply({200, "no JSON"});
    EXPECT_NO_THROW(client.RefreshAsync().GetResult());
    const auto request = server.GetLast();
    EXPECT_EQ(request.method + " " + request.path, "PUT /AccessToken/Refresh");
    EXPECT_EQ(request.GetHeader("Content-Type"), "application/json; charset=utf-8");
    EXPECT_EQ(request.GetHeader("Content-Length"), "0");
    EXPECT_EQ(request.GetHeader("Accept"), "");

    Reply({200, R"("abc")"});
    // The client is a temporary that dies at the end of this line, so the task must own whatever
    // it still needs.
    const auto outlivesItsClient = Questionnaire::V1::AccessTokenClient("", http).GetAsync();
    EXPECT_EQ(outlivesItsClient.GetResult(), "abc");
}

TEST_F(ServiceClientTest, OnlyLongBodiesArePackedAndPackedAnswersAreRead) {
    const Zorvan::Bytes packed = Zorvan::Gzip(Zorvan::AsBytes(R"({"answered": true})"));
    Reply({200, {packed.begin(), packed.end()}, {"Content-Encoding: gzip"}});
    auto& client = core->GetQuestionnaireClient();
    // The JSON around the text takes 10 characters, so a length of 800 means 790 letters and a
    // body of exactly 800 bytes.
    const auto send = [&](std::size_t length) {
        EXPECT_TRUE(client.AnswerStatusAsync({std::string(length - 10, 'a')}).GetResult().Answered);
        return server.GetLast();
    };
    EXPECT_EQ(send(800).body.size(), 800u);
    client.EnableRequestCompression = true;
    // Packing begins at 800 bytes: 799 stay plain even when it is enabled, and 800 are packed.
    EXPECT_EQ(send(799).body.size(), 799u);
    const auto request = send(800);
    EXPECT_EQ(request.GetHeader("Content-Encoding"), "gzip");
    EXPECT_EQ(Zorvan::Gunzip(Zorvan::AsBytes(request.body)).size(), 800u);
}

TEST_F(ServiceClientTest, ATypedCallEndsInACodeWhateverHappens) {
    // The body's errorCode counts for the 404 but not for the 503, which gives 10007. An "ok":
    // true in a failed answer changes nothing, and "{}" gives code 0 though the call failed, so
    // callers must look at Ok and not at the code. Unreadable or broken answers give 10003, a
    // timeout 10006.
    const std::pair<Answer, int> cases[] = {
        {{503, R"({"errorCode": 5})"}, 10007},
        {{404, R"({"errorCode": 5, "ok": true})"}, 5},
        {{400, "{}"}, 0},
        {{400, ""}, 10003},
        {{500, "<html>"}, 10003},
        {{200, "[]"}, 10003},
        {{.breaksAfter = 5}, 10003},
        {{.stallsAfter = 0}, 10006},
    };
    for (const auto& [answer, code] : cases) {
        http->timeout = answer.stallsAfter ? 300ms : 20s;
        Reply(answer);
        const auto result = core->Client.CallFunction<int, int>("Rank", 1).GetResult();
        EXPECT_FALSE(result.Ok);
        EXPECT_EQ(result.ErrorCode, code) << answer.status << " " << answer.body;
    }
    // The last case left the short timeout behind.
    http->timeout = 20s;
    Reply({200, "42"});
    const auto result = core->Client.CallFunction<int, int>("Rank", 1).GetResult();
    EXPECT_TRUE(result.Ok);
    EXPECT_EQ(result.Data, 42);
    EXPECT_EQ(server.GetLast().path, "/functions/Rank");
}

TEST(QueryValueTest, EachKindOfValueHasItsText) {
    EXPECT_EQ(ServiceClient::ConvertToString(true), "true");
    EXPECT_EQ(ServiceClient::ConvertToString(std::optional<int>()), "");
    EXPECT_EQ(ServiceClient::ConvertToString(Zorvan::Bytes{1, 2}), "AQI=");
    // An empty element keeps its place, so the list begins with a comma.
    EXPECT_EQ(ServiceClient::ConvertToString(std::vector<std::string>{"", "b"}), ",b");
    EXPECT_EQ(ServiceClient::ConvertToString(std::vector{1, 2}), "1,2");
}

TEST(ResultTest, AFailedResultKeepsItsErrorAndHidesItsData) {
    using Outcome = FetchConfigurationsResult<int>;
    Outcome failed = Outcome::Err({FetchConfigurationsErrorKind::UnknownError});
    // Data is filled on purpose: UnwrapOr must go by the error and return 7, not the 3 found here.
    failed.Data = 3;
    EXPECT_EQ(failed.UnwrapOr(7), 7);
    // Map hands the error on to the new result type without calling the function, which would
    // throw another exception than the one expected below.
    const auto mapped = failed.Map([](int) -> std::string { throw std::logic_error("not to be called"); });
    EXPECT_THAT([&] { mapped.Unwrap(); }, testing::ThrowsMessage<std::runtime_error>("Failure: UnknownError\r\n"));
    EXPECT_EQ(Outcome::Ok(3).Map([](int number) { return number * 2.5; }).Unwrap(), 7.5);
    // Only the named exception type becomes a result; another one stays an error of the task.
    EXPECT_TRUE(FromHttpRequest<ApiException>(Zorvan::Task<int>::FromError(std::runtime_error("other"))).GetError());
}

} // namespace
} // namespace Quorlimend::Services::Core
