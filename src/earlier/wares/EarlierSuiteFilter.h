#pragma once

#include "earlier/wares/WareGroupOrder.h"
#include "game/items/equipment/SuiteFilter.h"

namespace Zorvan::Game::Earlier {

class RoleAffixSource;
class RoleAffixSourceList;
class SuiteSource;
class SuiteSourceList;

/// Stands for one set to filter by.
class EarlierSourceSuiteFilterItem : public SourceSuiteFilterItem {
    ZORVAN_CLASS(EarlierSourceSuiteFilterItem, SourceSuiteFilterItem)
public:
    Ptr<SuiteSource> source;

    std::string GetTitle() const override;
    Sprite* GetIcon() const override;
};

/// Stands for one affix to sort by.
class EarlierAffixSuiteFilterItem : public AffixSuiteFilterItem {
    ZORVAN_CLASS(EarlierAffixSuiteFilterItem, AffixSuiteFilterItem)
public:
    Ptr<RoleAffixSource> affix;

    std::string GetTitle() const override;
};

/// Keeps what the player has chosen in a list of armor: a set to show, and three keys to sort by.
class EarlierSuiteFilter : public SuiteFilter {
    ZORVAN_CLASS(EarlierSuiteFilter, SuiteFilter)
public:
    Ptr<SuiteSourceList> suiteSourceList;
    Ptr<RoleAffixSourceList> roleAffixSourceList;
    Ref<WareGroupOrder> wareGroupOrder; ///< Null until BuildGroupOrder.

    /// Makes its pages, which begin by level and quality.
    void Init();
    /// Returns a new filter with the same lists and titles, which is still to be initialised.
    EarlierSuiteFilter* Clone(Object& owner) const;
    /// Lets wareGroupOrder follow the pages. Ties go by set, and last by potential.
    void BuildGroupOrder();
    static Ref<WareGroupOrder> NewGroupOrder(const AffixSuiteFilterItemPage& page);
    /// Returns the set that is selected, or null for all.
    SuiteSource* GetSuiteSourceFilter() const;
};

} // namespace Zorvan::Game::Earlier
