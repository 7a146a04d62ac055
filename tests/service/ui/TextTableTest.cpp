/*
 * Feeds small CSV texts to the localization table and reads them back by key and column. An import
 * picks the columns by the names in the header, and its mode decides how new rows meet the old
 * ones. Look-ups go through a chain of fallbacks that ends in the text the caller passed or, for
 * error codes, in a built-in one.
 */
#include <gtest/gtest.h>

#include "service/ui/OstraSimpleLocalization.h"

namespace OstraCommon::Localizaiton {
namespace {

using Mode = Quorlimend::Localize::LocalizationUpdateMode;

TEST(TextTable, ATextIsFoundByItsKeyAndTheExactNameOfItsColumn) {
    OstraSimpleLocalization table;
    // The key column may stand anywhere. The second row is short, so b has no Chinese text, and
    // the third has no key and is dropped. Quotes are doubled inside a quoted cell, and a written
    // backslash and n becomes a line break.
    table.Import_CSV("English,Key,Chinese\nA,a,甲\n\"one, \"\"two\"\"\\nthree\",b\nlost,,\n", Mode::Replace);
    // A blank language, like an empty one, means the default language, which is Chinese until it
    // is set.
    EXPECT_EQ(table.GetNetLocalization("a", " ", "d"), "甲");
    EXPECT_EQ(table.GetNetLocalization("a", "English", "d"), "A");
    EXPECT_EQ(table.GetNetLocalization("a", "english", "d"), "d");
    EXPECT_EQ(table.GetNetLocalization("b", "", "d"), "d");
    EXPECT_EQ(table.GetNetLocalization("", "English", "d"), "d");
    table.defaultLanguage = "English";
    EXPECT_EQ(table.GetNetLocalization("b", "", "d"), "one, \"two\"\nthree");
}

// The second import has an empty Chinese cell and B for a, and no row for b. None changes nothing
// and still reports success, Merge lets the empty cell keep the old text, AddNew exchanges the
// whole row, and Replace drops the rows it does not bring.
TEST(TextTable, TheModeDecidesWhatAnImportKeeps) {
    for (const auto& [mode, expected] : {std::pair(Mode::None, "甲 A 乙"),
                                         {Mode::Merge, "甲 B 乙"},
                                         {Mode::AddNew, "- B 乙"},
                                         {Mode::Replace, "- B -"}}) {
        OstraSimpleLocalization table;
        table.Import_CSV("Key,Chinese,English\na,甲,A\nb,乙,\n", Mode::Merge);
        EXPECT_TRUE(table.Import_CSV("Key,Chinese,English\na,,B\n", mode));
        EXPECT_EQ(table.GetNetLocalization("a", "", "-") + " " + table.GetNetLocalization("a", "English", "-") + " " +
                      table.GetNetLocalization("b", "", "-"),
                  expected);
    }
}

TEST(TextTable, AnErrorTakesItsRowThenTheDefaultThenTheBuiltInText) {
    using Quorlimend::Net::Err;
    OstraSimpleLocalization table;
    // The key of an error is the prefix Err/ and the name of its enumerator.
    table.Import_CSV("Key,Chinese\nErr/Not_found,无\n", Mode::Merge);
    EXPECT_EQ(table.GetErrorCodeLocalization(Err::Not_found, "d"), "无");
    EXPECT_EQ(table.GetErrorCodeLocalization(Err::Unknow_error, "d"), "d");
    EXPECT_EQ(table.GetErrorCodeLocalization(Err::Unknow_error, ""), "未知错误");
    // A value without an enumerator has no name to look up, so its number is shown.
    EXPECT_EQ(table.GetErrorCodeLocalization(static_cast<Err>(777), ""), "777");
}

} // namespace
} // namespace OstraCommon::Localizaiton
