#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/content/Assets.h"
#include "engine/core/Math.h"

namespace Zorvan {

class Texture;
template<class R> class RecordBuilder;

/// Draws letters in any size. A content file lists the font files: {"type": "Font", "files": ["art/Runes.ttf"]}. Each
/// entry is a path below a content folder or the name of a font file that is installed on the system. A letter that one
/// file lacks, such as a Chinese character, is taken from the next one, and finally from the usual fonts of the system.
/// If a font has a "color", all its texts have that color, for example prices that the player cannot pay.
class Font final : public Asset {
    ZORVAN_CLASS(Font, Asset)
public:
    /// A letter in a certain size and style. `place` and `advance` are in pixels.
    struct Glyph {
        /// The rectangle that the letter covers, relative to the point on the base line at which the letter starts.
        Rect place;
        /// The part of Font::GetTexture() that shows the letter.
        Rect texture;
        /// The distance from the start of this letter to the start of the next one.
        float advance = 0;
        bool IsBlank() const { return place.width <= 0; }
    };
    /// The size and style in which letters are drawn.
    struct Look {
        /// The font size in pixels.
        int size = 24;
        /// If above 0, the letter is widened by this many pixels on all sides. The widened letter is drawn behind the
        /// normal one as its outline.
        int outline = 0;
        bool isBold = false;
        bool operator==(const Look&) const = default;
    };

    /// A font file and the index of a typeface in it. Content writes {"file": "a.ttc", "face": 2}, or only the file
    /// name for typeface 0.
    struct File {
        std::string file;
        int face = 0;
        static void Describe(RecordBuilder<File>& record);
    };

    Font();
    ~Font() override;

    /// Returns the font of all texts for which no font is set.
    static Font& GetDefault();

    /// Returns the color in which to draw a text whose own color is `text`. If the font has a color, returns the font's
    /// color, with its opacity multiplied by that of `text`. Otherwise returns `text`.
    Color Dye(const Color& text) const { return color.a > 0 ? color.WithAlpha(color.a * text.a) : text; }

    /// Returns a letter in the given look. Draws the letter first if necessary. The reference is valid until the next
    /// call.
    const Glyph& GetGlyph(char32_t letter, const Look& look);
    /// Returns the distance from the base line to the top of the letters, in pixels.
    float GetAscent(int size) { return GetHeight(size, Height::Ascent); }
    /// Returns the distance from the base line to the bottom of the letters, in pixels.
    float GetDescent(int size) { return GetHeight(size, Height::Descent); }
    /// Returns the distance from one base line to the next, in pixels.
    float GetLineHeight(int size) { return GetHeight(size, Height::Line); }

    /// Returns the texture that contains all letters of all fonts.
    static Texture& GetTexture();
    /// Returns a plain white part of GetTexture(), for example for underlines.
    static const Rect& GetSolidPart();

private:
    struct Store;
    enum class Height { Ascent, Descent, Line };

    std::vector<File> files, boldFiles;
    /// The color of all texts in this font. If it is fully transparent, each text keeps its own color.
    Color color = {0, 0, 0, 0};
    std::unique_ptr<Store> store;

    Store& GetStore();
    Glyph Draw(char32_t letter, const Look& look);
    float GetHeight(int size, Height height);
};

} // namespace Zorvan
