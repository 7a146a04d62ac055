#pragma once

#include <string>
#include <vector>

#include "earlier/wares/RolePropertyHandler.h"
#include "game/screens/home/RolePropertyView.h"

namespace Zorvan::Game {
class PropertyTextList;
} // namespace Zorvan::Game

namespace Zorvan::Game::Earlier {

/// Lists the attributes of a role with their values.
class EarlierRolePropertyView : public RolePropertyView {
    ZORVAN_CLASS(EarlierRolePropertyView, RolePropertyView)
public:
    /// Replaces all rows by new ones, one for each of the given attributes.
    void SetProperties(const std::vector<RolePropertyDescription>& properties);
    /// Returns the name that the player sees for the attribute with the given key. Returns the key if there is no such
    /// name.
    std::string GetName(const std::string& key) const;

private:
    Ptr<PropertyTextList> _nameList;
};

} // namespace Zorvan::Game::Earlier
