/*
 * Checks where TextLayout breaks lines, where it puts letters and how it measures text. Widths are
 * not written as numbers but measured from a sample text, so the cases do not depend on the exact
 * letter widths of the font. GetLines turns a finished layout back into a string that can be
 * compared.
 */
#include "engine/render/TextLayout.h"

#include "RenderTest.h"

namespace Zorvan {

namespace {

/// Returns the lines of a text as they are broken.
std::string GetLines(const TextLayout& layout, std::string_view text) {
    std::string lines;
    for (const TextLayout::Line& line : layout.GetLines()) {
        for (std::uint32_t i = line.first; i < line.first + line.count; ++i) {
            const std::size_t begin = layout.GetLetters()[i].at;
            // A letter reaches to the start of the next one, in bytes, so signs of several bytes
            // stay whole. This works for a layout of a single run only, since at counts from the
            // start of its run.
            const std::size_t end = i + 1 < layout.GetLetters().size() ? layout.GetLetters()[i + 1].at : text.size();
            if (text[begin] != '\n') lines += text.substr(begin, end - begin);
        }
        lines += '|';
    }
    return lines;
}

} // namespace

TEST_F(RenderTest, LinesBreakBetweenWordsAndAroundChineseSigns) {
    struct Case {
        const char* text;
        /// The text that just fits on a line.
        const char* room;
        const char* expected;
    };
    // A blank stays at the end of its line without counting towards the width. A word without a
    // gap is cut, a minus stays with its number, and a comma may not begin a line, so it takes the
    // sign before it along.
    const Case cases[] = {
        {"the red mage", "the red", "the red |mage|"},
        {"the red mage", "the re", "the |red |mage|"},
        {"thunderstorms", "thunder", "thunder|storms|"},
        {"damage -25%", "damage -", "damage |-25%|"},
        {"one\ntwo", "one two", "one|two|"},
        {"one\n", "one", "one||"},
        {"", "one", "|"},
        {"火球造成伤害", "火球造成", "火球造成|伤害|"},
        {"火球造成，伤害", "火球造成", "火球造|成，伤害|"},
    };
    TextStyle style;
    TextLayout layout;
    for (const Case& c : cases) {
        // The width of the case before would break the sample too and falsify its measure; zero
        // sets no limit.
        style.width = 0;
        style.width = TextLayout::Measure(c.room, style).x + 0.5f;
        layout.Set(c.text, style);
        EXPECT_EQ(GetLines(layout, c.text), c.expected);
        EXPECT_LE(layout.GetSize().x, style.width);
    }
}

TEST_F(RenderTest, LettersStandOnTheirLinesAndKnowTheirRuns) {
    const TextRun runs[] = {{"Hit "}, {"42", true}};
    TextStyle style;
    style.width = 500;
    style.align = 1;
    style.outline = 2;
    TextLayout layout;
    layout.Set(runs, style);
    const auto& letters = layout.GetLetters();
    ASSERT_EQ(letters.size(), 6u);
    EXPECT_TRUE(letters[3].IsBlank());
    EXPECT_EQ(letters[4].run, 1u);
    EXPECT_EQ(letters[5].at, 1u);
    EXPECT_NEAR(letters[5].origin.x + letters[5].advance, 500, 1);
    EXPECT_GT(letters[0].outlinePlace.width, letters[0].place.width);

    Quads quads;
    layout.AddTo(quads, Vec2(0), Color());
    // Five visible letters make 5 * 4 = 20 corners; the outline adds none here.
    ASSERT_EQ(quads.vertices.size(), 20u) << "four corners each, none for the blank";
    EXPECT_LT(quads.vertices[0].position.x, quads.vertices[2].position.x);
    EXPECT_GT(quads.vertices[0].position.y, quads.vertices[2].position.y);
}

TEST_F(RenderTest, SizesAreTheSameHoweverSharplyLettersAreDrawn) {
    TextStyle style;
    const Vec2 size = TextLayout::Measure("Wand of storms", style);
    style.pixelsPerUnit = 2;
    const Vec2 sharper = TextLayout::Measure("Wand of storms", style);
    // Sizes count in units, not pixels: without the division by pixelsPerUnit the second would be
    // twice the first.
    EXPECT_NEAR(sharper.x, size.x, size.x * 0.05f);
    EXPECT_NEAR(sharper.y, size.y, 2);
}

} // namespace Zorvan
