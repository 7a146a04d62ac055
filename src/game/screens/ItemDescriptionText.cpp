#include "game/screens/ItemDescriptionText.h"

#include "engine/core/Describe.h"
#include "engine/ui/AnyLabel.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(ItemDescriptionText, _propertyText, _propertyProText);

std::string ItemDescriptionText::GetText() const { return GetLabel() ? GetLabel()->GetText() : std::string(); }
Color ItemDescriptionText::GetColor() const { return GetLabel() ? GetLabel()->GetColor() : Color(); }

void ItemDescriptionText::SetText(std::string value) {
    if (AnyLabel* label = GetLabel()) label->SetText(std::move(value));
}

void ItemDescriptionText::SetColor(const Color& value) {
    if (AnyLabel* label = GetLabel()) label->SetColor(value);
}

} // namespace Zorvan::Game
