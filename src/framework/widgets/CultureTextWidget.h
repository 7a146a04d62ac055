#pragma once

#include <optional>
#include <string>

#include "framework/texts/CultureText.h"
#include "framework/widgets/Widget.h"

namespace Zorvan {
class AnyLabel;
class Font;
class Label;
class RichLabel;
} // namespace Zorvan

namespace Zorvan::Runtime {

/// Shows a CultureText on the label of its node, a plain or a rich one; the plain one comes first. What somebody has
/// written before its first frame stays.
class CultureTextWidget : public Widget {
    ZORVAN_CLASS(CultureTextWidget, Widget)
public:
    CultureText cultureText;

    void OnCreate() override { FindLabel(); }
    void OnStart() override { Init(); }
    /// Shows the text, unless somebody has written something.
    void Init();

    /// Shows the text with its placeholders filled in.
    template<class... Arguments> void Fill(const Arguments&... arguments) { Show(cultureText.Fill(arguments...)); }
    /// Shows the text as it is, in the color that the label had at first.
    void Reset();
    void Clear() { Show({}); }

    // These write a plain label only.

    template<class Argument> void SetValue(const Argument& argument) { SetText(cultureText.Fill(argument)); }
    void SetText(std::string text);
    /// Returns the font, or null if there is no plain label.
    Font* GetFont();
    void SetFont(Font* value);

    /// Returns the color of the label, or white if there is none.
    Color GetColor();
    void SetColor(const Color& value);

private:
    Ptr<Label> textLabel;
    Ptr<RichLabel> textProLabel;
    std::optional<Color> textColor; ///< The color that the label had when it was found.
    bool hasAssigned = false;

    AnyLabel* GetLabel() const;
    /// Looks for the labels if there are none yet, and returns the one that is written.
    AnyLabel* FindLabel();
    void Show(const std::string& text);
};

} // namespace Zorvan::Runtime
