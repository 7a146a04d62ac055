#pragma once

#include <compare>
#include <string>

#include "earlier/Forward.h"
#include "engine/core/Object.h"

namespace Zorvan::Game::Earlier {

/// Sorts wares by one key, in a chain of keys: wares that are equal under it go by the next one. The smaller key comes
/// first. This base class has no key.
class WareGroupOrder : public Counted {
    ZORVAN_CLASS(WareGroupOrder, Counted)
public:
    Ref<WareGroupOrder> nextOrder;
    bool invert = false; ///< The larger key comes first.

    /// These return a number below 0 when x comes first, and 0 when no key of the chain tells the two apart.
    int Compare(const Ware& x, const Ware& y) const { return CompareWare(x, y); }
    int CompareWare(const Ware& x, const Ware& y) const;

protected:
    virtual std::partial_ordering CompareKey(const Ware& x, const Ware& y) const {
        return std::partial_ordering::equivalent;
    }
};

/// Sorts by the names of the sources.
class WareSourceGroupOrder : public WareGroupOrder {
    ZORVAN_CLASS(WareSourceGroupOrder, WareGroupOrder)
protected:
    std::partial_ordering CompareKey(const Ware& x, const Ware& y) const override;
};

/// Sorts by set, and within a set from head to amulet.
class WareSuiteGroupOrder : public WareGroupOrder {
    ZORVAN_CLASS(WareSuiteGroupOrder, WareGroupOrder)
protected:
    std::partial_ordering CompareKey(const Ware& x, const Ware& y) const override;
};

/// Sorts by level and sub level.
class WareLevelGroupOrder : public WareGroupOrder {
    ZORVAN_CLASS(WareLevelGroupOrder, WareGroupOrder)
protected:
    std::partial_ordering CompareKey(const Ware& x, const Ware& y) const override;
};

/// Sorts by quality.
class WareQualityGroupOrder : public WareGroupOrder {
    ZORVAN_CLASS(WareQualityGroupOrder, WareGroupOrder)
protected:
    std::partial_ordering CompareKey(const Ware& x, const Ware& y) const override;
};

/// Sorts by the maximum of the potential.
class WarePotentialGroupOrder : public WareGroupOrder {
    ZORVAN_CLASS(WarePotentialGroupOrder, WareGroupOrder)
protected:
    std::partial_ordering CompareKey(const Ware& x, const Ware& y) const override;
};

/// Sorts by the value of one affix. A ware without it counts as having -1.
class WareAffixGroupOrder : public WareGroupOrder {
    ZORVAN_CLASS(WareAffixGroupOrder, WareGroupOrder)
public:
    std::string key;

protected:
    std::partial_ordering CompareKey(const Ware& x, const Ware& y) const override;
};

} // namespace Zorvan::Game::Earlier
