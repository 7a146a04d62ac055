#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/content/Assets.h"
#include "engine/core/Math.h"

namespace Zorvan {

class Texture;

/// A typeface that draws letters of any size. What its first file lacks, such as Chinese characters, comes from the
/// next ones. A content file lists them: {"type": "Font", "files": ["art/Runes.ttf"]}; the fonts of the system follow
/// by themselves.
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

    Font();
    ~Font() override;

    /// The font of everything that names none.
    static Font& GetDefault();

    /// Drawn when it is asked for the first time; the reference holds until the next call.
    const Glyph& GetGlyph(char32_t letter, const Look& look);
    /// From the base line to the top and to the bottom of the letters, and from one base line to the next.
    float GetAscent(int size) { return GetHeight(size, Height::Ascent); }
    float GetDescent(int size) { return GetHeight(size, Height::Descent); }
    float GetLineHeight(int size) { return GetHeight(size, Height::Line); }

    /// All letters of all fonts lie on one texture.
    static Texture& GetTexture();
    /// A plain white part of that texture, for underlines and the like.
    static const Rect& GetSolidPart();

private:
    struct Store;
    enum class Height { Ascent, Descent, Line };

    std::vector<std::string> files, boldFiles;
    std::unique_ptr<Store> store;

    Store& GetStore();
    Glyph Draw(char32_t letter, const Look& look);
    float GetHeight(int size, Height height);
};

} // namespace Zorvan
