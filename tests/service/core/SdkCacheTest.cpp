/*
 * Holds the cache of accounts, session and password against the preferences and files beneath it.
 * The tests write through the cache or past it through Preferences, then compare what the cache,
 * the disk and the captured log show. A value just set is flushed before the files are searched,
 * or the search would pass without proving anything.
 */
#include "CoreTest.h"
#include "engine/storage/Files.h"
#include "engine/storage/Preferences.h"

namespace Quorlimend::Services::Core {
namespace {

using Zorvan::Preferences;

class SdkCacheTest : public CoreTest {
protected:
    using Session = std::map<std::string, std::string>;

    bool IsOnDisk(const std::string& text) const {
        for (const auto& file : std::filesystem::recursive_directory_iterator(folders.GetData()))
            if (file.is_regular_file() && Zorvan::Files::ReadText(file.path()).find(text) != std::string::npos)
                return true;
        return false;
    }

    SdkCache cache{"game"};
    Zorvan::LogCapture log;
};

TEST_F(SdkCacheTest, EachGameKeepsItsOwnEntriesAndNoPassword) {
    cache.GetUsedAccounts().push_back("ada");
    // GetUsedAccounts lends the cache's own list, so the name is only in memory until
    // SaveUsedAccounts writes it.
    EXPECT_EQ(Preferences::Get().GetText("UsedAccounts#game"), "[]");
    cache.SaveUsedAccounts();
    EXPECT_THAT(SdkCache("game").GetUsedAccounts(), testing::ElementsAre("ada"));
    EXPECT_TRUE(SdkCache("other").GetUsedAccounts().empty());

    Preferences::Get().SetText("LastLoginSuccessPassword#game", "old");
    // A new password leaves the old entry as it was, while an empty one clears it.
    cache.SetLastLoginSuccessPassword("new");
    EXPECT_EQ(cache.GetLastLoginSuccessPassword(), "old");
    cache.SetLastLoginSuccessPassword("");
    EXPECT_EQ(cache.GetLastLoginSuccessPassword(), "");
}

TEST_F(SdkCacheTest, NoTokenStaysOnTheDiskInTheClear) {
    Preferences::Get().SetText("SdkStateCache#game", R"({"token": "old-secret"})");
    Preferences::Get().Flush();
    ASSERT_TRUE(IsOnDisk("old-secret"));
    // The first read meets the plain entry and must take it off the disk without a flush from
    // here; the second shows that the session survived that.
    for (int read = 0; read < 2; ++read)
        EXPECT_EQ(cache.GetObject<Session>(SdkCache::SessionTag).value().at("token"), "old-secret");
    EXPECT_FALSE(IsOnDisk("old-secret"));

    cache.SaveObject(SdkCache::SessionTag, Session{{"token", "new-secret"}});
    Preferences::Get().Flush();
    EXPECT_FALSE(IsOnDisk("new-secret"));
    EXPECT_EQ(cache.GetObject<Session>(SdkCache::SessionTag).value().at("token"), "new-secret");
    cache.Delete(SdkCache::SessionTag);
    EXPECT_FALSE(cache.GetObject<Session>(SdkCache::SessionTag));
}

TEST_F(SdkCacheTest, DamagedEntriesReadAsNoneAndAreNotQuoted) {
    // This is well-formed JSON, but a list stands where Session wants text; the next entry lacks
    // its closing bracket.
    cache.SetString(SdkCache::SessionTag, R"({"token": "secret", "secret": []})");
    cache.SetString("UsedAccounts", R"(["secret")");
    EXPECT_FALSE(cache.GetObject<Session>(SdkCache::SessionTag));
    EXPECT_TRUE(cache.GetUsedAccounts().empty());
    EXPECT_THAT(log.GetErrors(), testing::AllOf(testing::HasSubstr("SdkStateCache"), testing::HasSubstr("UsedAccounts"),
                                                testing::Not(testing::HasSubstr("secret"))));
}

TEST_F(SdkCacheTest, ADiskThatRefusesStopsNeitherLoginNorLogout) {
    // A folder that is not empty takes the file's place, so the write has to fail.
    std::filesystem::create_directories(folders.GetData() + "/private.data/in the way");
    EXPECT_NO_THROW(cache.SetString(SdkCache::SessionTag, "secret"));
    EXPECT_NO_THROW(cache.Delete(SdkCache::SessionTag));
    EXPECT_EQ(cache.GetString(SdkCache::SessionTag), "");
    EXPECT_THAT(log.GetErrors(), testing::HasSubstr("could not be written"));
}

} // namespace
} // namespace Quorlimend::Services::Core
