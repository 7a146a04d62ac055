#pragma once

#include "earlier/wares/WareGroupOrder.h"
#include "game/items/equipment/SuiteFilter.h"

namespace Zorvan::Game::Earlier {

class RoleAffixSource;
class RoleAffixSourceList;
class SuiteSource;
class SuiteSourceList;

/// An entry of the armor filter. If the player chooses it, the list shows only the armor of one set.
class EarlierSourceSuiteFilterItem : public SourceSuiteFilterItem {
    ZORVAN_CLASS(EarlierSourceSuiteFilterItem, SourceSuiteFilterItem)
public:
    Ptr<SuiteSource> source;

    std::string GetTitle() const override;
    Sprite* GetIcon() const override;
};

/// An entry of the armor filter. If the player chooses it, the list sorts armor by one kind of bonus.
class EarlierAffixSuiteFilterItem : public AffixSuiteFilterItem {
    ZORVAN_CLASS(EarlierAffixSuiteFilterItem, AffixSuiteFilterItem)
public:
    Ptr<RoleAffixSource> affix;

    std::string GetTitle() const override;
};

/// The player's choices for a list of armor: which set of armor the list shows, and three keys by which the list is
/// sorted.
class EarlierSuiteFilter : public SuiteFilter {
    ZORVAN_CLASS(EarlierSuiteFilter, SuiteFilter)
public:
    Ptr<SuiteSourceList> suiteSourceList;
    Ptr<RoleAffixSourceList> roleAffixSourceList;
    Ref<WareGroupOrder> wareGroupOrder; ///< The order in which the list shows armor. Null until BuildGroupOrder.

    /// Creates the pages of the filter. On them, the player chooses a set of armor and the keys for sorting. Until the
    /// player chooses keys, armor is sorted by level and then by quality.
    void Init();
    /// Returns a new filter with the same lists and titles. Call Init on the new filter.
    EarlierSuiteFilter* Clone(Object& owner) const;
    /// Builds wareGroupOrder from the chosen keys. If two pieces of armor are equal in all chosen keys, their sets
    /// decide, and then their potentials.
    void BuildGroupOrder();
    /// Returns the order that sorts armor by the key chosen on the given page of the filter.
    static Ref<WareGroupOrder> NewGroupOrder(const AffixSuiteFilterItemPage& page);
    /// Returns the chosen set of armor, or null if all sets are shown.
    SuiteSource* GetSuiteSourceFilter() const;
};

} // namespace Zorvan::Game::Earlier
