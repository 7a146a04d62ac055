#include "engine/render/Font.h"

#include <cmath>
#include <filesystem>
#include <map>

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_OUTLINE_H
#include FT_STROKER_H

#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "engine/render/Texture.h"
#include "engine/render/Window.h"
#include "engine/render/gl/Pages.h"

namespace Zorvan {

ZORVAN_FIELDS(Font, files, boldFiles, color);

void Font::File::Describe(RecordBuilder<File>& record) {
    record.Field("file", &File::file).Field("face", &File::face);
    record.Short([](const Data& from, File& to) {
        if (from.IsText()) to = {from.AsText()};
        return from.IsText();
    });
}

namespace {

/// A font of the system, for letters that are missing in the files of a Font. It has one file with regular letters and
/// one with bold letters. `number` is the index of the typeface in each of them. In the files of Noto Sans CJK,
/// typeface 2 is the one for simplified Chinese.
struct SystemFont {
    const char *file, *boldFile;
    int number;
};
constexpr SystemFont SystemFonts[] = {
    {ZORVAN_NOTO_FOLDER "/NotoSansCJK-Regular.ttc", ZORVAN_NOTO_FOLDER "/NotoSansCJK-Bold.ttc", 2},
    {ZORVAN_DEJAVU_FOLDER "/DejaVuSans.ttf", ZORVAN_DEJAVU_FOLDER "/DejaVuSans-Bold.ttf", 0},
};

/// Finds a font file by its path below the content folders, or by its name among the fonts of the system. Returns an
/// empty string if there is none.
std::string FindFontFile(const std::string& name) {
    if (std::string file = Assets::FindFile(name); !file.empty()) return file;
    for (const char* folder : {ZORVAN_NOTO_FOLDER, ZORVAN_DEJAVU_FOLDER, ZORVAN_ADF_FOLDER})
        if (std::string file = Concat(folder, "/", name); std::filesystem::exists(file)) return file;
    return {};
}

FT_Library GetLibrary() {
    static const FT_Library library = [] {
        FT_Library made = nullptr;
        if (FT_Init_FreeType(&made) != 0) throw std::runtime_error("the library for fonts does not start");
        return made;
    }();
    return library;
}

float ToPixels(FT_Pos value) { return static_cast<float>(value) / 64; }

/// Returns a white picture of a letter. The opacity of each pixel is the share of the pixel that the letter covers.
Picture ToPicture(const FT_Bitmap& bitmap) {
    Picture picture(Int2(static_cast<int>(bitmap.width), static_cast<int>(bitmap.rows)));
    for (int y = 0; y < picture.GetSize().y; ++y)
        for (int x = 0; x < picture.GetSize().x; ++x)
            picture.At(x, picture.GetSize().y - 1 - y) = {255, 255, 255, bitmap.buffer[y * bitmap.pitch + x]};
    return picture;
}

/// Opens a typeface of a font file. Logs an error and returns null if it cannot be read. All fonts share the open
/// typefaces, because files with Chinese letters are large. So the font size must be set before each use of a typeface.
FT_Face OpenFace(const std::string& file, int number) {
    static std::map<std::pair<std::string, int>, FT_Face> faces;
    const auto [opened, isNew] = faces.try_emplace({file, number});
    if (isNew && FT_New_Face(GetLibrary(), file.c_str(), number, &opened->second) != 0) {
        faces.erase(opened);
        Log::Error(file, ": not a font with a face ", number, " that can be read");
        return nullptr;
    }
    return opened->second;
}

} // namespace

/// The typefaces of a font, and all letters that were drawn with them.
struct Font::Store {
    /// The regular typefaces are at index 0, and the bold ones at index 1. For each letter, the typefaces of a list are
    /// tried in order until one contains the letter.
    std::array<std::vector<FT_Face>, 2> faces;
    std::unordered_map<std::uint64_t, Glyph> glyphs;

    Store() = default;
    Store(const Store&) = delete;
    ~Store() {
        for (const auto& [key, glyph] : glyphs)
            if (glyph.texture.width > 0) Pages::Remove(glyph.texture);
    }

    void Open(const std::string& file, int number, bool isBold) {
        if (const FT_Face face = OpenFace(file, number)) faces[isBold].push_back(face);
    }
    /// Returns the typeface with which to draw a letter, or null if there are no typefaces. If `isBold` is true but no
    /// bold typeface has the letter, returns a regular one and sets `isBold` to false.
    FT_Face Find(char32_t letter, bool& isBold) const {
        for (int attempt = isBold ? 1 : 0; attempt >= 0; --attempt)
            for (FT_Face face : faces[static_cast<std::size_t>(attempt)])
                if (FT_Get_Char_Index(face, letter) != 0) {
                    isBold = attempt == 1;
                    return face;
                }
        isBold = false;
        return faces[0].empty() ? nullptr : faces[0].front();
    }
};

Font::Font() = default;
Font::~Font() = default;

Font& Font::GetDefault() {
    static Font& font = *new Font;
    return font;
}

Font::Store& Font::GetStore() {
    if (store) return *store;
    store = std::make_unique<Store>();
    for (const auto* list : {&files, &boldFiles})
        for (const auto& [name, face] : *list) {
            const std::string file = FindFontFile(name);
            if (file.empty())
                Log::Error(GetPath(), ": there is no font file ", name, " in the content folders or on this system");
            else
                store->Open(file, face, list == &boldFiles);
        }
    for (const SystemFont& font : SystemFonts)
        for (const char* file : {font.file, font.boldFile})
            if (std::filesystem::exists(file)) store->Open(file, font.number, file == font.boldFile);
    if (store->faces[0].empty()) Log::Error("no font was found on this system; texts stay unseen");
    return *store;
}

const Font::Glyph& Font::GetGlyph(char32_t letter, const Look& look) {
    const std::uint64_t key = static_cast<std::uint64_t>(letter) << 32 | static_cast<std::uint64_t>(look.size) << 16 |
                              static_cast<std::uint64_t>(look.outline) << 1 | (look.isBold ? 1u : 0u);
    auto& glyphs = GetStore().glyphs;
    const auto known = glyphs.find(key);
    // A letter that was measured before the window was open has no texture yet and must be drawn again.
    const bool isFound =
        known != glyphs.end() && (known->second.IsBlank() || known->second.texture.width > 0 || !Window::IsOpen());
    return isFound ? known->second : glyphs[key] = Draw(letter, look);
}

Font::Glyph Font::Draw(char32_t letter, const Look& look) {
    Glyph glyph;
    glyph.advance = static_cast<float>(look.size) / 2;
    bool isBold = look.isBold;
    const FT_Face face = GetStore().Find(letter, isBold);
    if (!face) return glyph;
    FT_Set_Pixel_Sizes(face, 0, static_cast<FT_UInt>(look.size));
    if (FT_Load_Char(face, letter, FT_LOAD_TARGET_LIGHT | FT_LOAD_NO_BITMAP) != 0) return glyph;
    if (look.isBold && !isBold) FT_Outline_Embolden(&face->glyph->outline, look.size * 64 / 24);
    glyph.advance = std::round(ToPixels(face->glyph->advance.x));

    FT_Glyph shape = nullptr;
    if (FT_Get_Glyph(face->glyph, &shape) != 0) return glyph;
    if (look.outline > 0) {
        FT_Stroker stroker = nullptr;
        FT_Stroker_New(GetLibrary(), &stroker);
        FT_Stroker_Set(stroker, look.outline * 64, FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
        FT_Glyph_StrokeBorder(&shape, stroker, false, true);
        FT_Stroker_Done(stroker);
    }
    if (FT_Glyph_To_Bitmap(&shape, FT_RENDER_MODE_NORMAL, nullptr, true) == 0) {
        const auto* drawn = reinterpret_cast<FT_BitmapGlyph>(shape);
        const auto width = static_cast<float>(drawn->bitmap.width), height = static_cast<float>(drawn->bitmap.rows);
        glyph.place = {static_cast<float>(drawn->left), static_cast<float>(drawn->top) - height, width, height};
        if (!glyph.IsBlank() && Window::IsOpen()) glyph.texture = Pages::Add(ToPicture(drawn->bitmap));
    }
    FT_Done_Glyph(shape);
    return glyph;
}

float Font::GetHeight(int size, Height height) {
    const auto& faces = GetStore().faces[0];
    if (faces.empty()) return static_cast<float>(size);
    const FT_Face face = faces.front();
    const FT_Short units = height == Height::Ascent    ? face->ascender
                           : height == Height::Descent ? static_cast<FT_Short>(-face->descender)
                                                       : face->height;
    return std::round(static_cast<float>(units * size) / face->units_per_EM);
}

Texture& Font::GetTexture() {
    // This texture stands for the whole of Pages, the texture with all pictures and letters. So the texture coordinates
    // of a letter are its position in Pages.
    static Texture& texture = *new Texture(Int2(Pages::Size), {0, 0, 1, 1});
    return texture;
}

const Rect& Font::GetSolidPart() { return Texture::GetWhite().GetPagePart(); }

} // namespace Zorvan
