#include "game/screens/wares/DescriptionText.h"

#include "engine/core/Describe.h"
#include "engine/core/Values.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Label.h"
#include "engine/ui/RichLabel.h"
#include "framework/widgets/CultureTextWidget.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(DescriptionTextBase, _propertyProText);
ZORVAN_DESCRIBE(PromoDescriptionText) { type.Field("_descriptionWidget", &PromoDescriptionText::plainText); }
ZORVAN_DESCRIBE(SuiteDescriptionText) {
    ZORVAN_REQUIRED(_suiteNumberText);
    type.Field("_propertyText", &SuiteDescriptionText::plainText);
}

AnyLabel* DescriptionTextBase::GetLabel() const {
    if (plainText) return plainText;
    return _propertyProText;
}

std::string DescriptionTextBase::GetText() const { return GetLabel() ? GetLabel()->GetText() : ""; }

void DescriptionTextBase::SetText(std::string value) {
    if (AnyLabel* label = GetLabel()) label->SetText(std::move(value));
}

Color DescriptionTextBase::GetColor() const { return GetLabel() ? GetLabel()->color : Color(); }

void DescriptionTextBase::SetColor(const Color& value) {
    if (AnyLabel* label = GetLabel()) label->color = value;
}

} // namespace Zorvan::Game
