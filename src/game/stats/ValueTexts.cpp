/*
 * Formats numbers as colored description texts and looks up text colors. The three text functions
 * share the property color and differ only in the number format. Both ColorOf overloads read the
 * same color asset from the registry and return a default Color if it is not set.
 */
#include "game/stats/ValueTexts.h"

#include "framework/basics/NumberExtention.h"
#include "game/items/descriptions/HeroItemDescriptor.h"
#include "game/items/descriptions/PropertyTextColorDefineAsset.h"
#include "game/shell/AssetRegistry.h"

namespace Zorvan::Game {

std::string ValueTexts::Share(float fraction) {
    return HeroItemDescriptorLeaf::ToPropertyColorText(NumberExtention::ToPercentString(fraction));
}

std::string ValueTexts::Whole(float value) {
    return HeroItemDescriptorLeaf::ToPropertyColorText(NumberExtention::ToIntText(value));
}

std::string ValueTexts::Number(float value) {
    return HeroItemDescriptorLeaf::ToPropertyColorText(NumberExtention::ToText(value));
}

Color ValueTexts::ColorOf(Color (PropertyTextColorDefineAsset::*role)() const) {
    const PropertyTextColorDefineAsset* colors = FAssetRegistryData::Get()._propertyTextDarkColorAsset;
    // `role` points to a getter, so one function serves any color that has a getter of this
    // signature.
    return colors ? (colors->*role)() : Color();
}

Color ValueTexts::ColorOf(EElemental elemental) {
    const PropertyTextColorDefineAsset* colors = FAssetRegistryData::Get()._propertyTextDarkColorAsset;
    return colors ? colors->GetColor(elemental) : Color();
}

} // namespace Zorvan::Game
