#pragma once

#include <string>
#include <vector>

#include "earlier/wares/RolePropertyHandler.h"
#include "game/screens/home/RolePropertyView.h"

namespace Zorvan::Game {
class PropertyTextList;
} // namespace Zorvan::Game

namespace Zorvan::Game::Earlier {

/// Lists a role's attributes.
class EarlierRolePropertyView : public RolePropertyView {
    ZORVAN_CLASS(EarlierRolePropertyView, RolePropertyView)
public:
    /// Makes a row for each.
    void SetProperties(const std::vector<RolePropertyDescription>& properties);
    /// Returns the key itself for an attribute that its list does not name.
    std::string GetName(const std::string& key) const;

private:
    Ptr<PropertyTextList> _nameList;
};

} // namespace Zorvan::Game::Earlier
