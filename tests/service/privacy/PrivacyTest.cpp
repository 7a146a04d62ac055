/*
 * Drives the privacy service through the simulated engine: a JSON document is handed in, set-up
 * runs to its end, and the tests read the resulting canvases, labels and log. The platform facts,
 * the configuration and the manager are shared by the whole process, so the fixture resets the
 * services before each test and restores the platform afterwards. On the desktop the document
 * comes from a field of the native bridge; with an activity set it comes from a call to that
 * activity.
 */
#include <gmock/gmock.h>

#include "LogCapture.h"
#include "TemporaryFolder.h"
#include "engine/content/Assets.h"
#include "engine/host/Driver.h"
#include "engine/platform/Platform.h"
#include "engine/scene/Scenes.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Keyboard.h"
#include "service/common/ServiceReset.h"
#include "service/config/SdkConfigManager.h"
#include "service/core/WebViewClient.h"
#include "service/privacy/AgreementClient.h"
#include "service/privacy/CommonPopWindowView.h"
#include "service/privacy/LocalizeManager.h"
#include "service/privacy/PrivacyNativeBridge.h"
#include "service/privacy/PrivacyViewManager.h"
#include "service/privacy/PrivacyWindows.h"

namespace Quorlimend::Privacy {
namespace {

using namespace Zorvan;
using Agreement::V1::AgreementClient;
using testing::HasSubstr;

class PrivacyTest : public testing::Test {
protected:
    const TemporaryFolder folder;
    // Taken before a test can call Speak, so that the destructor can put the usual facts back.
    const Platform usualPlatform = Platform::Get();
    const LogCapture log;

    PrivacyTest() {
        Zorvan::Log::SetPrintLevel(LogLevel::Warning);
        Folders::SetPersistent(folder.GetPath());
        Folders::SetAssets(ZORVAN_ASSETS);
        Assets::AddFolder(ZORVAN_ASSETS);
        Driver::Open();
        ServiceReset::Run();
    }
    ~PrivacyTest() override {
        Driver::Close();
        Java::Reset();
        Platform::Set(usualPlatform);
    }

    static PrivacyViewManager& Manager() { return PrivacyViewManager::GetInstance(); }
    // Returns a reference into the live configuration, so a test can flip a switch in the rules or
    // drop them altogether.
    static auto& Rules() { return DuveRed::Config::SdkConfigManager::GetGameConfig()->Distro.AdditionalRules; }
    static void Speak(const char* culture) {
        Platform facts = Platform::Get();
        facts.culture = Culture(culture);
        Platform::Set(facts);
    }
    static PrivacyResult SetUpWith(const std::string& document) {
        Manager();
        PrivacyNativeBridge::Instance->desktopDocument = document;
        return AgreementClient::Setup().GetResult();
    }
    /// Opens the summary and returns its entries.
    static std::vector<std::string> ListEntries(const std::function<void()>& onClose = nullptr) {
        AgreementClient::ShowPrivacyPage(123, onClose);
        Driver::Step(2);
        std::vector<std::string> entries;
        // The first label joins the names of the authorized agreements, and the others follow with
        // a label each. A document without agreements gives no labels at all.
        for (const AnyLabel* label : Driver::Find("Viewport/Content")->GetAllBelow<AnyLabel>(false))
            entries.push_back(label->GetText());
        return entries;
    }
};

TEST_F(PrivacyTest, NothingIsShownBeforeTheDocumentIsFetchedOrWhileThePolicyIsOff) {
    EXPECT_EQ(AgreementClient::GetPrivacyJson(), nullptr);
    SetUpWith("{}");
    ASSERT_NE(AgreementClient::GetPrivacyJson(), nullptr);

    Rules()->ShowPrivacyPolicy = false;
    EXPECT_TRUE(SetUpWith("{}").isOK);
    AgreementClient::ShowPrivacyPage(0, nullptr);
    AgreementClient::ShowPopWindow(0, nullptr);
    EXPECT_TRUE(Canvas::GetActive().empty());
    // Trim drops the last line break, which would otherwise give Split a fourth, empty element.
    // The message says that no privacy data has been fetched yet.
    EXPECT_EQ(Split(Trim(log.GetErrors()), '\n'),
              std::vector<std::string>(3, "中台 隐私模块 行为：ShowPopWindow Reason:还未获取到隐私数据!"));
}

TEST_F(PrivacyTest, ADocumentThatCannotBeUsedStillGrantsAndKeepsTheEarlierOne) {
    // An empty text, broken JSON and an array in place of an object are all unusable, yet set-up
    // succeeds and the manager is ready.
    for (const char* document : {"", "{broken", "[]"}) {
        const PrivacyResult result = SetUpWith(document);
        EXPECT_TRUE(result.isOK && result.extra == "安卓原生" && Manager().HasReady()) << document;
        EXPECT_EQ(AgreementClient::GetPrivacyJson(), nullptr) << document;
    }
    SetUpWith(R"({"id": "first"})");
    SetUpWith("{broken");
    EXPECT_TRUE(Canvas::GetActive().empty()) << "the spinner has gone";
    EXPECT_TRUE(ListEntries().empty());
    // The error quotes the document in use, which shows that the broken text did not displace the
    // first one. That one has no agreements, hence the empty summary.
    EXPECT_EQ(log.GetErrors(), "下发的隐私json中，不存在字段agreements的值{\"id\":\"first\"}\n");
    Driver::Tap("bg/close");
    EXPECT_TRUE(Canvas::GetActive().empty());

    EXPECT_EQ(Manager().GetCachePrivacy(), std::nullopt);
    Files::Write(folder / "Privacy/cache.txt", "kept");
    EXPECT_EQ(Manager().GetCachePrivacy(), "kept");
}

TEST_F(PrivacyTest, AConfigurationWithoutTheSwitchRefusesAndLeavesOnlyTheWayOut) {
    Speak("en-US");
    // With the rules gone the switch cannot be read at all. That differs from a switch that is
    // off, where set-up still succeeds.
    Rules().reset();
    EXPECT_THROW(Manager().Init().Forget(), std::runtime_error);
    EXPECT_FALSE(Driver::IsActive("btn_confirm"));

    EXPECT_FALSE(SetUpWith("{}").isOK);
    Driver::Step(2);
    EXPECT_EQ(Driver::ReadText("view/content"), "The game configuration resolution failed");
    EXPECT_FALSE(Driver::IsActive("btn_cancel") || Manager().HasReady());
    Driver::Tap("Exit");
    EXPECT_TRUE(Scenes::IsQuitting());
}

TEST_F(PrivacyTest, TheSummaryJoinsTheAuthorizedAgreementsAndListsTheOthers) {
    // The flag may be the boolean true or the text TRUE; false and a missing flag both leave an
    // agreement unauthorized.
    const std::string a = R"({"name": "A", "isAuthorized": true})", b = R"({"name": "B", "isAuthorized": "TRUE"})",
                      c = R"({"name": "C", "isAuthorized": true})", x = R"({"name": "X", "isAuthorized": false})",
                      y = R"({"name": "Y"})";
    // Two names are joined by 和; of three, the first two stand side by side and 以及 comes before
    // the last. In the second case X lies between A and B in the document but is listed after
    // their joint entry. With nothing authorized the joint entry remains, as an empty text.
    const std::pair<std::string, std::vector<std::string>> cases[] = {
        {a, {"A"}},
        {a + "," + x + "," + b, {"A和B", "X"}},
        {a + "," + b + "," + c, {"AB以及C"}},
        {x + "," + y, {"", "X", "Y"}},
    };
    int closings = 0;
    for (const auto& [agreements, entries] : cases) {
        SetUpWith("{\"agreements\": [" + agreements + "]}");
        EXPECT_EQ(ListEntries([&] { ++closings; }), entries);
        EXPECT_EQ(Canvas::GetActive().back()->sortingOrder, 123);
        Driver::PressBack();
    }
    EXPECT_EQ(closings, 4);
    EXPECT_EQ(log.GetErrors(), "");
}

TEST_F(PrivacyTest, EntriesAndLinksOpenTheirPages) {
    // The first address holds a space and an angle bracket, which must come through unchanged. The
    // second is wrapped in extra quotation marks, which are gone when the page opens.
    SetUpWith(R"({"agreements": [{"name": "MMM", "url": "https://example.org/a b>", "isAuthorized": true},
                                 {"name": "Other", "url": "\"https://example.org/other\""}]})");
    ListEntries();
    Driver::Tap("Other");
    EXPECT_EQ(Canvas::GetActive().size(), 1u) << "without a web client nothing opens";
    const auto web = std::make_shared<Services::Core::WebViewClient>(false);
    Manager().SetWebClient(web);
    Driver::Tap("Other");
    EXPECT_EQ(web->URL, "https://example.org/other");
    web->Close();

    Driver::Tap("MMM");
    auto& text = *Ptr(Scenes::Find<UI::QuorlimendHyperlinkText>());
    text.GetMesh();
    // Takes the second click area of the first link. The point lies 3 units in from its corner, so
    // the press does not fall on the edge.
    const UI::ClickAreas letter = text.GetHrefInfos().at(0).clickAreas.at(1);
    const Vec2 point(text.GetNode().ToWorldPoint({letter.xMin + 3, letter.yMin + 3, 0}));
    Pointer::Press(point);
    Pointer::Release(point);
    EXPECT_EQ(web->URL, "https://example.org/a b>");
}

TEST_F(PrivacyTest, OnAPhoneTheActivityHasTheDocumentAndTheWindow) {
    int windows = 0;
    const auto activity = std::make_shared<JavaObject>("Activity");
    activity->Define("callShowPrivacy", [&](const JavaArray&) {
        ++windows;
        return JavaValue();
    });
    Java::SetActivity(activity);
    // The activity does not define callGetProtocolsJson yet: set-up succeeds all the same, logs
    // the failed call and does not fall back on the desktop document.
    EXPECT_TRUE(SetUpWith(R"({"id": "desktop"})").isOK);
    EXPECT_THAT(log.GetErrors(), HasSubstr("callGetProtocolsJson"));
    EXPECT_EQ(AgreementClient::GetPrivacyJson(), nullptr);

    activity->Define("callGetProtocolsJson", [](const JavaArray&) { return JavaValue(std::string(R"({"id": 7})")); });
    SetUpWith("");
    EXPECT_EQ((*AgreementClient::GetPrivacyJson())["id"].AsInteger(), 7);
    AgreementClient::SetHyperLinkColor({1, 0, 0, 1});
    AgreementClient::ShowPopWindow(0, nullptr);
    // The activity shows the window itself, so no canvas may appear beside it.
    EXPECT_EQ(windows, 1);
    EXPECT_TRUE(Canvas::GetActive().empty());
}

TEST_F(PrivacyTest, ADialogIsAnsweredByItsButtonsOrByTheirKeys) {
    std::string answers;
    const auto confirm = [&] { answers += "yes "; };
    const auto cancel = [&] { answers += "no "; };
    const auto pressEnter = [] { Driver::PressKey(Key::Enter); };
    const auto answer = [](const std::function<void()>& way) {
        Driver::Step(2);
        way();
        Driver::Step();
        EXPECT_FALSE(Driver::IsActive("Words"));
    };
    // Back counts as the cancel button and Enter as the confirm button, so the four ways answer
    // no, yes, no, yes.
    const std::function<void()> ways[] = {[] { Driver::Tap("No"); }, [] { Driver::Tap("Yes"); }, &Driver::PressBack,
                                          pressEnter};
    for (const auto& way : ways) {
        CommonUIUtils::ShowWindowTwoButton("Title", "Words", "Yes", "No", confirm, cancel);
        answer(way);
    }
    EXPECT_EQ(answers, "no yes no yes ");

    // A mere message has nothing to cancel, but the back key closes it too.
    CommonUIUtils::ShowWindowOneButton("Title", "Words", "Yes", nullptr);
    answer(&Driver::PressBack);
}

TEST_F(PrivacyTest, BuiltInTextsFollowTheDeviceAndFallBackOnEnglish) {
    // One reference serves all the cultures below, as the language is looked up at each call.
    const LocalizeManager& texts = LocalizeManager::GetInstance();
    for (const auto& [culture, text] :
         {std::pair{"zh-TW", "重试"}, {"vi-VN", "Thử lại"}, {"fr-FR", "Retry"}, {"", "Retry"}}) {
        Speak(culture);
        EXPECT_EQ(texts.GetLocalTextById(6), text) << culture;
    }
    EXPECT_EQ(texts.GetLocalTextById(12), "Get privacy configuration timeout,Error Code:");
    // Ids may have gaps: 9 lies between two known ones and yields an empty text and a logged
    // error, not an exception.
    EXPECT_EQ(texts.GetLocalTextById(9), "");
    EXPECT_EQ(log.GetErrors(), "字体ID9不存在！\n");
}

} // namespace
} // namespace Quorlimend::Privacy
