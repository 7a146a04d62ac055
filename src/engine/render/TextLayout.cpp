/*
 * Turns runs of text into positioned letters and adds them to meshes. Set fetches the glyphs, lets
 * BreakLines group the letters into lines by their advances, and then moves each letter from its
 * own origin to its place in the text. Lines refer to letters by index, so both lists must come
 * from the same call of Set. AddTo and AddOutlineTo only read the result.
 */
#include "engine/render/TextLayout.h"

#include <cmath>

#include "engine/core/Text.h"

namespace Zorvan {

namespace {

constexpr int LargestLetters = 200;

bool IsSpace(char32_t code) { return code == ' ' || code == '\t' || code == 0x3000; }
/// Returns true for Chinese characters and similar letters. Lines may be broken before and after each of them.
bool IsWide(char32_t code) {
    return (code >= 0x2E80 && code <= 0x9FFF) || (code >= 0xF900 && code <= 0xFAFF) ||
           (code >= 0xFF00 && code <= 0xFFEF) || (code >= 0x20000 && code <= 0x3FFFF);
}
/// Returns true for punctuation marks that must not begin a line.
bool ClosesPhrase(char32_t code) {
    return std::u32string_view(U"，。、！？：；）》」』”’…,.!?:;)%").find(code) != std::u32string_view::npos;
}
// Before a blank there is no break, so blanks stay at the end of the line they follow.
// "well-known" may be broken after the hyphen, but "-5" may not.
bool MayBreakBetween(char32_t before, char32_t after) {
    if (ClosesPhrase(after) || IsSpace(after)) return false;
    const bool isHyphen = before == '-' && (after < '0' || after > '9'); // a minus sign stays with its number
    return IsSpace(before) || isHyphen || IsWide(before) || IsWide(after);
}

/// The font of a text style, and the style's sizes converted to pixels. `unit` is the factor that converts pixels back
/// to the unit of the style.
struct Measures {
    Font& font;
    Font::Look look;
    float unit;
    int outline;

    explicit Measures(const TextStyle& style) : font(style.font ? *style.font : Font::GetDefault()) {
        const float pixels = style.size * style.pixelsPerUnit;
        look.size = std::clamp(RoundToInt(pixels), 1, LargestLetters);
        // Above the largest letter size, the glyphs are enlarged instead. Size 10 at 40 pixels per
        // unit would need 400 pixels; the letters are made with 200, and a unit of 10 / 200 = 0.05
        // instead of 1 / 40 = 0.025 restores the requested size.
        unit = pixels > LargestLetters ? style.size / LargestLetters : 1 / style.pixelsPerUnit;
        // An outline that was asked for is at least one pixel wide, however thin it is in units.
        outline = style.outline > 0 ? std::max(1, RoundToInt(style.outline / unit)) : 0;
    }
    Rect ToUnits(const Rect& pixels, Vec2 origin) const {
        return {origin.x + pixels.x * unit, origin.y + pixels.y * unit, pixels.width * unit, pixels.height * unit};
    }
};

} // namespace

// The local run may end with this call, because letters keep only indices into the runs and no
// views of the text.
void TextLayout::Set(std::string_view text, const TextStyle& style) {
    const TextRun run{text};
    Set(std::span(&run, 1), style);
}

void TextLayout::Set(std::span<const TextRun> runs, const TextStyle& style) {
    letters.clear();
    lines.clear();
    Measures measures(style);
    for (std::size_t i = 0; i < runs.size(); ++i) {
        measures.look.isBold = runs[i].isBold;
        for (std::size_t at = 0; at < runs[i].text.size();) {
            Letter& letter = letters.emplace_back();
            letter.run = static_cast<std::uint32_t>(i);
            letter.at = static_cast<std::uint32_t>(at);
            letter.code = NextCodePoint(runs[i].text, at);
            // Line ends stay in the list with no advance and empty rectangles. BreakLines needs to
            // see the '\n', and AddTo skips them as blanks.
            if (letter.code == '\n' || letter.code == '\r') continue;
            const Font::Glyph& glyph = measures.font.GetGlyph(letter.code, measures.look);
            letter.place = measures.ToUnits(glyph.place, Vec2(0));
            letter.texture = glyph.texture;
            letter.advance = glyph.advance * measures.unit + style.letterSpacing;
            if (measures.outline == 0 || letter.IsBlank()) continue;
            Font::Look look = measures.look;
            look.outline = measures.outline;
            const Font::Glyph& outlined = measures.font.GetGlyph(letter.code, look);
            letter.outlinePlace = measures.ToUnits(outlined.place, Vec2(0));
            letter.outlineTexture = outlined.texture;
        }
    }
    BreakLines(style.width);

    const int size = measures.look.size;
    const float ascent = measures.font.GetAscent(size) * measures.unit;
    const float descent = measures.font.GetDescent(size) * measures.unit;
    const float step = measures.font.GetLineHeight(size) * measures.unit * style.lineSpacing;
    float longest = 0;
    for (const Line& line : lines) longest = std::max(longest, line.width);
    // BreakLines returns at least one line, even for an empty text, so size() - 1 can't wrap
    // around. Three lines are ascent + descent + 2 * step high.
    this->size = Vec2(longest, ascent + descent + step * static_cast<float>(lines.size() - 1));
    // With a width limit, lines are aligned within that limit and not within the longest line: a
    // line of 60 in a room of 100, centered, starts at 20. GetSize still reports the longest line.
    const float room = style.width > 0 ? style.width : longest;
    for (std::size_t i = 0; i < lines.size(); ++i) {
        Line& line = lines[i];
        // Rounds the positions to whole pixels, because letters are sharp only there.
        line.left = std::round((room - line.width) * style.align / measures.unit) * measures.unit;
        line.baseLine = -std::round((ascent + step * static_cast<float>(i)) / measures.unit) * measures.unit;
        Vec2 origin(line.left, line.baseLine);
        for (std::uint32_t j = line.first; j < line.first + line.count; ++j) {
            Letter& letter = letters[j];
            letter.line = static_cast<std::uint32_t>(i);
            letter.origin = origin;
            // Until here, both rectangles are relative to the start of their letter. Adding the
            // origin more than once would shift them again.
            for (Rect* place : {&letter.place, &letter.outlinePlace}) {
                place->x += origin.x;
                place->y += origin.y;
            }
            origin.x += letter.advance;
        }
    }
}

// Fills each line with as many letters as fit. `pen` is the position after the last letter, with
// blanks, and `width` leaves out trailing blanks. A `room` of 0 or less breaks only at '\n'.
void TextLayout::BreakLines(float room) {
    const auto count = static_cast<std::uint32_t>(letters.size());
    Line line;
    // `breakAt` is the last index at which the line could be broken. `widthAtBreak` is the width of the line up to this
    // index, without trailing blanks.
    std::uint32_t breakAt = 0;
    float widthAtBreak = 0, width = 0, pen = 0;
    auto finish = [&](std::uint32_t end, float lineWidth) {
        line.count = end - line.first;
        line.width = lineWidth;
        lines.push_back(line);
        // With breakAt equal to line.first, the new line has no known place for a break yet, and
        // widthAtBreak is not used until one is found.
        line.first = breakAt = end;
        pen = width = 0;
    };
    for (std::uint32_t i = 0; i < count; ++i) {
        const Letter& letter = letters[i];
        if (i > line.first && MayBreakBetween(letters[i - 1].code, letter.code)) {
            breakAt = i;
            widthAtBreak = width;
        }
        // Blanks and '\n' may hang over the edge without starting a new line. The test against
        // line.first leaves at least one letter in each line, so the loop advances even if a
        // single letter is wider than the room. The small addition tolerates rounding errors of
        // the sum.
        if (room > 0 && !IsSpace(letter.code) && letter.code != '\n' && i > line.first &&
            pen + letter.advance > room + 0.001f) {
            // A word that is longer than the line is cut where the line ends.
            const bool isLongWord = breakAt <= line.first;
            // Goes back to the break, so that the letters after it are measured again on the new
            // line. If each letter of "ab cd" takes 3 and the room is 13, 'd' would end at 15: i
            // returns from 4 to 3, and the first line gets 3 letters and the width 6.
            i = isLongWord ? i : breakAt;
            finish(i, isLongWord ? width : widthAtBreak);
        }
        // Uses letters[i] and not `letter`, which still refers to the letter before i went back.
        pen += letters[i].advance;
        if (!IsSpace(letters[i].code)) width = pen;
        // The '\n' belongs to the line that it ends. A text that ends with '\n' therefore gets an
        // empty last line.
        if (letters[i].code == '\n') finish(i + 1, width);
    }
    finish(count, width);
}

void TextLayout::AddTo(Quads& mesh, Vec2 origin, const Color& color) const {
    for (const Letter& letter : letters)
        if (!letter.IsBlank())
            mesh.Add({letter.place.x + origin.x, letter.place.y + origin.y, letter.place.width, letter.place.height},
                     letter.texture, color);
}

void TextLayout::AddOutlineTo(Quads& mesh, Vec2 origin, const Color& color) const {
    for (const Letter& letter : letters) {
        const Rect& place = letter.outlinePlace;
        if (place.width > 0)
            mesh.Add({place.x + origin.x, place.y + origin.y, place.width, place.height}, letter.outlineTexture, color);
    }
}

Vec2 TextLayout::Measure(std::string_view text, const TextStyle& style) {
    // Kept between calls so that its lists can reuse their memory. Because it is shared, Measure
    // must not run on two threads at once.
    static TextLayout layout;
    layout.Set(text, style);
    return layout.GetSize();
}

} // namespace Zorvan
