#include <filesystem>

#include "engine/host/Driver.h"
#include "engine/storage/Files.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "service/accounts/AccountsFixture.h"
#include "service/accounts/state/Distribution.h"
#include "service/accounts/state/ObservableResultExtension.h"
#include "service/accounts/texts/Localization.h"
#include "service/accounts/texts/TextStore.h"
#include "service/accounts/utils/CloudSaveUiUtil.h"
#include "service/accounts/utils/EventSystem.h"
#include "service/accounts/utils/RegexUtil.h"

namespace Quorlimend::Services::Accounts {
namespace {

using TextsAndRulesTest = ScriptedAccounts;

TEST_F(TextsAndRulesTest, TheLastRuleThatANewPasswordBreaksGivesTheMessage) {
    const std::string simple = "密码不少于八个字符，必须包含字母和数字", tooLong = "密码长度过长，不能超过32位",
                      complex = "密码不少于八个字符，必须包含大小写字母，并包含数字或特殊字符",
                      blank = "密码格式错误，请确保密码中不含空格";
    const struct {
        std::string password, bySimpleRule, byComplexRule;
    } cases[] = {
        {"abcdefg1", "", complex},
        {"Abcdefg1", "", ""},
        {"Abcdefg!", simple, ""},
        {"Abcdefg]", simple, ""},
        {"Abcdefg\\", simple, complex},
        {"Abcdef1", simple, complex},
        {"A1" + std::string(30, 'x'), "", ""},
        {"A1" + std::string(31, 'x'), tooLong, tooLong},
        {"Abcd\u3000efg1", blank, blank},
        {"abcd efgh", simple, complex},
        {"A1b😀😀😀", "", ""},
        {"", simple, complex},
    };
    auto& rules = Manager().Config->Distro.AdditionalRules;
    for (const auto& c : cases) {
        std::string message = "stale";
        rules.reset();
        EXPECT_EQ(Utils::RegexUtil::ValidatePassword(c.password, message), c.bySimpleRule.empty()) << c.password;
        EXPECT_EQ(message, c.bySimpleRule) << c.password;
        rules.emplace().UseComplexPasswordCheck = true;
        Utils::RegexUtil::ValidatePassword(c.password, message);
        EXPECT_EQ(message, c.byComplexRule) << c.password;
    }
}

TEST_F(TextsAndRulesTest, TheDistributionDecidesWhichKindsLogInAndRegister) {
    const struct {
        const char *grants, *logsIn, *registers;
        bool hasEmailForm, isRegistrationClosed;
    } cases[] = {
        {R"([{"type": "Password", "allowLogin": "Email"}])", "Email ", "Email ", true, false},
        {R"([{"type": "Password", "allowLogin": "PhoneAndEmail", "allowRegister": {"accountType": "Phone"}}])",
         "Phone Email ", "Phone ", false, false},
        {R"([{"type": "Google"}, {"type": "Password", "allowLogin": "Phone"}])", "Phone Google ", "Email Google ",
         false, false},
        {R"([{"type": "Google"}])", "Google ", "Google ", false, true},
        {nullptr, "", "", false, true},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.grants ? c.grants : "no grant types");
        Start([&](Distro& distro) {
            distro.GrantTypes.reset();
            if (c.grants) SetGrants(distro, c.grants);
        });
        std::string logsIn, registers;
        for (const auto kind : {UniversalSdkType::Phone, UniversalSdkType::Email, UniversalSdkType::Google}) {
            if (Manager().AcceptLoginType(kind)) logsIn += Zorvan::NameOf(kind) + " ";
            if (Manager().AcceptRegisterType(kind)) registers += Zorvan::NameOf(kind) + " ";
        }
        EXPECT_EQ(logsIn, c.logsIn);
        EXPECT_EQ(registers, c.registers);
        EXPECT_EQ(State().View.LoginPlaneType == LoginPlaneType::EmailOnly, c.hasEmailForm);
        EXPECT_EQ(GetRegisterRule(Manager().Config->Distro).Disabled, c.isRegistrationClosed);
    }
    EXPECT_THROW(sdk->Login({}), std::logic_error);
}

TEST_F(TextsAndRulesTest, EveryKeyThatTheAccountsNameHasAnEnglishText) {
    const Zorvan::Pattern key(R"key("((cloudsave|account|player_banned|Err)/\w+)")key");
    int count = 0;
    for (const auto& file : std::filesystem::recursive_directory_iterator(ZORVAN_ASSETS "/../src/service/accounts")) {
        if (!file.is_regular_file()) continue;
        for (const auto& match : key.FindAll(Zorvan::Files::ReadText(file.path()))) {
            ++count;
            EXPECT_NE(Localize::TextStore::Find(match.groups[1], "English"), "") << match.groups[1];
        }
    }
    EXPECT_GT(count, 60);
    for (int code = 0; code <= 9005; ++code) {
        const auto value = static_cast<LegacyErrCode>(code);
        const std::string name = Zorvan::NameOf(value);
        EXPECT_TRUE(!Zorvan::HasName(value) || !Localize::TextStore::Find("Err/" + name, "English").empty()) << name;
    }
}

TEST_F(TextsAndRulesTest, AnErrorTextComesFromTheStoreThenTheCallerThenTheBuiltInTable) {
    const auto& texts = Localize::Localization::GetInstance();
    EXPECT_EQ(texts.GetErrorCodeLocalization(LegacyErrCode::Account_forbidden, ""), "您的账号已冻结了");
    EXPECT_EQ(texts.GetErrorCodeLocalization(LegacyErrCode::Account_forbidden, "own"), "own");
    EXPECT_EQ(texts.GetErrorCodeLocalization(LegacyErrCode::Owned, ""), "Owned");
    EXPECT_EQ(texts.GetErrorCodeLocalization(static_cast<LegacyErrCode>(77), ""), "77");
    sdk->SwitchLanguage("English (Canada)");
    EXPECT_EQ(texts.GetErrorCodeLocalization(LegacyErrCode::Account_forbidden, "own"), "Your account is suspended.");
}

TEST_F(TextsAndRulesTest, ALabelFollowsTheLanguageAlsoWhileItIsHidden) {
    auto& label = Zorvan::Node::Make("Text").Add<Zorvan::Label>();
    Utils::CloudSaveUiUtil::AddLocalize(&label, "cloudsave/cancel");
    EXPECT_EQ(label.GetText(), "取消");
    sdk->SwitchLanguage(Zorvan::SystemLanguage::English);
    EXPECT_EQ(label.GetText(), "Cancel");

    label.GetNode().SetActive(false);
    sdk->SwitchLanguage(Zorvan::SystemLanguage::ChineseSimplified);
    label.GetNode().SetActive(true);
    EXPECT_EQ(label.GetText(), "取消");
    EXPECT_EQ(Manager().Core->Context.GetGameLang(), "Chinese");
}

TEST_F(TextsAndRulesTest, TheSendButtonCountsDownAndSurvivesItsOwnEnd) {
    Zorvan::Node& node = Zorvan::Node::Make("Send");
    auto& button = node.Add<Zorvan::Button>();
    auto& label = Zorvan::Node::Make("Text", &node).Add<Zorvan::Label>();
    Zorvan::Driver::Step(1, 0.1f);
    Utils::CloudSaveUiUtil::ShowIntervalBtnText(3, &button);
    EXPECT_EQ(label.GetText(), "(3)秒后重新获取");
    Zorvan::Driver::Step(24, 0.1f);
    EXPECT_EQ(label.GetText(), "(1)秒后重新获取");
    EXPECT_FALSE(button.isInteractable);
    Zorvan::Driver::Step(8, 0.1f);
    EXPECT_EQ(label.GetText(), "获取验证码");
    EXPECT_TRUE(button.isInteractable);

    Utils::CloudSaveUiUtil::ShowIntervalBtnText(3, &button);
    node.DestroyNow();
    Zorvan::Driver::Step(2);
    EXPECT_EQ(log.GetErrors(), "");
}

TEST_F(TextsAndRulesTest, ALockedSendButtonShowsItsCountAlsoInAViewThatHasJustOpened) {
    Zorvan::Node& node = Zorvan::Node::Make("Send");
    auto& button = node.Add<Zorvan::Button>();
    auto& label = Zorvan::Node::Make("Text", &node).Add<Zorvan::Label>();
    Utils::CloudSaveUiUtil::AddLocalize(&label, "cloudsave/send_sms");
    node.SetActive(false);
    Zorvan::Driver::Step(1, 0.1f);
    Utils::CloudSaveUiUtil::ShowIntervalBtnText(2.55f, &button);
    node.SetActive(true);
    EXPECT_EQ(label.GetText(), "(2)秒后重新获取");

    Zorvan::Driver::Step(30, 0.1f);
    sdk->SwitchLanguage(Zorvan::SystemLanguage::English);
    EXPECT_EQ(label.GetText(), "Send Code") << "the label follows the language again";
}

TEST(AccountHelpersTest, TheAccountsEventHubSharesNoListenerWithTheSharedOne) {
    enum class Signal { Ping = 900 };
    int heard = 0;
    const Zorvan::Callback<> listener = [&] { ++heard; };
    Utils::EventSystem::AddListener(Signal::Ping, listener);
    Quorlimend::Utils::EventSystem::Broadcast(Signal::Ping, false);
    EXPECT_EQ(heard, 0);
    Utils::EventSystem::Broadcast(Signal::Ping, false);
    EXPECT_EQ(heard, 1);
    Utils::EventSystem::RemoveListener(Signal::Ping, listener);
}

TEST(AccountHelpersTest, AChainSkipsTheStepsThatAreNotForItsResult) {
    using Number = Core::Result<int, std::string>;
    using Step = Zorvan::Observable<Number>;
    const auto run = [](const Number& first) {
        const auto doubled = ObservableResultExtension::AndThen(Step::Return(first),
                                                                [](int n) { return Step::Return(Number::Ok(2 * n)); });
        const auto mended = ObservableResultExtension::OrElse(
            doubled, [](const std::string& error) { return Step::Return(Number::Ok(std::ssize(error))); });
        return mended.First().GetResult().Unwrap();
    };
    EXPECT_EQ(run(Number::Ok(21)), 42);
    EXPECT_EQ(run(Number::Err("lost")), 4);
}

} // namespace
} // namespace Quorlimend::Services::Accounts
