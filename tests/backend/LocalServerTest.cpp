#include <csignal>
#include <thread>

#include <spawn.h>
#include <sys/wait.h>

#include "BackendTest.h"
#include "backend/store/Database.h"

namespace Zorvan::Backend {
namespace {

namespace fs = std::filesystem;

class LocalServerTest : public BackendTest {
protected:
    /// Runs the back end as a program of its own in the fixture's place and far from the project's folder, has it do
    /// the work, and kills it.
    template<class Work> void RunAndKill(Work work) {
        backend.Stop();
        fs::remove(backend.GetSettingsFile());
        const std::string port = std::to_string(backend.GetHttpPort());
        const char* words[] = {ZORVAN_BACKEND, "--folder",   backend.GetFolder().c_str(),
                               "--port",       port.c_str(), nullptr};
        pid_t process = 0;
        posix_spawn_file_actions_t actions;
        posix_spawn_file_actions_init(&actions);
        posix_spawn_file_actions_addchdir_np(&actions, "/");
        const int failure = posix_spawn(&process, words[0], &actions, nullptr, const_cast<char**>(words), environ);
        posix_spawn_file_actions_destroy(&actions);
        ASSERT_EQ(failure, 0);
        for (int i = 0; i < 3000 && !fs::exists(backend.GetSettingsFile()); ++i)
            std::this_thread::sleep_for(std::chrono::milliseconds(10));
        EXPECT_NO_THROW(work());
        kill(process, SIGKILL);
        waitpid(process, nullptr, 0);
    }

    std::string GetStartFailure() {
        try {
            backend.Start();
            return "it started";
        } catch (const std::exception& error) {
            return error.what();
        }
    }
};

TEST_F(LocalServerTest, AKillLosesNothingThatWasConfirmed) {
    DateTime::UseRealClock();
    const std::string settings = Files::ReadText(backend.GetSettingsFile());
    std::string token;
    RunAndKill([&] {
        EXPECT_EQ(Post("/UserAuth/RegisterByEmail", Json("{'email': '{0}', 'password': '{1}'}", {Email, Password})),
                  "200");
    });
    RunAndKill([&] { EXPECT_TRUE(backend.OpenLastLink(Email)); });
    RunAndKill([&] { token = GetToken(Email); });
    backend.Start();
    EXPECT_EQ(UseToken(token), "200");
    EXPECT_EQ(Files::ReadText(backend.GetSettingsFile()), settings) << "the root and the ports stay the same";
    EXPECT_EQ(fs::status(backend.GetFolder()).permissions(), fs::perms::owner_all);
}

TEST_F(LocalServerTest, TheProgramEncryptsTheRulesWithTheGamesKeyWhereverItIsStarted) {
    const std::string file = "/game/zorvan/RealName/RealNameConfig.data";
    const Answer rules = backend.Send("GET", file);
    ASSERT_EQ(rules.status, 200);
    RunAndKill([&] { EXPECT_TRUE(backend.Send("GET", file).body == rules.body); });
}

TEST_F(LocalServerTest, AFileThatCannotBeReadStopsTheStartAndIsLeftAlone) {
    backend.Stop();
    const std::string database = backend.GetFolder() + "/server.db", root = backend.GetFolder() + "/root.pem";
    const auto readAll = [](const std::string& file) {
        const std::vector<std::uint8_t> bytes = Files::ReadBytes(file);
        return std::string(bytes.begin(), bytes.end());
    };
    const std::string sound = readAll(database);
    Database(database).Run("PRAGMA user_version = 2");
    const std::string newer = readAll(database);
    Files::Write(database, sound);

    const std::pair<std::string, std::string> cases[] = {
        {database, "This is no database, though it is long enough to be taken for one."},
        {database, sound.substr(0, 8192) + std::string(sound.size() - 8192, 'x')},
        {database, newer},
        {root, readAll(root).substr(0, 700)},
    };
    for (const auto& [file, damaged] : cases) {
        const std::string before = readAll(file);
        Files::Write(file, damaged);
        EXPECT_THAT(GetStartFailure(), HasSubstr(file));
        EXPECT_TRUE(readAll(file) == damaged);
        Files::Write(file, before);
    }
    EXPECT_EQ(GetStartFailure(), "it started");
}

TEST_F(LocalServerTest, AChangeThatFailsHalfWayIsUndone) {
    fs::create_directory(backend.GetFolder() + "/outbox.txt");
    const std::string request = Json("{'type': 2, 'account': '{0}'}", {Phone});
    EXPECT_EQ(Post("/UserAuth/SendVerificationCode", request), "500");
    fs::remove(backend.GetFolder() + "/outbox.txt");
    EXPECT_EQ(Post("/UserAuth/SendVerificationCode", request), "200");
}

} // namespace
} // namespace Zorvan::Backend
