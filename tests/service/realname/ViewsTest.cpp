/*
 * Drives the real windows as a player would and checks what is shown, what is paused and what ends
 * up in the records. Begin takes a test through the start of the program to the point where the
 * guide and the greeting are gone. From there Find, Read, List and Press reach nodes by the end of
 * their path, while the scripted server supplies identities. Driver::Play lets time pass for the
 * views, whereas Pass moves the agent's clock, so countdowns that depend on both need both. When a
 * test ends, the engine log must hold no errors.
 */
#include <filesystem>
#include <set>

#include "AgentFixture.h"
#include "LogCapture.h"
#include "engine/content/Assets.h"
#include "engine/core/Text.h"
#include "engine/host/Driver.h"
#include "engine/platform/Platform.h"
#include "engine/scene/Scenes.h"
#include "engine/storage/Files.h"
#include "service/common/Localization.h"
#include "service/realname/agent/RealNameUiUtil.h"
#include "service/realname/rules/RealNameConfigManager.h"
#include "service/realname/views/AdditionInfoView.h"
#include "service/realname/views/CommonAdditionTips.h"
#include "service/realname/views/OstraRealNameUiUtil.h"
#include "service/realname/views/RealNameDebug.h"
#include "service/realname/views/RealNameGuideView.h"
#include "service/realname/views/RealNameProgram.h"
#include "service/realname/views/VerifyRealNameView.h"
#include "service/realname/views/VisitorConfirmView.h"
#include "service/transport/BaseApi.h"

namespace Quorlimend::RealName {
namespace {

using OstraRealName::Example::RealNameDebug;
using OstraRealName::Example::RealNameProgram;
using OstraRealName::UI::AdditionInfoView;
using OstraRealName::UI::OstraRealNameUiUtil;
using OstraRealName::UI::VisitorConfirmView;
using testing::Contains;
using testing::HasSubstr;
using Zorvan::Driver;

/// The real views over the agent. A route such as "panel/title/btn" is the end of the path of a node that is shown.
class ViewsTest : public AgentTest {
protected:
    // Capturing begins before the constructor's body and lasts until the destructor, so errors
    // during opening and closing count as well.
    const Zorvan::LogCapture log;
    // The platform is shared by the whole process, so its facts are kept here and put back at the
    // end.
    const Zorvan::Platform usualPlatform = Zorvan::Platform::Get();

    ViewsTest() {
        Zorvan::Assets::AddFolder(ZORVAN_ASSETS);
        Driver::Open();
        SetDebugBuild(false);
        // Points at this machine, so that starting the program cannot fetch other rules from a
        // public server.
        RealNameConfigManager::contentServer = "https://127.0.0.1:1";
    }
    ~ViewsTest() override {
        Driver::Close();
        Zorvan::Platform::Set(usualPlatform);
        EXPECT_EQ(log.GetErrors(), "");
    }

    // Starts from the kept facts each time, so switching back and forth changes this one value and
    // nothing else.
    void SetDebugBuild(bool isDebugBuild) const {
        Zorvan::Platform facts = usualPlatform;
        facts.isDebugBuild = isDebugBuild;
        Zorvan::Platform::Set(facts);
    }
    /// Starts the program for a player of an age, or for a visitor, and confirms the guide and a minor's greeting.
    static void Begin(int age = 0) {
        if (age > 0) StoreAge(age);
        RealNameProgram::GetInstance().Init();
        Driver::Step();
        // The agent finishes its start some time after Init, and the prompts may appear only then.
        RunUntil(&Agent::IsInit);
        // The greeting, if there is one, is pressed away before the guide, in the order in which
        // the two can be answered.
        if (Find("AgreeBtn")) Press("AgreeBtn");
        if (Find("RealNameGuideView")) Press("btn_confirm");
    }
    // The slash in front makes the route match whole names: "id" finds a node of that name but not
    // one whose name merely ends in id. If several fit, the first found is taken, and a hidden
    // node gives null.
    static Zorvan::Node* Find(const std::string& route) {
        for (const auto* rect : OstraRealNameUiUtil::GetRealNameCanvas().GetAllBelow<Zorvan::UiRect>(false))
            if (rect->GetNode().GetPath().ends_with("/" + route)) return &rect->GetNode();
        return nullptr;
    }
    // Takes the first component of the wanted type at the node or below it, so naming a button
    // also gives access to its label. A route that is not shown throws, which fails the test with
    // the name instead of using a null node.
    template<class T> static T& At(const std::string& route) {
        const Zorvan::Node* node = Find(route);
        if (!node) throw std::runtime_error(route + " is not shown");
        return *Zorvan::Ptr(node->GetBelow<T>(false));
    }
    static std::string Read(const std::string& route) { return At<Zorvan::AnyLabel>(route).GetText(); }
    // A frame runs first, so that whatever the test has just opened or changed is in place before
    // the tap.
    static void Press(const std::string& route) {
        Driver::Step();
        Driver::Tap(At<Zorvan::UiRect>(route).GetNode().GetPath());
    }
    /// Returns the names of the rows and buttons that are shown below a node.
    static std::string List(const std::string& route) {
        // Only direct children that are active count, each followed by a space. The expected texts
        // in the tests therefore end in a space too.
        std::string names;
        for (const Zorvan::Node* child : At<Zorvan::UiRect>(route).GetNode().GetChildren())
            if (child->IsActive()) names += child->name + " ";
        return names;
    }
};

TEST_F(ViewsTest, TheGuideComesFirstAndKeepsFormAndPromptsAway) {
    Rules().ChildrenPurchaseLimit = {{0, 5, 0, 0, true}};
    RealNameProgram::GetInstance().Init();
    // The second Init must not build a second set of views. The list of the canvas below would
    // show it.
    RealNameProgram::GetInstance().Init();
    EXPECT_THAT(Read("desc"), HasSubstr("未满8周岁的用户不能充值"))
        << "one band is too few, so the built-in ones stand";
    Driver::Step();
    RunUntil(&Agent::IsInit);
    // The guide has to hold its place over time too: the prompt and the form that a visitor is due
    // stay away until it is confirmed.
    Driver::Play(6, 10);
    EXPECT_EQ(List("RealNameCanvas"), "RealNameInfoBtn RealNameGuideView ");
    EXPECT_FALSE(Find("RealNameInfoBtn/Text")) << "nobody has run out of time yet";

    Press("btn_confirm");
    EXPECT_EQ(List("RealNameCanvas"), "RealNameInfoBtn VerifyRealNameView ");
    EXPECT_FALSE(Find("RealNameInfoBtn/Text"));
    EXPECT_TRUE(Agent::IsPauseLogic());
    // With the form already open, a limit appears as a short message and not as a second window on
    // top.
    UI::RealNameUiUtil::ShowPlayAdditionWindow("limit");
    EXPECT_EQ(Read("UITempMsg"), "limit");
    EXPECT_FALSE(Find("CommonAdditionTips"));
    Driver::PressBack();
    EXPECT_TRUE(Find("VerifyRealNameView")) << "a visitor cannot close the form";
    Press("btn_quit");
    EXPECT_TRUE(Zorvan::Scenes::IsQuitting());
}

TEST_F(ViewsTest, TheFormThatAMinorAsksForBehindTheGuideOpensAfterIt) {
    StoreAge(14);
    // One change must be left, otherwise the prompt would not offer to verify again.
    PlayerBirthNameData::GetData()->RemainModifyTimes = 1;
    server.Reply(163, ScriptedServer::Identity(BirthOfAge(14)));
    // An hour moves the clock past the end of the evening's play, so this minor meets the limit at
    // the start.
    Pass(3600);
    RealNameProgram::GetInstance().Init();
    Driver::Step();
    RunUntil(&Agent::IsInit);
    EXPECT_EQ(Read("AgreeBtn/Text"), "重新实名");
    Press("AgreeBtn");
    // The request is kept while the guide is up and carried out on its confirmation.
    EXPECT_FALSE(Find("VerifyRealNameView"));
    Press("btn_confirm");
    EXPECT_TRUE(Find("VerifyRealNameView"));
}

TEST_F(ViewsTest, TheFormShowsTheRowsOfTheChosenProofAndBeginsAnewEachTime) {
    Rules().SupportIdentifyType = IdentifyType::IdCard | IdentifyType::BirthDay | IdentifyType::Outseas;
    Begin();
    // The rows follow the options of the list: ID card, birthday, and the foreign document that is
    // handled by customer service and so has no fields and no confirm button.
    const std::array<const char*, 2> proofs[] = {
        {"desc idType name id btn_group ", "btn_quit btn_confirm "},
        {"desc idType name birthday btn_group ", "btn_quit btn_confirm "},
        {"desc idType btn_group ", "btn_quit btn_customerService "},
    };
    // The field keeps digits and either form of X and drops everything else. It then holds 18
    // characters at most, so the second text loses its last three.
    for (const auto& [typed, kept] :
         {std::pair{"91 0-0a0x年X", "91000xX"}, {"12345678901234567890X", "123456789012345678"}}) {
        At<Zorvan::InputField>("id").SetText(typed);
        EXPECT_EQ(At<Zorvan::InputField>("id").GetText(), kept);
    }
    for (int option = 0; option < 3; ++option) {
        At<Zorvan::DropDown>("idType").SetValue(option);
        EXPECT_EQ(List("content"), proofs[option][0]);
        EXPECT_EQ(List("btn_group"), proofs[option][1]);
    }

    // The last option is still chosen when the form closes. Opening it again must return to the
    // first option with an empty number.
    UI::RealNameUiUtil::HideRealNameWindow();
    EXPECT_FALSE(Agent::IsPauseLogic());
    UI::RealNameUiUtil::ShowRealNameWindow("logic");
    EXPECT_EQ(Read("Caption"), "身份证");
    EXPECT_EQ(At<Zorvan::InputField>("id").GetText(), "");
}

TEST_F(ViewsTest, ARefusalLeadsToTheFirstFieldThatIsMissing) {
    Rules().SupportIdentifyType = IdentifyType::BirthDay;
    Begin();
    for (const std::string missing : {"name", "MonthInputField"}) {
        // Every field but the missing one is filled, so the focus can only have moved because of
        // the empty field.
        for (const char* field : {"name", "YearInputField", "MonthInputField", "DayInputField"})
            At<Zorvan::InputField>(field).SetText(field == missing ? "" : "10");
        // The focus starts on the day, and Enter submits from there, so the name and the month
        // must be reached by the refusal.
        At<Zorvan::InputField>("DayInputField").Focus();
        Zorvan::Keyboard::Press(Zorvan::Key::Enter);
        // The focus may move a frame after the refusal, hence two steps.
        Driver::Step(2);
        EXPECT_TRUE(At<Zorvan::InputField>(missing).IsFocused()) << missing;
    }
}

TEST_F(ViewsTest, TheFormTellsHowManyChangesThisDeviceHasLeft) {
    Rules().LocalCheckThreshold.maxCount = 5;
    StoreAge(14, DataFrom::Local);
    Begin();
    // The record itself would allow four changes, so together with the device's limit of 5 the
    // smaller number shows: 5 - 1 = 4, then 5 - 4 = 1. With 7 used the text still says 1, not a
    // negative number.
    PlayerBirthNameData::GetData()->RemainModifyTimes = 4;
    for (const auto& [used, left] : {std::pair(1, "修改4次"), {4, "修改1次"}, {7, "修改1次"}}) {
        RealNameSundry::SetLocalCheckChangedCount(used);
        UI::RealNameUiUtil::ShowRealNameWindow("");
        EXPECT_THAT(Read("desc"), HasSubstr(left)) << used;
        UI::RealNameUiUtil::HideRealNameWindow();
    }
}

TEST_F(ViewsTest, ASecondPressDuringAVerificationIsIgnored) {
    Begin();
    // Drops the calls made during the start, so that only the submissions are counted.
    server.TakeRpcs();
    At<Zorvan::InputField>("name").SetText(CardName);
    At<Zorvan::InputField>("id").SetText(AdultNumber);
    for (const std::string& reply : {std::string("9600"), ScriptedServer::Identity(BirthOfAge(30))}) {
        EXPECT_EQ(At<Zorvan::InputField>("id").GetText(), AdultNumber) << "a refusal leaves the details";
        server.Reply(162, reply);
        // While this is held the server cannot answer, so both clicks fall into the same
        // verification.
        auto held = server.Hold();
        // Click acts at once and without a frame in between, unlike Press, so the second click
        // comes as early as it can.
        At<Zorvan::Button>("btn_confirm").Click();
        At<Zorvan::Button>("btn_confirm").Click();
        held.unlock();
        RunUntil([] { return !Find("UILoading"); });
        // One call per round shows that the second click was ignored, and the second round shows
        // that a refusal leaves the form ready to submit again.
        EXPECT_EQ(server.TakeRpcs(), std::vector{162});
    }
    EXPECT_FALSE(Find("VerifyRealNameView") || Agent::IsPauseLogic());
}

TEST_F(ViewsTest, AVerificationThatOutlivesItsLoginLeavesTheNextPlayersFormAlone) {
    Begin();
    server.Reply(162, ScriptedServer::Identity(BirthOfAge(30)));
    const auto submit = [](const std::string& number) {
        At<Zorvan::InputField>("name").SetText(CardName);
        At<Zorvan::InputField>("id").SetText(number);
        At<Zorvan::Button>("btn_confirm").Click();
    };
    auto held = server.Hold();
    submit(AdultNumber);
    // Kept before the logout because GetData then gives the record of another player. The late
    // answer must arrive in this one.
    const auto firstRecord = PlayerBirthNameData::GetData();
    Agent::OnLogout();
    OstraRealNameUiUtil::HideAll();
    LogIn("ben");
    UI::RealNameUiUtil::ShowRealNameWindow("logic");
    // A number this short is refused on the device, so the toast proves that the form reacts
    // although the first verification is still under way.
    submit("123");
    EXPECT_THAT(TakeShown(), Contains(HasSubstr("toast"))) << "the second player can submit as well";
    held.unlock();
    // The answer verifies the first player's record. The check after it shows that the open form
    // neither closed nor lost its text.
    EXPECT_TRUE(RunUntil([&] { return firstRecord->GetIsVerified() && !Find("UILoading"); }));
    EXPECT_EQ(At<Zorvan::InputField>("id").GetText(), "123");
}

TEST_F(ViewsTest, APromptOffersTheButtonsThatFitTheRules) {
    Begin(14);
    // Only a limit on play with forced quitting changes the button: with a scene to go to it leads
    // there, and without one it quits. A purchase limit is just confirmed, even if quitting is
    // forced.
    const struct {
        bool isPlayLimit, isForced;
        const char *scene, *button, *outcome;
    } cases[] = {{true, false, "", "btn_confirm", ""},
                 {false, true, "", "btn_confirm", ""},
                 {true, true, "elsewhere", "btn_confirm", "elsewhere"},
                 {true, true, "", "btn_quit", "quit"}};
    // An empty loader lets scenes of any name load without content.
    Zorvan::Scenes::SetLoader([](Zorvan::Scene&) {});
    for (const auto& [isPlayLimit, isForced, scene, button, outcome] : cases) {
        Zorvan::Scenes::LoadNow("game");
        Rules().IsAdditionForceQuit = isForced;
        Rules().AdditionGotoSceneName = scene;
        OstraRealName::UI::CommonAdditionTips::ShowTips("limit", isPlayLimit);
        // The back key must not get rid of the prompt, as the list right after shows.
        Driver::PressBack();
        EXPECT_EQ(List("btn_group"), button + std::string(" "));
        EXPECT_TRUE(Agent::IsPauseLogic());
        Press(button);
        const std::string where = Zorvan::Scenes::GetActive().GetName();
        EXPECT_EQ(Zorvan::Scenes::IsQuitting() ? "quit" : where == "game" ? "" : where, outcome);
        // The game goes on when the prompt is closed, but stays paused once the player was sent to
        // the other scene.
        EXPECT_EQ(Agent::IsPauseLogic(), where == "elsewhere");
    }
}

TEST_F(ViewsTest, InStrictModeAFailedFetchOfTheTimeCanBeRepeated) {
    Begin(14);
    int requests = 0;
    Agent::GetServerTimeFix = [&] {
        // The first three requests fail with code 5 and the fourth succeeds. One is used before
        // strict mode, one opens the window, one is the failed repeat and the last closes the
        // window.
        return Zorvan::Task<ServerTime>::FromResult(ServerTime{RealNameSundry::GetNow(), ++requests < 4 ? 5 : 0});
    };
    Await(Agent::GetServerTime("Internal"));
    // Outside strict mode a failed fetch stays silent.
    EXPECT_FALSE(OstraRealNameUiUtil::IsAnyViewOpen());
    RealNameSundry::SetUseStricMode(true);
    Await(Agent::GetServerTime("Internal"));
    // The button named for quitting repeats the fetch here, which the last check confirms.
    Press("btn_quit");
    EXPECT_THAT(Read("desc"), HasSubstr("错误码：5"));
    Press("btn_quit");
    EXPECT_EQ(List("RealNameCanvas"), "RealNameInfoBtn ");
    EXPECT_FALSE(Zorvan::Scenes::IsQuitting());
}

TEST_F(ViewsTest, TheVisitorsButtonWorksOnlyAfterItsCountdown) {
    Begin();
    Zorvan::Scenes::Find<OstraRealName::UI::VerifyRealNameView>()->ClickVisitorBtn();
    Driver::Play(4.5f, 20);
    // The press comes during the countdown and must do nothing. The label then shows the seconds
    // left, and two more seconds are enough to end it.
    Press("btn_close");
    EXPECT_EQ(Read("btn_close"), "游客模式（2）");
    Driver::Play(2, 20);
    Press("btn_close");
    EXPECT_FALSE(Find("VisitorConfirmView"));

    // Opened a second time, the window has no countdown, so nobody has to wait twice.
    VisitorConfirmView::ShowWindow();
    EXPECT_EQ(Read("btn_close"), "游客模式");
    Press("btn_confirm");
    EXPECT_EQ(Zorvan::Ptr(Zorvan::Scenes::Find<OstraRealName::UI::VerifyRealNameView>())->CalledFrom, "游客修改");
}

TEST_F(ViewsTest, TheInfoButtonCountsDownAndTogglesTheStatus) {
    Begin(14);
    // From 20:15 to 21:00 are 45 minutes, and the ten minutes that pass next leave 35.
    EXPECT_EQ(Read("RealNameInfoBtn/Text"), "剩余时间：45分钟");
    Pass(600);
    // The label follows at intervals, so the views need some time of their own after the clock has
    // moved.
    Driver::Play(6, 10);
    EXPECT_EQ(Read("RealNameInfoBtn/Text"), "剩余时间：35分钟");
    RealNameDebug::TryPurchase("12.5");
    Press("RealNameInfoBtn");
    EXPECT_EQ(Read("desc"), "实名信息：未成年\n今日累计时间：10分钟\n本月累计消费：12.5元\n"
                            "未成年用户，只能在周五、周六、周日和法定节假日的20时至21时进行游戏");
    EXPECT_TRUE(Agent::IsPauseLogic());
    Press("RealNameInfoBtn");
    EXPECT_FALSE(Find("AdditionInfoView") || Agent::IsPauseLogic());

    Rules().LimitChildrenPlay = false;
    Driver::Play(1.5f, 10);
    EXPECT_FALSE(Find("RealNameInfoBtn/Text")) << "unlimited time is not shown";
    // The record changes while the window is closed, so opening it must build the text anew.
    StoreAge(30);
    PlayerBirthNameData::GetData()->Name = CardName;
    Press("RealNameInfoBtn");
    EXPECT_EQ(Read("desc"), "实名信息：成年\n正常");
    // A debug build also shows the name, masked after its first character, and the age. The window
    // is already open, so it has to refresh itself within the time played below.
    SetDebugBuild(true);
    Driver::Play(31, 2);
    EXPECT_EQ(Read("desc"), "实名信息：内网：测**(30周岁)  外网：成年\n正常");
}

TEST_F(ViewsTest, TheStatusHidesARefreshAndAWayToClearTheRecords) {
    Rules().CanRefreshRealNameByInfoView = Rules().CanClearCacheByInfoView = true;
    Begin(30);
    AdditionInfoView::ShowInfo("UI");
    // Ten presses on the text do nothing yet; the eleventh opens the question about a refresh.
    for (int i = 0; i < 10; ++i) Press("desc");
    EXPECT_FALSE(Find("UIWindowDialog"));
    Press("desc");
    // The server now says 15 although the record says 30, so the toast shows that the answer
    // replaced what was stored.
    server.Reply(163, ScriptedServer::Identity(BirthOfAge(15)));
    Press("AgreeBtn");
    RunUntil([] { return !Find("UILoading"); });
    EXPECT_THAT(TakeShown(), Contains("toast 刷新实名成功：未成年"));

    // Pressing and releasing at the same spot with 10.5 seconds between them is the second hidden
    // way, which offers to clear the records.
    const Zorvan::Vec2 text = At<Zorvan::UiRect>("desc").GetScreenRect().GetCenter();
    Zorvan::Pointer::Press(text);
    Driver::Play(10.5f, 10);
    Zorvan::Pointer::Release(text);
    Press("AgreeBtn");
    EXPECT_FALSE(PlayerBirthNameData::IsVerified() || Find("UIWindowDialog"));
    EXPECT_THAT(Read("desc"), HasSubstr("您尚未进行实名认证"));
}

TEST_F(ViewsTest, InChannelModeTheChannelIsNamedInPlaceOfTheForm) {
    // Verification is then the channel's matter, so no form may open and both the message and the
    // status send the player there.
    Rules().RealNameInfoFrom = RealNameInfoFrom::Channel;
    Begin();
    EXPECT_EQ(Read("UITempMsg"), "请前往对应渠道账号进行实名登记后再进入游戏");
    EXPECT_FALSE(Find("VerifyRealNameView"));
    AdditionInfoView::ShowInfo("UI");
    EXPECT_TRUE(Read("desc").ends_with("\n<color=#ec4646>请前往渠道用户中心进行实名认证</color>"));
}

TEST_F(ViewsTest, TheDebugPanelForcesRecordsAndClockAndSavesOnlyChanges) {
    Rules().OpenDebugWindow = true;
    Begin(30);
    RealNameDebug& panel = *Zorvan::Ptr(Zorvan::Scenes::Find<RealNameDebug>());
    // While a switch is on, the panel puts its value into the record each frame, so one step is
    // enough to see 13 and 600.
    panel.IsSetRealNameAgeToggle = panel.IsSetRealNamePlayTimeToggle = true;
    panel.SetRealNameAgeStr = "13";
    panel.SetRealNamePlayTimeStr = "600";
    Driver::Step();
    EXPECT_EQ(PlayerBirthNameData::Age(), 13);
    EXPECT_EQ(PlayTimePurchaseData::GetDailyPlayTime(), 600);

    const std::string files[] = {PlayerBirthNameData::GetAllDataPath(), PlayTimePurchaseData::GetAllDataPath()};
    // With the files gone, any later save would create them again. That shows whether frames with
    // unchanged values, or the refused amounts below, write anything.
    for (const std::string& file : files) std::filesystem::remove(file);
    for (const char* amount : {"0", "-3", "many", "nan"}) RealNameDebug::TryPurchase(amount);
    Driver::Step(5);
    for (const std::string& file : files) EXPECT_FALSE(std::filesystem::exists(file)) << file;

    // An age of 0 means no identity at all, not a newborn child.
    panel.SetRealNameAgeStr = "0";
    panel.normalRunTime = false;
    panel.continueCustomTime = true;
    // Each second played moves the clock by 60. Of the 2.5 seconds two whole ones have counted,
    // which takes 20:15 to 20:17:00.
    panel.setTimeSpeed = 60;
    Driver::Play(2.5f, 10);
    EXPECT_EQ(RealNameSundry::GetNow().ToString("HH:mm:ss"), "20:17:00");
    EXPECT_FALSE(PlayerBirthNameData::IsVerified());
}

TEST_F(ViewsTest, TheDebugPanelTakesAnotherIdentityServerButNeverNone) {
    Begin(30);
    const auto nameServer = [this](int port) {
        const std::string host = "127.0.0.1";
        // The reply carries a zero, the length of the host's name, its bytes in hexadecimal and
        // the port, in that order, so the length must match the name.
        server.Reply(static_cast<int>(Net::RpcEnum::Rpc_get_meta),
                     ScriptedServer::Hex(0, 4) + ScriptedServer::Hex(std::ssize(host), 2) +
                         Zorvan::ToUpperHex(Zorvan::Bytes(host.begin(), host.end())) + ScriptedServer::Hex(port, 2));
        Await(RealNameDebug::UseLoginServer(server.GetAddress()));
        return Base::BaseApi::GetSvrIP_Port(Base::BaseApi::GetInstance().GetSdkSvr());
    };
    // First the server names itself, then an address with another port, and in each case the
    // answer must be the one used afterwards.
    EXPECT_EQ(nameServer(server.GetPort()), server.GetAddress());
    EXPECT_EQ(nameServer(7301), "127.0.0.1:7301");
}

TEST_F(ViewsTest, EveryKeyInCodeAndTemplatesHasAnEnglishTextAndNoChineseOne) {
    namespace fs = std::filesystem;
    // Finds quoted keys of the two groups, and the group in brackets gives the key without its
    // quotes. A key put together at run time would not be found this way.
    const Zorvan::Pattern key(R"x("((?:realname|privacy)/\w+)")x");
    std::set<std::string> keys;
    for (const char* top : {"/service", "/../src/service", "/../src/online"})
        for (const fs::directory_entry& file : fs::recursive_directory_iterator(ZORVAN_ASSETS + std::string(top)))
            if (file.is_regular_file())
                for (const auto& match : key.FindAll(Zorvan::Files::ReadText(file.path())))
                    keys.insert(match.groups[1]);
    // Guards against an empty search: with a wrong folder or pattern the loop below would pass
    // without checking anything.
    EXPECT_GT(keys.size(), 100u);

    RealNameProgram::InstallTexts();
    auto& texts = Localize::Localization::GetInstance();
    for (const std::string& found : keys) {
        // A key without an English text would give an empty string here. The next check expects
        // its own argument back, which is how the lack of a Chinese text shows.
        EXPECT_NE(texts.GetNetLocalization(found, "English", ""), "") << found;
        EXPECT_EQ(texts.GetNetLocalization(found, "default"), "default") << found;
    }
}

} // namespace
} // namespace Quorlimend::RealName
