/*
 * Checks two stores that keep small values in files: preferences with several kinds of values, and
 * a private store whose texts must not be legible on disk. Tests write through one object and read
 * through another on the same path, so that the value can only have come from the file.
 * Preferences reach the file with Flush, while the private store needs no such call here. Damaged
 * or unreadable files must leave both stores usable.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <sys/stat.h>

#include "TemporaryFolder.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"
#include "engine/storage/Preferences.h"
#include "engine/storage/PrivateStore.h"

using namespace Zorvan;

TEST(Preferences, KeepTheirValuesAndKindsOverARestart) {
    const TemporaryFolder folder;
    const std::string file = folder / "preferences.json";
    {
        Preferences preferences(file);
        preferences.SetInt("int", -7);
        // A whole number is the risky case for a float, since it could be written like an integer
        // and come back as another kind.
        preferences.SetFloat("whole float", 3);
        preferences.SetFloat("float", 0.1f);
        preferences.SetText("text", "中文 \"x\"\n");
        // The byte FF does not occur in valid UTF-8. It comes back as the replacement character
        // U+FFFD while the letters around it stay.
        preferences.SetText("broken", "a\xFFz");
        preferences.SetText("digits", "9223372036854775806");
        preferences.SetInt("gone", 1);
        preferences.Delete("gone");
        preferences.Flush();
        // Set after the flush and followed by the end of the object, so this also shows that
        // destruction does not write.
        preferences.SetInt("int", 8);
    }
    Preferences preferences(file);
    EXPECT_EQ(preferences.GetInt("int"), -7) << "changes that were not flushed are lost";
    EXPECT_EQ(preferences.GetFloat("whole float"), 3);
    EXPECT_EQ(preferences.GetFloat("float"), 0.1f);
    EXPECT_EQ(preferences.GetText("text"), "中文 \"x\"\n");
    EXPECT_EQ(preferences.GetText("broken"), "a\uFFFDz") << "one bad text must not cost the others";
    EXPECT_EQ(preferences.GetText("digits"), "9223372036854775806") << "a text stays a text";
    EXPECT_FALSE(preferences.Has("gone"));

    // A value of another kind is not converted; the caller gets the default it passed.
    EXPECT_EQ(preferences.GetInt("text", 5), 5) << "another kind of value";
    EXPECT_EQ(preferences.GetText("none", "default"), "default");
    preferences.DeleteAll();
    // Deleting also changes only the memory until it is flushed.
    preferences.Flush();
    EXPECT_FALSE(Preferences(file).Has("int"));
}

TEST(Preferences, KeepABrokenFileAside) {
    const TemporaryFolder folder;
    const std::string file = folder / "preferences.json";
    // The text breaks off in the middle of a record. Its bytes must survive under a new name,
    // since the next flush writes a fresh file in this place.
    Files::Write(file, "{\"a\": ");
    Preferences preferences(file);
    preferences.SetInt("b", 1);
    preferences.Flush();
    EXPECT_EQ(Files::ReadText(file + ".broken"), "{\"a\": ");
    EXPECT_EQ(Preferences(file).GetInt("b"), 1);
}

TEST(Preferences, LeaveAFileThatCannotBeRead) {
    const TemporaryFolder folder;
    const std::string file = folder / "preferences.json";
    // A link to itself exists but cannot be opened, whatever rights the user running the test has.
    // This sets it apart from a missing file.
    std::filesystem::create_symlink(file, file);
    Preferences preferences(file);
    preferences.SetInt("b", 1);
    preferences.Flush();
    // The value lives on in memory although the flush must not replace what is at the path.
    EXPECT_EQ(preferences.GetInt("b"), 1);
    EXPECT_TRUE(std::filesystem::is_symlink(file));
}

TEST(Preferences, CanBeReadByTheirOwnerOnly) {
    const TemporaryFolder folder;
    const std::string file = folder / "preferences.json";
    // The mask 077 keeps the rights of the group and of others and drops those of the owner.
    const auto rightsOfOthers = [&] {
        return std::filesystem::status(file).permissions() & std::filesystem::perms(077);
    };
    Files::Write(file, "{}");
    Preferences preferences(file);
    // Opening the preferences is enough to narrow the rights of an existing file. They are checked
    // again after the flush, as writing could bring in a file with other rights.
    EXPECT_EQ(rightsOfOthers(), std::filesystem::perms::none) << "a file that was there";
    preferences.SetInt("a", 1);
    preferences.Flush();
    EXPECT_EQ(rightsOfOthers(), std::filesystem::perms::none);
}

TEST(Preferences, FollowTheFolder) {
    // The persistent folder is shared by the whole process, so it is put back at the end; later
    // tests would otherwise point to a folder that has been removed.
    const std::string before = Folders::GetPersistent();
    const TemporaryFolder first, second;
    Folders::SetPersistent(first.GetPath());
    Preferences::Get().SetInt("a", 1);
    Preferences::Get().Flush();
    Folders::SetPersistent(second.GetPath());
    EXPECT_FALSE(Preferences::Get().Has("a"));
    Folders::SetPersistent(first.GetPath());
    EXPECT_EQ(Preferences::Get().GetInt("a"), 1);
    Folders::SetPersistent(before);
}

TEST(PrivateStore, HidesWhatItKeeps) {
    const TemporaryFolder folder;
    PrivateStore store(folder.GetPath());
    // A name that was not stored gives an empty text, not an error.
    EXPECT_EQ(store.GetText("session"), "");
    store.SetText("session", "token-12345");
    store.SetText("other", "x");
    store.Delete("other");
    EXPECT_EQ(PrivateStore(folder.GetPath()).GetText("session"), "token-12345");
    EXPECT_EQ(PrivateStore(folder.GetPath()).GetText("other"), "");

    // Looks at every entry in the folder, whatever its name, so files the store creates besides
    // its data are held to the same rules.
    for (const auto& entry : std::filesystem::directory_iterator(folder.GetPath())) {
        const auto bytes = Files::ReadBytes(entry.path());
        EXPECT_EQ(std::string(bytes.begin(), bytes.end()).find("token"), std::string::npos);
        struct stat facts {};
        stat(entry.path().c_str(), &facts);
        EXPECT_EQ(facts.st_mode & 0777, 0600u);
    }
}

TEST(PrivateStore, RefusesChangedDataAndStartsAnew) {
    const TemporaryFolder folder;
    PrivateStore(folder.GetPath()).SetText("session", "token");
    auto bytes = Files::ReadBytes(folder / "private.data");
    // A single flipped bit must make the store drop its content rather than return a garbled text.
    // Creating it must still succeed, and new values must last.
    bytes.back() ^= 1;
    Files::Write(folder / "private.data", bytes);
    PrivateStore store(folder.GetPath());
    EXPECT_EQ(store.GetText("session"), "");
    store.SetText("session", "new");
    EXPECT_EQ(PrivateStore(folder.GetPath()).GetText("session"), "new");
}
