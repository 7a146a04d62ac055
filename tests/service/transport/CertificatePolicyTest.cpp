#include <algorithm>

#include <gtest/gtest.h>

#include "TestServer.h"
#include "engine/net/HttpClient.h"
#include "engine/net/HttpErrors.h"
#include "service/transport/RPCClient.h"

namespace Quorlimend::RPC {
namespace {

using Zorvan::Backend::Certificate;
using Zorvan::Backend::CertificateChain;

/// Real connections under the check of the whole process, to a host of the service and to another one.
class CertificatePolicyTest : public testing::Test {
protected:
    static constexpr const char *Own = "api.service.test", *Other = "api.service.test.other.test";
    const Certificate pinned = Certificate::MakeRoot("Pinned"), foreign = Certificate::MakeRoot("Foreign");
    const Certificate::Wish wish{.name = "Server", .hosts = {Own, Other}};
    CertificatePolicy::Known before = CertificatePolicy::GetKnown();

    void SetUp() override {
        CertificatePolicy::SetKnown({{"service.test"}, {pinned.GetThumbprint()}, {}});
        RPCClient::InstallGlobalStrictQuorlimendCertificateValidation();
    }
    void TearDown() override {
        Zorvan::ServerTrust::SetCallback(nullptr);
        CertificatePolicy::SetKnown(before);
    }

    static bool IsAccepted(const CertificateChain& chain, const std::string& host = Own) {
        TestServer server([](const auto&) { return TestServer::Answer(); }, chain);
        Zorvan::HttpRequest request("GET", server.GetAddress());
        request.host = host;
        try {
            return Zorvan::HttpClient().Send(request).GetResult().IsSuccess();
        } catch (const Zorvan::HttpRequestError&) {
            return false;
        }
    }
};

TEST_F(CertificatePolicyTest, PinsTheHostsOfTheService) {
    EXPECT_TRUE(IsAccepted({pinned.Issue(wish), pinned})) << "its root is unknown to this machine, but pinned";
    EXPECT_FALSE(IsAccepted({foreign.Issue(wish), foreign}));
    EXPECT_FALSE(IsAccepted({foreign.Issue(wish), foreign, pinned})) << "a pinned root that merely comes along";
    EXPECT_FALSE(IsAccepted({pinned.Issue({.name = "Server", .hosts = {"elsewhere.test"}}), pinned}));

    Certificate impostor = pinned;
    impostor.key = foreign.key;
    EXPECT_FALSE(IsAccepted({impostor.Issue(wish), pinned})) << "signed by another key under the pinned name";

    const Certificate middle = foreign.Issue({.name = "Pinned middle", .isAuthority = true});
    CertificatePolicy::SetKnown({{"service.test"}, {middle.GetThumbprint()}, {}});
    EXPECT_TRUE(IsAccepted({middle.Issue(wish), middle}));

    Certificate alone = Certificate::MakeRoot(Own);
    CertificatePolicy::SetKnown({{"service.test"}, {alone.GetThumbprint()}, {}});
    EXPECT_FALSE(IsAccepted({alone})) << "a lone certificate that signed itself";
}

TEST_F(CertificatePolicyTest, ComesWithThumbprintsThatCanMatch) {
    const auto count = [](const std::set<std::string>& thumbprints) {
        return std::ranges::count_if(thumbprints, [](const std::string& text) {
            return text.size() == 40 && text.find_first_not_of("0123456789ABCDEF") == std::string::npos;
        });
    };
    EXPECT_EQ(count(before.TrustedRootCertHashes), 17);
    EXPECT_EQ(count(before.ExpiredTrustedRootCertX3Hashes), 3);
    EXPECT_EQ(before.OwnDomains.size(), 2);
}

TEST_F(CertificatePolicyTest, ChecksOtherHostsAsUsual) {
    EXPECT_FALSE(IsAccepted({pinned.Issue(wish), pinned}, Other));
    Zorvan::ServerTrust::AddRoots(foreign.ToPem());
    EXPECT_TRUE(IsAccepted({foreign.Issue(wish)}, Other));
    EXPECT_FALSE(IsAccepted({foreign.Issue(wish)}, Own)) << "a root that the machine knows is not enough here";
}

TEST_F(CertificatePolicyTest, ToleratesSomeThatAreOutOfDate) {
    const Certificate old = Certificate::MakeRoot("Old", -10);
    const CertificateChain chain{old.Issue(wish), old};
    CertificatePolicy::SetKnown({{"service.test"}, {old.GetThumbprint()}, {}});
    EXPECT_FALSE(IsAccepted(chain));
    CertificatePolicy::SetKnown({{"service.test"}, {old.GetThumbprint()}, {old.GetThumbprint()}});
    EXPECT_TRUE(IsAccepted(chain));

    Certificate::Wish late = wish;
    late.validFromDays = -20;
    late.validToDays = -15;
    EXPECT_FALSE(IsAccepted({old.Issue(late), old})) << "the server's own certificate is not among the tolerated ones";
}

} // namespace
} // namespace Quorlimend::RPC
