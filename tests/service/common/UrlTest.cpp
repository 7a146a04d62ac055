#include "service/common/Url.h"

#include "LogCapture.h"
#include "service/common/CommonConfig.h"
#include "service/common/UtilitiesFixture.h"

using namespace Quorlimend::Utils;
using Quorlimend::Common::CommonConfig;

class UrlTest : public Zorvan::UtilitiesTest {
protected:
    UrlTest() { CommonConfig::SetConfig(CommonConfig::GetDefaultConfig(), true); }
    ~UrlTest() override { CommonConfig::SetConfig(nullptr, true); }

    static Url Make(const std::string& host) { return Url::CreateUrl().SetHostname(host).SetPath("addr"); }
};

TEST_F(UrlTest, IsWrittenWithItsParameters) {
    Url url = Make("example.org");
    EXPECT_EQ(url.ToString(), "http://example.org:80/addr");
    url.SetParam("a", "1").SetParam("b", "x y").SetParam("none", "").SetParam("c", "文&=~");
    url.SetParam("a", "2");

    Zorvan::LogCapture log;
    EXPECT_EQ(url.ToString(), "http://example.org:80/addr?a=2&b=x%20y&c=%E6%96%87%26%3D~");
    EXPECT_EQ(log.GetText(), "组装到http://example.org:80/addr?a=2&b=x%20y& 有空的参数 key：none，value：。\n");

    Url empty = Make("example.org");
    empty.SetParam(std::nullopt, "lost").SetParam("key", std::nullopt);
    EXPECT_EQ(log.GetErrors(), "构建http://example.org:80/addr的时候参数的Key为空，对应value是lost。\n");
    EXPECT_EQ(empty.ToString(), "http://example.org:80/addr");
}

TEST_F(UrlTest, MovesToHttps) {
    const std::string listed = HttpsUrlFix::GetHttpsHost().at(0);
    EXPECT_EQ(Make(listed).ToString(), "https://" + listed + ":80/addr");

    CommonConfig::GetConfig().SetUseHttps(true);
    EXPECT_EQ(Make(listed).ToString(), "https://" + listed + ":80/addr");
    EXPECT_EQ(Make("example.org").SetPort(7233).ToString(), "https://example.org:17233/addr");
    EXPECT_EQ(Make("example.org").SetPort(60000).ToString(), "https://example.org:4464/addr");
    EXPECT_EQ(Make("example.org").SetProtcol(Protocol::https).SetPort(443).ToString(), "https://example.org:443/addr");
}

TEST_F(UrlTest, IsChangedByTheRegisteredFixes) {
    struct Suffix : IUrlFix {
        Url FixUrl(Url url) override { return url.SetPath(url.GetPath() + "/x"); }
    };
    const auto fix = std::make_shared<Suffix>();
    Url::AddUrlFix(fix);
    Url::AddUrlFix(fix);
    EXPECT_EQ(Make("example.org").ToString(), "http://example.org:80/addr/x");
    Url::RemoveUrlFix(fix);
    EXPECT_EQ(Make("example.org").ToString(), "http://example.org:80/addr");

    CommonConfig::GetConfig().SetUseHttps(true);
    Url::ClearUrlFix();
    EXPECT_EQ(Make("example.org").ToString(), "http://example.org:80/addr");
    Url::AddUrlFix(std::make_shared<HttpsUrlFix>());
}
