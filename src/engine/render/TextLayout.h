#pragma once

#include <span>
#include <string_view>
#include <vector>

#include "engine/core/Math.h"
#include "engine/core/Object.h"
#include "engine/render/Font.h"
#include "engine/render/Quads.h"

namespace Zorvan {

/// Font, size and alignment of a text. All lengths are in the same unit, which the caller chooses with pixelsPerUnit.
struct TextStyle {
    Ptr<Font> font;    ///< Null means the default font.
    float size = 24;   ///< The height of the letters.
    float outline = 0; ///< The width of the outline around the letters.
    /// The maximum width of a line, or 0 for no limit. Longer lines are broken between words or Chinese characters.
    float width = 0;
    /// The alignment of the lines: 0 is left, 0.5 is centered, 1 is right.
    float align = 0;
    float lineSpacing = 1;   ///< A factor for the distance between lines.
    float letterSpacing = 0; ///< Extra space after each letter.
    /// How many pixels of the screen one unit of length covers. Letters are drawn in this resolution.
    float pixelsPerUnit = 1;
};

/// A piece of text in one weight, regular or bold.
struct TextRun {
    std::string_view text;
    bool isBold = false;
};

/// A text divided into lines, with the position of each letter. The origin is the upper left corner of the text, so
/// positions in it have a negative y.
class TextLayout {
public:
    struct Letter {
        char32_t code = 0;
        /// `run` is the index of the letter's TextRun, and `at` the index of the letter's first byte in this TextRun.
        std::uint32_t run = 0, at = 0;
        std::uint32_t line = 0;
        /// The start of the letter on the base line.
        Vec2 origin = Vec2(0);
        /// The distance from the start of the letter to the start of the next one.
        float advance = 0;
        /// `place` is the rectangle that the letter covers, and `texture` the letter's picture in Font::GetTexture().
        /// Both are empty for blanks.
        Rect place, texture;
        /// `outlinePlace` is the rectangle that the letter's outline covers, and `outlineTexture` the outline's picture
        /// in Font::GetTexture(). Both are empty if the text has no outline.
        Rect outlinePlace, outlineTexture;
        bool IsBlank() const { return place.width <= 0; }
    };
    struct Line {
        std::uint32_t first = 0, count = 0;
        float left = 0, width = 0, baseLine = 0;
    };

    void Set(std::string_view text, const TextStyle& style);
    void Set(std::span<const TextRun> runs, const TextStyle& style);

    const std::vector<Letter>& GetLetters() const { return letters; }
    const std::vector<Line>& GetLines() const { return lines; }
    Vec2 GetSize() const { return size; }

    /// Adds one quad for each letter that is not blank. `origin` is the position of the text's upper left corner.
    void AddTo(Quads& mesh, Vec2 origin, const Color& color) const;
    void AddOutlineTo(Quads& mesh, Vec2 origin, const Color& color) const;

    static Vec2 Measure(std::string_view text, const TextStyle& style);

private:
    std::vector<Letter> letters;
    std::vector<Line> lines;
    Vec2 size = Vec2(0);

    void BreakLines(float room);
};

} // namespace Zorvan
