/*
 * Passes the text and color of a description line on to the label that GetLabel picks; the setters
 * do nothing without one. The free functions check a finished line for the NoProperty marker and
 * add colored lines to a list.
 */
#include "game/screens/ItemDescriptionText.h"

#include "engine/core/Describe.h"
#include "engine/ui/AnyLabel.h"
#include "framework/texts/TextReport.h"
#include "game/items/descriptions/ItemColorDefinition.h"
#include "game/items/descriptions/PropertyText.h"
#include "tree/base/Describable.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(ItemDescriptionText, _propertyText, _propertyProText);

std::string ItemDescriptionText::GetText() const { return GetLabel() ? GetLabel()->GetText() : std::string(); }
Color ItemDescriptionText::GetColor() const { return GetLabel() ? GetLabel()->color : Color(); }

void ItemDescriptionText::SetText(std::string value) {
    if (AnyLabel* label = GetLabel()) label->SetText(std::move(value));
}

void ItemDescriptionText::SetColor(const Color& value) {
    if (AnyLabel* label = GetLabel()) label->color = value;
}

void CheckLine(const std::string& line, const std::string& title) {
    // A line that is nothing but the marker would not tell which item is meant, so the title is
    // reported. If the marker stands within a longer text, the line itself is reported.
    if (line == IPropertyDescribable::NoProperty)
        Runtime::ReportText(title, "expected a text for each line of its description");
    else if (line.find(IPropertyDescribable::NoProperty) != std::string::npos)
        Runtime::ReportText(line, "expected placeholders for values that the item has");
}

void AddQualityLine(const Ptr<ItemDescriptionText>& source, Node* list, const PropertyText& article,
                    const ItemColorDefinition& colors) {
    ItemDescriptionText& line = Widgets::AddEntry(source, list);
    line.SetText(article.text);
    line.SetColor(colors.GetColor(article.quality));
}

} // namespace Zorvan::Game
