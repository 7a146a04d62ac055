/*
 * Checks file writing on a real file system, including writes that are cut short. Each file test
 * works in its own temporary folder. Two of them fork a child that hits a size limit or is killed
 * while writing, after which the parent checks that the path still holds one complete version. The
 * last test asks whether one path lies inside another.
 */
#include <csignal>
#include <thread>

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <sys/resource.h>
#include <sys/wait.h>

#include "TemporaryFolder.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"

using namespace Zorvan;

namespace fs = std::filesystem;

TEST(Files, WritesAndReadsWholeFiles) {
    const TemporaryFolder folder;
    const std::string path = folder / "deep/below/save.txt";
    Files::Write(path, "first, and longer");
    // The shorter second text must replace the first entirely, and its zero byte shows that the
    // length decides where the content ends, not a terminator.
    Files::Write(path, std::string("a\0b", 3));
    EXPECT_EQ(Files::ReadText(path), std::string("a\0b", 3));
    EXPECT_THAT(Files::ReadBytes(path), testing::ElementsAre('a', 0, 'b'));
    EXPECT_FALSE(fs::exists(path + ".bak"));

    // The three leading bytes are the UTF-8 byte order mark, which ReadText drops.
    Files::Write(path, "\xEF\xBB\xBFtext");
    EXPECT_EQ(Files::ReadText(path), "text");

    const std::string large(300'000, 'x');
    Files::Write(path, large);
    EXPECT_EQ(Files::ReadText(path), large);
}

TEST(Files, SaysWhichFileFailedAndWhy) {
    const TemporaryFolder folder;
    try {
        Files::ReadText(folder / "none.txt");
        FAIL();
    } catch (const FileError& error) {
        EXPECT_TRUE(error.IsMissing());
        EXPECT_THAT(error.what(), testing::HasSubstr("none.txt"));
    }
    EXPECT_THROW(Files::Write(folder.GetPath(), "a folder is in the way"), FileError);
}

TEST(Files, AFullDiskLeavesTheOldFile) {
    const TemporaryFolder folder;
    const std::string path = folder / "save.txt";
    Files::Write(path, "old");
    const pid_t child = fork();
    if (child == 0) {
        // With this signal ignored, a write beyond the limit returns an error instead of ending
        // the child, so it can surface as a FileError.
        signal(SIGXFSZ, SIG_IGN);
        const rlimit limit{10'000, 10'000};
        setrlimit(RLIMIT_FSIZE, &limit);
        try {
            Files::Write(path, std::string(1'000'000, 'x'));
        } catch (const FileError&) {
            // _exit skips destructors, so the child does not remove the folder that the parent
            // still needs. Code 7 tells the parent that the write threw, 0 that it went through.
            _exit(7);
        }
        _exit(0);
    }
    int status = 0;
    waitpid(child, &status, 0);
    EXPECT_EQ(WEXITSTATUS(status), 7);
    EXPECT_EQ(Files::ReadText(path), "old");
    EXPECT_FALSE(fs::exists(path + ".bak"));
}

TEST(Files, AKilledProcessLeavesOneWholeFile) {
    const TemporaryFolder folder;
    const std::string path = folder / "save.txt";
    const std::string versions[] = {std::string(3'000'000, 'a'), std::string(2'000'000, 'b')};
    Files::Write(path, versions[0]);
    for (int round = 0; round < 10; ++round) {
        const pid_t child = fork();
        if (child == 0)
            for (int i = 1;; ++i) Files::Write(path, versions[i % 2]);
        // The wait grows from 3 to 48 milliseconds over the ten rounds, so the kill lands at
        // different points of a write.
        std::this_thread::sleep_for(std::chrono::milliseconds(3 + 5 * round));
        kill(child, SIGKILL);
        waitpid(child, nullptr, 0);
        const std::string found = Files::ReadText(path);
        // The versions differ in both letter and length, so a mixed or shortened file equals
        // neither.
        ASSERT_TRUE(found == versions[0] || found == versions[1]) << "round " << round << ", size " << found.size();
    }
    Files::Write(path, "new");
    EXPECT_EQ(Files::ReadText(path), "new") << "what the killed process has left is in the way";
}

TEST(Folders, KnowsWhatLiesInside) {
    EXPECT_TRUE(Folders::Contains("/data/game", "/data/game/save/1.txt"));
    // A folder counts as inside itself, and a slash at its end makes no difference.
    EXPECT_TRUE(Folders::Contains("/data/game/", "/data/game"));
    EXPECT_FALSE(Folders::Contains("/data/game", "/data/gamekeeper/1.txt")) << "a neighbour with the same beginning";
    EXPECT_FALSE(Folders::Contains("/data/game", "/data/game/../other/1.txt"));
    EXPECT_TRUE(Folders::Contains("/data/game", "/data/other/../game/1.txt"));
}
