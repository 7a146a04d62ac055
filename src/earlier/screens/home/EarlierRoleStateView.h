#pragma once

#include <optional>
#include <string>
#include <vector>

#include "earlier/Forward.h"
#include "earlier/wares/RolePropertyHandler.h"
#include "game/screens/home/CultivationStanding.h"
#include "game/screens/home/RoleCultivateView.h"
#include "game/screens/home/RolePropertyView.h"
#include "game/screens/home/RoleStateView.h"

namespace Zorvan::Game {
class PropertyTextList;
class RoleView;
} // namespace Zorvan::Game

namespace Zorvan::Game::Earlier {

/// Returns where a role stands on the ladder of cultivation.
CultivationStanding GetRoleStanding(const Role& role);

/// Shows the playing role in a corner of the home window, with its level and the three currencies.
class EarlierRoleStatePanel : public RoleStatePanel {
    ZORVAN_CLASS(EarlierRoleStatePanel, RoleStatePanel)
public:
    /// Also redraws.
    void SetRole(Role* value);
    void Refresh() override;
    /// Redraws the panel of the present scene, if it has one.
    static void RefreshAtHome();

private:
    Ptr<Role> _role;
};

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

/// Shows name, level, progress and attributes of the role that is looked at. It is the first page of the hero screen.
class EarlierRoleStateView : public RoleStateView {
    ZORVAN_CLASS(EarlierRoleStateView, RoleStateView)
public:
    void Init(RoleView* view) override;
    void Refresh() override;
    /// Redraws the progress alone.
    void UpdateState();

private:
    Ptr<RoleView> roleView;
};

/// Turns experience into levels of the role that is looked at, on a page of the hero screen.
class EarlierRoleCultivateView : public RoleCultivateView {
    ZORVAN_CLASS(EarlierRoleCultivateView, RoleCultivateView)
protected:
    std::optional<CultivationStanding> GetStanding() const override;
    std::int64_t GetExp() const override;
    void Take(CultivationStep step) override;
    void RefreshStatePanel() override { EarlierRoleStatePanel::RefreshAtHome(); }
};

} // namespace Zorvan::Game::Earlier
