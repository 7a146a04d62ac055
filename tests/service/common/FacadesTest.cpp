/*
 * Puts the log, JSON, data, resource, localization and zip helpers of two libraries through their
 * paces, first with nothing installed and then with the real adapters behind them. The helpers are
 * singletons of the whole process, so whatever a test installs is still there for the next one.
 * UninstallAll brings them back to a bare state, and the AdaptersTest fixture calls it before it
 * installs its adapters over temporary folders and again when it ends. Tests outside that fixture
 * undo their own changes to the log and zip helpers in their last lines.
 */
#include <atomic>
#include <thread>

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "LogCapture.h"
#include "TemporaryFolder.h"
#include "engine/platform/Java.h"
#include "engine/scene/Scenes.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"
#include "engine/storage/JsonShape.h"
#include "service/common/ConcreteDataFileAgent.h"
#include "service/common/ConcreteJson.h"
#include "service/common/ConcreteLog.h"
#include "service/common/Localization.h"
#include "service/common/ResourcesHelper.h"
#include "service/common/SceneSingleton.h"
#include "service/common/ZipHelper.h"

using namespace Quorlimend;
using testing::ElementsAre;
using testing::HasSubstr;
namespace Libs = Services::Core::Libs;

namespace {

// The number has 64 bits so that a test can store a value past 2^53, which a double would round.
struct Note {
    std::string text;
    std::int64_t number = 0;
    static void Describe(Zorvan::JsonMembers<Note>& json) {
        json.Member("text", &Note::text).Member("number", &Note::number);
    }
};

// The constructor counts and then sleeps, so threads that ask at the same moment overlap inside it
// and a second construction would show in the counter.
struct SlowToMake : Common::Singleton<SlowToMake> {
    static inline std::atomic<int> made = 0;
    SlowToMake() {
        ++made;
        std::this_thread::sleep_for(std::chrono::milliseconds(10));
    }
};

// Copies the texts before it clears the log, so each call gives what was logged since the last
// one. With no log installed GetAllLog gives nullopt, which becomes an empty list here.
template<class Helper> std::vector<std::string> TakeLog() {
    const auto texts = Helper::GetInstance().GetAllLog();
    Helper::GetInstance().ClearLog();
    return texts.value_or(std::vector<std::string>());
}

/// Takes away whatever was installed before.
void UninstallAll() {
    // The true forces the change; an unforced Init would keep a log that is already in place.
    Log::LogHelper::GetInstance().Init(nullptr, true);
    Libs::LogHelper::GetInstance().Init(nullptr, true);
    // ShowLinesOnlyWhileTheirSwitchIsOn leaves a switch on when it ends, so both are turned off
    // here and later tests stay silent.
    Log::LogHelper::SetShowLog(false);
    Libs::LogHelper::SetShowLog(false);
    Utils::JsonHelper::GetInstance().Inject(nullptr);
    Libs::JsonHelper::GetInstance().Inject(nullptr);
    Data::DataHelper::GetInstance().Init(nullptr, nullptr, true);
    Libs::DataHelper::GetInstance().Init(nullptr, nullptr, true);
    Resources::ResourcesHelper::GetInstance().Inject(nullptr);
    Localize::Localization::GetInstance().Inject(nullptr);
}

/// Both libraries with their real adapters, over folders of the test.
class AdaptersTest : public testing::Test {
protected:
    TemporaryFolder folder;
    // Read while the members are initialized, that is before the constructor body redirects both
    // folders, so the destructor can put the real ones back.
    const std::string persistent = Zorvan::Folders::GetPersistent(), assets = Zorvan::Folders::GetAssets();

    AdaptersTest() {
        UninstallAll();
        Zorvan::Folders::SetPersistent(folder / "data");
        Zorvan::Folders::SetAssets(folder / "assets");
        Log::LogHelper::GetInstance().Init(std::make_shared<OstraCommon::Wrapper::ConcreteLog>(), true);
        Libs::LogHelper::GetInstance().Init(std::make_shared<Libs::ConcreteLog>(), true);
        Utils::JsonHelper::GetInstance().Inject(std::make_shared<OstraCommon::Wrapper::ConcreteJson>());
        Libs::JsonHelper::GetInstance().Inject(std::make_shared<Libs::ConcreteJson>());
        const auto agent = std::make_shared<OstraCommon::Wrapper::ConcreteDataFileAgent>();
        // One agent fills both places of Init.
        Data::DataHelper::GetInstance().Init(agent, agent, true);
        const auto libsAgent = std::make_shared<Libs::ConcreteDataFileAgent>();
        Libs::DataHelper::GetInstance().Init(libsAgent, libsAgent, true);
    }
    ~AdaptersTest() override {
        // The adapters go before the folders are set back, so none of them is installed while the
        // real folders are in force. The temporary folder itself is destroyed after this body,
        // when the paths no longer lead to it.
        UninstallAll();
        Zorvan::Folders::SetPersistent(persistent);
        Zorvan::Folders::SetAssets(assets);
    }
};

} // namespace

// Eight threads ask for the instance before it exists; one construction and one address for all of
// them is the proof.
TEST(Singleton, IsMadeOnceForAllThreads) {
    std::vector<std::thread> threads;
    std::array<SlowToMake*, 8> seen{};
    // Capturing the loop's reference by reference binds to the array element itself, so each
    // thread writes its own slot even after the loop has moved on.
    for (auto& instance : seen) threads.emplace_back([&] { instance = &SlowToMake::GetInstance(); });
    for (auto& thread : threads) thread.join();
    EXPECT_EQ(SlowToMake::made, 1);
    EXPECT_THAT(seen, testing::Each(&SlowToMake::GetInstance()));
}

// The helpers differ in what they do with nothing installed: the log swallows its lines, data and
// resources throw, localization hands back the text it was given, and JSON returns empty values
// and reports to the log.
TEST(Facades, StayNeutralUntilSomethingIsInstalled) {
    UninstallAll();
    auto& log = Log::LogHelper::GetInstance();
    log.LogError("nobody hears it", 7);
    EXPECT_EQ(log.GetAllLog(), std::nullopt);
    Log::LogTexts found;
    EXPECT_FALSE(log.FindTagLog(7, found));
    // With no log a failed search leaves an empty list, while the real log leaves nullopt, as
    // FindLinesAndForgetOldOnes shows.
    EXPECT_EQ(found, std::vector<std::string>());

    EXPECT_THROW(Data::DataHelper::GetInstance().HasKey("a"), Data::MissingAgentError);
    EXPECT_THROW(Resources::ResourcesHelper::GetInstance().Load<Zorvan::Object>("a"), std::logic_error);
    EXPECT_EQ(Localize::Localization::GetInstance().GetNetLocalization("key", "text"), "text");
    EXPECT_FALSE(Localize::Localization::GetInstance().Import_CSV("", Localize::LocalizationUpdateMode::Merge));

    // From here on a real log is needed, because the JSON and zip helpers report a missing adapter
    // there and not by an exception.
    log.Init(std::make_shared<OstraCommon::Wrapper::ConcreteLog>(), true);
    auto& json = Utils::JsonHelper::GetInstance();
    EXPECT_EQ(json.ToJson(Note(), false), "");
    EXPECT_EQ(json.ParseJson<Note>("{}").text, "");
    json.SaveJson(Note(), "a", false);
    json.LoadJson<Note>("a");
    EXPECT_THAT(TakeLog<Log::LogHelper>(), ElementsAre("ToJson fail, IJson is null", "ParseJson fail, IJson is null",
                                                       "SaveJson fail, IJson is null", "LoadJson fail, IJson is null"));

    auto& zip = Utils::ZipHelper::GetInstance();
    const Zorvan::Bytes data(1000, 7);
    Zorvan::Bytes packed = *zip.Compress(data);
    EXPECT_LT(packed.size(), data.size());
    const std::size_t size = packed.size();
    // Three bytes in front and one behind turn the packed data into a slice of a larger buffer, so
    // offset and size have to be honoured to unpack it.
    packed.insert(packed.begin(), 3, 0);
    packed.push_back(0);
    EXPECT_EQ(zip.Decompress(packed, 3, size), data);
    // Read from its start, the buffer begins with zeros and not with a gzip header.
    EXPECT_ANY_THROW(zip.Decompress(packed));
    // The buffer holds size + 4 bytes, and a slice from 3 with size + 2 bytes would end at size +
    // 5, one past its end.
    EXPECT_ANY_THROW(zip.Decompress(packed, 3, size + 2));
    zip.Inject(nullptr);
    EXPECT_EQ(zip.Decompress(packed), std::nullopt);
    EXPECT_THAT(TakeLog<Log::LogHelper>(), ElementsAre("Compress fail, zip is null"));
    // The zip helper is shared by the whole process, so it gets a working adapter back.
    zip.Inject(std::make_shared<Utils::Gzip>());
    log.Init(nullptr, true);
}

TEST(Facades, KeepTheirFirstLogUnlessForced) {
    const auto a = std::make_shared<Libs::ConcreteLog>(), b = std::make_shared<Libs::ConcreteLog>();
    auto& log = Libs::LogHelper::GetInstance();
    // Makes the next Init count as the first one, whatever earlier tests have installed.
    log.SetInit(false);
    log.Init(a, false);
    // The second unforced Init leaves a in place and writes its warning there, which is why a is
    // searched below and not b.
    log.Init(b, false);
    EXPECT_THAT(*a->GetAllLog(), ElementsAre(HasSubstr("请勿重复设置log代理")));
    // A forced Init replaces the log without that warning, so b holds the "x" alone.
    log.Init(b, true);
    log.Log("x");
    EXPECT_THAT(*b->GetAllLog(), ElementsAre("x"));
    log.Init(nullptr, true);
}

TEST(Localization, TurnsTheGamesLanguagesIntoTheServers) {
    using Localize::Localization;
    using Localize::ServerLanguage;
    // A language may come as a name, here once in small letters and once capitalised, or as a
    // number in text form such as "5". Unknown and empty ones become En.
    EXPECT_EQ(Localization::ClientLanguage2ServerLanguage("chinesetraditional"), ServerLanguage::Zh_Hant);
    EXPECT_EQ(Localization::ClientLanguage2ServerLanguage("Vietnamese"), ServerLanguage::Viet);
    EXPECT_EQ(Localization::ClientLanguage2ServerLanguage("5"), ServerLanguage::Kr);
    EXPECT_EQ(Localization::ClientLanguage2ServerLanguage("Klingon"), ServerLanguage::En);
    EXPECT_EQ(Localization::ClientLanguage2ServerLanguage(""), ServerLanguage::En);
}

TEST_F(AdaptersTest, FindLinesAndForgetOldOnes) {
    auto& log = Log::LogHelper::GetInstance();
    Log::LogTexts found;
    log.Log("first", "tag");
    log.LogWarning("second", 7);
    log.LogError("third");
    // A line without a number as its tag is found under -1: "first" has a text tag and "third" has
    // none, while "second" is tagged 7.
    EXPECT_TRUE(log.FindTagLog(-1, found));
    EXPECT_THAT(*found, ElementsAre("first", "third"));
    EXPECT_TRUE(log.FindTagLog("tag", found));
    EXPECT_THAT(*found, ElementsAre("first"));
    EXPECT_TRUE(log.FindLog("on", found));
    EXPECT_THAT(*found, ElementsAre("second"));
    // The search minds upper and lower case, and a miss also resets found, which still held
    // "second" from the search before.
    EXPECT_FALSE(log.FindLog("On", found));
    EXPECT_EQ(found, std::nullopt);

    // Three lines plus 198 fillers make 201, the most the log holds. The next line empties it
    // first and then stands alone.
    for (int i = 3; i < 201; ++i) log.Log("filler");
    EXPECT_EQ(log.GetAllLog()->size(), 201u);
    log.Log("last");
    EXPECT_THAT(*log.GetAllLog(), ElementsAre("last"));
}

TEST_F(AdaptersTest, ShowLinesOnlyWhileTheirSwitchIsOn) {
    const Zorvan::LogCapture heard;
    Log::LogHelper::GetInstance().Log("silent");
    Log::LogHelper::SetShowLog(true);
    Log::LogHelper::GetInstance().LogWarning("shown");
    // Each library has its own switch, and this one is still off, so the line is stored but not
    // shown.
    Libs::LogHelper::GetInstance().Log("of the other library");
    EXPECT_EQ(heard.GetText(), "shown\n");
}

TEST_F(AdaptersTest, TakeOverStoredLines) {
    const std::string json = R"([{"logType": 2, "Tag1": "t", "Tag2": 5, "data": "old", "UnixTick": 1}])";
    Log::LogTexts found;
    Log::LogHelper::GetInstance().ReadLog(json);
    // This library takes over the line without its tags, so it is found under -1; the other one
    // below keeps both the text tag and the number.
    EXPECT_FALSE(Log::LogHelper::GetInstance().FindTagLog("t", found));
    EXPECT_TRUE(Log::LogHelper::GetInstance().FindTagLog(-1, found));
    Libs::LogHelper::GetInstance().ReadLog(json);
    EXPECT_TRUE(Libs::LogHelper::GetInstance().FindTagLog("t", found));
    EXPECT_TRUE(Libs::LogHelper::GetInstance().FindTagLog(5, found));
    // A JSON null and a value of the wrong kind are told apart: the first is an invalid argument,
    // the second a JSON error.
    EXPECT_THROW(Libs::LogHelper::GetInstance().ReadLog("null"), std::invalid_argument);
    EXPECT_THROW(Libs::LogHelper::GetInstance().ReadLog("{}"), Zorvan::JsonError);
}

TEST_F(AdaptersTest, LogFromManyThreads) {
    std::vector<std::thread> threads;
    for (int t = 0; t < 8; ++t) {
        threads.emplace_back([] {
            // Searches write their result into this list, so each thread needs its own.
            Log::LogTexts found;
            for (int i = 0; i < 500; ++i) {
                Log::LogHelper::GetInstance().Log("line", i);
                Libs::LogHelper::GetInstance().LogError("line");
                Libs::LogHelper::GetInstance().FindLog("line", found);
                if (i % 100 == 0) Log::LogHelper::GetInstance().ClearLog();
            }
        });
    }
    for (auto& thread : threads) thread.join();
    // How many lines are left depends on how the threads and the clearing interleave, so the one
    // thing to check is the limit of 201, which holds only if counting and adding are not torn
    // apart.
    EXPECT_LE(Log::LogHelper::GetInstance().GetAllLog()->size(), 201u);
    EXPECT_LE(Libs::LogHelper::GetInstance().GetAllLog()->size(), 201u);
}

TEST_F(AdaptersTest, StoreObjectsAsIndentedJson) {
    auto& data = Data::DataHelper::GetInstance();
    // The number is 2^53 + 1. Passing through a double would turn its last digit from 3 into 2, so
    // the checks below show that it is kept as an integer.
    const Note note{"中", 9'007'199'254'740'993};
    data.SetObject("note", note);
    EXPECT_EQ(data.GetString("note", ""), "{\n  \"text\": \"中\",\n  \"number\": 9007199254740993\n}");
    EXPECT_EQ(data.GetObject<Note>("note").number, note.number);
    // Asked for as a pointer, a missing key gives nullptr and not a default object.
    EXPECT_EQ(data.GetObject<std::shared_ptr<Note>>("none"), nullptr);
    // Deleting through the other library removes the key here too, because both work on the same
    // store.
    Libs::DataHelper::GetInstance().DeleteKey("note");
    EXPECT_FALSE(data.HasKey("note"));

    // The folder "deep" does not exist yet, so writing has to create it.
    const std::string path = folder / "data/deep/note.json";
    data.WriteObject(note, path);
    EXPECT_EQ(data.ReadObject<Note>(path).text, "中");
    data.DeleteFile(path);
    // Deleting a file that is already gone is fine, but a missing parent folder, as tried further
    // down, is an error.
    data.DeleteFile(path);
    EXPECT_FALSE(data.Exists(path));
    EXPECT_FALSE(data.Exists(folder / std::string(1'000, 'x'))) << "no file can have that name";
    EXPECT_THROW(data.ReadObject<Note>(path), Zorvan::FileError);
    EXPECT_THROW(data.DeleteFile(folder / "nowhere/x"), Zorvan::FileError);
    // For the same missing file this library gives nullptr where the other one throws.
    EXPECT_EQ(Libs::DataHelper::GetInstance().ReadObject<std::shared_ptr<Note>>(path), nullptr);
}

TEST_F(AdaptersTest, WriteOnlyWhereTheyMay) {
    auto& data = Data::DataHelper::GetInstance();
    Zorvan::Files::Write(folder / "assets/packed.txt", "packed");
    // The first path starts with the same letters as the data folder but lies beside it, and the
    // second starts inside it and leads out again. A plain comparison of text beginnings would let
    // both through.
    const std::string sibling = folder / "data-of-others/x", around = folder / "data/../assets/packed.txt";
    const Zorvan::LogCapture heard;
    data.WriteFile(folder / "assets/new.txt", "x");
    data.WriteFile(around, "x");
    data.WriteByte(sibling, {1});
    data.WriteByte(folder / "data/../x", {1});
    // Each of the four refused writes leaves one line in the log and throws nothing.
    EXPECT_EQ(std::ranges::count(heard.GetText(), '\n'), 4) << heard.GetText();
    EXPECT_FALSE(data.Exists(folder / "assets/new.txt"));
    EXPECT_FALSE(data.Exists(sibling));
    EXPECT_EQ(data.ReadFile(folder / "assets/packed.txt"), "packed");
    EXPECT_EQ(data.ReadFile(folder / "assets/none.txt"), "");

    // Texts are refused in the assets folder, but bytes also anywhere outside the data folder: the
    // same path was refused for WriteByte above.
    data.WriteFile(sibling, "texts may go there");
    EXPECT_TRUE(data.Exists(sibling));
    data.WriteByte(folder / "data/x", {1, 2});
    EXPECT_THAT(data.ReadByte(folder / "data/x"), ElementsAre(1, 2));
}

TEST_F(AdaptersTest, AskThePhoneForItsFolder) {
    using Zorvan::JavaObject;
    auto& data = Data::DataHelper::GetInstance();
    // With no activity set, the persistent folder is the answer.
    EXPECT_EQ(data.GetInternalPersistentPath(), folder / "data");
    const auto files = std::make_shared<JavaObject>("java.io.File");
    files->Define("toString", [](const auto&) { return std::string("/phone/files"); });
    const auto activity = std::make_shared<JavaObject>("Activity");
    Zorvan::Java::SetActivity(activity);
    const Zorvan::LogCapture heard;
    EXPECT_EQ(data.GetInternalPersistentPath(), folder / "data") << "the activity knows no such method";
    EXPECT_EQ(std::ranges::count(heard.GetText(), '\n'), 1) << heard.GetText();
    // The path now comes in two steps: getFilesDir gives the file object, and its toString gives
    // the text.
    activity->Define("getFilesDir", [files](const auto&) { return Zorvan::JavaValue(files); });
    EXPECT_EQ(data.GetInternalPersistentPath(), "/phone/files");
    // The activity belongs to the whole process, and later tests would otherwise get the phone's
    // folder.
    Zorvan::Java::Reset();
}

namespace {

class Greeter : public OstraCommon::Util::Singleton<Greeter> {
    ZORVAN_CLASS(Greeter, OstraCommon::Util::Singleton<Greeter>)
};

} // namespace

TEST(SceneSingleton, IsFoundOrMadeUntilTheProgramEnds) {
    Zorvan::Scenes::Clear();
    Greeter* made = Greeter::GetInst();
    EXPECT_EQ(Greeter::GetInst(), made);
    EXPECT_THAT(made->GetNode().name, testing::StartsWith("(singleton) "));
    // Once its node is gone the instance is forgotten, so the next GetInst searches the scene
    // again and can find the placed one.
    made->GetNode().DestroyNow();

    Greeter& placed = Zorvan::Node::Make("placed").Add<Greeter>();
    Zorvan::Node::Make("too many").Add<Greeter>();
    // The counter runs on through the whole process, so the check compares it with its value
    // before the call.
    const int errors = Zorvan::Log::GetErrorCount();
    EXPECT_EQ(Greeter::GetInst(), &placed);
    EXPECT_EQ(Zorvan::Log::GetErrorCount(), errors + 1);

    // Called by hand to stand for the end of the program. From then on GetInst neither makes a new
    // object nor returns the second Greeter, which is still in the scene.
    placed.OnQuit();
    EXPECT_EQ(Greeter::GetInst(), nullptr);
    Zorvan::Scenes::Clear();
}
