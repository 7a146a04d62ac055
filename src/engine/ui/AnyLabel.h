#pragma once

#include <string>

#include "engine/render/TextLayout.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Markup.h"

namespace Zorvan {

/// A text on the screen. There are two kinds, the plain Label and the RichLabel; whoever does not mind which one is
/// there looks for an AnyLabel.
class AnyLabel : public Graphic, public Measurable {
    ZORVAN_CLASS(AnyLabel, Graphic)
public:
    AnyLabel();

    const std::string& GetText() const { return text; }
    void SetText(std::string value);

    /// None stands for the default font.
    Font* GetFont() const { return font; }
    void SetFont(Font* value);
    float GetFontSize() const { return fontSize; }
    void SetFontSize(float value);
    Alignment GetAlignment() const { return alignment; }
    void SetAlignment(Alignment value);
    /// The distance between lines as a share of the usual one.
    void SetLineSpacing(float value);
    /// Room that is added between letters.
    void SetLetterSpacing(float value);
    /// Whether lines that are wider than the rectangle are broken.
    void SetWrapping(bool value);
    /// The width of the dark line around the letters.
    void SetOutline(float value);
    /// Room between the edges of the rectangle and the text, as a button or a tag wants it.
    void SetMargin(const Padding& value);
    /// Whether tags in the text are followed or shown as they are written.
    bool ReadsTags() const { return readsTags; }
    void SetReadsTags(bool value);

    Vec2 Measure(float width) override;
    /// Where the letter that begins at this byte of the text stands on its base line; the end of the text for all after
    /// the last one.
    Vec2 FindLetter(std::size_t byte);

    /// Has the letters set again before they are drawn next.
    virtual void MarkMeshDirty();
    /// The letters as the node sees them, four corners each: first the upper left one, then clockwise.
    const Quads& GetMesh();
    void Paint(Painter& painter, float alpha) override;

protected:
    /// The text that is drawn; a subclass may show another one than it was given.
    virtual std::string GetShownText() const { return text; }
    virtual MarkupTags GetTags() const = 0;

    virtual void BuildMesh(Quads& mesh);

    /// The text that is shown with its parts, and where its letters were put last, counted from the origin.
    const MarkedText& GetMarkedText();
    const TextLayout& GetLayout() const { return layout; }
    Vec2 GetOrigin() const { return origin; }

private:
    std::string text;
    Ptr<Font> font;
    float fontSize = 24;
    Alignment alignment = Alignment::Center;
    float lineSpacing = 1, letterSpacing = 0;
    bool isWrapping = true, readsTags = true;
    float outline = 1;
    Padding margin;

    std::string shownText;
    MarkedText marked;
    bool isTextRead = false;

    TextLayout layout;
    Vec2 origin = Vec2(0);
    Quads mesh, outlineMesh;
    bool isMeshDirty = true;
    /// What the mesh was built for.
    Rect builtPlace;
    Color builtColor;

    /// The last answers of Measure; layouts ask for two widths in turn. A width below 0 stands for none.
    struct Measured {
        float width = -1;
        Vec2 size = Vec2(0);
    };
    std::array<Measured, 2> measured;

    /// The rectangle without the margin.
    Rect FindPlace() const;
    void SetLetters(TextLayout& to, float width);
    /// A part's own color fades with the label.
    Color GetColorOf(const MarkedRun& run) const;
    void AddUnderlines(Quads& mesh) const;
};

} // namespace Zorvan
