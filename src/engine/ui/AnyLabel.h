#pragma once

#include <array>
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

    /// Returns the font, or null for the default one.
    Font* GetFont() const { return font; }
    void SetFont(Font* value);
    float GetFontSize() const { return fontSize; }
    void SetFontSize(float value);
    Alignment GetAlignment() const { return alignment; }
    void SetAlignment(Alignment value);
    /// Sets the distance between lines as a share of the usual one.
    void SetLineSpacing(float value);
    /// Sets the room between the edges of the rectangle and the text, as a button or a tag wants it.
    void SetMargin(const Padding& value);
    /// Returns true if tags in the text are followed, and false if they are shown as they are written.
    bool ReadsTags() const { return readsTags; }
    void SetReadsTags(bool value);

    Vec2 Measure(float width) override;
    /// Returns where the letter that begins at this byte of the text stands on its base line, or the end of the text if
    /// there is none.
    Vec2 FindLetter(std::size_t byte);

    /// Has the letters set again before they are drawn next.
    virtual void MarkMeshDirty();
    /// Returns the letters as the node sees them, four corners each: first the upper left one, then clockwise.
    const Quads& GetMesh();
    void Paint(Painter& painter, float alpha) override;

protected:
    /// Returns the text that is drawn. A subclass may show another one than it was given.
    virtual std::string GetShownText() const { return text; }
    virtual MarkupTags GetTags() const = 0;

    virtual void BuildMesh(Quads& mesh);

    /// Returns the text that is shown, with its parts.
    const MarkedText& GetMarkedText();
    /// Returns where the letters were put last, counted from the origin.
    const TextLayout& GetLayout() const { return layout; }
    Vec2 GetOrigin() const { return origin; }

private:
    std::string text;
    Ptr<Font> font;
    float fontSize = 24;
    Alignment alignment = Alignment::Center;
    float lineSpacing = 1;
    float letterSpacing = 0; ///< The room that is added between letters.
    bool isWrapping = true;  ///< Breaks lines that are wider than the rectangle.
    bool readsTags = true;
    float outline = 1; ///< The width of the dark line around the letters.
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

    /// Returns the rectangle without the margin.
    Rect FindPlace() const;
    void SetLetters(TextLayout& to, float width);
    /// Returns the color of a part, which fades with the label.
    Color GetColorOf(const MarkedRun& run) const;
    void AddUnderlines(Quads& mesh) const;
};

} // namespace Zorvan
