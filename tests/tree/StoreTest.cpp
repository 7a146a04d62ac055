/*
 * Checks the way from an object in memory to its save file and back: the JSON serializer, the
 * binary archive around the text, the saving thread and the random state that a save can restore.
 * Most tests work on real files in a temporary folder and put obstacles such as full folders in
 * the way to make single steps fail. They insist on three things: a failed or killed save leaves
 * the old content intact, a flawed file is not written over before a copy exists, and logs reveal
 * neither the account number nor the content.
 */
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <filesystem>
#include <fstream>

#include "TemporaryFolder.h"
#include "TreeTest.h"
#include "engine/core/Random.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"
#include "tree/store/ArchiveFile.h"
#include "tree/store/ArchiveJsonFile.h"
#include "tree/store/ArchiveStream.h"
#include "tree/store/JsonSerializer.h"
#include "tree/store/RandomizeSequencer.h"
#include "tree/store/SaveThread.h"

namespace Zorvan::Game {

namespace {

class ArchiveTest : public testing::Test {
protected:
    // Declared before path, which is built from it, as members are initialised in this order.
    const TemporaryFolder folder;
    // The number stands in both the folder and the file name, so the log checks below would catch
    // a leak of either.
    const std::string path = folder / "Save/4711/Player_4711.sav1";

    ArchiveTest() {
        std::filesystem::create_directories(folder / "Save/4711");
        Folders::SetPersistent(folder.GetPath());
    }
    // Reads the raw bytes and bypasses the archive code, so a test sees what is really on the
    // disk.
    std::string ReadAll() const {
        const auto bytes = Files::ReadBytes(path);
        return std::string(bytes.begin(), bytes.end());
    }
};

} // namespace

TEST_F(ArchiveTest, FilesHaveExactlyTheseBytes) {
    LogCapture log;
    ArchiveFileLibrary::Save(path, "{\"a\":1}");
    using namespace std::string_literals;
    // The s suffix keeps the length of the literal; without it the text would end at its first
    // zero byte.
    EXPECT_EQ(ReadAll(), "\0\1\0\0\0\xff\xff\xff\xff\1\0\0\0\0\0\0\0\6\1\0\0\0\7{\"a\":1}\v"s);
    EXPECT_EQ(ArchiveFileLibrary::Load(path), "{\"a\":1}");
    // A length above 127 takes more than one byte. For 200 the low seven bits are 72, which with
    // the high bit set gives c8, and the 1 that follows counts 128: 72 + 128 = 200.
    EXPECT_EQ(ArchiveFileLibrary::Encode(std::string(200, 'x')).substr(22, 2), "\xc8\x01");
    const std::string text(20000, 'y');
    EXPECT_EQ(ArchiveFileLibrary::Decode(ArchiveFileLibrary::Encode(text)), text);
    EXPECT_EQ(ArchiveFileLibrary::Decode(ArchiveFileLibrary::Encode("")), "");
    EXPECT_EQ(log.GetText(), "Save: '*/Player_*.sav1'\nLoad: '*/Player_*.sav1'\n"); // no account id
}

TEST_F(ArchiveTest, OnlyWhatHasChangedGoesToTheDisk) {
    ArchiveFileLibrary::Save(path, "[1]");
    // Set back by an hour, so that even a coarse file clock would show a second write.
    const auto longAgo = std::filesystem::last_write_time(path) - std::chrono::hours(1);
    std::filesystem::last_write_time(path, longAgo);
    // Saving the same content again counts as a success, although the file is not touched.
    EXPECT_TRUE(ArchiveFileLibrary::Save(path, "[1]"));
    EXPECT_TRUE(std::filesystem::last_write_time(path) == longAgo);
    ArchiveFileLibrary::Save(path, "[2]");
    EXPECT_EQ(ArchiveFileLibrary::Load(path), "[2]");
}

TEST_F(ArchiveTest, OfFilesThatAreSavedTogetherAllAreWrittenOrNone) {
    const std::string other = folder / "Save/4711/Other_4711.sav1";
    ArchiveFileLibrary::Save(path, "[1]");
    // A folder with something in it blocks the place of the backup, so saving the second file has
    // to fail.
    std::filesystem::create_directories(other + ".bak/in the way");
    EXPECT_FALSE(ArchiveFileLibrary::Save({{path, "[2]"}, {other, "[3]"}}));
    // The first file could have been written on its own, but it keeps its old content, and no
    // backup is left beside it.
    EXPECT_EQ(ArchiveFileLibrary::Load(path), "[1]");
    EXPECT_FALSE(std::filesystem::exists(path + ".bak"));

    std::filesystem::remove_all(other + ".bak");
    EXPECT_TRUE(ArchiveFileLibrary::Save({{path, "[2]"}, {other, "[3]"}}));
    EXPECT_EQ(ArchiveFileLibrary::Load(path), "[2]");
    EXPECT_EQ(ArchiveFileLibrary::Load(other), "[3]");
}

TEST_F(ArchiveTest, ABrokenFileLoadsAsNoneAndStaysAsItIs) {
    const std::string good = ArchiveFileLibrary::Encode("hello");
    std::string wrongRecord = good, wrongEnd = good, hugeLength = good;
    // Offset 17 holds 6 in the exact bytes tested above, so 5 is a record that does not belong
    // there.
    wrongRecord[17] = 5;
    wrongEnd.back() = 0;
    // Replaces the length byte at offset 22 by one that runs over five bytes and claims far more
    // text than the file holds.
    hugeLength.replace(22, 1, "\xff\xff\xff\xff\x0f");
    // After the three altered files come one byte too many, one too few, a cut just before the
    // length, and an empty file.
    for (const std::string& bytes : {wrongRecord, wrongEnd, hugeLength, good + "x", good.substr(0, good.size() - 1),
                                     good.substr(0, 22), std::string()}) {
        std::ofstream(path, std::ios::binary) << bytes;
        LogCapture log;
        EXPECT_EQ(ArchiveFileLibrary::Load(path), std::nullopt);
        EXPECT_NE(log.GetErrors(), "");
        // Loading must not repair or remove the broken file.
        EXPECT_EQ(ReadAll(), bytes);
    }
    std::filesystem::remove(path);
    LogCapture log;
    // A missing file also loads as none, and trying to load it does not create it.
    EXPECT_EQ(ArchiveFileLibrary::Load(path), std::nullopt);
    EXPECT_EQ(log.GetErrors().find("4711"), std::string::npos);
    EXPECT_FALSE(std::filesystem::exists(path));
}

TEST_F(ArchiveTest, ASaveThatFailsTellsNoAccount) {
    // Removing works because the folder is still empty. The plain file put in its place makes
    // every save below it fail.
    std::filesystem::remove(folder / "Save/4711");
    std::ofstream(folder / "Save/4711") << "in the way of the folder";
    LogCapture log;
    ArchiveFileLibrary::Save(path, "{}");
    EXPECT_NE(log.GetErrors(), "");
    EXPECT_EQ(log.GetText().find("4711"), std::string::npos) << log.GetText();
}

namespace {

struct Friend {
    std::string name;
    static void Describe(RecordBuilder<Friend>& record) { record.Field("name", &Friend::name); }
};

class Diary : public ArchiveStream {
    ZORVAN_CLASS(Diary, ArchiveStream)
public:
    std::string version;
    int day = 1;
    std::vector<Friend> friends;
};
// The serializer writes the members in this order, on which the exact text in a later test
// depends.
ZORVAN_DESCRIBE(Diary) {
    type.Field("version", &Diary::version);
    type.Field("day", &Diary::day);
    type.Field("friends", &Diary::friends);
}

// The process heap owns the diary, so callers keep a plain reference and do not delete it.
Diary& MakeDiary() { return *NewOwned<Diary>(PlainHeap::Process()); }

} // namespace

TEST_F(ArchiveTest, AFileThatCannotBeSetAsideOrCopiedIsNotWrittenOver) {
    // Its name leaves room for ".bak", but not for ".1.broken".
    const std::string longPath = folder / ("Save/4711/" + std::string(250, 'x'));
    const std::string flawed = R"({"day": "Monday"})";
    ArchiveFileLibrary::Save(longPath, flawed);
    LogCapture log;
    Diary& diary = MakeDiary();
    ArchiveJsonFileLeaf& file = *NewOwned<ArchiveJsonFileLeaf>(PlainHeap::Process());
    file.archive = &diary;
    file.SetPath(longPath);
    EXPECT_TRUE(file.LoadFile());
    // The file loads in spite of the wrong day, but saving now would lose what could not be read.
    // As no copy can be made, the save is refused.
    EXPECT_FALSE(file.SaveFile());
    file.SetAside();
    EXPECT_FALSE(file.LoadOrSaveFile());
    EXPECT_FALSE(file.SaveFile());
    // After all the refused attempts the flawed text is still there unchanged.
    EXPECT_EQ(ArchiveFileLibrary::Load(longPath), flawed);
    EXPECT_EQ(log.GetText().find("4711"), std::string::npos) << log.GetText();
}

TEST_F(ArchiveTest, APaymentWaitsForAGainThatTheThreadCouldNotWrite) {
    for (const bool hasFailedBefore : {false, true}) {
        for (const SaveTime time : {SaveTime::Now, SaveTime::Soon}) {
            SCOPED_TRACE(testing::Message() << hasFailedBefore << " " << static_cast<int>(time));
            const TemporaryFolder saves;
            // Blocks the backup of the gain, so that it cannot be written until the folder is
            // removed.
            std::filesystem::create_directories(saves / "gain.bak/in the way");
            ArchiveJsonFileLeaf& gain = *NewOwned<ArchiveJsonFileLeaf>(PlainHeap::Process());
            gain.archive = &MakeDiary();
            gain.SetPath(saves / "gain");
            ArchiveJsonFileLeaf& payment = *NewOwned<ArchiveJsonFileLeaf>(PlainHeap::Process());
            payment.archive = &MakeDiary();
            payment.SetPath(saves / "payment");

            // The payment is tied to the gain either after a save that has already failed or,
            // further down, while the save is still waiting for the thread.
            if (hasFailedBefore) {
                gain.SaveFile();
                payment.PayFor(gain);
            }
            gain.SaveFile(SaveTime::Soon);
            if (!hasFailedBefore) payment.PayFor(gain);
            // The payment must not reach the disk before its gain, whether it is saved now or
            // soon.
            EXPECT_FALSE(payment.SaveFile(time));
            EXPECT_FALSE(payment.IsFileExist());

            std::filesystem::remove_all(saves / "gain.bak");
            // No new save of the gain is asked for here; saving the payment brings the gain to the
            // disk first.
            EXPECT_TRUE(payment.SaveFile(time));
            EXPECT_TRUE(gain.IsFileExist() && payment.IsFileExist());
        }
    }
}

TEST(SaveThreadDeathTest, FilesThatWaitAreWrittenIfALibraryEndsTheProgram) {
    // In this style the child starts the test program afresh, so it does not inherit a copy of a
    // process with running threads.
    GTEST_FLAG_SET(death_test_style, "threadsafe");
    const auto play = [] {
        static int written = 0;
        // Exit handlers run in reverse order of registration. This one replaces the exit code 0
        // with the number of finished writes.
        std::atexit([] { std::_Exit(written); }); // runs last, since the thread starts later
        for (int i = 0; i < 3; ++i) {
            const auto write = [] {
                // Slow enough that writes are still waiting when the program ends.
                usleep(20'000);
                return ++written > 0;
            };
            SaveThread::Write("file", write, [] {});
        }
        std::exit(0);
    };
    // Code 3 means that all three writes were finished, although they share one name.
    EXPECT_EXIT(play(), testing::ExitedWithCode(3), "");
}

TEST(JsonSerializerTest, ErrorsNameTheMemberAndNeverQuoteTheFile) {
    JsonSerializer& serializer = *NewOwned<JsonSerializer>(PlainHeap::Process());
    // Values of the wrong kind are reported with line and member path. Broken syntax and a
    // repeated name are reported with the line, without repeating the text.
    for (const auto& [json, place] : std::initializer_list<std::pair<const char*, const char*>>{
             {"{\"day\":\n\"hunter2\"}", "line 2: day: "},
             {"{\"friends\": [{\"name\": 13800000001}]}", "line 1: friends[0].name: "},
             {"{\n\"version\": \"hunter2", "line 2: "},
             {"{\"version\": hunter2}", "line 1: "},
             {"{\"version\": \"Ann\" \"hunter2\"}", "line 1: "},
             {"{\"hunter2\": 1, \"hunter2\": 2}", "line 1: "},
         }) {
        LogCapture log;
        serializer.Deserialize(json, MakeDiary());
        const std::string errors = log.GetErrors();
        EXPECT_TRUE(errors.starts_with(place)) << errors;
        // Looks for the first letters only, so that a shortened quote would be found as well.
        for (const char* secret : {"hunt", "138"}) EXPECT_EQ(errors.find(secret), std::string::npos) << errors;
    }
}

TEST(JsonSerializerTest, RecordsAreReadIntoWhatIsThere) {
    LogCapture log;
    JsonSerializer serializer;
    Diary& diary = MakeDiary();
    diary.version = "2";
    EXPECT_TRUE(serializer.Deserialize(R"({"friends": [{"name": "Ann"}], "day": 5})", diary));
    // The text has no version, so the value set before stays.
    EXPECT_EQ(diary.version, "2");
    const auto text = serializer.Serialize(diary);
    ASSERT_TRUE(text);
    std::string tight;
    // Drops all white space, so the test fixes names, order and values but not the layout.
    std::remove_copy_if(text->begin(), text->end(), std::back_inserter(tight), [](char c) { return std::isspace(c); });
    EXPECT_EQ(tight, R"({"version":"2","day":5,"friends":[{"name":"Ann"}]})");
    EXPECT_EQ(log.GetErrors(), "");
    // Nothing, a text cut short, and two that are valid JSON but no object: each is refused as a
    // whole and leaves the diary alone.
    for (const char* broken : {"", "{\"day\": ", "[]", "7"}) {
        EXPECT_FALSE(serializer.Deserialize(broken, diary)) << broken;
        EXPECT_NE(log.GetErrors(), "") << broken;
        EXPECT_EQ(diary.day, 5);
    }

    // One member with a wrong name or of another kind does not cost the player the rest.
    LogCapture kinds;
    EXPECT_TRUE(serializer.Deserialize(R"({"dax": 6, "version": null, "friends": [{"name": "Bo"}]})", diary));
    // The unknown name and the null are each skipped and counted, and the friends are still read.
    EXPECT_EQ(serializer.skippedCount, 2);
    EXPECT_TRUE(serializer.Deserialize(R"({"day": 6.5, "friends": [{"nane": "Cy", "name": "Bo"}]})", diary));
    // Again two: the fraction for a whole number and the misspelt name. The count starts anew with
    // each call, or it would be 4.
    EXPECT_EQ(serializer.skippedCount, 2);
    EXPECT_NE(kinds.GetErrors(), "");
    EXPECT_EQ(diary.day, 5);
    EXPECT_EQ(diary.version, "2");
    EXPECT_NE(serializer.Serialize(diary)->find("Bo"), std::string::npos);
}

TEST_F(ArchiveTest, AKilledSaveLeavesTheOldOrTheNewFile) {
    // Large enough to give the kill a chance of landing in the middle of a write.
    const std::string contents[] = {std::string(300000, 'a'), std::string(300000, 'b')};
    ArchiveFileLibrary::Save(path, contents[0]);
    for (int i = 0; i < 20; ++i) {
        const pid_t child = fork();
        if (child == 0) {
            Log::SetPrintLevel(LogLevel::Error);
            // Alternates the contents because an unchanged text is not written again. The loop
            // never ends, so the child cannot run on into the rest of the tests.
            for (int n = 0;; ++n) ArchiveFileLibrary::Save(path, contents[n % 2]);
        }
        // The pause grows from 500 to 13800 microseconds, so the kills hit different moments of a
        // save.
        usleep(static_cast<useconds_t>(500 + i * 700));
        kill(child, SIGKILL);
        // Waits until the child is really gone, so that nothing writes while the file is loaded.
        waitpid(child, nullptr, 0);
        const auto loaded = ArchiveFileLibrary::Load(path);
        ASSERT_TRUE(loaded);
        EXPECT_TRUE(*loaded == contents[0] || *loaded == contents[1]);
    }
}

TEST_F(TreeTest, AnOfferRepeatsUntilItIsTaken) {
    Random::Seed(7);
    auto* cards = New<RandomizeSequencer>();
    cards->InitSeed(7);
    const int first = cards->Rand(0, 1000000);
    Random::Range(0, 5); // other random numbers of the game do not matter
    // The same question gets the same answer until Record is called.
    EXPECT_EQ(cards->Rand(0, 1000000), first);
    // Taken before Record, so it still belongs to the first offer.
    const Random::State saved = cards->recordState;
    cards->Record();
    const int second = cards->Rand(0, 1000000);
    EXPECT_NE(second, first);

    auto* resumed = New<RandomizeSequencer>();
    resumed->recordState = saved;
    Random::Seed(99);
    // A restored state wins over the new seed; otherwise loading a save would change the offer.
    resumed->InitSeed(99);
    EXPECT_EQ(resumed->Rand(0, 1000000), first);

    New<RandomizeSequencer>()->Rand(0, 9);          // without a seed
    EXPECT_NE(Random::GetState(), Random::State{}); // from which nothing random would ever come again
}

} // namespace Zorvan::Game
