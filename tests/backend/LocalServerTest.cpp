/*
 * Tests the back end as a whole server: that it survives being killed, shares its folder with no
 * second server, stops quickly under load, upgrades old databases and refuses damaged files. Some
 * tests restart the fixture's backend in this process; others run the real program through
 * RunAndKill, which takes over the fixture's folder and port and leaves the fixture stopped, so a
 * test calls Start before it goes on. WaitFor polls for whatever another process does in its own
 * time. Files in the server's folder are the state that passes from one run to the next.
 */
#include <array>
#include <atomic>
#include <csignal>
#include <functional>
#include <thread>

#include <fcntl.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include "BackendTest.h"
#include "backend/LocalServer.h"
#include "backend/store/Database.h"
#include "backend/store/Secrets.h"

namespace Zorvan::Backend {
namespace {

namespace fs = std::filesystem;

/// A database that the first version has written, with one user who is logged in and another who is banned.
constexpr Database::Sql FirstVersion = R"sql(
    CREATE TABLE users (id INTEGER PRIMARY KEY, email TEXT UNIQUE, phone TEXT UNIQUE, password_hash TEXT NOT NULL,
        created_at INTEGER NOT NULL, banned TEXT);
    CREATE TABLE sessions (token_hash TEXT PRIMARY KEY, user_id INTEGER NOT NULL REFERENCES users ON DELETE CASCADE,
        expires_at INTEGER NOT NULL);
    CREATE TABLE codes (account TEXT PRIMARY KEY, code_hash TEXT, sent_at INTEGER NOT NULL,
        wrong_tries INTEGER NOT NULL DEFAULT 0);
    CREATE TABLE links (token_hash TEXT PRIMARY KEY, purpose INTEGER NOT NULL, email TEXT NOT NULL,
        password_hash TEXT NOT NULL, asking_session TEXT NOT NULL, expires_at INTEGER NOT NULL);
    CREATE TABLE identities (id TEXT NOT NULL, game TEXT NOT NULL, birth_date INTEGER NOT NULL,
        person_hash TEXT NOT NULL, changes_left INTEGER NOT NULL, PRIMARY KEY (id, game));
    CREATE TABLE pending_checks (id TEXT NOT NULL, game TEXT NOT NULL, birth_date INTEGER NOT NULL,
        person_hash TEXT NOT NULL, will_pass INTEGER NOT NULL, decided_at INTEGER NOT NULL, PRIMARY KEY (id, game));
    CREATE TABLE play_days (id TEXT NOT NULL, game TEXT NOT NULL, day INTEGER NOT NULL, seconds INTEGER NOT NULL,
        spent_in_month REAL NOT NULL, PRIMARY KEY (id, game, day));
    INSERT INTO users VALUES (968047146089943, 'ada@example.com', NULL,
        '$scrypt-14-8-1$1ae645af07d607cb63d900659e6649ebe7d4e08bfec5c30627b4f9ec8f9d7815a15a085bc9161d431894d2f970d5dcaf',
        1798384863, NULL);
    INSERT INTO users VALUES (968047146089944, NULL, '13800000001',
        '$scrypt-14-8-1$1ae645af07d607cb63d900659e6649ebe7d4e08bfec5c30627b4f9ec8f9d7815a15a085bc9161d431894d2f970d5dcaf',
        1798384863, 'Cheated');
    INSERT INTO sessions VALUES ('9a91c746550c23631c8b9df209abef083f647bfba9388bcb6aee7c24a89582bc', 968047146089943,
        1900976863);
    PRAGMA user_version = 1;
)sql";

// Adds control over processes to the fixture. The programs that it spawns are children of the
// test, which has to end and reap them.
class LocalServerTest : public BackendTest {
protected:
    /// Starts a program far from the project's folder.
    static pid_t Spawn(std::vector<std::string> words, int output = STDOUT_FILENO) {
        // The pointers lead into words, which is a copy that can be written to and lives until the
        // spawn is done. The list must end with a null pointer.
        std::vector<char*> arguments;
        for (std::string& word : words) arguments.push_back(word.data());
        arguments.push_back(nullptr);
        pid_t process = 0;
        posix_spawn_file_actions_t actions;
        posix_spawn_file_actions_init(&actions);
        // The child starts in the root folder, so a relative path in its arguments would not be
        // found from there.
        posix_spawn_file_actions_addchdir_np(&actions, "/");
        posix_spawn_file_actions_adddup2(&actions, output, STDOUT_FILENO);
        // Reports a failure through its return value, not through errno, and does not search PATH
        // for the program.
        const int failure = posix_spawn(&process, arguments[0], &actions, nullptr, arguments.data(), environ);
        posix_spawn_file_actions_destroy(&actions);
        if (failure != 0) throw std::runtime_error("cannot run " + words[0]);
        return process;
    }
    // Looks every 10 milliseconds, up to 3000 times, so it gives up after about 30 seconds. The
    // condition is asked once more after it has come true, so it must still hold when it is
    // evaluated twice.
    static bool WaitFor(const std::function<bool()>& isSo) {
        for (int i = 0; i < 3000 && !isSo(); ++i) std::this_thread::sleep_for(std::chrono::milliseconds(10));
        return isSo();
    }

    /// Runs the back end as a program of its own in the fixture's place, has it do the work, and ends it with the
    /// signal. Returns whether it was gone soon.
    bool RunAndKill(const std::function<void()>& work, int signal = SIGKILL, int output = STDOUT_FILENO) {
        // The program needs the same port and folder, which the fixture's server holds until it
        // stops.
        backend.Stop();
        // The program writes this file anew, and its return is the sign that the program has
        // started. An old file would end the wait at once.
        fs::remove(backend.GetSettingsFile());
        const std::string port = std::to_string(backend.GetHttpPort());
        const pid_t process = Spawn({ZORVAN_BACKEND, "--folder", backend.GetFolder(), "--port", port}, output);
        WaitFor([&] { return fs::exists(backend.GetSettingsFile()); });
        // An exception must not skip the lines below, or the program would keep running and hold
        // the port.
        EXPECT_NO_THROW(work());
        kill(process, signal);
        siginfo_t end{};
        // WNOWAIT leaves the ended child unreaped, so the repeated look in WaitFor finds it again
        // and its process id cannot pass to another process before the kill below.
        const bool isGone =
            WaitFor([&] { return waitid(P_PID, process, &end, WEXITED | WNOHANG | WNOWAIT) == 0 && end.si_pid != 0; });
        // Ends a program that has ignored the first signal, since waitpid would otherwise block
        // for as long as it runs.
        kill(process, SIGKILL);
        waitpid(process, nullptr, 0);
        return isGone;
    }

    // Turns the outcome into a text, so that a test can compare success and failure in the same
    // way.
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
    // The program runs in another process, which the fixture's set clock does not reach. With the
    // real clock both sides agree on when links and sessions expire.
    DateTime::UseRealClock();
    const std::string settings = Files::ReadText(backend.GetSettingsFile());
    std::string token;
    RunAndKill([&] {
        EXPECT_EQ(Post("/UserAuth/RegisterByEmail", Json("{'email': '{0}', 'password': '{1}'}", {Email, Password})),
                  "200");
    });
    // Each step runs in a process of its own that is killed right after its answer. The link
    // therefore works only if the registration was already on disk, and the login only if the
    // opened link was.
    RunAndKill([&] { EXPECT_TRUE(backend.OpenLastLink(Email)); });
    RunAndKill([&] { token = GetToken(Email); });
    backend.Start();
    EXPECT_EQ(UseToken(token), "200");
    EXPECT_EQ(Files::ReadText(backend.GetSettingsFile()), settings) << "the root and the ports stay the same";
}

TEST_F(LocalServerTest, TheRightsToAFolderThatWasThereStayAsTheyWere) {
    const std::string made = backend.GetFolder() + "/made";
    // Owner and group may read, which is more than the server grants on a folder that it creates
    // itself.
    constexpr fs::perms shared = fs::perms::owner_all | fs::perms::group_read | fs::perms::group_exec;
    fs::permissions(backend.GetFolder(), shared);
    backend.Start();
    // This folder does not exist yet, so here the server sets the rights, and it gives them to the
    // owner alone.
    const LocalServer another(made, 0);
    EXPECT_EQ(fs::status(backend.GetFolder()).permissions(), shared);
    EXPECT_EQ(fs::status(made).permissions(), fs::perms::owner_all);
}

TEST_F(LocalServerTest, ASecondServerLeavesTheFolderOfTheFirstAlone) {
    const std::string settings = Files::ReadText(backend.GetSettingsFile());
    EXPECT_THAT([&] { LocalServer(backend.GetFolder(), 0); },
                testing::ThrowsMessage<std::runtime_error>(HasSubstr("another server")));
    // The refusal has to come before anything is written, or the first server's settings would
    // already be replaced.
    EXPECT_EQ(Files::ReadText(backend.GetSettingsFile()), settings);
}

TEST_F(LocalServerTest, OutputThatNobodyReadsDelaysNeitherRequestsNorTheExit) {
    int output[2];
    // O_CLOEXEC keeps the pipe's ends out of the child, except for the copy that becomes its
    // standard output.
    ASSERT_EQ(pipe2(output, O_CLOEXEC), 0);
    // A small pipe is full after little output, and since nobody reads it, a plain write to it
    // would then block.
    fcntl(output[1], F_SETPIPE_SZ, 4096);
    const auto sendCodes = [&] {
        for (int i = 0; i < 60; ++i) {
            // The number is too large for 32 bits, so the literal has a wider type. Each request
            // names another account, up to 13800000059.
            const std::string number = std::to_string(13'800'000'000 + i);
            EXPECT_EQ(Post("/UserAuth/SendVerificationCode", Json("{'type': 2, 'account': '{0}'}", {number})), "200");
        }
    };
    // SIGTERM asks for an orderly exit, unlike the default SIGKILL, which would succeed even if
    // the program hung.
    EXPECT_TRUE(RunAndKill(sendCodes, SIGTERM, output[1]));
    // The reading end stays open until now. If it were closed earlier, writes would fail instead
    // of blocking, and the test would prove nothing.
    for (const int end : output) close(end);
}

TEST_F(LocalServerTest, RequestsThatWaitDoNotDelayTheExit) {
    backend.CreateAccount(Email, Password);
    const auto measure = [](const std::function<void()>& action) {
        // The steady clock is independent of the time that the fixture sets.
        const auto start = std::chrono::steady_clock::now();
        action();
        return std::chrono::steady_clock::now() - start;
    };
    const auto stopAmidLogins = [&] {
        // Declared before the threads, so that it outlives them. They are joined when the vector
        // is destroyed, after the time has been measured.
        std::atomic<int> awaited = 40;
        std::vector<std::jthread> guessers;
        // Forty threads log in with a wrong password, and each counts itself off before it sends.
        // The loop below waits until all are running.
        for (int i = awaited; i > 0; --i)
            guessers.emplace_back([&] {
                --awaited;
                try {
                    LogIn(Email, "mistaken1");
                } catch (const std::exception&) { // The server hangs up.
                }
            });
        while (awaited > 0) std::this_thread::yield();
        std::this_thread::sleep_for(std::chrono::seconds(1)); // until the requests have arrived
        return measure([&] { backend.Stop(); });
    };
    const auto oneLogin = measure([&] { LogIn(Email, Password); });
    // Forty logins, two at a time, would take about 20 times as long as one. Staying under 6 times
    // shows that the stop drops those that wait instead of working through them.
    EXPECT_LT(stopAmidLogins(), 6 * oneLogin) << "two passwords are checked at a time";

    backend.Start();
    Database owner(backend.GetFolder() + "/server.db");
    // Takes the write lock of the database at once, so the logins now wait for the database rather
    // than for the password check.
    owner.Run("BEGIN IMMEDIATE");
    EXPECT_LT(stopAmidLogins(), std::chrono::seconds(4));
}

TEST_F(LocalServerTest, RulesThatTheOwnerHasNotEditedFollowTheShippedOnes) {
    const std::string rules = backend.GetFolder() + "/rules.json", record = backend.GetFolder() + "/rules.shipped";
    const std::string shipped = Files::ReadText(rules), old = R"({"Channel2RealNameConfig": {}})";
    const std::string oldDigest = HashSecret(old);
    // The recorded digest tells whether the owner has edited the rules. Rules that match it are
    // replaced by the shipped ones, while a single added line break makes them the owner's and
    // keeps them. Rules that equal the shipped ones already stay, although the digest is old.
    const std::array<std::string, 3> cases[] = {
        {old, oldDigest, shipped}, {old + "\n", oldDigest, old + "\n"}, {shipped, oldDigest, shipped}};
    for (const auto& [present, digest, expected] : cases) {
        Files::Write(rules, present);
        Files::Write(record, digest);
        backend.Start();
        // Compares inside EXPECT_TRUE, so a failure prints the first 40 characters and not the
        // whole rules.
        EXPECT_TRUE(Files::ReadText(rules) == expected) << present.substr(0, 40);
    }
    // The record has caught up, so the next comparison starts from the current rules.
    EXPECT_EQ(Files::ReadText(record), HashSecret(shipped));
}

TEST_F(LocalServerTest, EndsWithTheScriptThatHasStartedIt) {
    const TemporaryFolder folder;
    const std::string server = folder / "server", game = folder / "game";
    // Stands in for the server and passes on the script's arguments, adding the fixture's port.
    // Because of exec, the back end takes over the shell's process id.
    folder.Write("server", Concat("#!/bin/sh\nexec '" ZORVAN_BACKEND "' \"$@\" --port ", backend.GetHttpPort(), "\n"));
    // Sleeps for a minute, so the script does not end by itself before it is killed.
    folder.Write("game", "#!/bin/sh\nexec sleep 60\n");
    for (const std::string& program : {server, game}) fs::permissions(program, fs::perms::owner_all);
    backend.Stop();
    const pid_t script = Spawn({"/usr/bin/env", "XDG_DATA_HOME=" + folder.GetPath(),
                                ZORVAN_ASSETS "/../tools/backend/with-server", server, game});
    EXPECT_TRUE(WaitFor([&] { return fs::exists(folder / "zorvan/server/service.json"); }));
    // SIGKILL gives the script no chance to clean up, so the server has to end without its help.
    kill(script, SIGKILL);
    waitpid(script, nullptr, 0);
    // The fixture can start only when the port is free again, which proves that the script's
    // server has gone.
    EXPECT_TRUE(WaitFor([&] { return GetStartFailure() == "it started"; })) << "its port is still taken";
}

TEST_F(LocalServerTest, WhileTheOwnerEditsTheDatabaseFixedContentIsServed) {
    Database owner(backend.GetFolder() + "/server.db");
    // Holds the write lock, as an editing tool would. These three answers must therefore not
    // depend on writing to the database.
    owner.Run("BEGIN IMMEDIATE");
    for (const char* path : {"/Time/UtcNow", "/Announcement/Announcements", "/Agreement/Agreements"})
        EXPECT_EQ(backend.Send("GET", path).status, 200) << path;
    owner.Run("ROLLBACK");
}

TEST_F(LocalServerTest, ADatabaseOfTheFirstVersionIsUpgradedAndKeepsItsUsers) {
    backend.Stop();
    // Also removes the side files whose names begin with the database's name; left behind, they
    // could be applied to the new database.
    for (const auto& file : fs::directory_iterator(backend.GetFolder()))
        if (file.path().filename().string().starts_with("server.db")) fs::remove(file);
    // The temporary object closes the database at the end of the statement, before the server
    // opens it.
    Database(backend.GetFolder() + "/server.db").RunScript(FirstVersion);
    backend.Start();
    const Answer login = LogIn(Email, Password);
    // The old password hash is still accepted, and the user keeps the same id.
    EXPECT_EQ(Data::Parse(login.body)["user"]["id"].AsInteger(), 968047146089943);
    // This token was not issued by the login above. Its session comes from the old table and
    // expires at 1900976863, about 13 and a half days after the fixture's noon.
    EXPECT_EQ(UseToken("9ce31dc6e83b3a0532f5a9fd80e3b236fa4d20f0edcaa40d214c0fbdec0ef9ca"), "200");
    EXPECT_EQ(Outcome(LogIn(Phone, Password)), "400 10004") << "a ban holds on";
    // A second start meets a database that is already upgraded and must leave it usable.
    backend.Start();
    EXPECT_EQ(Outcome(LogIn(Email, Password)), "200");
}

TEST_F(LocalServerTest, TheProgramEncryptsTheRulesWithTheGamesKeyWhereverItIsStarted) {
    const std::string file = "/game/zorvan/RealName/RealNameConfig.data";
    const Answer rules = backend.Send("GET", file);
    // Stops here on an error, since two equal error pages would satisfy the comparison below.
    ASSERT_EQ(rules.status, 200);
    // The program runs from the root folder, so equal bytes show that it finds the same key
    // regardless of where it is started.
    RunAndKill([&] { EXPECT_TRUE(backend.Send("GET", file).body == rules.body); });
}

TEST_F(LocalServerTest, AFileThatCannotBeReadStopsTheStartAndIsLeftAlone) {
    backend.Stop();
    const std::string database = backend.GetFolder() + "/server.db", root = backend.GetFolder() + "/root.pem";
    const auto readAll = [](const std::string& file) {
        const std::vector<std::uint8_t> bytes = Files::ReadBytes(file);
        return std::string(bytes.begin(), bytes.end());
    };
    // Keeps a good copy, because the next lines change the database to obtain one with a higher
    // schema number and then put it back.
    const std::string sound = readAll(database);
    Database(database).Run("PRAGMA user_version = 3");
    const std::string newer = readAll(database);
    Files::Write(database, sound);

    // The second case keeps the first 8192 bytes, so the file still looks like a database at its
    // start and the damage lies further in. The last one cuts the certificate file off in the
    // middle.
    const std::pair<std::string, std::string> cases[] = {
        {database, "This is no database, though it is long enough to be taken for one."},
        {database, sound.substr(0, 8192) + std::string(sound.size() - 8192, 'x')},
        {database, newer},
        {root, readAll(root).substr(0, 700)},
    };
    for (const auto& [file, damaged] : cases) {
        const std::string before = readAll(file);
        Files::Write(file, damaged);
        // The message has to name the file, so that the owner knows which one to look at.
        EXPECT_THAT(GetStartFailure(), HasSubstr(file));
        EXPECT_TRUE(readAll(file) == damaged);
        // Restores the file, so the next case fails for its own reason alone.
        Files::Write(file, before);
    }
    // With everything restored the server starts, which shows that the refusals came from the
    // damage.
    EXPECT_EQ(GetStartFailure(), "it started");
}

TEST_F(LocalServerTest, AChangeThatFailsHalfWayIsUndone) {
    // A folder in the place of the mailbox file makes writing the message fail after the request
    // has been accepted.
    fs::create_directory(backend.GetFolder() + "/outbox.txt");
    const std::string request = Json("{'type': 2, 'account': '{0}'}", {Phone});
    EXPECT_EQ(Post("/UserAuth/SendVerificationCode", request), "500");
    fs::remove(backend.GetFolder() + "/outbox.txt");
    // The same request succeeds straight afterwards, so no record of the failed one has stayed
    // behind to block it.
    EXPECT_EQ(Post("/UserAuth/SendVerificationCode", request), "200");
}

// The counterpart of the test above: there the message fails and the stored code is undone, here
// the commit fails and no message may remain.
TEST_F(LocalServerTest, ACodeThatCannotBeStoredIsNotSent) {
    // No user has the id, which the database notices only at the end of the transaction.
    Database(backend.GetFolder() + "/server.db")
        .RunScript("CREATE TABLE trap (id INTEGER REFERENCES users DEFERRABLE INITIALLY DEFERRED);"
                   "CREATE TRIGGER spring AFTER INSERT ON codes BEGIN INSERT INTO trap VALUES (-1); END");
    EXPECT_EQ(Post("/UserAuth/SendVerificationCode", Json("{'type': 2, 'account': '{0}'}", {Phone})), "500");
    // An empty mailbox means that the player gets no code that the server would not recognise.
    EXPECT_EQ(backend.ReadOutbox(), "");
}

} // namespace
} // namespace Zorvan::Backend
