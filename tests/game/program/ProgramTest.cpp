#include <cstdio>
#include <filesystem>

#include <gmock/gmock.h>
#include <sys/wait.h>

#include "TemporaryFolder.h"
#include "engine/core/Text.h"
#include "engine/storage/FolderLock.h"

namespace Zorvan {
namespace {

/// Runs the program itself, unseen and for a moment. A test plays a first copy by holding the lock.
class ProgramTest : public testing::Test {
protected:
    const TemporaryFolder home;
    std::string output;

    /// Returns the exit code.
    int Run(const std::string& dataHome, const std::string& options = "") {
        return RunScript("exec timeout 120 " + GetCommand(dataHome) + options);
    }
    /// Returns what starts the program in a shell. Further options may follow.
    std::string GetCommand(const std::string& dataHome) const {
        // The graphics driver leaks when it is unloaded, which would change the exit code of a test build.
        return Concat("env ASAN_OPTIONS=detect_leaks=0 XDG_DATA_HOME='", home / dataHome, "' '", ZORVAN_PROGRAM,
                      "' --offscreen --seconds 0.02 ");
    }
    /// Runs the lines in a shell, and returns the exit code of the last one.
    int RunScript(const std::string& lines) {
        FILE* script = popen(("exec 2>&1\n" + lines).c_str(), "r");
        output.clear();
        for (int letter; (letter = std::fgetc(script)) != EOF;) output += static_cast<char>(letter);
        const int status = pclose(script);
        return WIFEXITED(status) ? WEXITSTATUS(status) : -1;
    }
};

TEST_F(ProgramTest, ASecondCopyLeavesTheFolderOfTheFirstAlone) {
    {
        const FolderLock first(home / "shared/zorvan");
        EXPECT_EQ(Run("shared"), 1);
        EXPECT_THAT(output, testing::HasSubstr("already running"));
        EXPECT_TRUE(std::filesystem::is_empty(home / "shared/zorvan"));
        EXPECT_EQ(Run("shared", "--show ui/heading.json"), 0) << output;
        EXPECT_EQ(Run("own"), 0) << output;
    }
    EXPECT_FALSE(FolderLock(home / "shared/zorvan").IsTakenByAnother());
}

TEST_F(ProgramTest, SaysWhyItCannotStartAndTellsSoByItsExitCode) {
    for (const auto& [options, code, words] : std::initializer_list<std::tuple<const char*, int, const char*>>{
             {"--scene nope", 1, "there is no scenes/nope.json"},
             {"--show ui/nope.json", 1, "there is no ui/nope.json"},
             {"--nope", 2, "There is no option --nope"},
             {"-h", 0, "--scene NAME"},
             {"--version", 0, "Zorvan 0."},
         }) {
        EXPECT_EQ(Run("data", options), code) << options;
        EXPECT_THAT(output, testing::HasSubstr(words));
    }
}

TEST_F(ProgramTest, ClosedOutputsDoNotLeadTheLogIntoAnotherFile) {
    // The program waits for its settings in a pipe, so that its own files can be looked at.
    const std::string pipe = "'" + home / "pipe" + "'";
    EXPECT_EQ(RunScript(Concat("mkfifo ", pipe, "\n", GetCommand("data"), "--service ", pipe, " <&- >&- 2>&- &\n",
                               "exec 3>", pipe, "\n",
                               "readlink /proc/$!/fd/0 /proc/$!/fd/1 /proc/$!/fd/2\n"
                               "echo '{}' >&3; exec 3>&-; wait $!")),
              0);
    EXPECT_EQ(output, "/dev/null\n/dev/null\n/dev/null\n");
}

TEST_F(ProgramTest, GoesOnWhenNobodyReadsItsOutputAnyMore) {
    RunScript("exec 3>&1; { " + GetCommand("data") + "; echo $? >&3; } | true");
    EXPECT_EQ(output, "0\n");
}

TEST_F(ProgramTest, NamesTheLineAtWhichASceneIsBroken) {
    home.Write("broken.json", "{\n\"Camera\": {");
    const auto scene = std::filesystem::relative(home / "broken", ZORVAN_ASSETS "/scenes");
    EXPECT_EQ(Run("data", "--scene '" + scene.string() + "'"), 1);
    EXPECT_THAT(output, testing::HasSubstr("broken.json:2: not valid JSON"));
}

TEST_F(ProgramTest, KeepsThePreferencesThoughItEndsWithAnError) {
    home.Write("service.json", R"({"endpoint": "https://127.0.0.1", "endpointPort": 1})");
    const std::string service = "--seconds 1 --service '" + home / "service.json" + "'";
    EXPECT_EQ(Run("data", service + " --picture '" + home / "missing/picture.png" + "'"), 1);
    EXPECT_THAT(output, testing::HasSubstr("the picture cannot be written"));
    EXPECT_TRUE(std::filesystem::exists(home / "data/zorvan/preferences.json")) << output;
}

TEST_F(ProgramTest, ASecondCopyIsNotSuspectedWhereNothingCanBeLocked) {
    home.Write("file", "");
    EXPECT_FALSE(FolderLock(home / "file/zorvan").IsTakenByAnother());
}

TEST_F(ProgramTest, ASecondCopyIsNotKeptOutByAProgramThatTheFirstHasOpened) {
    FILE* browser = nullptr;
    {
        const FolderLock first(home / "zorvan");
        browser = popen("exec yes 2>&1", "r"); // ends when nobody reads it any more
        std::fgetc(browser);
    }
    EXPECT_FALSE(FolderLock(home / "zorvan").IsTakenByAnother());
    pclose(browser);
}

} // namespace
} // namespace Zorvan
