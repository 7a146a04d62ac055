#pragma once

#include <compare>
#include <string>

#include "earlier/Forward.h"
#include "engine/core/Object.h"

namespace Zorvan::Game::Earlier {

/// Sorts wares by one key, the smallest first. If two wares have the same key, nextOrder decides. This base class
/// treats all keys as equal; subclasses override CompareKey.
class WareGroupOrder : public Counted {
    ZORVAN_CLASS(WareGroupOrder, Counted)
public:
    Ref<WareGroupOrder> nextOrder; ///< Decides the order of wares with equal keys. May be null.
    bool invert = false;           ///< If true, the ware with the largest key comes first.

    /// Returns a negative number if x comes before y, a positive number if y comes before x, and 0 if neither must come
    /// first.
    int Compare(const Ware& x, const Ware& y) const { return CompareWare(x, y); }
    /// Returns a negative number if x comes before y, a positive number if y comes before x, and 0 if neither must come
    /// first.
    int CompareWare(const Ware& x, const Ware& y) const;

protected:
    virtual std::partial_ordering CompareKey(const Ware& x, const Ware& y) const {
        return std::partial_ordering::equivalent;
    }
};

/// Sorts wares by the node names of their WareSources.
class WareSourceGroupOrder : public WareGroupOrder {
    ZORVAN_CLASS(WareSourceGroupOrder, WareGroupOrder)
protected:
    std::partial_ordering CompareKey(const Ware& x, const Ware& y) const override;
};

/// Sorts armor by set, and within a set by the slot, from head to amulet.
class WareSuiteGroupOrder : public WareGroupOrder {
    ZORVAN_CLASS(WareSuiteGroupOrder, WareGroupOrder)
protected:
    std::partial_ordering CompareKey(const Ware& x, const Ware& y) const override;
};

/// Sorts wares by level, and within a level by upgrade steps.
class WareLevelGroupOrder : public WareGroupOrder {
    ZORVAN_CLASS(WareLevelGroupOrder, WareGroupOrder)
protected:
    std::partial_ordering CompareKey(const Ware& x, const Ware& y) const override;
};

/// Sorts wares by quality.
class WareQualityGroupOrder : public WareGroupOrder {
    ZORVAN_CLASS(WareQualityGroupOrder, WareGroupOrder)
protected:
    std::partial_ordering CompareKey(const Ware& x, const Ware& y) const override;
};

/// Sorts armor by the maximum of its potential.
class WarePotentialGroupOrder : public WareGroupOrder {
    ZORVAN_CLASS(WarePotentialGroupOrder, WareGroupOrder)
protected:
    std::partial_ordering CompareKey(const Ware& x, const Ware& y) const override;
};

/// Sorts armor by the size of one kind of bonus. A piece of armor without this bonus counts as having a bonus of -1.
class WareAffixGroupOrder : public WareGroupOrder {
    ZORVAN_CLASS(WareAffixGroupOrder, WareGroupOrder)
public:
    std::string key; ///< The key of the attribute that the bonus changes.

protected:
    std::partial_ordering CompareKey(const Ware& x, const Ware& y) const override;
};

} // namespace Zorvan::Game::Earlier
