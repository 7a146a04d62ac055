#pragma once

#include <span>
#include <string_view>
#include <vector>

#include "engine/core/Math.h"
#include "engine/core/Object.h"
#include "engine/render/Font.h"
#include "engine/render/Quads.h"

namespace Zorvan {

/// How a text is set.
struct TextStyle {
    Ptr<Font> font;    ///< Null stands for the default font.
    float size = 24;   ///< The height of the letters.
    float outline = 0; ///< The width of the outline around the letters.
    /// Lines longer than this are broken between words, and anywhere between Chinese characters; 0 is without limit.
    float width = 0;
    /// Where lines shorter than the longest, or than the width, stand: 0 left, 0.5 in the middle, 1 right.
    float align = 0;
    float lineSpacing = 1;   ///< The distance between lines, as a share of the usual one.
    float letterSpacing = 0; ///< The room that is added between letters.
    /// How many pixels of the screen one unit of these sizes takes: letters are drawn that sharply.
    float pixelsPerUnit = 1;
};

/// Letters that follow each other and are of one kind.
struct TextRun {
    std::string_view text;
    bool isBold = false;
};

/// A text broken into lines, with the place of each letter. The origin is the upper left corner, so places below it
/// have negative heights.
class TextLayout {
public:
    struct Letter {
        char32_t code = 0;
        /// The run it comes from, and its first byte there.
        std::uint32_t run = 0, at = 0;
        std::uint32_t line = 0;
        /// Where it begins on the base line, and how far it reaches.
        Vec2 origin = Vec2(0);
        float advance = 0;
        /// The picture of the letter and of its outline, on Font::GetTexture(); blanks have none.
        Rect place, texture;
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

    /// Adds the letters to a mesh, four corners each and none for blanks; the origin is moved to the given point.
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
