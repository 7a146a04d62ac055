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

/// Shows a CultureText on the Label or RichLabel of its node. If code has set another text before the first frame, that
/// text stays.
class CultureTextWidget : public Widget {
    ZORVAN_CLASS(CultureTextWidget, Widget)
public:
    CultureText cultureText;

    void OnCreate() override { FindLabel(); }
    void OnStart() override { Init(); }
    /// Shows the text, unless code has already set another one.
    void Init();

    /// Shows the text with its placeholders replaced by the arguments.
    template<class... Arguments> void Fill(const Arguments&... arguments) { Show(cultureText.Fill(arguments...)); }
    /// Shows the text without replacing placeholders, in the original color of the label.
    void Reset();
    void Clear() { Show({}); }

    // The following functions affect only a Label, not a RichLabel.

    template<class Argument> void SetValue(const Argument& argument) { SetText(cultureText.Fill(argument)); }
    void SetText(std::string text);
    /// Returns the font, or null if the node has no Label.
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
    /// Returns the label that shows the text, or null if the node has none. Searches the node if no label is known yet.
    AnyLabel* FindLabel();
    void Show(const std::string& text);
};

} // namespace Zorvan::Runtime
