#pragma once

#include <array>
#include <string>

#include "engine/render/TextLayout.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Markup.h"

namespace Zorvan {

/// The base of Label and RichLabel, which show a text on the screen. Code that can use either kind refers to this
/// class.
class AnyLabel : public Graphic, public Measurable {
    ZORVAN_CLASS(AnyLabel, Graphic)
public:
    AnyLabel();

    const std::string& GetText() const { return text; }
    void SetText(std::string value);

    /// Returns the font. Null means the default font.
    Font* GetFont() const { return font; }
    void SetFont(Font* value);
    float GetFontSize() const { return fontSize; }
    void SetFontSize(float value);
    Alignment GetAlignment() const { return alignment; }
    void SetAlignment(Alignment value);
    /// Sets a factor for the distance between lines.
    void SetLineSpacing(float value);
    /// Sets the space between the text and the edges of the label's rectangle.
    void SetMargin(const Padding& value);
    /// Returns true if tags in the text are applied, and false if they are shown as text.
    bool ReadsTags() const { return readsTags; }
    void SetReadsTags(bool value);

    Vec2 Measure(float width) override;
    /// Returns the position of a letter on its base line, in local coordinates of the node. `byte` is the index of the
    /// letter's first byte in the text. If there is no such letter, returns the end of the text.
    Vec2 FindLetter(std::size_t byte);

    /// Makes the label create its mesh again before it is drawn the next time.
    virtual void MarkMeshDirty();
    /// Returns a mesh in local coordinates of the node. It has one quad for each visible letter, followed by those for
    /// underlines.
    const Quads& GetMesh();
    void Paint(Painter& painter, float alpha) override;

protected:
    /// Returns the text that is drawn. Subclasses can return another text than the one that was set.
    virtual std::string GetShownText() const { return text; }
    virtual MarkupTags GetTags() const = 0;

    virtual void BuildMesh(Quads& mesh);

    /// Returns the text that is drawn, divided at its tags.
    const MarkedText& GetMarkedText();
    /// Returns the positions of the letters, relative to GetOrigin().
    const TextLayout& GetLayout() const { return layout; }
    Vec2 GetOrigin() const { return origin; }

private:
    std::string text;
    Ptr<Font> font;
    float fontSize = 24;
    Alignment alignment = Alignment::Center;
    float lineSpacing = 1;
    float letterSpacing = 0; ///< Extra space after each letter.
    bool isWrapping = true;  ///< If true, lines that are wider than the rectangle are broken.
    bool readsTags = true;
    float outline = 1; ///< The width of the dark outline around the letters.
    Padding margin;

    std::string shownText;
    MarkedText marked;
    bool isTextRead = false;

    TextLayout layout;
    Vec2 origin = Vec2(0);
    Quads mesh, outlineMesh;
    bool isMeshDirty = true;
    Rect builtPlace;  ///< The rectangle for which the mesh was created.
    Color builtColor; ///< The color for which the mesh was created.

    /// A result of Measure. The last two results are kept, because layouts often ask for two widths in turn. An unused
    /// entry has the width -1.
    struct Measured {
        float width = -1;
        Vec2 size = Vec2(0);
    };
    std::array<Measured, 2> measured;

    /// Returns the label's rectangle without the margin.
    Rect FindPlace() const;
    void SetLetters(TextLayout& to, float width);
    /// Returns the color of a part of the text, with its opacity multiplied by that of the label.
    Color GetColorOf(const MarkedRun& run) const;
    void AddUnderlines(Quads& mesh) const;
};

} // namespace Zorvan
