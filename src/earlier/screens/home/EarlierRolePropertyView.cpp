/*
 * Turns attribute keys into names for the player and lists them with their values. SetProperties
 * clears the old rows first, so repeated calls don't pile up.
 */
#include "earlier/screens/home/EarlierRolePropertyView.h"

#include "engine/core/Describe.h"
#include "game/items/descriptions/PropertyText.h"
#include "game/screens/Screens.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(EarlierRolePropertyView) { ZORVAN_REQUIRED(_nameList); }

void EarlierRolePropertyView::SetProperties(const std::vector<RolePropertyDescription>& properties) {
    Widgets::DestroyChildren(_propertyList);
    for (const RolePropertyDescription& property : properties)
        Widgets::AddEntry(_slotSourct, _propertyList).SetProperty(GetName(property.key), property.value);
}

std::string EarlierRolePropertyView::GetName(const std::string& key) const {
    // The first entry with the key wins. An unknown key is shown as it is.
    for (const auto& entry : _nameList->texts)
        if (entry.key == key) return entry.value.GetText();
    return key;
}

} // namespace Zorvan::Game::Earlier
