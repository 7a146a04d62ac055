#include <gmock/gmock.h>

#include "SettingsOverride.h"
#include "service/common/EmailUtil.h"
#include "service/common/ErrCodeLocalize.h"
#include "service/common/RegexUtil.h"
#include "service/common/UtilitiesFixture.h"

using namespace Quorlimend::Utils;
using Quorlimend::Net::Err;

using TextRules = Zorvan::UtilitiesTest;

TEST_F(TextRules, KnowPhoneNumbersMailAddressesAndCodes) {
    const auto ends = [](bool (*rule)(const std::string&), std::vector<std::string> good,
                         std::vector<std::string> bad) {
        for (const std::string& text : good) EXPECT_TRUE(rule(text)) << text;
        for (const std::string& text : bad) EXPECT_FALSE(rule(text)) << text;
    };
    ends(&RegexUtil::IsPhoneNumber, {"13800138000"}, {"", "138001380001", "23800138000", "1,800138000", "1380013800"});
    ends(&RegexUtil::IsEmail, {"a.b-c@mail.example.org", "名字@例子.cn", "a@[10.0.0.1]", "ann@mail.example"},
         {"", "a@b", "a@b.c", "a b@c.de", "@c.de"});
    ends(&RegexUtil::IsSixNumber, {"012345"}, {"", "12345", "1234567", "12345a"});
    EXPECT_EQ(RegexUtil::EmailToLowerCase("Name@Mail.EXAMPLE.org"), "Name@mail.example.org");
    EXPECT_EQ(RegexUtil::EmailToLowerCase("@ABC"), "@ABC");
}

TEST_F(TextRules, SayWhatIsWrongWithAPassword) {
    const struct {
        std::string password, problem;
    } cases[] = {
        {"letter12", ""},
        {"letter!", ""},
        {"a1234", "密码长度过短，至少需要6位"},
        {std::string(32, 'a') + "1", "密码长度过长，不能超过32位"},
        {std::string(31, 'a') + "1", ""},
        {"abcdefgh", "密码请包含数字，字母，符号至少2种以上元素"},
        {"abc 1234", "密码不可包含空格"},
        {"\t\n", "密码不可包含空格"},
        {"", "密码不可包含空格"},
    };
    for (const auto& [password, problem] : cases) {
        std::string message = "old";
        EXPECT_EQ(RegexUtil::ValidatePassword(password, message), problem.empty()) << password;
        EXPECT_EQ(message, problem);
    }
}

TEST_F(TextRules, NameErrorsInChinese) {
    EXPECT_EQ(ErrCodeLocalize::GetMessage(Err::Offline), "服务器异常，请稍后重新登录");
    EXPECT_EQ(ErrCodeLocalize::GetMessage(Err::NRIC_not_match), "NRIC_not_match");
    EXPECT_EQ(ErrCodeLocalize::GetMessage(static_cast<Err>(77)), "77");
}

TEST_F(TextRules, FindThePageForTheMail) {
    EXPECT_EQ(EmailUtil::GetEmailMainUrl("name@vip.163.com"), EmailUtil::GetEmailMainUrl("other@163.com"));
    EXPECT_THAT(EmailUtil::GetEmailMainUrl("name@gmail.com"), testing::StartsWith("https://"));
    EXPECT_EQ(EmailUtil::GetEmailMainUrl("name@a&b=#c.org"), "") << "there is no search page as shipped";
    const SettingsOverride search(R"({"searchPage": "https://search.example"})");
    EXPECT_EQ(EmailUtil::GetEmailMainUrl("name@a&b=#c.org"), "https://search.example/s?wd=a%26b%3D%23c");
}
