#pragma once

#include <vector>

#include "tree/item/Item.h"

namespace Zorvan::Game {

/// Says which of two items comes first.
class ItemComparerLeaf : public Leaf {
    ZORVAN_CLASS(ItemComparerLeaf, Leaf)
public:
    /// -1, 0 or 1; the other way round when inverted.
    virtual int Compare(ItemAbility* x, ItemAbility* y);
    /// Any negative number, 0 or any positive number.
    virtual int ExecuteCompare(ItemAbility* x, ItemAbility* y) { return 0; }
    bool IsInvert() const { return invertFlag; }
    void SetInvert(bool value) { invertFlag = value; }

private:
    bool invertFlag = false;
};

/// Asks several comparers: each decides where those before it find two items equal.
class CompositeItemComparerLeaf : public ItemComparerLeaf {
    ZORVAN_CLASS(CompositeItemComparerLeaf, ItemComparerLeaf)
public:
    int Compare(ItemAbility* x, ItemAbility* y) override;
    void Clear(FProbe* probe = nullptr) override { comparerList.clear(); }
    void AddComparer(ItemComparerLeaf* comparer) { comparerList.push_back(comparer); }
    void RemoveComparer(ItemComparerLeaf* comparer);

private:
    std::vector<ItemComparerLeaf*> comparerList;
};

/// Says whether an item is shown.
class ItemFilterLeaf : public Leaf {
    ZORVAN_CLASS(ItemFilterLeaf, Leaf)
public:
    virtual bool CanPass(ItemAbility* item) { return false; }
};
class CompositeItemFilterLeaf : public ItemFilterLeaf {
    ZORVAN_CLASS(CompositeItemFilterLeaf, ItemFilterLeaf)
public:
    void Clear(FProbe* probe = nullptr) override { filterList.clear(); }
    void AddFilter(ItemFilterLeaf* filter) { filterList.push_back(filter); }
    void RemoveFilter(ItemFilterLeaf* filter);

protected:
    std::vector<ItemFilterLeaf*> filterList;
};
/// Lets an item pass when all its filters do.
class UnionItemFilterLeaf : public CompositeItemFilterLeaf {
    ZORVAN_CLASS(UnionItemFilterLeaf, CompositeItemFilterLeaf)
public:
    bool CanPass(ItemAbility* item) override;
};

class InventoryLeaf : public SkillLeaf {
    ZORVAN_CLASS(InventoryLeaf, SkillLeaf)
};
class InventoryBranch : public SkillBranch {
    ZORVAN_CLASS(InventoryBranch, SkillBranch)
public:
    InventoryLeaf* GetInventory() const { return inventoryLeaf; }

private:
    InventoryLeaf* inventoryLeaf = New<InventoryLeaf>();
};

} // namespace Zorvan::Game
