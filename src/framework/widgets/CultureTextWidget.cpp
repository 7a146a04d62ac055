/*
 * Finds the label of the node, remembers its first color and writes texts to it. Show and SetText
 * set hasAssigned, which keeps Init from overwriting a text that was set before the first frame.
 * Reset shows the unfilled text again and restores the remembered color.
 */
#include "framework/widgets/CultureTextWidget.h"

#include "engine/core/Describe.h"
#include "engine/render/Font.h"
#include "engine/ui/Label.h"
#include "engine/ui/RichLabel.h"

namespace Zorvan::Runtime {

ZORVAN_DESCRIBE(CultureTextWidget) { type.Field("_text", &CultureTextWidget::cultureText); }

AnyLabel* CultureTextWidget::GetLabel() const {
    if (textLabel) return textLabel;
    return textProLabel;
}

AnyLabel* CultureTextWidget::FindLabel() {
    if (!GetLabel()) {
        textLabel = Get<Label>();
        textProLabel = Get<RichLabel>();
    }
    AnyLabel* label = GetLabel();
    // Only the first color is kept, so a later SetColor does not change what Reset restores.
    if (label && !textColor) textColor = label->color;
    return label;
}

void CultureTextWidget::Show(const std::string& text) {
    if (AnyLabel* label = FindLabel()) label->SetText(text);
    hasAssigned = true;
}

void CultureTextWidget::Init() {
    if (!hasAssigned && GetLabel()) GetLabel()->SetText(cultureText.GetText());
}

void CultureTextWidget::Reset() {
    Show(cultureText.GetText());
    // textColor has a value here, because Show calls FindLabel, which stores the color of a label
    // that it finds.
    if (GetLabel()) SetColor(*textColor);
}

void CultureTextWidget::SetText(std::string text) {
    FindLabel();
    if (textLabel) textLabel->SetText(std::move(text));
    hasAssigned = true;
}

Font* CultureTextWidget::GetFont() {
    FindLabel();
    return textLabel ? textLabel->GetFont() : nullptr;
}

// Unlike GetFont, does not search for the label first.
void CultureTextWidget::SetFont(Font* value) {
    if (textLabel) textLabel->SetFont(value);
}

Color CultureTextWidget::GetColor() {
    const AnyLabel* label = FindLabel();
    return label ? label->color : Color();
}

void CultureTextWidget::SetColor(const Color& value) {
    if (AnyLabel* label = GetLabel()) label->color = value;
}

} // namespace Zorvan::Runtime
