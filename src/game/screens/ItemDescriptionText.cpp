#include "game/screens/ItemDescriptionText.h"

#include "engine/core/Describe.h"
#include "engine/ui/AnyLabel.h"
#include "game/items/descriptions/ItemColorDefinition.h"
#include "game/items/descriptions/PropertyText.h"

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

void AddQualityLine(const Ptr<ItemDescriptionText>& source, Node* list, const PropertyText& article,
                    const ItemColorDefinition& colors) {
    ItemDescriptionText& line = Widgets::AddEntry(source, list);
    line.SetText(article.text);
    line.SetColor(colors.GetColor(article.quality));
}

} // namespace Zorvan::Game
