/*
 * Tests how locale names become cultures, how times are written and shifted between zones, and how
 * a web address is handed to the browser. The zone and browser tests work by changing environment
 * variables of the whole process, which are put back afterwards. For the browser a shell script
 * named xdg-open is placed on the search path; it leaves a file that the test waits for and reads.
 */
#include "engine/platform/Platform.h"

#include <chrono>
#include <csignal>
#include <cstdlib>
#include <ctime>
#include <filesystem>
#include <fstream>
#include <thread>

#include <gtest/gtest.h>

#include "TemporaryFolder.h"
#include "engine/platform/TimeZone.h"

namespace fs = std::filesystem;
using namespace Zorvan;

TEST(Culture, ReadsLanguageTagsAndLocales) {
    // Encodings and modifiers are dropped and underscores become hyphens, so "sr_RS@latin" gives
    // "sr-RS". A missing region reads as "001". "C", "POSIX" and an empty name give a nameless
    // culture with the language "iv", which does not count as neutral. For Chinese either the
    // script or the region picks the system language.
    const struct {
        const char *locale, *name, *language, *region;
        bool isNeutral;
        SystemLanguage system;
    } cases[] = {
        {"de_DE.UTF-8", "de-DE", "de", "DE", false, SystemLanguage::German},
        {"zh-Hans", "zh-Hans", "zh", "001", true, SystemLanguage::ChineseSimplified},
        {"zh_TW", "zh-TW", "zh", "TW", false, SystemLanguage::ChineseTraditional},
        {"zh-Hant", "zh-Hant", "zh", "001", true, SystemLanguage::ChineseTraditional},
        {"fa-IR", "fa-IR", "fa", "IR", false, SystemLanguage::Persian},
        {"sr_RS@latin", "sr-RS", "sr", "RS", false, SystemLanguage::Unknown},
        {"es-419", "es-419", "es", "419", false, SystemLanguage::Spanish},
        {"en", "en", "en", "001", true, SystemLanguage::English},
        {"C.UTF-8", "", "iv", "001", false, SystemLanguage::Unknown},
        {"POSIX", "", "iv", "001", false, SystemLanguage::Unknown},
        {"", "", "iv", "001", false, SystemLanguage::Unknown},
    };
    for (const auto& expected : cases) {
        SCOPED_TRACE(expected.locale);
        const Culture culture(expected.locale);
        EXPECT_EQ(culture.GetName(), expected.name);
        EXPECT_EQ(culture.GetLanguage(), expected.language);
        EXPECT_EQ(culture.GetRegion(), expected.region);
        EXPECT_EQ(culture.IsNeutral(), expected.isNeutral);
        EXPECT_EQ(ToSystemLanguage(culture), expected.system);
    }
}

TEST(Culture, WritesTimesInEnglish) {
    const Culture english("en");
    // Hours run from 1 to 12, so 13 becomes 1 PM, 0 becomes 12 AM and 12 stays 12 PM. Minutes and
    // seconds are padded with zeros, days and months are not.
    EXPECT_EQ(english.ToText(DateTime::FromParts({2024, 1, 31, 13, 5, 6})), "1/31/2024 1:05:06 PM");
    EXPECT_EQ(english.ToText(DateTime::FromParts({2024, 11, 3, 0, 0, 9})), "11/3/2024 12:00:09 AM");
    EXPECT_EQ(english.ToText(DateTime::FromParts({2024, 11, 3, 12, 0, 9})), "11/3/2024 12:00:09 PM");
}

TEST(TimeZone, FollowsSummerTime) {
    // The rule is spelled out in POSIX form, so no zone database is needed: one hour ahead of UTC,
    // with summer time from the last Sunday of March to the last Sunday of October. tzset makes
    // the C library take up the change.
    setenv("TZ", "CET-1CEST,M3.5.0,M10.5.0/3", 1);
    tzset();
    const DateTime winter = DateTime::FromParts({2024, 1, 15, 12}), summer = DateTime::FromParts({2024, 7, 15, 12});
    EXPECT_EQ(TimeZone::GetOffset(winter), 3600);
    EXPECT_EQ(TimeZone::GetOffset(summer), 7200);
    EXPECT_EQ(TimeZone::ToLocal(summer), DateTime::FromParts({2024, 7, 15, 14}));
    EXPECT_EQ(TimeZone::ToUtc(TimeZone::ToLocal(summer)), summer);
    EXPECT_EQ(TimeZone::ToUtc(TimeZone::ToLocal(winter)), winter);
    unsetenv("TZ");
    tzset();
}

/// A folder in front of the search path with a browser opener that writes down its arguments, one a line.
class WebAddress : public testing::Test {
protected:
    void SetUp() override {
        // The script writes to "part" and renames it at the end, so whoever sees "opened" finds it
        // complete.
        const std::string part = folder / "part";
        folder.Write("xdg-open", "#!/bin/sh\nprintf '%s\\n' \"$@\" > '" + part + "'\nmv '" + part + "' '" +
                                     folder / "opened" + "'\n");
        fs::permissions(folder / "xdg-open", fs::perms::owner_all);
        // The folder comes first so that its script wins over an installed browser opener; the old
        // path stays behind it because the script needs mv.
        setenv("PATH", (folder.GetPath() + ":" + oldPath).c_str(), 1);
    }
    void TearDown() override { setenv("PATH", oldPath.c_str(), 1); }
    std::string WaitForArguments() const {
        // The browser may still be running when OpenWebAddress returns, so this polls for up to
        // 500 times 10 ms, five seconds. If the file never comes, the result is an empty string.
        for (int i = 0; i < 500 && !fs::exists(folder / "opened"); ++i)
            std::this_thread::sleep_for(std::chrono::milliseconds(10));
        std::ifstream file(folder / "opened");
        return {std::istreambuf_iterator<char>(file), {}};
    }

    const TemporaryFolder folder;
    const std::string oldPath = std::getenv("PATH");
};

TEST_F(WebAddress, IsOneArgumentThatNoShellReads) {
    // A shell would expand, split or choke on these characters. Coming back unchanged on a single
    // line shows that the address was passed as one argument.
    const std::string address = "https://example.org/?a=$(touch x)&b=`id`;c d'\"";
    EXPECT_TRUE(OpenWebAddress(address));
    EXPECT_EQ(WaitForArguments(), address + "\n");
}

TEST_F(WebAddress, OpensInABrowserThatAClosedPipeEndsAsUsual) {
    // The inner shell sends SIGPIPE to itself and the outer one writes down its exit status: 128
    // plus signal 13 makes 141.
    folder.Write("xdg-open", "#!/bin/sh\nsh -c 'kill -PIPE $$'\necho $? > '" + folder / "part" + "'\nmv '" +
                                 folder / "part" + "' '" + folder / "opened" + "'\n");
    // An ignored signal stays ignored in a program started from here unless it is reset, and the
    // inner shell would then survive and report 0.
    const auto before = std::signal(SIGPIPE, SIG_IGN);
    EXPECT_TRUE(OpenWebAddress("https://example.org"));
    std::signal(SIGPIPE, before);
    EXPECT_EQ(WaitForArguments(), "141\n");
}

TEST_F(WebAddress, MustBeOne) {
    for (const char* address : {"", "--help", "file:///etc/passwd", "/bin/sh", "example.org"})
        EXPECT_FALSE(OpenWebAddress(address)) << address;
    EXPECT_FALSE(fs::exists(folder / "opened"));
}

TEST_F(WebAddress, WithoutBrowserIsReported) {
    setenv("PATH", "/nowhere", 1);
    EXPECT_FALSE(OpenWebAddress("https://example.org"));
}
