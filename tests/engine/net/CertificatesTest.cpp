/*
 * Runs servers with certificate chains made on the spot and checks what a client's certificate
 * callback is shown and who has the last word on accepting them. Look returns what was found out
 * about a chain; its callback accepts whatever comes, so faulty chains can be studied too. The
 * roots and the callback in ServerTrust belong to the whole process, so each test makes roots of
 * its own and the last one takes its callback away again.
 */
#include <algorithm>

#include <gtest/gtest.h>

#include "backend/WebServer.h"
#include "engine/net/HttpClient.h"
#include "engine/net/HttpErrors.h"

namespace Zorvan {
namespace {

using Backend::Answer;
using Backend::Certificate;
using Backend::CertificateChain;
using Backend::Request;
using Backend::WebServer;

/// Returns what the certificate callback gets to see of a server with this chain.
ServerCertificate Look(const CertificateChain& chain, const std::string& host = "127.0.0.1") {
    const WebServer server([](const Request&) { return Answer(); }, 0, chain);
    ServerCertificate seen;
    HttpClient client({.certificateCallback = [&](const ServerCertificate& certificate) {
        seen = certificate;
        return true;
    }});
    HttpRequest request("GET", server.GetAddress());
    // Changes the name the certificate is checked against, while the connection still goes to
    // 127.0.0.1.
    if (host != "127.0.0.1") request.host = host;
    EXPECT_EQ(client.Send(request).GetResult().status, 200);
    return seen;
}

std::vector<std::string> Thumbprints(const ServerCertificate& certificate) {
    std::vector<std::string> thumbprints;
    for (const auto& element : certificate.chain) thumbprints.push_back(element.thumbprint);
    return thumbprints;
}

using Faults = std::vector<ChainFault>;

TEST(Certificates, FaultsAreKeptApart) {
    const Certificate root = Certificate::MakeRoot("Known root"), foreign = Certificate::MakeRoot("Foreign root");
    const Certificate middle = root.Issue({.name = "Middle", .isAuthority = true});
    // Just the known root becomes trusted; the middle certificate has to come from the server, and
    // the foreign root stays unknown.
    ServerTrust::AddRoots(root.ToPem());
    const Certificate::Wish wish{.name = "Server", .hosts = {"127.0.0.1", "api.example.test"}};

    const Certificate own = middle.Issue(wish);
    const ServerCertificate good = Look({own, middle}, "api.example.test");
    EXPECT_TRUE(good.IsFaultless());
    EXPECT_EQ(good.host, "api.example.test");
    // The server sent two certificates; the third is the trusted root, which completes the chain.
    // The order runs from the server's own up to the root.
    EXPECT_EQ(Thumbprints(good), (std::vector{own.GetThumbprint(), middle.GetThumbprint(), root.GetThumbprint()}));
    EXPECT_EQ(good.chain[1].subject, "CN = Middle");
    EXPECT_LT(good.chain[0].notBefore, good.checkedAt);
    EXPECT_GT(good.chain[0].notAfter, good.checkedAt);

    // A wrong name is told by a flag of its own, apart from the list of faults.
    EXPECT_TRUE(Look({own, middle}, "other.example.test").hasWrongName);
    // Without the middle certificate nothing links the server's own to the root.
    EXPECT_EQ(Look({own}).faults, Faults{ChainFault::PartialChain});
    EXPECT_EQ(Look({foreign.Issue(wish), foreign}).faults, Faults{ChainFault::UnknownRoot});

    Certificate::Wish late = wish;
    // Valid from ten to five days ago, so it has expired. The known root signs it directly, which
    // leaves the time as its sole fault.
    late.validFromDays = -10;
    late.validToDays = -5;
    EXPECT_EQ(Look({root.Issue(late)}).faults, Faults{ChainFault::NotTimeValid});
}

TEST(Certificates, ForgedChainsShowOnlyWhatWasVerified) {
    const Certificate root = Certificate::MakeRoot("Known root of forgeries");
    ServerTrust::AddRoots(root.ToPem());
    const Certificate::Wish wish{.name = "Server", .hosts = {"127.0.0.1"}};

    // It names the real root as its issuer, but another key has signed it.
    Certificate impostor = root;
    impostor.key = Certificate::MakeRoot("Impostor").key;
    const Certificate forged = impostor.Issue(wish);
    const ServerCertificate seen = Look({forged, root});
    // The root the server sent along is not shown, as its key does not confirm the signature.
    EXPECT_EQ(Thumbprints(seen), std::vector{forged.GetThumbprint()});
    EXPECT_NE(std::ranges::find(seen.faults, ChainFault::Invalid), seen.faults.end());

    // A server's own certificate may not sign others.
    const Certificate server = root.Issue(wish);
    // The signing certificate was issued without isAuthority, so what it signs is invalid although
    // the signature itself is genuine.
    const ServerCertificate signedByServer =
        Look({server.Issue({.name = "Server's friend", .hosts = {"127.0.0.1"}}), server});
    EXPECT_NE(std::ranges::find(signedByServer.faults, ChainFault::Invalid), signedByServer.faults.end());
}

TEST(Certificates, TheProcessDecidesUnlessTheHandlerDoes) {
    const Certificate root = Certificate::MakeRoot("Nobody's root");
    const CertificateChain chain{root.Issue({.name = "Server", .hosts = {"127.0.0.1"}}), root};
    const WebServer plain([](const Request&) { return Answer(); });
    const auto answer = [&](const Request& request) {
        if (request.path != "/out") return Answer();
        return Answer{.status = 307, .headers = {"Location: " + plain.GetAddress()}};
    };
    const WebServer server(answer, 0, chain);
    const auto isAnswered = [&](CertificateCallback callback) {
        HttpClient client({.certificateCallback = std::move(callback)});
        try {
            return client.Send({"GET", server.GetAddress()}).GetResult().IsSuccess();
        } catch (const HttpRequestError& error) {
            // A refusal comes as a request error whose reason is a TlsError.
            EXPECT_THROW(std::rethrow_exception(error.GetReason()), TlsError);
            return false;
        }
    };
    const CertificateCallback accept = [](const ServerCertificate&) { return true; };
    const CertificateCallback refuse = [](const ServerCertificate&) { return false; };

    EXPECT_FALSE(isAnswered(nullptr)) << "without any callback only faultless certificates are accepted";
    ServerTrust::SetCallback(accept);
    EXPECT_TRUE(isAnswered(nullptr));
    // The client's own callback goes before that of the process, whichever way the two differ.
    EXPECT_FALSE(isAnswered(refuse));
    ServerTrust::SetCallback(refuse);
    EXPECT_FALSE(isAnswered(nullptr));
    EXPECT_TRUE(isAnswered(accept));
    // The callback would otherwise stay for later tests of this process.
    ServerTrust::SetCallback(nullptr);

    HttpClient client({.certificateCallback = accept});
    EXPECT_EQ(client.Send({"GET", server.GetAddress() + "out"}).GetResult().status, 307)
        << "a redirect from https to http is not followed";
}

} // namespace
} // namespace Zorvan
