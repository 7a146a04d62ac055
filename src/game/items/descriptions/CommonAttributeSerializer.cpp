/*
 * Resets an attribute's view model to the placeholder texts and drops its attribute before the
 * base clears.
 */
#include "game/items/descriptions/CommonAttributeSerializer.h"

#include "tree/base/Probe.h"

namespace Zorvan::Game {

void CommonAttributeSerializer::Clear(FProbe* probe) {
    titleString = valueTextString = IPropertyDescribable::NoProperty;
    attributeLeaf = nullptr;
    WidgetStream::Clear(probe);
}

} // namespace Zorvan::Game
