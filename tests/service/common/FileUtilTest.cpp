/*
 * Tests the file helper and the JSON helper that stores records through it: where writing is
 * allowed, how plain and encrypted files are read back, and when a default record takes the place
 * of a bad file. The tests work in the temporary folder of a shared fixture and read the reported
 * errors from a LogCapture.
 */
#include "service/common/FileUtil.h"
#include "service/common/JsonUtil.h"

#include "LogCapture.h"
#include "engine/storage/JsonShape.h"
#include "service/common/UtilitiesFixture.h"

using namespace DuveRed::Util;

using FileUtilTest = Zorvan::UtilitiesTest;

namespace {

// The default name "none" tells a record that fell back on its defaults from the saved "cave".
struct Level {
    std::string name = "none";
    int number = 0;
    static void Describe(Zorvan::JsonMembers<Level>& json) {
        json.Member("Name", &Level::name).Member("Number", &Level::number);
    }
};

} // namespace

TEST_F(FileUtilTest, ReadsButNeverWritesWhatCameWithTheGame) {
    Zorvan::LogCapture log;
    // The second path starts in the data folder but leads into the assets, so it has to be
    // resolved before it is judged.
    for (const char* path : {"assets/new.txt", "data/../assets/new.txt"}) FileUtil::WriteFile(folder / path, "text");
    EXPECT_FALSE(FileUtil::Exists(folder / "assets/new.txt"));
    EXPECT_NE(log.GetErrors(), "");

    // Shares its first letters with the assets folder but is another one, so writing works.
    FileUtil::WriteFile(folder / "assets-beside/new.txt", "text");
    EXPECT_EQ(FileUtil::ReadFile(folder / "assets-beside/new.txt"), "text");
    EXPECT_TRUE(FileUtil::Exists(folder / "assets/service/settings.json"));
}

TEST_F(FileUtilTest, KeepsRecordsInPlainAndEncryptedFiles) {
    JsonUtil::SaveJson(Level{"cave", 3}, folder / "plain");
    EXPECT_NE(FileUtil::ReadFile(folder / "plain").find("\n  \"Name\": \"cave\""), std::string::npos);
    EXPECT_EQ(JsonUtil::LoadJson<Level>(folder / "plain").number, 3);
    // Member names match in any case, and unknown members are skipped.
    EXPECT_EQ(JsonUtil::ParseJson<Level>(R"({"name":"any case","extra":1})").name, "any case");
    EXPECT_THROW(JsonUtil::ParseJson<Level>("{"), Zorvan::JsonError);

    JsonUtil::SaveJsonWithCrypt(Level{"cave", 3}, folder / "secret", "password");
    EXPECT_EQ(FileUtil::ReadFile(folder / "secret").find("cave"), std::string::npos);
    EXPECT_EQ(JsonUtil::LoadJsonWithCrypt<Level>(folder / "secret", "password").name, "cave");
}

TEST_F(FileUtilTest, FallsBackOnTheDefaultForEncryptedFiles) {
    JsonUtil::SaveJsonWithCrypt(Level{"cave", 3}, folder / "secret", "password");
    FileUtil::WriteFile(folder / "empty", "");
    Zorvan::LogCapture log;
    EXPECT_EQ(JsonUtil::LoadJsonWithCrypt<Level>(folder / "missing", "password").name, "none");
    // A missing file is an ordinary case and stays silent, whereas an empty one or a wrong
    // password is reported.
    EXPECT_EQ(log.GetErrors(), "");
    EXPECT_EQ(JsonUtil::LoadJsonWithCrypt<Level>(folder / "empty", "password").name, "none");
    EXPECT_EQ(log.GetErrors(), "File content is empty:" + folder / "empty" + "\n");
    EXPECT_EQ(JsonUtil::LoadJsonWithCrypt<Level>(folder / "secret", "wrong").name, "none");
    // Searched and not compared, since the captured text still holds the message about the empty
    // file.
    EXPECT_NE(log.GetErrors().find("密钥错误"), std::string::npos);
}
