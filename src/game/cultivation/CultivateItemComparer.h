#pragma once

#include <string>

#include "tree/item/ItemComparer.h"

namespace Zorvan::Game {

class ArmorLeaf;
class CultivateCraftLeaf;
class CultivateEquipLeaf;

/// The base of the comparers that sort the player's items. Each puts the smaller value first. Two items count as equal
/// if one of them has no such value.
class CultivateItemComparerLeaf : public ItemComparerLeaf {
    ZORVAN_CLASS(CultivateItemComparerLeaf, ItemComparerLeaf)
public:
    // Each returns null for an item of another kind.
    static CultivateEquipLeaf* GetEquip(ItemAbility* item);
    static ArmorLeaf* GetArmor(ItemAbility* item);
    static CultivateCraftLeaf* GetCraft(ItemAbility* item);
};

/// Sorts armor by its suite, in the order of the armor table.
class SuiteItemComparerLeaf : public CultivateItemComparerLeaf {
    ZORVAN_CLASS(SuiteItemComparerLeaf, CultivateItemComparerLeaf)
public:
    int ExecuteCompare(ItemAbility* x, ItemAbility* y) override;
};

/// Sorts armor by where it is worn, from head to foot.
class ArmorCategoryItemComparerLeaf : public CultivateItemComparerLeaf {
    ZORVAN_CLASS(ArmorCategoryItemComparerLeaf, CultivateItemComparerLeaf)
public:
    int ExecuteCompare(ItemAbility* x, ItemAbility* y) override;
};

/// Sorts equipment by its main level, and then by its sub level.
class EquipLevelItemComparerLeaf : public CultivateItemComparerLeaf {
    ZORVAN_CLASS(EquipLevelItemComparerLeaf, CultivateItemComparerLeaf)
public:
    int ExecuteCompare(ItemAbility* x, ItemAbility* y) override;
};

/// Sorts equipment by its quality.
class QualityItemComparerLeaf : public CultivateItemComparerLeaf {
    ZORVAN_CLASS(QualityItemComparerLeaf, CultivateItemComparerLeaf)
public:
    int ExecuteCompare(ItemAbility* x, ItemAbility* y) override;
};

/// Sorts armor by the highest potential that it can reach.
class ArmorPotentialItemComparerLeaf : public CultivateItemComparerLeaf {
    ZORVAN_CLASS(ArmorPotentialItemComparerLeaf, CultivateItemComparerLeaf)
public:
    int ExecuteCompare(ItemAbility* x, ItemAbility* y) override;
};

/// Sorts equipment by the value of one attribute. Differences below a thousandth don't count.
class CultivateAttributeItemComparerLeaf : public CultivateItemComparerLeaf {
    ZORVAN_CLASS(CultivateAttributeItemComparerLeaf, CultivateItemComparerLeaf)
public:
    std::string symbol;

    int ExecuteCompare(ItemAbility* x, ItemAbility* y) override;
};

/// Puts the items that the player hasn't looked at yet last.
class NewCultivateItemComparerLeaf : public CultivateItemComparerLeaf {
    ZORVAN_CLASS(NewCultivateItemComparerLeaf, CultivateItemComparerLeaf)
public:
    int ExecuteCompare(ItemAbility* x, ItemAbility* y) override;
};

/// Sorts items by the time at which they dropped.
class DropDateCultivateItemComparerLeaf : public CultivateItemComparerLeaf {
    ZORVAN_CLASS(DropDateCultivateItemComparerLeaf, CultivateItemComparerLeaf)
public:
    int ExecuteCompare(ItemAbility* x, ItemAbility* y) override;
};

/// Sorts materials in the order of their table. Of two stacks of one material the fuller comes first.
class SubstanceComparerLeaf : public CultivateItemComparerLeaf {
    ZORVAN_CLASS(SubstanceComparerLeaf, CultivateItemComparerLeaf)
public:
    int ExecuteCompare(ItemAbility* x, ItemAbility* y) override;
};

} // namespace Zorvan::Game
