/*
 * Turns a label's text into quads and paints them. The text is split into marked runs, a
 * TextLayout places their letters, and BuildMesh turns these into one mesh for letters and
 * underlines and one for the outline. Setters only mark the results as outdated, and GetMesh
 * rebuilds them when they are needed. Paint and FindLetter call GetMesh first, because they read
 * the layout and origin that it leaves behind.
 */
#include "engine/ui/AnyLabel.h"

#include "engine/core/Describe.h"
#include "engine/render/Painter.h"
#include "engine/render/Texture.h"
#include "engine/ui/Canvas.h"

namespace Zorvan {

ZORVAN_DESCRIBE(AnyLabel) {
    type.Property("text", &AnyLabel::GetText, &AnyLabel::SetText);
    ZORVAN_OPTIONAL(font, fontSize, alignment, lineSpacing, letterSpacing);
    type.Field("wraps", &AnyLabel::isWrapping);
    ZORVAN_OPTIONAL(readsTags, outline, margin);
    ZORVAN_METHODS(SetText);
}

namespace {

constexpr Color Parchment{0.95f, 0.89f, 0.76f, 1}, OutlineColor{0.07f, 0.04f, 0.03f, 0.9f};

} // namespace

AnyLabel::AnyLabel() { color = Parchment; }

void AnyLabel::SetText(std::string value) {
    if (text == value) return;
    text = std::move(value);
    MarkMeshDirty();
}

void AnyLabel::SetFont(Font* value) {
    font = value;
    MarkMeshDirty();
}

void AnyLabel::SetFontSize(float value) {
    fontSize = value;
    MarkMeshDirty();
}

void AnyLabel::SetAlignment(Alignment value) {
    alignment = value;
    MarkMeshDirty();
}

void AnyLabel::SetLineSpacing(float value) {
    lineSpacing = value;
    MarkMeshDirty();
}

void AnyLabel::SetReadsTags(bool value) {
    readsTags = value;
    MarkMeshDirty();
}

void AnyLabel::SetMargin(const Padding& value) {
    margin = value;
    MarkMeshDirty();
}

Rect AnyLabel::FindPlace() const {
    const Rect whole = GetUiRect().GetPlacedRect();
    // Margins larger than the rectangle give a size of 0 instead of a negative one.
    const Vec2 size = glm::max(whole.GetSize() - margin.GetSize(), Vec2(0));
    return {whole.x + margin.left, whole.y + margin.bottom, size.x, size.y};
}

// Drops the mesh, the split text and the measured sizes together. Nothing is rebuilt here, so
// several setters in a row cost one rebuild.
void AnyLabel::MarkMeshDirty() {
    isMeshDirty = true;
    isTextRead = false;
    measured = {};
}

const MarkedText& AnyLabel::GetMarkedText() {
    if (!std::exchange(isTextRead, true)) {
        shownText = GetShownText();
        // The runs point into shownText, which FindLetter relies on, so the two must change
        // together.
        marked = ReadMarkup(shownText, readsTags ? GetTags() : MarkupTags::None);
    }
    return marked;
}

void AnyLabel::SetLetters(TextLayout& to, float width) {
    // Keeps its memory between calls and is shared by all labels, so two threads must not lay out
    // text at the same time.
    static std::vector<TextRun> runs;
    runs.clear();
    for (const MarkedRun& run : GetMarkedText().runs) runs.push_back({run.text, run.isBold});
    TextStyle style;
    style.font = font;
    style.size = fontSize;
    style.outline = outline;
    style.width = isWrapping ? width : 0;
    style.align = ShareOf(alignment).x;
    style.lineSpacing = lineSpacing;
    style.letterSpacing = letterSpacing;
    style.pixelsPerUnit = Canvas::FindScale(GetNode());
    to.Set(runs, style);
}

// The width includes the margin. The two sizes computed last are kept: after 100 and 200, asking
// for 100 again costs nothing, while 300 pushes out 100.
Vec2 AnyLabel::Measure(float width) {
    for (const Measured& known : measured)
        if (known.width == width) return known.size;
    // A separate layout, so that measuring does not disturb the one that belongs to the mesh.
    static TextLayout letters;
    SetLetters(letters, width - margin.GetSize().x);
    measured[1] = measured[0];
    measured[0] = {width, letters.GetSize() + margin.GetSize()};
    return measured[0].size;
}

const Quads& AnyLabel::GetMesh() {
    const Rect place = GetUiRect().GetPlacedRect();
    // Place and color can change without a call of MarkMeshDirty, so they are compared with the
    // values of the last build.
    if (isMeshDirty || place != builtPlace || color != builtColor) {
        isMeshDirty = false;
        builtPlace = place;
        builtColor = color;
        mesh.Clear();
        BuildMesh(mesh);
    }
    return mesh;
}

void AnyLabel::BuildMesh(Quads& mesh) {
    const Rect place = FindPlace();
    SetLetters(layout, place.width);
    const Vec2 share = ShareOf(alignment), left = place.GetSize() - layout.GetSize();
    // Shares out the space that is left. Text 60 wide in a place 100 wide leaves 40, so a share of
    // 0.5 moves it by 20. Wrapped text is not moved sideways, because the layout already got the
    // width and the alignment. Vertically, a share of 1 puts the text at the top and 0 at the
    // bottom.
    origin = {place.x + (isWrapping ? 0 : left.x * share.x), place.GetTop() - left.y * (1 - share.y)};

    for (const TextLayout::Letter& letter : layout.GetLetters()) {
        if (letter.IsBlank()) continue;
        const Rect& rect = letter.place;
        mesh.Add({origin.x + rect.x, origin.y + rect.y, rect.width, rect.height}, letter.texture,
                 GetColorOf(marked.runs[letter.run]));
    }
    AddUnderlines(mesh);
    outlineMesh.Clear();
    // The outline fades with the label. It has its own mesh because Paint draws it beneath the
    // letters.
    if (outline > 0) layout.AddOutlineTo(outlineMesh, origin, OutlineColor.WithAlpha(OutlineColor.a * color.a));
}

Color AnyLabel::GetColorOf(const MarkedRun& run) const {
    // The color of a run replaces that of the label, but the label's alpha still applies: 0.8 and
    // 0.5 give 0.4.
    if (run.color) return run.color->WithAlpha(run.color->a * color.a);
    return font ? font->Dye(color) : color;
}

// Draws one rectangle for each stretch of letters with the same run and line, so an underlined run
// that wraps onto a second line gets two. Blank letters count, which keeps the line unbroken under
// spaces.
void AnyLabel::AddUnderlines(Quads& mesh) const {
    const auto& letters = layout.GetLetters();
    for (std::size_t i = 0; i < letters.size(); ++i) {
        const TextLayout::Letter& first = letters[i];
        const MarkedRun& run = marked.runs[first.run];
        if (!run.isUnderlined) continue;
        while (i + 1 < letters.size() && letters[i + 1].run == first.run && letters[i + 1].line == first.line) ++i;
        const float begin = first.origin.x, end = letters[i].origin.x + letters[i].advance;
        // At a font size of 50, the rectangle starts 8 below the letter's origin and is 3 high.
        const Rect line{origin.x + begin, origin.y + first.origin.y - fontSize * 0.16f, end - begin, fontSize * 0.06f};
        mesh.Add(line, Font::GetSolidPart(), GetColorOf(run));
    }
}

void AnyLabel::Paint(Painter& painter, float alpha) {
    GetMesh();
    // Moves the text on a canvas to whole pixels, because letters are sharp only there.
    Mat4 matrix = GetNode().GetMatrix();
    // If the origin lands on (10.3, 20.6), the shift is (-0.3, 0.4), which moves it to (10, 21).
    const Vec2 place(matrix * Vec4(origin, 0, 1)), shift = glm::round(place) - place;
    if (GetNode().GetAbove<Canvas>()) matrix[3] += Vec4(shift, 0, 0);
    painter.SetTransform(matrix);
    PaintMesh(painter, outlineMesh, &Font::GetTexture(), alpha);
    PaintMesh(painter, mesh, &Font::GetTexture(), alpha);
}

// Finds where the letter at a byte of shownText begins. Comparing addresses works because the runs
// are parts of that string. A byte without a letter of its own yields the next letter, and one
// behind the last letter yields the end of that letter.
Vec2 AnyLabel::FindLetter(std::size_t byte) {
    GetMesh();
    const auto& letters = layout.GetLetters();
    for (const TextLayout::Letter& letter : letters) {
        const char* place = marked.runs[letter.run].text.data() + letter.at;
        if (place >= shownText.data() + byte) return origin + letter.origin;
    }
    if (!letters.empty()) return origin + letters.back().origin + Vec2(letters.back().advance, 0);
    const Rect place = FindPlace();
    const Vec2 share = ShareOf(alignment);
    // Without letters, the alignment alone gives the position. In a place 50 high with a share of
    // 0.5 and a font size of 20, it is 25 - 7 = 18 above the bottom.
    return {place.x + place.width * share.x, place.y + place.height * share.y - fontSize * 0.35f};
}

} // namespace Zorvan
