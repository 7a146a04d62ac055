#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/content/Assets.h"
#include "engine/core/Math.h"

namespace Zorvan {

class Texture;
template<class R> class RecordBuilder;

/// A typeface that draws letters of any size. What its first file lacks, such as Chinese characters, comes from the
/// next ones. A content file lists them: {"type": "Font", "files": ["art/Runes.ttf"]}; a font that the system has
/// installed is named by its file alone. The usual fonts follow by themselves. A font with a "color" of its own draws
/// every text in that color, such as a price that is too dear.
class Font final : public Asset {
    ZORVAN_CLASS(Font, Asset)
public:
    /// A letter as it lies on the texture of all letters. Sizes are pixels.
    struct Glyph {
        /// The picture, seen from the point on the base line at which the letter starts.
        Rect place;
        /// Its part of Font::GetTexture().
        Rect texture;
        /// How far on the next letter starts.
        float advance = 0;
        bool IsBlank() const { return place.width <= 0; }
    };
    struct Look {
        /// The height of a line's letters in pixels, and the width of the outline around them.
        int size = 24;
        int outline = 0;
        bool isBold = false;
        bool operator==(const Look&) const = default;
    };

    /// A font file, and which of the typefaces in it is meant. Content writes {"file": "a.ttc", "face": 2}, or just the
    /// file for its first one.
    struct File {
        std::string file;
        int face = 0;
        static void Describe(RecordBuilder<File>& record);
    };

    Font();
    ~Font() override;

    /// Returns the font of everything that names none.
    static Font& GetDefault();

    /// Returns the color of the letters in a text of the given color: the font's own if it has one, as opaque as the
    /// text is.
    Color Dye(const Color& text) const { return color.a > 0 ? color.WithAlpha(color.a * text.a) : text; }

    /// Returns a letter, which is drawn when it is first asked for. The reference holds until the next call.
    const Glyph& GetGlyph(char32_t letter, const Look& look);
    /// Returns the pixels from the base line to the top of the letters.
    float GetAscent(int size) { return GetHeight(size, Height::Ascent); }
    /// Returns the pixels from the base line to the bottom of the letters.
    float GetDescent(int size) { return GetHeight(size, Height::Descent); }
    /// Returns the pixels from one base line to the next.
    float GetLineHeight(int size) { return GetHeight(size, Height::Line); }

    /// Returns the texture on which all letters of all fonts lie.
    static Texture& GetTexture();
    /// Returns a plain white part of the texture of all letters, for underlines and the like.
    static const Rect& GetSolidPart();

private:
    struct Store;
    enum class Height { Ascent, Descent, Line };

    std::vector<File> files, boldFiles;
    /// A see-through color stands for none.
    Color color = {0, 0, 0, 0};
    std::unique_ptr<Store> store;

    Store& GetStore();
    Glyph Draw(char32_t letter, const Look& look);
    float GetHeight(int size, Height height);
};

} // namespace Zorvan
