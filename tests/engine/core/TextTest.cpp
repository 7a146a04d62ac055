/*
 * Pins the text helpers to exact results: composite formats with width and number patterns,
 * lengths counted in UTF-16 units over UTF-8 strings, and regular expressions. The format cases
 * run from one table, and a failure prints the format concerned.
 */
#include "engine/core/Text.h"

#include <gtest/gtest.h>

namespace Zorvan {

TEST(Text, CompositeFormats) {
    struct Case {
        const char* format;
        FormatArgument argument;
        const char* expected;
    };
    // Halves round away from zero, so 0.25 gives 0.3, and -0.04 loses its sign on rounding to 0.
    // Doubled braces stand for single ones: "{{{0}}}" is a placeholder between two literal braces.
    const Case cases[] = {
        {"{0:0.#}", 3.0f, "3"},
        {"{0:0.#}", 0.04f, "0"},
        {"{0:0.#}", 0.25f, "0.3"},
        {"{0:0.#}", -0.04f, "0"},
        {"{0:0.0#}", 2.0f, "2.0"},
        {"{0:0.0#}", 9.999f, "10.0"},
        {"{0:0.#%}", 0.123f, "12.3%"},
        {"{0:P0}", 0.67f, "67%"},
        {"{0:D2}", std::int64_t(5), "05"},
        {"{0:D2}", std::int64_t(-5), "-05"},
        {"{0,5}|", std::int64_t(42), "   42|"},
        {"{0,-5}|", std::string("ab"), "ab   |"},
        {"{{{0}}}", std::int64_t(1), "{1}"},
        {"{0}", 0.1f, "0.1"},
        {"{0}", 100000.0f, "100000"},
        {"{0}", 1e20, "1E+20"},
    };
    for (const Case& c : cases) EXPECT_EQ(FormatList(c.format, {c.argument}), c.expected) << c.format;
    EXPECT_THROW(Format("{1}", 1), FormatError);
    EXPECT_THROW(Format("{0", 1), FormatError);
}

TEST(Text, CountsInUtf16Units) {
    const std::string text = "a\u4f60\U0001F525b";
    // The letters and the Chinese character count one each and the emoji two: 1 + 1 + 2 + 1 = 5.
    EXPECT_EQ(Utf16Length(text), 5u);
    EXPECT_EQ(Utf16Prefix(text, 2), "a\u4f60");
    EXPECT_EQ(Utf16Prefix(text, 3), "a\u4f60"); // half a pair is left out
    EXPECT_EQ(Utf16Length("\xff\xe4"), 2u);     // broken bytes count one each
}

TEST(Text, PatternsKnowLookBehindAndUnicode) {
    const Pattern placeholder(R"((?<!\{)\{([0-9]+).*?\}(?!}))");
    const auto matches = placeholder.FindAll("a {0} b {{1}} c {2:0.#}");
    ASSERT_EQ(matches.size(), 2u);
    EXPECT_EQ(matches[1].groups[1], "2");
    EXPECT_TRUE(Pattern(R"(^\w+$)").IsMatch("\u4f60\u597d\n"));
    // The pattern matches the empty text before each letter and at the end, hence four dashes.
    EXPECT_EQ(Pattern("x*").ReplaceAll("abc", [](auto&) { return "-"; }), "-a-b-c-");
}

} // namespace Zorvan
